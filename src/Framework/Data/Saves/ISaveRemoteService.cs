namespace Gatehouse.Framework.Data.Saves;

/// <summary>Where the copies of the document lie. Each call ends with one of its callbacks, on the main thread.</summary>
public interface ISaveRemoteService
{
    void Save(string dataName, string contentToSave, Action onSaved, Action<string> onError);

    void LoadServerCall(string dataName, Action<string?> onLoaded, Action<string> onError);

    void LoadWebRequest(string dataName, Action<string> onLoaded, Action<string> onError);
}
