/*
 * Gives a test a headless host on a temporary content folder and collects the errors that are
 * logged. A test writes its files first, then loads a scene or resolves a service through Host,
 * and reads Errors at the end.
 */
using System.Reflection;
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Hosts;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Engine.Tests;

/// <summary>A headless host on a content folder of its own, with what the log said of errors.</summary>
public sealed class TestHost : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("gatehouse-test-").FullName;
    /// <summary>
    /// Field initialisers run before the constructor body, so errors logged while the host is built
    /// are caught too.
    /// </summary>
    private readonly LogLines _errors = new(LogLevel.Error);

    public TestHost(params IEnumerable<Autofac.Module> modules)
    {
        // Scene writes straight into its folder without creating it, so it has to exist from the
        // start.
        Directory.CreateDirectory(Path.Combine(_folder, "scenes"));
        Directory.CreateDirectory(Path.Combine(_folder, "prefabs"));
        Host = new HeadlessHost(new Clock(), new ContentFolder(_folder), Libraries(), modules);
    }

    public HeadlessHost Host { get; }

    public IReadOnlyList<string> Errors => _errors;

    public Scene Load(string json)
    {
        // Each call overwrites the same Test.json, so a second Load in a test replaces the scene
        // of the first.
        Scene("Test", json);
        return Host.Scenes.Load("Test");
    }

    public void Scene(string name, string json) => File.WriteAllText(Path.Combine(_folder, "scenes", name + ".json"), json);

    public void Settings(string json) => Content("settings.json", json);

    public void Prefab(string name, string json) => Content($"prefabs/{name}.json", json);

    public void Model(string name, string text) => Content($"models/{name}.txt", text);

    public void Content(string name, string text)
    {
        var file = Path.Combine(_folder, name);
        // The name may hold folders, as in "sounds/effects/tap.json", and they are created as
        // needed.
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }

    public void Dispose()
    {
        // The host goes first: ending it can still log errors and use its folder.
        Host.Dispose();
        _errors.Dispose();
        Directory.Delete(_folder, true);
    }

    // This file belongs to every test project: each tests its library and brings components of its own.
    private static Assembly[] Libraries()
    {
        var tests = typeof(TestHost).Assembly;
        // The list holds just the assemblies that the test code really uses, so a library no test
        // touches brings no components.
        var tested = tests.GetReferencedAssemblies().Where(library => library.Name!.StartsWith("Gatehouse.", StringComparison.Ordinal));
        // The test assembly is added for components such as Probe, and the one that declares Host
        // is left out of the list.
        return [tests, .. tested.Select(Assembly.Load).Except([typeof(Host).Assembly])];
    }
}
