/*
 * Turns the command line into one immutable record that decides how the program starts. Read goes
 * through the arguments from left to right and swaps the record for a changed copy at each option,
 * so the later of two equal options wins. Count, Trouble and WithSize check the values. What they
 * refuse ends in a FormatException, whose message the program prints before it returns 2.
 */
using System.Globalization;
using Gatehouse.Framework.LocalServer;

namespace Gatehouse;

/// <summary>What the command line asks for.</summary>
internal sealed record Options
{
    public const string Help = """
        Gatehouse: run a chain of prisons.

          ./play                      play the game
          ./play --scene Prison_00    play the first prison with everything built, or Prison_01; your own progress stays as it is
          ./play --scene NAME         open one scene of content/scenes; a wrong name lists them
          ./play --size 1280x720      the size of the window
          ./play --frames N           end after N drawn frames
          ./play --picture FILE.png   save the last frame; without --frames after 60
          ./play --headless           run without window, picture and sound, as fast as it goes
          ./play --server HOW         let the game server fail: refuse, silent, broken, page or lose
          ./play --help               show this page
        """;

    /// <summary>
    /// Null starts at the boot scene. So does the name of a built prison, once its files are
    /// written into a passing folder.
    /// </summary>
    public string? Scene { get; init; }

    /// <summary>Without one, the window suits the desktop.</summary>
    public (int Width, int Height)? Size { get; init; }

    /// <summary>
    /// Null means 60 frames with a picture and otherwise long.MaxValue.
    /// </summary>
    public long? Frames { get; init; }

    public string? Picture { get; init; }

    public bool Headless { get; init; }

    public ServerTrouble Server { get; init; }

    public bool ShowHelp { get; init; }

    /// <exception cref="FormatException">The message says what is wrong with the command line.</exception>
    public static Options Read(IReadOnlyList<string> arguments)
    {
        var options = new Options();
        for (var i = 0; i < arguments.Count; i++)
        {
            var name = arguments[i];
            // Moves the loop's own index on, so that the value isn't read as the next option. It
            // is taken as it stands, even if it begins with dashes.
            string Value() => ++i < arguments.Count ? arguments[i] : throw new FormatException($"{name} needs a value");
            options = name switch
            {
                "--scene" => options with { Scene = Value() },
                "--size" => options.WithSize(Value()),
                "--frames" => options with { Frames = Count(Value()) },
                "--picture" => options with { Picture = Value() },
                "--headless" => options with { Headless = true },
                "--server" => options with { Server = Trouble(Value()) },
                "--help" or "-h" => options with { ShowHelp = true },
                _ => throw new FormatException($"{name} is no option; --help lists them"),
            };
        }

        // Checked only after the loop, because the two options may come in either order.
        return options is { Headless: true, Picture: not null }
            ? throw new FormatException("There is no picture to save with --headless")
            : options;
    }

    /// <summary>
    /// Zero, negative numbers and numbers too large for a long are refused like any other text.
    /// </summary>
    private static long Count(string text) =>
        long.TryParse(text, CultureInfo.InvariantCulture, out var count) && count > 0
            ? count
            : throw new FormatException($"\"{text}\" is no count of frames");

    /// <summary>
    /// The names are compared first because Enum.Parse alone would also accept numbers and lists
    /// with commas.
    /// </summary>
    private static ServerTrouble Trouble(string text) =>
        Enum.GetNames<ServerTrouble>().Contains(text, StringComparer.OrdinalIgnoreCase)
            ? Enum.Parse<ServerTrouble>(text, ignoreCase: true)
            : throw new FormatException($"A server can't fail like \"{text}\"; --help lists how it can");

    private Options WithSize(string text)
    {
        var sides = text.Split('x');
        // Both sides may be from 100 to 8000, ends included: "1280x720" passes, while "99x720",
        // "1280" and "1280x720x2" don't.
        return sides.Length == 2 && int.TryParse(sides[0], out var width) && int.TryParse(sides[1], out var height)
            && width is >= 100 and <= 8000 && height is >= 100 and <= 8000
            ? this with { Size = (width, height) }
            : throw new FormatException($"\"{text}\" is no size such as 1280x720");
    }
}
