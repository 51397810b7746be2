namespace Gatehouse.Framework.Data.Saves;

/// <summary>Keeps one document of the game on this device, and a copy of it on the server. Every outcome goes to the listener.</summary>
public interface ISaveController
{
    /// <summary>Writes the file now, and sends the copy when the last one is old enough or the caller insists.</summary>
    void Save(string content, string filePath, string dataName, bool forceRemoteSave);

    void LoadLocal(string filePath);

    /// <summary>For a reader who can't make sense of what was loaded: the file is kept under another name, and the load has failed.</summary>
    void RejectLocal(string filePath, string reason);

    void LoadRemote(string dataName);

    /// <summary>Loads the copy that the server's static files hold.</summary>
    void LoadS3(string dataName);
}
