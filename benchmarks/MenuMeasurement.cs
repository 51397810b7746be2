using Autofac;
using Gatehouse.Engine.Hosts;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Benchmarks;

/// <summary>What the layout of an open menu costs while nothing happens, while a panel slides and when everything is new.</summary>
public sealed class MenuMeasurement : Measurement
{
    private const int Frames = 1000;

    public override string Name => "menu";

    public override IEnumerable<Figure> Measure()
    {
        using var host = new HeadlessHost(new Clock(), ContentFolder.Find(), Libraries.All);
        host.Scenes.Load("Menus");
        var screen = host.Container.Resolve<Screen>();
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
            }
        }

        yield return Figure.AtMost("menu.rest.ms", Milliseconds(Rest) / Frames, 0.05);
        yield return Figure.AtMost("menu.rest.bytes", (double)AllocatedBytes(Rest) / Frames, 0);
        yield return Figure.AtMost("menu.slide.ms", Milliseconds(Slide) / Frames, 0.1);
        yield return Figure.AtMost("menu.slide.bytes", (double)AllocatedBytes(Slide) / Frames, 0);
        yield return Figure.AtMost("menu.resize.ms", Milliseconds(Resize) / Frames, 0.3);
    }
}
