using Autofac;

namespace Gatehouse.Framework.Metagame;

/// <summary>Binds one service of the metagame. <see cref="MetagameInstaller"/> finds every such module by itself.</summary>
public abstract class MetagameModule : Module;
