/*
 * Tests that a settings record survives mistakes in its JSON: a value that can't be read keeps its
 * default, the others count, and each mistake is logged. The test writes settings.json through
 * TestHost and reads it back as the private record Oven.
 */
using Autofac;
using Gatehouse.Engine.Settings;
using Xunit;

namespace Gatehouse.Engine.Tests;

public sealed class SettingsTests : IDisposable
{
    private readonly TestHost _test = new();

    public void Dispose() => _test.Dispose();

    [Fact]
    public void What_a_record_gets_wrong_is_told_and_the_rest_counts()
    {
        _test.Settings("""
            {"Oven": {
              "heat": 7.5,
              "haet": 5,
              "door": "geen",
              "racks": 3},
             "Stove": "hot"}
            """);
        var settings = _test.Host.Container.Resolve<SettingsFile>();

        // Records compare by value, so this one line also proves that Heat stayed at 200 and Door
        // at its default.
        Assert.Equal(new Oven { Racks = 3 }, settings.Read<Oven>("Oven"));
        Assert.Equal(new Oven(), settings.Read<Oven>("Ovne"));
        // "Stove" holds a text where an object is needed, so the defaults come back as a whole.
        Assert.Equal(new Oven(), settings.Read<Oven>("Stove"));
        Assert.Collection(
            _test.Errors,
            line => Assert.StartsWith("settings.json:2: 7.5 is no whole number", line),
            line => Assert.Contains("Could not find member 'haet'", line),
            line => Assert.StartsWith("settings.json:4: \"geen\" is no colour", line),
            line => Assert.EndsWith("Did you mean \"Oven\"?", line),
            line => Assert.Contains("'Stove', line 6", line));
    }

    private sealed record Oven
    {
        public int Heat { get; init; } = 200;

        public int Racks { get; init; } = 1;

        public Color Door { get; init; }
    }
}
