/*
 * Numbers the limbs by their place in the body's part list and turns a clip at a given time into
 * one matrix for each. The constructor prepares the inverse rest places that Pose needs. Pose
 * changes no field, which matters because PoseBank calls it from several threads, each with its
 * own buffer.
 */
using System.Numerics;
using Gatehouse.Engine.Drawing.Animation;
using Gatehouse.Engine.Drawing.Models;

namespace Gatehouse.Engine.Drawing.Figures;

/// <summary>The limbs of a kind of figure, and how a clip poses them.</summary>
internal sealed class Skeleton
{
    private readonly ModelData _body;
    private readonly Dictionary<string, int> _limbs = new(StringComparer.Ordinal);
    private readonly Matrix4x4[] _fromRest;

    public Skeleton(ModelData body)
    {
        _body = body;
        _fromRest = new Matrix4x4[body.Parts.Count];
        for (var i = 0; i < body.Parts.Count; i++)
        {
            // If two parts share a name, the later one is found.
            _limbs[body.Parts[i].Name] = i;
            Matrix4x4.Invert(body.PlaceOf(i), out _fromRest[i]);
        }
    }

    public int Count => _body.Parts.Count;

    /// <summary>The limb on which a part of a look hangs: itself, or the nearest above that the skeleton knows.</summary>
    public int LimbOf(ModelData look, int part)
    {
        // A hat unknown to the skeleton whose parent is the head gets the head's number; if no
        // name matches on the way up, limb 0 takes it.
        for (; part > 0; part = look.Parts[part].Parent)
        {
            if (_limbs.TryGetValue(look.Parts[part].Name, out var limb))
            {
                return limb;
            }
        }

        return 0;
    }

    /// <summary>
    /// An unknown name gives 0, the root, and not an error.
    /// </summary>
    public int Find(string limb) => _limbs.GetValueOrDefault(limb);

    public Matrix4x4 RestPlaceOf(int limb) => _body.PlaceOf(limb);

    /// <summary>Writes for each limb where the clip takes it from its place at rest.</summary>
    public void Pose(Clip clip, float time, Span<Matrix4x4> moves)
    {
        Span<Matrix4x4> places = stackalloc Matrix4x4[Count];
        for (var i = 0; i < Count; i++)
        {
            var part = _body.Parts[i];
            var (turn, move, size) = (Quaternion.Identity, Vector3.Zero, Vector3.One);
            foreach (var track in clip.Tracks)
            {
                // The track "." moves the root, whatever its name.
                if (track.Part == part.Name || (i == 0 && track.Part == "."))
                {
                    var value = track.At(time, clip);
                    switch (track.Kind)
                    {
                        case TrackKind.Turn:
                            turn = Angles.ToRotation(value);
                            break;
                        case TrackKind.Move:
                            move = value;
                            break;
                        case TrackKind.Size:
                            size = value;
                            break;
                    }
                }
            }

            // Factors work from left to right: size, turn, then shift. In the quaternion product
            // the clip's turn comes first, so it turns about the part's own axes.
            places[i] = Matrix4x4.CreateScale(size) * Matrix4x4.CreateFromQuaternion(part.Turn * turn) * Matrix4x4.CreateTranslation(part.Pivot + move);
            if (i > 0)
            {
                // Parents must stand before their children in the list, or their place would not
                // be ready here.
                places[i] *= places[part.Parent];
            }

            // First back from the rest place into the limb's own space, then out to the posed
            // place.
            moves[i] = _fromRest[i] * places[i];
        }
    }
}
