namespace Gatehouse.Framework.Foundation.Models;

/// <summary>Tells the time in whole seconds.</summary>
public interface ITimeProvider
{
    int Time { get; }
}
