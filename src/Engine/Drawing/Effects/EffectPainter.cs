/*
 * Builds one mesh of camera-facing fans out of the particles in view and draws it. Prepare must
 * run before Draw, because it refills the mesh from the two arrays, which are kept between calls
 * and only grow. Reading a cloud's particles also moves them on to the present, so clouds out of
 * view cost no movement here.
 */
using System.Numerics;
using Gatehouse.Engine.Drawing.Graphics;

namespace Gatehouse.Engine.Drawing.Effects;

/// <summary>Draws the particles of all effects in one call.</summary>
public sealed class EffectPainter(ParticleClouds clouds) : IDisposable
{
    /// <summary>
    /// A cloud is tested as a whole with this one distance, not particle by particle, so an effect
    /// that throws farther needs more.
    /// </summary>
    private const float Reach = 6f;

    // The lower edge of dust, steam and bubbles lies in their own shade.
    private const float Shade = 0.2f;

    // Each shape is a fan around its middle.
    private static readonly Vector2[][] Shapes = [Round(12), Round(4), Star(), [new(0, 1), new(-0.5f, -0.3f), new(0, -0.7f), new(0.5f, -0.3f)], Gem()];

    private readonly MeshBuffer _mesh = new(changes: true);
    private Vertex[] _vertices = new Vertex[512];
    private ushort[] _indices = new ushort[1024];
    private int _vertexCount;
    private int _indexCount;

    public void Dispose() => _mesh.Dispose();

    /// <summary>Turns every shape in view to the camera.</summary>
    internal void Prepare(Frustum frustum, in View view)
    {
        (_vertexCount, _indexCount) = (0, 0);
        var up = Vector3.Cross(view.Forward, view.Right);
        foreach (var cloud in clouds.Flying)
        {
            if (frustum.Sees(cloud.Place, Reach))
            {
                foreach (ref readonly var particle in cloud.Particles)
                {
                    Add(particle, view.Right, up);
                }
            }
        }

        _mesh.Fill(_vertices.AsSpan(0, _vertexCount), _indices.AsSpan(0, _indexCount));
    }

    internal void Draw() => _mesh.Draw();

    /// <summary>
    /// Half a step of offset gives four corners at 45 degrees, hence an upright square with sides
    /// of about 1.
    /// </summary>
    private static Vector2[] Round(int corners) =>
        [.. Enumerable.Range(0, corners).Select(i => At((i + 0.5f) / corners, corners == 4 ? 0.7f : 0.5f))];

    private static Vector2[] Star() => [.. Enumerable.Range(0, 10).Select(i => At((i / 10f) + 0.25f, i % 2 == 0 ? 0.6f : 0.28f))];

    private static Vector2[] Gem() => [new(-0.3f, 0.35f), new(-0.5f, 0.1f), new(0, -0.5f), new(0.5f, 0.1f), new(0.3f, 0.35f)];

    private static Vector2 At(float round, float away) =>
        new Vector2(MathF.Cos(round * MathF.Tau), MathF.Sin(round * MathF.Tau)) * away;

    private void Add(in Particle particle, Vector3 right, Vector3 up)
    {
        // The enum's value is the index, so Shapes must keep the order of ParticleShape.
        var shape = Shapes[(int)particle.Source.Shape];
        // Indices are 16 bits wide, so a shape that no longer fits is left out whole.
        if (_vertexCount + shape.Length + 1 > MeshBuffer.MostVertices)
        {
            return;
        }

        Grow(ref _vertices, _vertexCount + shape.Length + 1);
        Grow(ref _indices, _indexCount + (shape.Length * 3));
        // Runs from 0 to just under 1, as the cloud drops particles that reach their life.
        var age = particle.Age / particle.Source.Life;
        var size = particle.Size * (1f + ((particle.Source.Grow - 1f) * age));
        // Fades only in the last third: at age 0.9 the factor is 0.3.
        var color = particle.Color.WithAlpha(particle.Color.A / 255f * Math.Min(1f, (1f - age) * 3f));
        var normal = new PackedNormal(Vector3.UnitY, particle.Source.Glows ? (sbyte)1 : (sbyte)0);
        // Without spin the random turn is dropped too, and the shape stands upright.
        var turn = particle.Turn * (particle.Source.Spin == 0 ? 0 : 1) + (particle.Source.Spin * particle.Age * MathF.PI / 180f);
        var (sin, cos) = MathF.SinCos(turn);
        var dark = Color.Lerp(color, Color.Black, Shade) with { A = color.A };
        var isShaded = particle.Source is { Shape: ParticleShape.Disc, Glows: false };
        var middle = _vertexCount;
        _vertices[_vertexCount++] = new Vertex(particle.Place, color, normal);
        for (var i = 0; i < shape.Length; i++)
        {
            var corner = new Vector2((shape[i].X * cos) - (shape[i].Y * sin), (shape[i].X * sin) + (shape[i].Y * cos)) * size;
            // Uses the corner after its turn, so the shade stays at the bottom while the disc
            // spins: a height of -0.25 sizes gives half of it.
            var edge = isShaded ? Color.Lerp(color, dark, Math.Clamp(-2f * corner.Y / size, 0f, 1f)) : color;
            _vertices[_vertexCount++] = new Vertex(particle.Place + (right * corner.X) + (up * corner.Y), edge, normal);
            _indices[_indexCount++] = (ushort)middle;
            // The remainder joins the last corner to the first. Shapes list their corners
            // anticlockwise, so these triangles run clockwise.
            _indices[_indexCount++] = (ushort)(middle + 1 + ((i + 1) % shape.Length));
            _indices[_indexCount++] = (ushort)(middle + 1 + i);
        }
    }

    private static void Grow<T>(ref T[] items, int count)
    {
        if (items.Length < count)
        {
            Array.Resize(ref items, count * 2);
        }
    }
}
