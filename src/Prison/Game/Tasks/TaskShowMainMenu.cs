using Gatehouse.Framework.Foundation.Tasks;

namespace Gatehouse.Prison.Game.Tasks;

public sealed class TaskShowMainMenu : GameTask;
