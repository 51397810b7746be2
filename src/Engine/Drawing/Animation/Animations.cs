/*
 * Gives each file a new AnimationReader, because a reader keeps its set and current clip and
 * serves one file only.
 */
using Gatehouse.Engine.Files;

namespace Gatehouse.Engine.Drawing.Animation;

/// <summary>The animation files of content/animations.</summary>
public sealed class Animations(ContentFolder content) : TextLibrary<AnimationSet>(content, "animations", "animation file")
{
    protected override AnimationSet Read(string name, IEnumerable<string> lines, LoadReport report) =>
        new AnimationReader(name, report).Read(lines);
}
