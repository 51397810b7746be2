namespace Gatehouse.Framework.Backend.Client;

/// <summary>Sends requests to the game server, one after the other.</summary>
public interface IWebCallEngine
{
    void AddNewCall(CallBase call);

    void InitEngine();

    /// <summary>Drops every request, sent or not, without a word to its caller. Later ones are sent as usual.</summary>
    void Stop();
}
