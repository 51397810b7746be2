using Autofac;
using Autofac.Core;
using Autofac.Core.Registration;
using Autofac.Core.Resolving.Pipeline;

namespace Gatehouse.Engine.Wiring;

/// <summary>
/// Lets every service that the container builds have marked members. They are filled when all the
/// objects of one request exist, so that services may know each other in a circle.
/// </summary>
public sealed class InjectionModule : Module
{
    protected override void AttachToComponentRegistration(
        IComponentRegistryBuilder componentRegistry,
        IComponentRegistration registration)
    {
        registration.PipelineBuilding += (_, pipeline) =>
            pipeline.Use("Inject", PipelinePhase.Activation, (context, next) =>
            {
                next(context);
                if (context.NewInstanceActivated)
                {
                    context.RequestCompleting += (_, done) =>
                        done.RequestContext.Inject(done.RequestContext.Instance!);
                }
            });
    }
}
