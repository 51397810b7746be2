using Gatehouse.Engine.Drawing.Graphics;

namespace Gatehouse.Engine.Drawing.World;

/// <summary>
/// The picture of all that stands still, kept while the view rests. The sun goes on in steps: how the world will look at
/// the next one is drawn ahead and comes in little by little, so that nobody sees a step.
/// </summary>
internal sealed class KeptPicture(Daylight daylight) : IDisposable
{
    private const int ShadesInStep = 6;

    private readonly RenderTarget _fine = new(samples: 4);
    private readonly RenderTarget _shown = new();
    private readonly RenderTarget _next = new();
    private readonly FullPicture _full = new();
    private readonly ShaderProgram _cover = new(FullPicture.VertexCode, WorldShaders.CoverFragment);
    private readonly Daylight _nextLight = new();
    private float _drawnAt;
    private int _shade = ShadesInStep;

    /// <summary>How many steps the sun has gone on since the picture was drawn.</summary>
    private float Steps => (daylight.CyclePosition - _drawnAt) / Daylight.Step;

    /// <summary>Lets as much of the next step be seen as is due.</summary>
    public void GoOn()
    {
        var shade = Math.Min((int)(Steps * ShadesInStep), ShadesInStep);
        if (shade <= _shade)
        {
            return;
        }

        _shown.Begin(_next.Width, _next.Height);
        Blending.Cover();
        _cover.Use();
        _cover.SetTexture("picture", 0, _next.Texture);
        _cover.Set("opacity", (float)(shade - _shade) / (ShadesInStep - _shade));
        _full.Draw();
        Blending.Off();
        _shade = shade;
    }

    /// <summary>Draws it anew from now on.</summary>
    /// <param name="width">In pixels.</param>
    /// <param name="height">In pixels.</param>
    /// <param name="onlyLight">Nothing but the light has changed.</param>
    /// <returns>The light to draw it in.</returns>
    public Daylight Begin(int width, int height, bool onlyLight)
    {
        // After a leap of the clock there is nothing between.
        var isAhead = onlyLight && Steps is > 0f and < 2f;
        (_drawnAt, _shade) = (daylight.CyclePosition, isAhead ? 0 : ShadesInStep);
        _nextLight.CyclePosition = _drawnAt + Daylight.Step;
        _fine.Begin(width, height);
        return isAhead ? _nextLight : daylight;
    }

    public void End() => (_shade == 0 ? _next : _shown).Begin(_fine);

    /// <summary>Puts it on a canvas that is drawn on from now on.</summary>
    public void ShowOn(RenderTarget canvas) => canvas.Begin(_shown);

    public void Dispose()
    {
        _fine.Dispose();
        _shown.Dispose();
        _next.Dispose();
        _full.Dispose();
        _cover.Dispose();
    }
}
