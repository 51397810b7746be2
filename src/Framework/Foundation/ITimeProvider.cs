namespace Gatehouse.Framework.Foundation;

/// <summary>Tells the time in whole seconds.</summary>
public interface ITimeProvider
{
    int Time { get; }
}
