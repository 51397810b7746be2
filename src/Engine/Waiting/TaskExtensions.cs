using System.Runtime.CompilerServices;
using Gatehouse.Engine.Logging;

namespace Gatehouse.Engine.Waiting;

public static class TaskExtensions
{
    /// <summary>Lets the work go on by itself. An error in it is logged with the place that started it.</summary>
    public static async void Forget(
        this Task task,
        [CallerMemberName] string member = "",
        [CallerFilePath] string file = "",
        [CallerLineNumber] int line = 0)
    {
        try
        {
            await task;
        }
        catch (Exception error)
        {
            Log.Exception(error, $"{member} ({Path.GetFileName(file)}:{line})");
        }
    }
}
