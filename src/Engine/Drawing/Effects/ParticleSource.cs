using System.Numerics;

namespace Gatehouse.Engine.Drawing.Effects;

/// <summary>The small flat shapes that effects are made of. They always face the camera.</summary>
public enum ParticleShape
{
    Disc,
    Square,
    Star,
    Drop,
    Gem,
}

/// <summary>One line of an effect file: particles of one kind, all at once or as a stream.</summary>
public sealed record ParticleSource
{
    /// <summary>How many at the start, or, of a stream, in each second.</summary>
    public float Count { get; init; }

    public bool IsStream { get; init; }

    public ParticleShape Shape { get; init; }

    public float Size { get; init; }

    public IReadOnlyList<Color> Colors { get; init; } = [];

    public Vector3 Place { get; set; }

    /// <summary>They begin on a ring of this radius around the place.</summary>
    public float Ring { get; set; }

    /// <summary>They begin anywhere within this radius.</summary>
    public float Within { get; set; }

    /// <summary>Metres a second away from the middle.</summary>
    public float Out { get; set; }

    public float Up { get; set; }

    /// <summary>Metres a second that they become faster downwards, each second.</summary>
    public float Fall { get; set; }

    /// <summary>How soon the air stops them.</summary>
    public float Drag { get; set; }

    /// <summary>How many times as large they are at their end.</summary>
    public float Grow { get; set; } = 1f;

    /// <summary>Degrees a second.</summary>
    public float Spin { get; set; }

    /// <summary>Seconds that each one lives. It fades in the last third.</summary>
    public float Life { get; set; } = 1f;

    /// <summary>Keeps its colour in the dark.</summary>
    public bool Glows { get; set; }

    /// <summary>The most that are there at one time.</summary>
    public int Most => (int)MathF.Ceiling(IsStream ? (Count * Life * 1.2f) + 1f : Count);
}
