namespace Gatehouse.Framework.Libraries.BuildJob;

/// <summary>Hears how a build job goes.</summary>
public interface IBuildJobListener
{
    void OnBuildJobStarted();

    /// <summary>The job goes on; progress runs from 0 to 1.</summary>
    void OnBuildJobUpdated(float progress);

    void OnBuildJobSpeedChanged(int speedLevel);

    void OnBuildJobFinished();
}
