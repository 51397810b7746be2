namespace Gatehouse.Framework.Data.Saves;

/// <summary>Hears how each save and load has ended: local ones before the call returns, the others later.</summary>
public interface ISaveEventListener
{
    void OnLocalSaveSuccess()
    {
    }

    void OnLocalLoadSuccess(string dataLoaded)
    {
    }

    void OnLocalSaveError(string error)
    {
    }

    void OnLocalLoadError(string error)
    {
    }

    void OnRemoteSaveSuccess()
    {
    }

    /// <param name="dataLoaded">None when the server holds nothing under that name.</param>
    void OnRemoteLoadSuccess(string? dataLoaded)
    {
    }

    void OnRemoteSaveError(string error)
    {
    }

    void OnRemoteLoadError(string error)
    {
    }

    void OnS3LoadSuccess(string dataLoaded)
    {
    }

    void OnS3LoadError(string error)
    {
    }
}

/// <summary>The listener that a game binds.</summary>
public interface IGameSaveEventListener : ISaveEventListener;

/// <summary>For games that don't care how their saves end.</summary>
public sealed class GameSaveEventListenerCore : IGameSaveEventListener;
