using System.Reflection;
using System.Runtime.CompilerServices;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Tests;
using Xunit;
using Xunit.Sdk;
using Xunit.v3;

// The log and the main thread's context belong to the whole process.
[assembly: Parallelization(Mode = ParallelMode.None)]
[assembly: TellSeed]

namespace Gatehouse.Engine.Tests;

/// <summary>All tests of a run have one seed of chance. What fails shows it, and what the log said.</summary>
[AttributeUsage(AttributeTargets.Assembly)]
public sealed class TellSeedAttribute : BeforeAfterTestAttribute
{
    private static readonly string Seed = Environment.GetEnvironmentVariable(Chance.SeedVariable) ?? $"{Random.Shared.Next()}";

    public override void Before(MethodInfo methodUnderTest, IXunitTest test) => Write($"{Chance.SeedVariable}={Seed}");

    [ModuleInitializer]
    internal static void Begin()
    {
        Environment.SetEnvironmentVariable(Chance.SeedVariable, Seed);
        Log.Written += (level, line) => Write($"{level}: {line}");
    }

    private static void Write(string line) => TestContext.Current.TestOutputHelper?.WriteLine(line);
}
