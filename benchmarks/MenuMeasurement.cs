using System.Numerics;
using Autofac;
using Gatehouse.Engine;
using Gatehouse.Engine.Drawing;
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Hosts;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Benchmarks;

/// <summary>What the layout of an open menu costs while nothing happens, while a panel slides when everything is new, and with signs over places of the world.</summary>
public sealed class MenuMeasurement : Measurement
{
    private const int Frames = 1000;
    private const int Markers = 100;

    public override string Name => "menu";

    public override IEnumerable<Figure> Measure()
    {
        using var host = new HeadlessHost(new Clock(), ContentFolder.Find(), Libraries.All);
        host.Scenes.Load("Menus");
        var (screen, canvases) = (host.Container.Resolve<Screen>(), host.Container.Resolve<Canvases>());
        var panel = host.Scenes.FindByName("Laundry")!.Get<Rectangle>()!;
        void Rest() => Run(_ => { });
        void Slide() => Run(frame => panel.AnchoredPosition = panel.AnchoredPosition with { Y = 200 + (frame % 2) });
        void Resize() => Run(frame => screen.Resize(1280, 720 + (frame % 2)));
        void Run(Action<int> change)
        {
            for (var i = 0; i < Frames; i++)
            {
                change(i);
                host.RunFrame(HeadlessHost.FrameTime);

                // Each picture in a window needs the layout; here somebody has to ask for it.
                canvases.FindAt(default);
            }
        }

        yield return Figure.AtMost("menu.rest.ms", Milliseconds(Rest) / Frames, 0.004);
        yield return Figure.AtMost("menu.rest.bytes", (double)AllocatedBytes(Rest) / Frames, 0);
        yield return Figure.AtMost("menu.slide.ms", Milliseconds(Slide) / Frames, 0.012);
        yield return Figure.AtMost("menu.slide.bytes", (double)AllocatedBytes(Slide) / Frames, 0);
        yield return Figure.AtMost("menu.resize.ms", Milliseconds(Resize) / Frames, 0.03);

        var camera = AddMarkers(host, panel.Object.GetAbove<Canvas>()!.Object);
        void Glide() => Run(frame => camera.Position = new Vector3(frame % 2, 20, -20));
        yield return Figure.AtMost("menu.markers.ms", Milliseconds(Glide) / Frames, 0.04);
        yield return Figure.AtMost("menu.markers.bytes", (double)AllocatedBytes(Glide) / Frames, 0);
    }

    /// <summary>Hangs signs of three parts over the world, and answers the camera that looks at it.</summary>
    private static SceneObject AddMarkers(HeadlessHost host, SceneObject canvas)
    {
        var sign = new SceneObject("Sign");
        sign.Add<Image>();
        for (var part = 0; part < 2; part++)
        {
            var child = new SceneObject("Part");
            child.Add<Image>();
            child.SetParent(sign);
        }

        var marker = sign.Add<WorldMarker>();
        for (var i = 0; i < Markers; i++)
        {
            marker.Offset = new Vector3(i % 10, 0, i / 10);
            host.Scenes.Instantiate(sign, canvas);
        }

        var camera = new SceneObject("Camera");
        camera.Add<Camera>();
        return host.Scenes.Instantiate(camera);
    }
}
