using Autofac.Core;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Waiting;
using Gatehouse.Framework.Foundation.Tasks;

namespace Gatehouse.Prison.Game.Tasks;

/// <summary>A step without which nobody can play. What keeps it from its end is told on the screen.</summary>
public abstract class LoadingTask : GameTask
{
    public sealed override void DoStart() => Work().Forget();

    protected abstract Task Load();

    /// <summary>Whatever goes wrong in this part of the work is the file's fault, but for a service that nobody binds.</summary>
    protected static async Task Use(string file, Func<Task> work)
    {
        try
        {
            await work();
        }
        catch (Exception error) when (error is not OperationCanceledException && error.GetBaseException() is not DataFileException)
        {
            Log.Exception(error);
            throw new DataFileException(error.GetBaseException() is DependencyResolutionException lack ? lack.Message : $"{file}: {error.Message}");
        }
    }

    private async Task Work()
    {
        await Load();
        Complete();
    }
}
