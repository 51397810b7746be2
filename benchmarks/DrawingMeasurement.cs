/*
 * Sets the cost of drawing crowded scenes against that of one plain mesh in the same window, so
 * that the bounds are ratios rather than times of one machine. Measure first times the crowd
 * without a window, then opens one host for all the other figures. Its local functions draw ten
 * frames each and are handed to Ratio and AllocatedBytes. DrawCrowd draws whatever scene is
 * loaded, so loading "Throng" changes what it measures. The mesh needs the open window for its
 * upload and is released while the window is still there.
 */
using System.Numerics;
using Gatehouse.Engine;
using Gatehouse.Engine.Drawing;
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Hosts;
using Raylib_cs;

namespace Gatehouse.Benchmarks;

/// <summary>300 people who walk among 600 pieces of furniture, and 2,500 on a field, beside one still mesh in the same window.</summary>
public sealed class DrawingMeasurement : Measurement
{
    private const int Triangles = 50_000;
    private const int Frames = 10;

    public override string Name => "drawing";

    public override IEnumerable<Figure> Measure()
    {
        yield return Figure.AtMost("drawing.else.ms", MeasureElse(), 1);
        using var host = WindowHost.Open("Drawing", (1280, 720), new Clock(), ContentFolder.Find(), Libraries.All);
        host.Scenes.Load("Crowd");
        void DrawCrowd()
        {
            for (var i = 0; i < Frames; i++)
            {
                host.RunFrame(HeadlessHost.FrameTime);
            }
        }

        var mesh = Raylib.LoadModelFromMesh(ManyBoxes());
        void DrawMesh()
        {
            for (var i = 0; i < Frames; i++)
            {
                Draw(mesh);
            }
        }

        // What stands still is drawn anew only when the view moves, and then a frame costs most.
        void DrawGliding()
        {
            var camera = host.Scenes.Find<Camera>()!.Object;
            for (var i = 0; i < Frames; i++)
            {
                // Five steps of a centimetre forth and five back bring the camera home, so a
                // repeated run glides over the same stretch. An odd number of frames would make it
                // drift.
                camera.Position += new Vector3(i < Frames / 2 ? 0.01f : -0.01f, 0, 0);
                host.RunFrame(HeadlessHost.FrameTime);
            }
        }

        yield return Figure.AtMost("drawing.crowd.ratio", Ratio(DrawCrowd, DrawMesh), 2.4);
        yield return Figure.AtMost("drawing.crowd.bytes", (double)AllocatedBytes(DrawCrowd) / Frames, 0);
        yield return Figure.AtMost("drawing.gliding.ratio", Ratio(DrawGliding, DrawMesh), 4);
        host.Scenes.Load("Throng");
        yield return Figure.AtMost("drawing.throng.ratio", Ratio(DrawCrowd, DrawMesh), 3.5);
        Raylib.UnloadModel(mesh);
    }

    // Without a window everything else in a frame happens just the same.
    private static double MeasureElse()
    {
        using var host = new HeadlessHost(new Clock(), ContentFolder.Find(), Libraries.All);
        host.Scenes.Load("Crowd");
        // One second is played and counted as 60 frames.
        return Milliseconds(() => host.Run(1)) / 60;
    }

    private static void Draw(Model mesh)
    {
        var camera = new Camera3D(new Vector3(25, 40, 67), new Vector3(25, 0, 25), Vector3.UnitY, 40, CameraProjection.Perspective);
        Raylib.BeginDrawing();
        Raylib.ClearBackground(Raylib_cs.Color.SkyBlue);
        Raylib.BeginMode3D(camera);
        Raylib.DrawModel(mesh, Vector3.Zero, 1, Raylib_cs.Color.Orange);
        Raylib.EndMode3D();
        Raylib.EndDrawing();
    }

    // As many triangles as a still mesh may have, spread over the same square as the crowd.
    private static unsafe Mesh ManyBoxes()
    {
        var box = Raylib.GenMeshCube(0.5f, 1, 0.5f);
        // A cube has 12 triangles, so 50,000 give 4,166 boxes, in rows of 65, since the root of
        // 4,166 is about 64.5.
        var boxes = Triangles / box.TriangleCount;
        var side = (int)Math.Ceiling(Math.Sqrt(boxes));
        // Each corner gets a vertex of its own, without indices: 4,166 boxes need 149,976
        // vertices, more than the 16-bit indices of a Raylib mesh can tell apart.
        var all = new Mesh(boxes * box.TriangleCount * 3, boxes * box.TriangleCount);
        all.AllocVertices();
        all.AllocNormals();
        all.AllocTexCoords();
        var places = (Vector3*)all.Vertices;
        var normals = (Vector3*)all.Normals;
        for (var i = 0; i < all.VertexCount; i++)
        {
            // With 36 corners to a box, vertex 40 is corner 4 of box 1.
            var (number, corner) = Math.DivRem(i, box.TriangleCount * 3);
            var index = box.Indices[corner];
            // Box 66 stands in column 1 of row 1. The step of 50 / 65 spreads the rows over 50
            // units, whatever the number of boxes.
            places[i] = ((Vector3*)box.Vertices)[index] + (new Vector3(number % side, 0, number / side) * (50f / side));
            normals[i] = ((Vector3*)box.Normals)[index];
        }

        Raylib.UnloadMesh(box);
        Raylib.UploadMesh(ref all, false);
        return all;
    }
}
