using Gatehouse.Engine.Files;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Waiting;
using Newtonsoft.Json.Linq;

namespace Gatehouse.Engine.Scenes;

/// <summary>Builds what a scene file describes. The objects stand still, without services, until somebody wires and runs the scene.</summary>
public sealed class SceneBuilder(SceneFiles files, RunningComponents running, IClock clock, Waits waits)
{
    private const double TimePerFrame = 0.01;

    /// <exception cref="DataFileException">There is no such scene, or its file is no JSON.</exception>
    public JObject Read(string name) => DataFile.Read(files.Content, files.FileOf(name));

    public Scene Build(string name) => BuildStepwise(name, Read(name)).Last();

    /// <summary>Builds over several frames, so that the picture goes on.</summary>
    public async Task<Scene> BuildAsync(string name, IWaitOwner owner, IProgress<float>? progress)
    {
        var file = await waits.Aside(() => Read(name), owner);
        var steps = (file["objects"]?.Count() ?? 0) + 1f;
        var done = 0;
        var started = clock.RealTime;
        Scene? built = null;
        foreach (var scene in BuildStepwise(name, file))
        {
            built = scene;
            progress?.Report(++done / steps);
            if (clock.RealTime - started > TimePerFrame)
            {
                await waits.NextFrame(owner);
                started = clock.RealTime;
            }
        }

        return built!;
    }

    /// <summary>Answers the scene after each of its roots, and once more when everything stands.</summary>
    private IEnumerable<Scene> BuildStepwise(string name, JObject file)
    {
        var scene = new Scene(name, running);
        var report = new LoadReport(file.Annotation<DataFileName>()!.Name);
        var reader = new SceneFileReader(files, report);
        if (files.SceneNames.Count(other => other == name) > 1)
        {
            report.Mistake(1, $"another scene is called \"{name}\" as well, and never opens");
        }

        foreach (var (key, value) in file)
        {
            if (key is not ("objects" or "root" or "comment"))
            {
                report.Mistake(value, $"a scene has no \"{key}\", only \"objects\", \"root\" and \"comment\"");
            }
        }

        foreach (var node in report.ExpectObjects(file["objects"]))
        {
            scene.Add(reader.Build(node));
            yield return scene;
        }

        reader.Finish();
        report.WriteToLog();
        yield return scene;
    }
}
