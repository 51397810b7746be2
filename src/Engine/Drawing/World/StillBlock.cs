/*
 * Merges the surfaces of pieces that stand still into shared buffers, so that many pieces take few
 * draw calls. Add and Remove only change the list and set IsOld; until Build runs again, Draw
 * shows the former meshes. Build gathers each finish in the one shared builder and refills the
 * block's buffers from it.
 */
using Gatehouse.Engine.Drawing.Graphics;

namespace Gatehouse.Engine.Drawing.World;

/// <summary>All pieces that stand still in one square of the world, merged into a few meshes.</summary>
/// <param name="finishes">Which of their surfaces it draws.</param>
internal sealed class StillBlock(Finish[] finishes) : IDisposable
{
    private const float LeastPixels = 1f;

    /// <summary>
    /// Shared by all blocks, so only one Build may run at a time, and each has to leave it empty.
    /// </summary>
    private static readonly MeshBuilder Builder = new();

    private readonly List<ModelPiece> _pieces = [];
    private readonly List<MeshBuffer>[] _meshes = [[], [], [], [], []];

    public Box Bounds { get; private set; }

    public bool IsEmpty => _pieces.Count == 0;

    /// <summary>Pieces came or went since the meshes were built.</summary>
    public bool IsOld { get; private set; }

    public void Add(ModelPiece piece)
    {
        _pieces.Add(piece);
        piece.Blocks.Add(this);
        IsOld = true;
    }

    /// <summary>
    /// Unlike Add, it leaves piece.Blocks alone, so a caller can walk that list while removing.
    /// </summary>
    public void Remove(ModelPiece piece)
    {
        _pieces.Remove(piece);
        IsOld = true;
    }

    public void Build()
    {
        IsOld = false;
        foreach (var finish in finishes)
        {
            var (meshes, used) = (_meshes[(int)finish], 0);
            foreach (var piece in _pieces)
            {
                var mesh = piece.Mesh[finish];
                if (!Builder.HasRoomFor(mesh.Vertices.Length))
                {
                    Finish(meshes, ref used);
                }

                Builder.Add(mesh, piece.Place, piece.Material, sorts: true);
            }

            Finish(meshes, ref used);
            // Buffers are reused: if three were filled before and two are now, the third is
            // disposed and dropped.
            for (; meshes.Count > used; meshes.RemoveAt(used))
            {
                meshes[used].Dispose();
            }
        }

        Bounds = _pieces.Count == 0 ? default : _pieces.Select(piece => piece.Bounds).Aggregate((a, b) => a.With(b));
    }

    /// <param name="finish">Which surfaces.</param>
    /// <param name="pixelsPerMetre">How near they are: surfaces too thin to be seen are left out.</param>
    public void Draw(Finish finish, float pixelsPerMetre)
    {
        foreach (var mesh in _meshes[(int)finish])
        {
            // At 20 pixels per metre, whatever is thinner than 0.05 m covers less than a pixel.
            mesh.Draw(
                pixelsPerMetre * MeshBuilder.Thin[0] < LeastPixels ? mesh.ThickCount
                : pixelsPerMetre * MeshBuilder.Thin[1] < LeastPixels ? mesh.MiddleCount
                : mesh.Count);
        }
    }

    public void Dispose()
    {
        foreach (var mesh in _meshes.SelectMany(meshes => meshes))
        {
            mesh.Dispose();
        }
    }

    private static void Finish(List<MeshBuffer> meshes, ref int used)
    {
        if (!Builder.IsEmpty)
        {
            if (used == meshes.Count)
            {
                meshes.Add(new MeshBuffer());
            }

            Builder.Fill(meshes[used++]);
            Builder.Clear();
        }
    }
}
