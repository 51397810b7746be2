/*
 * Checks models that are written as lines of text: their solids, places, colours and parts, and
 * the mistakes reported for them. Small models are put into the test content by _test.Model and
 * read through ModelLibrary, while three tests go through the game's own models in ContentFolder.
 * Shapes are judged by their facets, which are triangles with corners A, B and C, a normal and a
 * colour. Corners are worked out in floats, so they are rounded to thousandths or compared with a
 * small tolerance.
 */
using System.Numerics;
using Autofac;
using Gatehouse.Engine.Drawing.Models;
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Interface.Painting;
using SkiaSharp;
using Xunit;

namespace Gatehouse.Engine.Tests;

public sealed class ModelTests : IDisposable
{
    /// <summary>What is thinner lies flat on the ground, and its sides are not drawn.</summary>
    private const float ThinnestSide = 0.051f;

    /// <summary>From where the player sees the prison.</summary>
    private static readonly Vector3 ToCamera = -Vector3.Transform(Vector3.UnitZ, Angles.ToRotation(new Vector3(50, 0, 0)));

    private readonly TestHost _test = new();

    public void Dispose() => _test.Dispose();

    [Theory]
    [InlineData("box 1 2 3")]
    [InlineData("wedge 1 2 3")]
    [InlineData("cylinder 1 2 3 sides 5 top 0.5")]
    [InlineData("cone 1 2 3")]
    [InlineData("ball 1 2 3")]
    [InlineData("dome 1 2 3 along -z")]
    public void Solids_are_closed_and_look_outwards(string solid)
    {
        // Mirrored and turned, too.
        var facets = Read($"{solid} at ±5 0 0 turn 20 #FFFFFF").Parts[0].Facets;
        // "±5" makes two solids, one on either side of x = 0. Each is checked by itself, since the
        // middle of both together would lie between them.
        foreach (var side in facets.GroupBy(facet => facet.A.X > 0))
        {
            var middle = side.Aggregate(Vector3.Zero, (sum, facet) => sum + facet.A + facet.B + facet.C) / (side.Count() * 3);
            // None of these solids has a hollow, so a normal that looks outwards points away from
            // the middle.
            Assert.All(side, facet => Assert.True(Vector3.Dot(facet.Normal, facet.A - middle) > 0));
            // In a closed surface, an edge that one triangle runs from p to q is run from q to p
            // by its neighbour. A hole, or a triangle turned the wrong way, leaves an edge without
            // its reverse.
            var edges = side.SelectMany(f => new[] { (f.A, f.B), (f.B, f.C), (f.C, f.A) }).Select(e => (Round(e.Item1), Round(e.Item2))).ToHashSet();
            Assert.All(edges, edge => Assert.Contains((edge.Item2, edge.Item1), edges));
        }
    }

    [Fact]
    public void A_line_says_where_a_solid_stands_and_how_often()
    {
        var model = Read("""
            colour wood #112233
            box 1 0.5 2 at 4 1 0 turn 90 wood      // turned, so 2 wide
            cylinder 0.2 1 1 along x at -3 0 0 repeat 3 by 0 2 0 #FFFFFF
            """);

        // The turned box reaches from x 3 to 5 and the cylinder from x -3.1 to -2.9. Solids stand
        // on their place, so the cylinders begin at heights 0, 2 and 4, and the last, 1 high, ends
        // at 5.
        Assert.Equal(new Vector3(-3.1f, 0, -0.5f), model.Bounds.Min, Near);
        Assert.Equal(new Vector3(5f, 5f, 0.5f), model.Bounds.Max, Near);
        Assert.Equal(new Color(0x11, 0x22, 0x33), model.Parts[0].Facets[0].Color);
    }

    [Fact]
    public void Menus_show_pictures_of_models_in_sun_and_shade_on_clear_ground()
    {
        // The red wall stands on the edge of the white floor, from x 1.6 to 2, and throws its
        // shadow on it.
        _test.Model("Hut", "box 4 0.1 4 #FFFFFF\nbox 0.4 2 4 at 1.8 0 0 #FF0000");
        using var bitmap = new SKBitmap(new SKImageInfo(80, 60, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear();
        new ModelPictures(_test.Host.Container.Resolve<ModelLibrary>()).Draw(canvas, "Hut", 80, 60);
        canvas.Flush();

        var (pixels, corners) = (bitmap.Pixels, new[] { bitmap.GetPixel(0, 0), bitmap.GetPixel(79, 0), bitmap.GetPixel(0, 59), bitmap.GetPixel(79, 59) });
        Assert.All(corners, corner => Assert.Equal(0, corner.Alpha));
        Assert.Contains(pixels, pixel => pixel.Red > 200 && pixel.Green < 20);
        // Only the white floor has much green, so the wall drops out here. What is left must have
        // over 100 pixels in the sun, above 240, and as many in the shade, between 100 and 180.
        var floor = pixels.Where(pixel => pixel is { Alpha: 255, Green: > 60 }).Select(pixel => pixel.Green).ToArray();
        Assert.True(floor.Count(green => green > 240) > 100 && floor.Count(green => green is > 100 and < 180) > 100);
    }

    [Fact]
    public void Parts_become_children_and_used_models_bring_theirs()
    {
        _test.Model("Lamp", "colour shade #000000\nbox 1 shade\npart Light at 0 2 0 off\n  ball 0.2 #FFFFFF\n  part Wick\n    box 0.1 #FFFFFF");
        _test.Model("Door", "box 1 #FFFFFF\npart Leaf at -0.5 0 0\n  box 1 2 0.1 at 0.5 0 0 #FFFFFF\nuse Lamp at 3 0 0 size 2 with shade #FF0000");

        var door = _test.Load("""{"objects": [{"name": "D", "components": {"Model": {"name": "Door"}}}]}""").Roots[0];
        var copy = _test.Host.Scenes.Instantiate(door);

        Assert.Empty(_test.Errors);
        Assert.Equal(["D", "Leaf", "Light", "Wick"], door.SelfAndBelow().Select(part => part.Name));
        // The copy takes over the children of the door, and its Model must not add them a second
        // time.
        Assert.Equal(["D(Clone)", "Leaf", "Light", "Wick"], copy.SelfAndBelow().Select(part => part.Name));
        // Light is at 0 2 0 in the lamp, which is used at size 2 and at 3 0 0: doubled and moved,
        // that is 3 4 0. It is inactive because its part says "off".
        Assert.Equal((new Vector3(3, 4, 0), false), (copy.Find("Light")!.Position, copy.Find("Light")!.Active));
        // The solids of the used lamp join the first part of the door, with the shade changed from
        // black to red.
        Assert.Contains(copy.Get<Model>()!.Data!.Parts[0].Facets, facet => facet.Color == new Color(255, 0, 0));
        // A new name takes away the children of the old model, so Leaf goes and the Light of the
        // lamp itself comes.
        copy.Get<Model>()!.Name = "Lamp";
        Assert.Equal(["Light"], copy.Children.Select(part => part.Name));
    }

    [Fact]
    public void A_part_to_which_the_scene_gives_a_component_stands_as_in_the_model()
    {
        _test.Model("Door", "part Leaf at 1 0 0 turn 90\n  box 1 2 0.1 #FFFFFF");
        var leaf = _test.Load("""
            {"objects": [{"name": "Door", "components": {"Model": {"name": "Door"}}, "children": [{"name": "Leaf", "components": {"BoxCollider": {}}}]}]}
            """).Roots[0].Children[0];
        // The scene gives Leaf no place, so place and turn come from the part of the same name.
        Assert.Equal((Vector3.UnitX, Angles.ToRotation(new Vector3(0, 90, 0))), (leaf.Position, leaf.Rotation));
    }

    [Fact]
    public void Mistakes_are_told_with_their_line_and_the_rest_is_shown()
    {
        _test.Model("Lamp", "colour shade #000000\nbox 1 shade");
        _test.Model("Wrong", """
            boxx 1 white
            box 1 1 1 #12345
            box 1 at 1 2 #FFFFFF
            box 1
            use Wrong
            box 1 #FFFFFF
            use Lamp with shad #FF0000
            part Door at 1 0 0
            part Door at 2 0 0
            box 1 repeat 5 by 0.4 0 #FFFFFF
            """);

        var model = _test.Host.Container.Resolve<ModelLibrary>().Find("Wrong");

        Assert.Equal(12, model!.Parts[0].Facets.Count);
        Assert.Collection(
            _test.Errors,
            line => Assert.Equal("models/Wrong.txt:1: \"boxx\" begins no line. Did you mean \"box\"?", line),
            line => Assert.Contains(":2: \"#12345\" is no colour", line),
            line => Assert.Contains(":3: a place has three numbers", line),
            line => Assert.Contains(":4: a box needs a colour", line),
            line => Assert.Contains(":5: the model \"Wrong\" can't be used", line),
            line => Assert.Contains(":7: \"Lamp\" names no colour \"shad\". Did you mean \"shade\"?", line),
            line => Assert.Contains(":9: the part \"Door\" stands already", line),
            line => Assert.Contains(":10: \"by\" needs 3 numbers here", line));
    }

    [Fact]
    public void Every_model_of_the_game_is_without_mistakes()
    {
        var library = new ModelLibrary(ContentFolder.Find());
        foreach (var name in library.Names)
        {
            // Gathers the mistakes of this one reading, so that they can be checked afterwards.
            var model = new LoadReport(name);
            Assert.NotEmpty(library.Read(name, model)!.Parts.SelectMany(part => part.Facets));
            Assert.Empty(model.Mistakes);
        }
    }

    /// <summary>They would flicker: the driver shows now one, now the other.</summary>
    [Fact]
    public void No_model_has_two_colours_at_one_place()
    {
        var library = new ModelLibrary(ContentFolder.Find());
        var flickers = new SortedSet<string>();
        foreach (var model in library.Names.Select(name => library.Find(name)!).Where(model => model.Figure is null))
        {
            var places = model.Parts.Select((_, part) => model.PlaceOf(part)).ToArray();
            // Parts have places of their own, so their facets are first brought into the space of
            // the whole model. Light, facets turned away from the camera and the sides of very
            // thin things are left out.
            var facets = model.Parts.SelectMany((part, i) => part.Facets.Select(facet => facet.Transform(places[i], false)))
                .Where(facet => facet.Surface != Surface.Light && Vector3.Dot(facet.Normal, ToCamera) > 0.001f)
                .Where(facet => facet.Normal.Y > 0.01f || facet.Bounds.Size.Y > ThinnestSide).ToArray();
            // Facets lie in one plane if they share the normal and the distance from the origin.
            // Both are rounded, or tiny float errors would keep them apart.
            var planes = facets.ToLookup(facet => (Round(facet.Normal), MathF.Round(Vector3.Dot(facet.Normal, facet.A), 3)));
            // Two colours clash where a facet covers a point of another in the same plane and
            // nothing hides that point. A facet hides it only from 0.002 on, more than the
            // tolerance within the plane, or the two would hide each other.
            flickers.UnionWith(
                from plane in planes
                from one in plane
                from other in plane
                where other.Color != one.Color
                where PointsOf(one).Any(point => IsOver(other, point, -1e-3f) && !facets.Any(above => IsOver(above, point, 2e-3f)))
                select $"{model.Name}: {one.Color} and {other.Color}");
        }

        Assert.True(flickers.Count == 0, string.Join('\n', flickers));
    }

    /// <summary>
    /// Facets that look almost straight down are not counted, so a person may have 60 others, and
    /// the ExternalDoctor 72.
    /// </summary>
    [Fact]
    public void People_far_away_are_made_of_few_triangles()
    {
        var library = new ModelLibrary(ContentFolder.Find());

        // The doctor from outside has a wheelchair besides.
        var many = library.Names.Where(name => name.StartsWith("Prison/People/", StringComparison.Ordinal))
            .Select(name => library.Find(name)!)
            .Select(person => (person.Name, Triangles: person.Parts.Sum(part => part.FarFacets.Count(facet => facet.Normal.Y > -0.95f))))
            .Where(person => person.Triangles > (person.Name.Contains("ExternalDoctor", StringComparison.Ordinal) ? 72 : 60));
        Assert.Equal("", string.Join(" ", many));
    }

    /// <summary>
    /// Gives 36 points inside the triangle. As b and c are at least 1 and together at most 9
    /// tenths, none lies on an edge, and facets that merely touch do not count as overlapping.
    /// </summary>
    private static IEnumerable<Vector3> PointsOf(Facet facet) =>
        from b in Enumerable.Range(1, 8)
        from c in Enumerable.Range(1, 9 - b)
        select facet.A + ((facet.B - facet.A) * b / 10) + ((facet.C - facet.A) * c / 10);

    /// <summary>Whether a facet lies between a point and the camera, at least so far from the point.</summary>
    private static bool IsOver(Facet facet, Vector3 point, float least)
    {
        var normal = facet.Normal;
        // Goes from the point along ToCamera to the plane of the facet. ToCamera has the length 1,
        // so this is a distance, negative if the plane lies behind the point. The caller has to
        // leave out facets seen edge-on, for which the divisor nears 0.
        var away = Vector3.Dot(facet.A - point, normal) / Vector3.Dot(ToCamera, normal);
        var place = point + (ToCamera * away);
        // The corners run counterclockwise around the normal, so a place inside is to the left of
        // all three edges. The small allowance takes in places on an edge.
        bool IsInside(Vector3 a, Vector3 b) => Vector3.Dot(Vector3.Cross(b - a, place - a), normal) > -1e-6f;
        return away > least && IsInside(facet.A, facet.B) && IsInside(facet.B, facet.C) && IsInside(facet.C, facet.A);
    }

    private static bool Near(Vector3 a, Vector3 b) => Vector3.Distance(a, b) < 1e-3f;

    private static Vector3 Round(Vector3 v) => new(MathF.Round(v.X, 3), MathF.Round(v.Y, 3), MathF.Round(v.Z, 3));

    /// <summary>
    /// Only for texts without mistakes, since any error fails the test here.
    /// </summary>
    private ModelData Read(string text)
    {
        _test.Model("Test", text);
        var model = _test.Host.Container.Resolve<ModelLibrary>().Find("Test")!;
        Assert.Empty(_test.Errors);
        return model;
    }
}
