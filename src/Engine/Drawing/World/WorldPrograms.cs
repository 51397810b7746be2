/*
 * Builds the shader programs for surfaces, figures and their cast shade as one set and frees them
 * together, so that WorldPicture can swap the whole set for one whose vertex code begins with the
 * cutting code.
 */
using Gatehouse.Engine.Drawing.Graphics;

namespace Gatehouse.Engine.Drawing.World;

/// <summary>The programs that draw the world.</summary>
/// <param name="before">Stands before the code of each for the corners.</param>
internal sealed class WorldPrograms(string before = "") : IDisposable
{
    public ShaderProgram Fine { get; } = new(before + WorldShaders.FineVertex, WorldShaders.FineFragment);

    public ShaderProgram Cast { get; } = new(before + WorldShaders.CastVertex, WorldShaders.CastFragment);

    /// <summary>
    /// Shares its fragment code with Fine: a change there alters figures too, and both vertex codes
    /// must supply what it reads.
    /// </summary>
    public ShaderProgram Figure { get; } = new(before + WorldShaders.FigureVertex, WorldShaders.FineFragment);

    public ShaderProgram FigureCast { get; } = new(before + WorldShaders.FigureCastVertex, WorldShaders.CastFragment);

    public ShaderProgram Wall { get; } = new(before + WorldShaders.WallVertex, WorldShaders.WallFragment);

    public ShaderProgram Floor { get; } = new(before + WorldShaders.FloorVertex, WorldShaders.FloorFragment);

    public void Dispose()
    {
        Fine.Dispose();
        Cast.Dispose();
        Figure.Dispose();
        FigureCast.Dispose();
        Wall.Dispose();
        Floor.Dispose();
    }
}
