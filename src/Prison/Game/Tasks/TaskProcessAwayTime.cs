using Gatehouse.Framework.Foundation.Tasks;

namespace Gatehouse.Prison.Game.Tasks;

/// <summary>Settles what the prison did while nobody played.</summary>
public sealed class TaskProcessAwayTime : GameTask;
