using Gatehouse.Engine.Drawing.Models;
using Gatehouse.Engine.Files;

namespace Gatehouse.Engine.Drawing.Effects;

/// <summary>The effects of content/effects: the sources that each is made of.</summary>
public sealed class EffectLibrary(ContentFolder content, ModelLibrary models)
    : TextLibrary<IReadOnlyList<ParticleSource>>(content, "effects", "effect")
{
    protected override IReadOnlyList<ParticleSource> Read(string name, IEnumerable<string> lines, LoadReport report) =>
        new EffectReader(report, models.Colors).Read(lines);
}
