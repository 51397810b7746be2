using Gatehouse.Engine.Drawing.Figures;
using Gatehouse.Engine.Drawing.Graphics;
using Gatehouse.Engine.Drawing.Models;

namespace Gatehouse.Engine.Drawing.World;

/// <summary>Draws all models: what stands still is merged block by block, what moves is placed anew in each frame.</summary>
public sealed class ModelPainter(FigurePainter figures) : IDisposable
{
    // In pixels per metre: with all details.
    private const float Near = 1000f;

    // Grounds and roads would make any block count as seen.
    private const int WideBlock = int.MinValue;

    // Floors, glass and lamps have so few triangles that one call for all of them costs less than leaving some out.
    private static readonly (float BlockSize, Finish[] Finishes)[] Shares =
        [(20f, [Finish.Fine]), (40f, [Finish.Wall]), (float.PositiveInfinity, [Finish.Floor, Finish.Clear, Finish.Light])];

    private readonly Dictionary<Model, ModelPiece[]> _pieces = new(ReferenceEqualityComparer.Instance);
    private readonly List<ModelPiece> _all = [];
    private readonly List<ModelPiece> _moving = [];
    private readonly Dictionary<(int Share, int X, int Z), StillBlock> _blocks = [];
    private readonly List<(StillBlock Block, float PixelsPerMetre)> _seen = [];
    private readonly MeshBuilder _builder = new();
    private readonly MeshBuffer[] _moved = [new(true), new(true), new(true), new(true), new(true)];

    /// <summary>Grows whenever something that stands still comes, goes or changes.</summary>
    internal int Changes { get; private set; }

    /// <summary>Grows whenever the last model goes: what comes next is another world.</summary>
    internal int Worlds { get; private set; }

    /// <summary>Reads all models and makes them ready to be placed, so that nobody waits for one later. Any thread may do that.</summary>
    public static void ReadAhead(ModelLibrary library)
    {
        foreach (var part in library.Names.Select(library.Find).Where(model => model is { Figure: null }).SelectMany(model => model!.Parts))
        {
            PartMesh.Of(part);
        }
    }

    internal void Add(Model model)
    {
        if (model.Data?.Figure is not null)
        {
            figures.Add(model);
            return;
        }

        var parts = model.Data?.Parts ?? [];
        var pieces = new List<ModelPiece>();
        for (var i = 0; i < parts.Count; i++)
        {
            foreach (var mesh in PartMesh.Of(parts[i]))
            {
                var piece = new ModelPiece(model, parts[i], mesh, model.PartObjects[i]);
                piece.Rest();
                pieces.Add(piece);
            }
        }

        _pieces[model] = [.. pieces];
        _all.AddRange(pieces);
        _moving.AddRange(pieces);
    }

    internal void Remove(Model model)
    {
        if (!_pieces.Remove(model, out var pieces))
        {
            figures.Remove(model);
            return;
        }

        foreach (var piece in pieces)
        {
            TakeOut(piece);
            _all.Remove(piece);
            _moving.Remove(piece);
        }

        Worlds += _pieces.Count == 0 ? 1 : 0;
    }

    /// <summary>Finds out what has moved, and prepares what the view can see.</summary>
    internal void Prepare(Frustum frustum, in View view, float seconds)
    {
        foreach (var piece in _all)
        {
            if (piece.Refresh(seconds) && piece.Blocks.Count > 0)
            {
                TakeOut(piece);
                _moving.Add(piece);
            }
        }

        for (var i = _moving.Count - 1; i >= 0; i--)
        {
            if (_moving[i].CanBeMerged)
            {
                Merge(_moving[i]);
                _moving[i] = _moving[^1];
                _moving.RemoveAt(_moving.Count - 1);
            }
        }

        RebuildBlocks();
        _seen.Clear();
        foreach (var block in _blocks.Values)
        {
            if (frustum.Sees(block.Bounds))
            {
                _seen.Add((block, view.PixelsPerMetre(block.Bounds.NearestTo(view.Position))));
            }
        }

        for (var finish = 0; finish < PartMesh.Finishes; finish++)
        {
            _builder.Clear();
            foreach (var piece in _moving)
            {
                if (piece.IsShown && frustum.Sees(piece.Bounds))
                {
                    AddMoving(piece, (Finish)finish);
                }
            }

            _builder.Fill(_moved[finish]);
        }
    }

    internal void DrawStill(Finish finish)
    {
        foreach (var (block, pixelsPerMetre) in _seen)
        {
            block.Draw(finish, pixelsPerMetre);
        }
    }

    internal void DrawMoving(Finish finish) => _moved[(int)finish].Draw();

    /// <summary>The pools of light of all lamps that stand still, also outside the view.</summary>
    internal void DrawLamps()
    {
        foreach (var block in _blocks.Values)
        {
            block.Draw(Finish.Light, Near);
        }
    }

    /// <summary>Draws what stands still and throws a shadow, also outside the view: block by block from the given one on.</summary>
    /// <param name="light">What the sun sees.</param>
    /// <param name="pixelsPerMetre">How fine the shadows are. Of bars that are too thin for them only dots would be left.</param>
    /// <param name="next">The first block.</param>
    /// <param name="most">After so many triangles the rest waits.</param>
    /// <returns>Whether these were the last.</returns>
    internal bool DrawCasters(Frustum light, float pixelsPerMetre, ref int next, int most)
    {
        var (first, number, drawn) = (next, 0, Drawn.Triangles);
        foreach (var block in _blocks.Values)
        {
            if (!light.Sees(block.Bounds) || number++ < first)
            {
                continue;
            }

            if (Drawn.Triangles - drawn >= most)
            {
                return false;
            }

            next++;
            block.Draw(Finish.Fine, pixelsPerMetre);
            block.Draw(Finish.Wall, pixelsPerMetre);
        }

        return true;
    }

    public void Dispose()
    {
        foreach (var block in _blocks.Values)
        {
            block.Dispose();
        }

        foreach (var mesh in _moved)
        {
            mesh.Dispose();
        }
    }

    // Moving surfaces take their shade at the corners whatever their size; tinted ones may let light through.
    private void AddMoving(ModelPiece piece, Finish finish)
    {
        var isClear = piece.Material is { Opacity: < 1 };
        switch (finish)
        {
            case Finish.Fine when !isClear:
            case Finish.Clear when isClear:
                _builder.Add(piece.Mesh[Finish.Fine], piece.Place, piece.Material, sorts: false);
                _builder.Add(piece.Mesh[Finish.Wall], piece.Place, piece.Material, sorts: false);
                _builder.Add(piece.Mesh[Finish.Floor], piece.Place, piece.Material, sorts: false);
                break;
        }

        if (finish is Finish.Clear or Finish.Light)
        {
            _builder.Add(piece.Mesh[finish], piece.Place, piece.Material, sorts: false);
        }
    }

    private void Merge(ModelPiece piece)
    {
        var (middle, size) = (piece.Bounds.Middle, piece.Bounds.Size);
        for (var share = 0; share < Shares.Length; share++)
        {
            var (blockSize, finishes) = Shares[share];
            if (!Array.Exists(finishes, finish => piece.Mesh[finish].Indices.Length > 0))
            {
                continue;
            }

            var key = Math.Max(size.X, size.Z) > blockSize * 2
                ? (share, WideBlock, 0)
                : (share, (int)MathF.Floor(middle.X / blockSize), (int)MathF.Floor(middle.Z / blockSize));
            if (!_blocks.TryGetValue(key, out var block))
            {
                block = new StillBlock(finishes);
                _blocks.Add(key, block);
            }

            block.Add(piece);
        }
    }

    private static void TakeOut(ModelPiece piece)
    {
        foreach (var block in piece.Blocks)
        {
            block.Remove(piece);
        }

        piece.Blocks.Clear();
    }

    private void RebuildBlocks()
    {
        var changed = false;
        foreach (var (key, block) in _blocks)
        {
            if (block.IsOld)
            {
                changed = true;
                block.Build();
                if (block.IsEmpty)
                {
                    _blocks.Remove(key);
                    block.Dispose();
                }
            }
        }

        Changes += changed ? 1 : 0;
    }
}
