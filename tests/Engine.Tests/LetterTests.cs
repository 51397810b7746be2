/*
 * Tests where lines may end in scripts without spaces, and how a letter that is missing from the
 * game's typeface is taken from another. Both are read off the width of what a label has written,
 * which WidthOf measures after setting the text. The second test registers its own ILetterFinder,
 * which also notes the letters it was asked for.
 */
using System.Text;
using Autofac;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Interface.Writing;
using SkiaSharp;
using Xunit;

namespace Gatehouse.Engine.Tests;

public sealed class LetterTests
{
    /// <summary>Without a window, each of these letters is a box, and all are equally wide. Six have room.</summary>
    [Theory]
    [InlineData("監獄監獄監獄監獄監", "監獄監獄監獄")]
    [InlineData("監獄監獄監獄。監獄", "監獄監獄監")]
    [InlineData("監獄監獄監「獄」監", "監獄監獄監")]
    [InlineData("監獄監獄監シャツ", "監獄監獄監")]
    [InlineData("監獄監獄監獄\u00A0監獄", "監獄監獄監")]
    [InlineData("監獄監獄監獄\u00A0\u00A0", "監獄監獄監獄")]
    [InlineData("감옥감옥 감옥감옥", "감옥감옥")]
    public void Lines_end_between_letters_where_a_language_has_no_spaces(string text, string first)
    {
        using var test = new TestHost();
        var label = Label(test);
        // Half a letter more than six, so that rounding cannot decide how many fit. The widths are
        // measured before wrapping is switched on.
        var room = 6.5f * WidthOf(label, "監");
        var expected = WidthOf(label, first);

        label.Wrap = true;
        label.Rectangle.SizeDelta = label.Rectangle.SizeDelta with { X = room };
        // The width is that of the widest line, here the first. In "監獄監獄監獄。監獄" six letters would
        // fit, but the full stop may not begin a line, so 獄 goes down with it and five stay.
        Assert.Equal(expected, WidthOf(label, text), 0.01f);
    }

    [Fact]
    public void A_letter_that_the_games_typeface_lacks_comes_from_another_and_its_neighbours_stay()
    {
        var finder = new Finder();
        using var test = new TestHost(new FinderModule(finder));
        var label = Label(test);
        var (own, box) = (WidthOf(label, "12"), WidthOf(label, "獄"));
        Assert.Equal(own + (3f * label.Size), WidthOf(label, "1東2"), 0.01f);
        Assert.Equal(own + (3f * label.Size) + box, WidthOf(label, "1東2獄"), 0.01f);
        // \U takes eight digits, so the last 2 is a character of its own. The variation selector
        // before it must not take any room.
        Assert.Equal(own + (3f * label.Size), WidthOf(label, "1東\U000E01002"), 0.01f);
        _ = WidthOf(label, "🤷\u200D♂\uFE0F");
        // Each letter is asked for once, though 東 came in three texts. Of the joined sign only the
        // first character is wanted, not the joiner or what follows it.
        Assert.Equal("獄東🤷", finder.Wanted);
    }

    private static Label Label(TestHost test) => test.Load("""
        {"objects": [{"name": "Canvas", "component": "Canvas", "children": [{"name": "Label", "place": "C 1000x200", "component": "Label"}]}]}
        """).Roots[0].Find("Label")!.Get<Label>()!;

    private static float WidthOf(Label label, string text)
    {
        label.Text = text;
        return label.Written.Width;
    }

    private sealed class FinderModule(Finder finder) : Module
    {
        protected override void Load(ContainerBuilder builder) => builder.RegisterInstance(finder).As<ILetterFinder>();
    }

    private sealed class Finder : ILetterFinder
    {
        /// <summary>A typeface with a single letter, 東, which is three times as wide as high.</summary>
        private const string File = """
            AAEAAAAHAEAAAgAwY21hcAAJZ6YAAAEAAAAALGdseWYoGzSYAAABNAAAABhoZWFkxhTmEwAAAHwAAAA2aGhlYQcKE4sAAAC0AAAAJGhtdHgNrAAAAAAA+AAAAAhsb2Nh
            AAwAAAAAASwAAAAGbWF4cAAEAAYAAADYAAAAIAABAAAAAQAAzcGKdl8PPPUAAwPoAAAAAHwlncAAAAAA51UD7wAAAAADhAOEAAAAAwACAAAAAAAAAAEAAAOE/5wAAAu4
            AAAINAOEAAEAAAAAAAAAAAAAAAAAAAACAAEAAAACAAQAAQAAAAAAAgAAAAAAAAAAAAAAAAAAAAAB9AAAC7gAAAAAAAEAAAADAAAADAAEACAAAAAEAAQAAQAAZ3H//wAA
            Z3H//5iQAAEAAAAAAAAAAAAMAAAAAQAAAAADhAOEAAMAADERIREDhAOE/Hw=
            """;

        public string Wanted { get; private set; } = "";

        /// <summary>
        /// Gives the same typeface for whatever letter, also for 獄 and 🤷, which are not in it.
        /// </summary>
        public SKTypeface? Find(FontWeight weight, Rune letter)
        {
            Wanted += letter;
            using var file = SKData.CreateCopy(Convert.FromBase64String(File));
            return SKTypeface.FromData(file);
        }
    }
}
