/*
 * Tests the interface from layout to touch: scenes written as JSON are loaded into a test host and
 * asked for their rectangles, hits and events. Menu puts parts on a canvas and returns it. Layout
 * is in canvas units, while clicks and OnScreen are in pixels, with y counting upwards. On the
 * host's first screen two units make one pixel and the middle is at 640,360. Layout can be read
 * right after a change, but input, gliding and signs in the world need frames to run first.
 */
using System.Net;
using System.Net.Sockets;
using System.Numerics;
using Autofac;
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Input;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Interface.Painting;
using Gatehouse.Engine.Interface.Pointing;
using Gatehouse.Engine.Scenes;
using Xunit;

namespace Gatehouse.Engine.Tests;

public sealed class InterfaceTests : IDisposable
{
    private readonly TestHost _test = new();

    public void Dispose() => _test.Dispose();

    [Theory]
    [InlineData("TL 10,20 100x50", -990, 430)]
    [InlineData("TR 10,20 100x50", 890, 430)]
    [InlineData("BC 10,20 100x50", -40, -480)]
    [InlineData("RC 10 100x50", 890, -25)]
    [InlineData("TL 10,20 *x50", -990, 430)]
    [InlineData("C 0,0 *x*", -1000, -500)]
    public void Places_are_measured_inwards_from_their_anchor(string place, float left, float bottom)
    {
        // The frame reaches from -1000 to 1000 and from -500 to 500 around the middle of the
        // canvas. So TL 10,20 has its left at -990 and its top at 480, and a height of 50 puts its
        // bottom at 430. With TR the 10 is taken off the right edge: 1000 - 10 - 100 = 890. A star
        // takes its length from the frame.
        var menu = Menu($$"""{"name": "Frame", "place": "C 0,0 2000x1000", "children": [{"name": "Part", "place": "{{place}}"}]}""");

        var area = menu.Find("Frame/Part")!.Get<Rectangle>()!.SeenFrom(menu.Get<Rectangle>()!);

        Assert.Equal(new Vector2(left, bottom), new Vector2(area.Left, area.Bottom));
        Assert.Empty(_test.Errors);
    }

    /// <summary>
    /// The distance is the sum of the differences in red, green and blue: three times 255 make 765,
    /// and 1 + 2 + 3 make 6. The alpha of 00 in the first row adds nothing.
    /// </summary>
    [Theory]
    [InlineData("#000000", "#FFFFFF00", 765)]
    [InlineData("#FF8000", "#FE8203", 6)]
    public void Colours_are_so_far_from_each_other(string one, string other, int distance) =>
        Assert.Equal(distance, Color.Distance(Color.Parse(one), Color.Parse(other)));

    [Fact]
    public void One_layout_serves_every_window()
    {
        var menu = Menu("""{"name": "Part", "place": "BC 0,185 1040x640", "wide": "BR 200,185"}""");
        var part = menu.Find("Part")!.Get<Rectangle>()!;
        var canvas = menu.Get<Rectangle>()!;
        // A wide window uses "wide": the canvas ends 1280 from its middle, and 200 inwards from
        // there is 1080.
        Assert.Equal((new Vector2(2560, 1440), 1080f), (canvas.Size, part.SeenFrom(canvas).Right));

        _test.Host.Container.Resolve<Screen>().Resize(720, 1280);
        // An upright window uses "place", where half of 1040 lies to the right of the middle. The
        // canvas is 1080 wide for both heights, so 720x1000 at 1.5 units per pixel gives 1500.
        Assert.Equal((new Vector2(1080, 1920), 520f), (canvas.Size, part.SeenFrom(canvas).Right));
        Assert.Equal(new Vector2(1040, 640), part.Size);

        _test.Host.Container.Resolve<Screen>().Resize(720, 1000);
        Assert.Equal(new Vector2(1080, 1500), canvas.Size);
    }

    [Fact]
    public void A_menu_that_goes_when_the_window_takes_another_shape_keeps_no_other_from_its_place()
    {
        // Ends after "name", so that each use adds its own name and the closing brace.
        const string Menu = """{"component": "Canvas", "children": [{"name": "Part", "place": "BC 0,185 1040x640", "wide": "BR 200,185"}], "name": """;
        var menus = _test.Load($$"""{"objects": [{{Menu}}"Going"}, {{Menu}}"Staying"}]}""").Roots.ToArray();
        // The first menu destroys itself at the end of a movement that is still under way when the
        // window changes. No frame runs after Resize, so the second menu must have its new place
        // when Resize returns, even if the first goes in the meantime.
        menus[0].Find("Part")!.Get<Rectangle>()!.MoveTo(Vector2.Zero, 1).Then(menus[0].Destroy);

        _test.Host.Container.Resolve<Screen>().Resize(720, 1280);
        Assert.Equal(520f, menus[1].Find("Part")!.Get<Rectangle>()!.SeenFrom(menus[1].Get<Rectangle>()!).Right);
    }

    [Fact]
    public void Lists_close_up_share_what_is_left_and_fit_their_parts()
    {
        var menu = Menu("""
            {"name": "List", "place": "TL 0,0 500xfit", "component": "ListLayout", "gap": 10, "padding": 20, "children": [
              {"name": "A", "place": "100x40"},
              {"name": "Off", "place": "100x40", "active": false},
              {"name": "Free", "place": "BR 0,0 5x5", "free": true},
              {"name": "Rest", "place": "*x60"},
              {"name": "B", "place": "50x40"}]}
            """);
        var list = menu.Find("List")!;
        Assert.Equal(new Vector2(500, 100), list.Get<Rectangle>()!.Size);
        // Of 500, the padding takes 40, A and B 150 and the two gaps 20, which leaves 290 for
        // Rest, from 130 to 420. Off gets no room, and Free stands where its own place puts it.
        Assert.Equal(["A 20 120", "Free 495 500", "Rest 130 420", "B 430 480"], Spans(list));

        list.Find("A")!.Active = false;
        Assert.Equal("Rest 20 420", Spans(list)[1]);

        list.Get<ListLayout>()!.Direction = ListDirection.Wrap;
        list.Find("A")!.Active = true;
        list.Find("Rest")!.Get<Rectangle>()!.Take(new Place(Anchor.TL, default, 420, 60));
        // Inside the padding there is room for 460. A, a gap and Rest need 530, and Rest, a gap
        // and B need 480, so each gets a line of its own.
        Assert.Equal(20 + 40 + 10 + 60 + 10 + 40 + 20, list.Get<Rectangle>()!.Size.Y);
    }

    [Fact]
    public void A_list_that_grew_with_its_text_shrinks_with_it_also_around_a_line()
    {
        var list = Menu("""
            {"name": "List", "place": "TL 0,0 fitxfit", "components": {"ListLayout": {"direction": "Column"}}, "children": [
              {"name": "Text", "place": "fitxfit", "component": "Label"},
              {"name": "Line", "place": "*x4"}]}
            """).Find("List")!;
        var text = list.Find("Text")!.Get<Label>()!;
        // The longer text comes first, since shrinking is the hard part: the line is as wide as
        // the list and the list as wide as its parts, so a line that counted with its old width
        // would hold the list open.
        foreach (var words in new[] { "A few words", "One" })
        {
            text.Text = words;
            Assert.Equal(text.Rectangle.Size.X, list.Get<Rectangle>()!.Size.X);
            Assert.Equal(text.Rectangle.Size.X, list.Find("Line")!.Get<Rectangle>()!.Size.X);
        }
    }

    [Fact]
    public void Labels_measure_wrap_and_hide_their_marks()
    {
        var menu = Menu("""
            {"name": "Column", "place": "TL 0,0 300xfit", "components": {"ListLayout": {"direction": "Column"}}, "children": [
              {"name": "Text", "place": "*xfit", "components": {"Label": {"size": 20, "wrap": true, "text": "<color=#00FF00>one</color> two"}}}]}
            """);
        var label = menu.Find("Column/Text")!.Get<Label>()!;
        // The marks for the colour are not counted: "one two" has 7 characters. A line of size 20
        // is 25 high, so the 75 below are three lines.
        Assert.Equal((7, 25f), (label.CharacterCount, label.Rectangle.Size.Y));

        label.Text = "A text that is much too long for three hundred units has several lines";
        Assert.Equal(75f, menu.Find("Column")!.Get<Rectangle>()!.Size.Y);
        // PlaceOf counts from the left edge at half the height of the written text, so this point
        // is added before CharacterAt is asked. Each character must be found again where it was
        // said to be.
        var middle = new Vector2(label.Written.Left, label.Written.Center.Y);
        Assert.All([0, 40, 65], character => Assert.Equal(character, label.CharacterAt(middle + label.PlaceOf(character))));

        // The mark takes its word along to the second line, where the rest has no room.
        label.Text = "Voici donc votre grande prison\u00A0! Voici votre nouvel adjoint";
        Assert.Equal(75f, label.Rectangle.Size.Y);
    }

    [Fact]
    public void Texts_become_smaller_alike_where_their_row_is_too_narrow()
    {
        var row = Menu("""
            {"name": "Row", "place": "TL 0,0 300x40", "component": "ListLayout", "gap": 10, "children": [
              {"name": "Icon", "place": "40x40"},
              {"name": "Chip", "place": "fitx40", "component": "ListLayout", "padding": 5, "children": [
                {"name": "Short", "place": "fitxfit", "components": {"Label": {"text": "Short"}}}]},
              {"name": "Long", "place": "fitxfit", "components": {"Label": {"text": "A text that would end far outside"}}}]}
            """).Find("Row")!;
        Assert.Equal("Icon 0 40", Spans(row)[0]);
        Assert.Equal(300f, row.Find("Long")!.Get<Rectangle>()!.SeenFrom(row.Get<Rectangle>()!).Right, 0.01f);
        // Distinct compares exactly, so one text made a little smaller than the other would leave
        // two heights and fail Single.
        var lines = row.GetAllBelow<Label>().Select(static label => label.Written.Height).Distinct();
        Assert.InRange(Assert.Single(lines), 10f, 30f);

        // Somebody may be typing it.
        var text = row.Find("Long")!.Get<Label>()!;
        // PlaceOf has to count in the smaller letters, or a caret at the end would stand beyond
        // the text.
        Assert.Equal(text.Written.Width, text.PlaceOf(text.CharacterCount).X, 0.1f);
    }

    [Fact]
    public void A_press_is_released_where_it_went_and_clicks_only_there()
    {
        var menu = Menu("""
            {"name": "Left", "place": "C -200,0 200x200", "color": "#FFFFFF", "component": "TouchProbe", "children": [
              {"name": "Icon", "place": "C 0,0 50x50", "color": "#FF0000"}]},
            {"name": "Right", "place": "C 200,0 200x200", "color": "#FFFFFF", "component": "TouchProbe"},
            {"name": "Cover", "place": "C 200,0 200x200", "color": "#FFFFFF", "alpha": 0.5, "touch": false}
            """);
        var (left, right) = (menu.Find("Left")!.Get<TouchProbe>()!, menu.Find("Right")!.Get<TouchProbe>()!);
        var input = _test.Host.Container.Resolve<PlayerInput>();

        // The middle of Left is 200 units, or 100 pixels, to the left of 640. The icon lies on top
        // there, yet the events reach the probe on its parent.
        Click(new Vector2(540, 360));
        Click(new Vector2(540, 360));
        Assert.Equal("enter down up click1 down up click2 ", left.Heard);

        left.Heard = "";
        input.Press(new Vector2(540, 360));
        _test.Host.RunFrame(0.4f);
        // Moves away with the button down. The up still goes to Left, where the press began, but
        // without a click, and Right only hears that the pointer came in. Cover lies over Right
        // and lets touches through until its Touch is set.
        input.Move(new Vector2(740, 360));
        input.Release();
        _test.Host.RunFrame(0.1f);
        Assert.Equal(("down exit up ", "enter "), (left.Heard, right.Heard));

        menu.Find("Cover")!.Get<AlphaGroup>()!.Touch = true;
        menu.Find("Cover")!.Get<Graphic>()!.Touch = true;
        Click(new Vector2(740, 360));
        Assert.Equal("enter exit ", right.Heard);
    }

    [Fact]
    public void Higher_orders_are_touched_first()
    {
        var menu = Menu("""
            {"name": "Low", "order": 5, "fill": true, "color": "#FFFFFF"},
            {"name": "Back", "fill": true, "color": "#FFFFFF"}
            """);
        var canvases = _test.Host.Container.Resolve<Canvases>();
        // Back comes later among the children, but the order of 5 puts Low before it. Once the
        // canvas that holds Back has 9, Back is found first.
        Assert.Equal("Low", canvases.FindAt(new Vector2(5, 5))?.Name);

        menu.Get<Canvas>()!.Order = 9;
        Assert.Equal("Back", canvases.FindAt(new Vector2(5, 5))?.Name);
        menu.Find("Back")!.Active = false;
        Assert.Equal("Low", canvases.FindAt(new Vector2(5, 5))?.Name);
    }

    [Fact]
    public void A_scroll_view_is_dragged_by_its_buttons_glides_and_ends_where_its_content_ends()
    {
        var menu = Menu("""
            {"name": "View", "place": "C 0,0 400x400", "color": "#FFFFFF", "component": "ScrollView", "children": [
              {"name": "Rows", "place": "TL 0,0 400x1000", "children": [
                {"name": "Row", "place": "TL 0,0 400x300", "color": "#FFFFFF", "component": "TouchProbe"}]}]}
            """);
        var view = menu.Find("View")!.Get<ScrollView>()!;
        var row = menu.Find("View/Rows/Row")!.Get<TouchProbe>()!;
        var input = _test.Host.Container.Resolve<PlayerInput>();
        // 1 is the beginning of the content and 0 its end. The way between them is 1000 - 400 =
        // 600 units.
        Assert.Equal(1f, view.VerticalPosition);

        Drag();
        var dragged = view.VerticalPosition;
        // 80 pixels are 160 units, and 160 / 600 is about 0.27, which would lead to 0.73. The
        // range also allows for a drag that does not count in full.
        Assert.InRange(dragged, 0.7f, 0.85f);
        // The button is still down here, so the row got its up when the drag took over, and no
        // click.
        Assert.Equal("enter down up exit ", row.Heard);
        input.Release();
        _test.Host.Run(1);
        Assert.InRange(view.VerticalPosition, 0f, dragged - 0.1f);

        input.Move(new Vector2(640, 360));
        input.Turn(new Vector2(0, -50));
        _test.Host.Run(2);
        Assert.Equal(0f, view.VerticalPosition, 0.001f);

        // Whoever sends it somewhere ends its glide.
        input.Turn(new Vector2(0, 50));
        _test.Host.RunFrame(0.02f);
        view.VerticalPosition = 0.5f;
        _test.Host.Run(1);
        Assert.Equal(0.5f, view.VerticalPosition, 0.001f);

        // Nor does it go on when its menu is opened again.
        view.ScrollTo(0f, 0.5f);
        _test.Host.Run(0.1);
        // Only 0.1 of the 0.5 seconds have passed, so the menu is closed in the middle of the
        // movement.
        menu.Active = false;
        menu.Active = true;
        view.VerticalPosition = 0.5f;
        _test.Host.Run(1);
        Assert.Equal(0.5f, view.VerticalPosition, 0.001f);

        // Content that has become shorter is sent to its beginning all the same.
        view.VerticalPosition = 0f;
        // The way shrinks from 600 to 100 units while the content stands at 600, far past its new
        // end.
        view.Content!.SizeDelta = new Vector2(400, 500);
        view.VerticalPosition = 1f;
        _test.Host.Run(0.1);
        Assert.Equal(1f, view.VerticalPosition, 0.001f);
        view.Content.SizeDelta = new Vector2(400, 1000);

        // But the player's own hand goes first.
        view.ScrollTo(1f, 1f);
        _test.Host.Run(0.2);
        // The movement towards 1 still has 0.8 seconds to go when the wheel sends the content the
        // other way.
        input.Turn(new Vector2(0, -50));
        _test.Host.Run(2);
        Assert.Equal(0f, view.VerticalPosition, 0.001f);

        // One flick is as good as the next, however many frames it takes.
        Assert.Equal(Flick(1), Flick(1), 0.001f);
        Assert.Equal(Flick(1), Flick(5), 0.15f);

        // Whoever catches it means none of its buttons, but his next click counts.
        view.VerticalPosition = 1f;
        // At the beginning the row covers the upper 150 of the view's 200 pixels, from 310 to 460.
        // A drag from 280 starts below it, and afterwards the row has moved up but still lies
        // under 450.
        Drag(280);
        input.Release();
        _test.Host.RunFrame(0.02f);
        row.Heard = "";
        Click(new Vector2(640, 450));
        Assert.Equal("enter ", row.Heard);
        Click(new Vector2(640, 450));
        Assert.Contains("click", row.Heard, StringComparison.Ordinal);

        float Flick(int framesPerMove)
        {
            view.VerticalPosition = 1f;
            input.Press(new Vector2(640, 400));
            for (var y = 410; y <= 470; y += 10)
            {
                // However many frames there are, 0.02 seconds pass before each move of 10 pixels,
                // so the hand is equally fast in both cases.
                for (var i = 0; i < framesPerMove; i++)
                {
                    _test.Host.RunFrame(0.02f / framesPerMove);
                }

                input.Move(new Vector2(640, y));
            }

            input.Release();
            _test.Host.Run(2);
            return view.VerticalPosition;
        }

        // Moves up by 80 pixels in four frames and keeps the button down, so the caller has to
        // release it.
        void Drag(int from = 400)
        {
            input.Press(new Vector2(640, from));
            _test.Host.RunFrame(0.02f);
            for (var way = 20; way <= 80; way += 20)
            {
                input.Move(new Vector2(640, from + way));
                _test.Host.RunFrame(0.02f);
            }
        }
    }

    [Fact]
    public void A_scene_file_may_name_a_value_before_what_limits_it()
    {
        var menu = Menu("""
            {"name": "Volume", "components": {"Slider": {"value": 5, "maximum": 10}}},
            {"name": "Meal", "components": {"Dropdown": {"value": 2, "options": ["Soup", "Fish", "Cake"]}}}
            """);
        // Both values stand before their limits in the file. Limited at once, the 5 could be cut
        // to a maximum that is not yet raised, and the 2 could point to an option that is not yet
        // there.
        Assert.Equal((5f, "Cake"), (menu.Find("Volume")!.Get<Slider>()!.Value, menu.Find("Meal")!.Get<Dropdown>()!.Choice));
    }

    [Fact]
    public void A_recycling_list_has_only_the_rows_that_are_seen()
    {
        var menu = Menu("""
            {"name": "View", "place": "C 0,0 400x400", "component": "ScrollView", "components": {"RecyclingList": {}}, "children": [
              {"name": "Rows", "place": "TL 0,0 *x0"}]},
            {"name": "Cell", "component": "CellProbe", "active": false}
            """);
        var list = menu.Find("View")!.Get<RecyclingList>()!;
        var source = new CellSource(menu.Find("Cell")!.Get<CellProbe>()!);
        list.Source = source;
        list.ReloadData();
        _test.Host.Run(0.1);
        // A view of 400 has room for four cells of 100.
        Assert.Equal([0, 1, 2, 3], source.Shown(menu));

        var view = menu.Find("View")!.Get<ScrollView>()!;
        view.VerticalPosition = 0f;
        _test.Host.Run(0.1);
        Assert.Equal([996, 997, 998, 999], source.Shown(menu));
        // After the jump there are still four children, so the rows that went out of sight have
        // not stayed behind. The last cell begins 999 * 100 below the top.
        Assert.Equal(4, menu.Find("View/Rows")!.Children.Count);
        Assert.Equal(-99900f, menu.Find("View/Rows")!.Children.Min(row => row.Get<Rectangle>()!.AnchoredPosition.Y));
    }

    [Fact]
    public void Signs_stay_over_their_place_in_the_world_and_take_no_touches()
    {
        var scene = _test.Load("""
            {"objects": [
              {"name": "Camera", "position": [0, 0, -10], "components": {"Camera": {}}},
              {"name": "Person", "position": [1, 0, 0], "children": [
                {"name": "Sign", "components": {"Canvas": {"unitsPerMetre": 200}}, "place": "C 0,0 100x50", "color": "#FFFFFF"}]},
              {"name": "Menu", "component": "Canvas", "children": [
                {"name": "Marker", "place": "BL 0,0 10x10", "color": "#FFFFFF", "components": {"WorldMarker": {"target": "/Person"}}}]}]}
            """);
        var canvases = _test.Host.Container.Resolve<Canvases>();
        var camera = scene.Roots[0].Get<Gatehouse.Engine.Drawing.Camera>()!;
        var person = scene.Roots[1];
        foreach (var x in new[] { 1f, -2f })
        {
            person.Position = new Vector3(x, 0, 0);
            _test.Host.RunFrame(0.1f);
            var expected = camera.View.ToScreen(person.Position);
            var sign = person.Find("Sign")!.Get<Rectangle>()!;
            Assert.Equal(expected.X, sign.OnScreen(Vector2.Zero).X, 0.01f);
            // 200 units of this sign are one metre, so a point 200 to its right must be seen where
            // the world has the point one metre to the right of the person.
            Assert.Equal(camera.View.ToScreen(person.Position + Vector3.UnitX).X, sign.OnScreen(new Vector2(200, 0)).X, 0.5f);
            var marker = scene.Roots[2].Find("Marker")!.Get<Rectangle>()!;
            // The marker is held by its lower left corner and its 10 units are 5 pixels, so 2 to
            // the right and 2 up is inside.
            Assert.True(marker.Contains(new Vector2(expected.X + 2, expected.Y + 2)));
            Assert.Null(canvases.FindAt(new Vector2(expected.X - 5, expected.Y)));
        }
    }

    [Fact]
    public void What_hangs_over_the_world_does_not_peep_out_between_the_buttons_of_a_menu()
    {
        var scene = _test.Load("""
            {"objects": [
              {"name": "Camera", "position": [0, 0, -10], "components": {"Camera": {}}},
              {"name": "Header", "component": "Canvas", "children": [{"name": "SignCover", "place": "C 100x100", "component": "SignCover"}]},
              {"name": "Menu", "component": "Canvas", "children": [
                {"name": "Marker", "place": "C 10x10", "color": "#FFFFFF", "component": "WorldMarker"}]}]}
            """);
        var marker = scene.Roots[2].Find("Marker")!.Get<Rectangle>()!;
        // The cover hangs on another canvas than the marker and reaches over the middle of the
        // screen, where this marker without a target stands. Once its canvas is switched off, the
        // marker must be back after the next frame.
        foreach (var isCovered in new[] { true, false })
        {
            scene.Roots[1].Active = isCovered;
            _test.Host.RunFrame(0.1f);
            Assert.Equal(!isCovered, marker.Contains(scene.Roots[0].Get<Gatehouse.Engine.Drawing.Camera>()!.View.Screen / 2));
        }
    }

    [Theory]
    [InlineData(500, 0.75f)]
    [InlineData(2, 1.5f)]
    public void A_far_sign_can_still_be_read_and_a_near_one_hides_little(int distance, float size)
    {
        var scene = _test.Load("""
            {"objects": [
              {"name": "Camera", "components": {"Camera": {}}},
              {"name": "Sign", "components": {"Canvas": {"unitsPerMetre": 100, "smallestSign": 0.75}}, "place": "C 0,0 100x50", "color": "#FFFFFF"}]}
            """);
        // Only the camera moves. From 500 metres smallestSign holds the sign at 0.75, and from 2
        // metres it stops growing at 1.5, a limit that the scene does not name.
        scene.Roots[0].Position = new Vector3(0, 0, -distance);
        _test.Host.RunFrame(0.1f);
        var sign = scene.Roots[1].Get<Rectangle>()!;
        var width = sign.OnScreen(new Vector2(100, 0)).X - sign.OnScreen(Vector2.Zero).X;
        Assert.Equal(100 * size * _test.Host.Container.Resolve<Canvases>().Scale, width, 0.01f);
    }

    [Fact]
    public void Signs_that_would_cover_each_other_stand_one_above_the_other()
    {
        var signs = _test.Load("""
            {"objects": [
              {"name": "Near", "position": [0, 0, 0], "components": {"Canvas": {"unitsPerMetre": 100}}, "place": "C 100x50"},
              {"name": "Far", "position": [0.1, 0, 2], "components": {"Canvas": {"unitsPerMetre": 100}}, "place": "C 100x50"},
              {"name": "Farthest", "position": [0.1, 0, 3], "components": {"Canvas": {"unitsPerMetre": 100}}, "place": "C 100x50"},
              {"name": "Aside", "position": [3, 0, 2], "components": {"Canvas": {"unitsPerMetre": 100}}, "place": "C 100x50"},
              {"name": "Camera", "position": [0, 0, -10], "components": {"Camera": {}}}]}
            """).Roots.Take(4).Select(static root => root.Get<Rectangle>()!).ToArray();
        _test.Host.RunFrame(0.1f);
        // Aside has no neighbour to avoid and lies at the camera's height like Near, so Near has
        // to keep its height too.
        Assert.Equal(signs[0].MiddleOnScreen.Y, signs[3].MiddleOnScreen.Y, 0.01f);
        for (var i = 1; i < 3; i++)
        {
            // Measures from the upper edge of the nearer sign to the lower edge of the next: 0 or
            // more means that they do not overlap, and at most 5 pixels that they stay close.
            Assert.InRange(signs[i].OnScreen(new Vector2(0, -25)).Y - signs[i - 1].OnScreen(new Vector2(0, 25)).Y, 0f, 5f);
        }
    }

    [Fact]
    public void A_picture_asks_for_nothing_that_it_names()
    {
        using var server = new TcpListener(IPAddress.Loopback, 0);
        server.Start();
        var address = $"http://{server.LocalEndpoint}/a.svg#a";
        _test.Content("icons/curious.svg", $"""
            <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24">
              <font-face font-family="a"><font-face-src><font-face-uri href="{address}"/></font-face-src></font-face>
              <image href="{address}" width="24" height="24"/><use href="{address}"/><text font-family="a">a</text>
            </svg>
            """);
        using var pictures = new SpritePictures(_test.Host.Container.Resolve<ContentFolder>());
        var reading = Task.Run(pictures.ReadAhead);
        // Waits for whichever comes first. The server accepts no connection, so a reader that did
        // ask could wait for its answer, and waiting for the task alone might not end.
        SpinWait.SpinUntil(() => reading.IsCompleted || server.Pending());
        // Has to come before Stop, since Pending throws on a listener that has been stopped.
        var isAsked = server.Pending();
        server.Stop();
        Assert.False(isAsked);
    }

    [Fact]
    public void Mistakes_in_menus_name_their_line_and_the_right_word()
    {
        _test.Prefab("Interface/panel", """{"name": "panel", "color": "#FFFFFF", "korners": 3}""");
        _test.Load("""
            {"objects": [
              {"name": "A", "kind": "pannel"},
              {"name": "B", "kind": "panel", "place": "TX 5"},
              {"name": "C", "place": "C", "field": "_nothing"},
              {"name": "D", "kind": "panel", "cornrs": 5}]}
            """);

        // Collection wants just these five in this order. The panel's own mistake is told once,
        // though B and D both use it, and comes before that of A.
        Assert.Collection(
            _test.Errors,
            line => Assert.Contains("Interface/panel.json:1: an object has no \"korners\". Did you mean \"Corners\"?", line),
            line => Assert.Contains("Test.json:2: there is no kind \"pannel\". Did you mean \"panel\"?", line),
            line => Assert.Contains("Test.json:3: \"TX 5\" is not a place", line),
            line => Assert.Contains("Test.json:4: no component at or above \"C\" has a field \"_nothing\"", line),
            line => Assert.Contains("Test.json:5: an object has no \"cornrs\"", line));
    }

    private static string[] Spans(SceneObject list) =>
    [
        .. list.Children.Where(part => part.Active).Select(part =>
        {
            var area = part.Get<Rectangle>()!.SeenFrom(list.Get<Rectangle>()!);
            return $"{part.Name} {area.Left} {area.Right}";
        }),
    ];

    private SceneObject Menu(string parts) => _test.Load($$"""
        {"objects": [{"name": "Canvas", "component": "Canvas", "children": [{{parts}}]}]}
        """).Roots[0];

    private void Click(Vector2 at)
    {
        _test.Host.Container.Resolve<PlayerInput>().Click(at);
        _test.Host.Run(0.1);
    }
}

/// <summary>
/// Adds a word for each event, in the order of arrival. The tests compare the whole string, so they
/// empty it themselves before a new round.
/// </summary>
public sealed class TouchProbe : Component, IPointerDown, IPointerUp, IPointerClick, IPointerEnter, IPointerExit
{
    public string Heard { get; set; } = "";

    public void OnPointerDown(PointerEvent pointer) => Heard += "down ";

    public void OnPointerUp(PointerEvent pointer) => Heard += "up ";

    public void OnPointerClick(PointerEvent pointer) => Heard += $"click{pointer.ClickCount} ";

    public void OnPointerEnter(PointerEvent pointer) => Heard += "enter ";

    public void OnPointerExit(PointerEvent pointer) => Heard += "exit ";
}

public sealed class CellProbe : ListCell;

public sealed class CellSource(CellProbe template) : ICellSource
{
    public int GetNumberOfCells(RecyclingList list) => 1000;

    public float GetCellViewSize(RecyclingList list, int dataIndex) => 100f;

    /// <summary>
    /// The cell is asked of the list, so it is for the list to decide where the row comes from.
    /// </summary>
    public ListCell GetCellView(RecyclingList list, int dataIndex, int cellIndex) => list.GetCell(template);

    /// <summary>
    /// Sorted, so that the order of the rows among the children does not matter.
    /// </summary>
    public int[] Shown(SceneObject menu) =>
        [.. menu.Find("View/Rows")!.GetAllBelow<CellProbe>().Select(cell => cell.DataIndex).Order()];
}
