using Autofac;

namespace Gatehouse.Framework.Metagame;

/// <summary>
/// Binds one service of the metagame, and the family of commands by which the local server does the same.
/// <see cref="MetagameInstaller"/> finds every such module by itself.
/// </summary>
public abstract class MetagameModule : Module;
