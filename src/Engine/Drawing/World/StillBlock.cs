using Gatehouse.Engine.Drawing.Graphics;

namespace Gatehouse.Engine.Drawing.World;

/// <summary>All pieces that stand still in one square of the world, merged into a few meshes.</summary>
internal sealed class StillBlock : IDisposable
{
    private const float LeastPixels = 0.8f;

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
        piece.Block = this;
        IsOld = true;
    }

    public void Remove(ModelPiece piece)
    {
        _pieces.Remove(piece);
        piece.Block = null;
        IsOld = true;
    }

    public void Build()
    {
        IsOld = false;
        for (var finish = 0; finish < PartMesh.Finishes; finish++)
        {
            var used = 0;
            foreach (var piece in _pieces)
            {
                var mesh = piece.Mesh[(Finish)finish];
                if (!Builder.HasRoomFor(mesh.Vertices.Length))
                {
                    Finish(_meshes[finish], ref used);
                }

                Builder.Add(mesh, piece.Place, piece.Material, sorts: true);
            }

            Finish(_meshes[finish], ref used);
            for (; _meshes[finish].Count > used; _meshes[finish].RemoveAt(used))
            {
                _meshes[finish][used].Dispose();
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
