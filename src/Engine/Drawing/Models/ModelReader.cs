/*
 * Turns the lines of one model file into parts with facets, named colours and perhaps a figure.
 * Read goes through the lines in order: it closes the parts that a line is no longer indented
 * under, then hands the line on by its first word. The methods share the current line and take its
 * words one after another, so the order of their calls is the order of words in the file. Solids
 * and used models go into the innermost open part, and Placing works out where their copies stand.
 * The results are complete only after Read has returned.
 */
using System.Numerics;
using Gatehouse.Engine.Files;

namespace Gatehouse.Engine.Drawing.Models;

/// <summary>Reads the lines of a model file; content/models/README.md describes them.</summary>
/// <param name="name">The model's name.</param>
/// <param name="library">Has the models that this one uses.</param>
/// <param name="report">Takes the mistakes.</param>
/// <param name="colors">The names that every model knows.</param>
/// <param name="repainted">Named colours that the user of this model chose instead of its own.</param>
internal sealed class ModelReader(
    string name,
    ModelLibrary library,
    LoadReport report,
    IReadOnlyDictionary<string, Color> colors,
    IReadOnlyDictionary<string, Color>? repainted = null)
{
    /// <summary>
    /// Limits the product of all repeats of one line; places after "at" and their mirror images
    /// multiply it further.
    /// </summary>
    private const int MostCopies = 10_000;

    /// <summary>
    /// Besides serving as suggestions, these words end the list of colours after "with" in a "use"
    /// line.
    /// </summary>
    private static readonly string[] Words = ["at", "turn", "along", "sides", "top", "repeat", "open", "glow", "near", "far"];

    /// <summary>
    /// A copy, so that a model's own colour line can replace a shared name without touching other
    /// models.
    /// </summary>
    private readonly Dictionary<string, Color> _colors = new(colors, StringComparer.Ordinal);
    /// <summary>
    /// Part 0 is the model itself and is there before any line is read. Its name is empty, so
    /// searches by name begin at 1.
    /// </summary>
    private readonly List<ModelPart> _parts = [new ModelPart("", -1, Vector3.Zero, Quaternion.Identity, false)];
    /// <summary>
    /// The parts that the current line may stand in, the innermost on top. Indents grow strictly
    /// towards the top, because Read pops all that are not smaller before a new part is pushed.
    /// </summary>
    private readonly Stack<(int Indent, int Part)> _open = [];
    private TextLine _line = null!;

    public IReadOnlyList<ModelPart> Parts => _parts;

    public IReadOnlyDictionary<string, Color> Colors => _colors;

    public Figure? Figure { get; private set; }

    private int Part => _open.TryPeek(out var open) ? open.Part : 0;

    public void Read(IEnumerable<string> lines) => TextLine.ReadAll(lines, report, line =>
    {
        _line = line;
        // A line at the same indent closes a part too: after a part at indent 0, a line at indent
        // 2 belongs to it, and the next one at indent 0 does not.
        while (_open.TryPeek(out var open) && line.Indent <= open.Indent)
        {
            _open.Pop();
        }

        ReadLine(line.Word());
    });

    private void ReadLine(string first)
    {
        switch (first)
        {
            case "colour":
                var own = _line.Word();
                var color = ReadColor();
                // The file's own colour is read even when another one was chosen, as its word must
                // be taken before the line can end. Later lines that use the name, colour lines
                // included, get the chosen one.
                _colors[own] = repainted?.TryGetValue(own, out var chosen) == true ? chosen : color;
                _line.End();
                break;
            case "figure":
                Figure = new Figure(name, _line.Word());
                _line.End();
                break;
            case "part":
                ReadPart(_line.Word());
                break;
            case "use":
                ReadUse(_line.Word());
                break;
            default:
                if (!Solids.Names.Contains(first))
                {
                    throw new FormatException($"\"{first}\" begins no line." + Suggest.For(first, [.. Solids.Names, "part", "use", "colour", "figure"]));
                }

                ReadSolid(first);
                break;
        }
    }

    private void ReadPart(string part)
    {
        var placing = new Placing();
        // Whether anything follows the name must be noted now, since the loop uses the words up.
        var (isPlaced, isOff) = (_line.HasMore, false);
        while (_line.HasMore)
        {
            var word = _line.Word();
            if (word == "off")
            {
                isOff = true;
            }
            else if (word is not ("at" or "turn") || !placing.Read(word, _line))
            {
                throw new FormatException($"a part has no \"{word}\", only at, turn and off");
            }
        }

        // Without "at" there is one place, at zero. A second place or a mirrored one makes more
        // than one and is refused below.
        var places = placing.Places().ToArray();
        if (places.Length != 1)
        {
            throw new FormatException("a part stands at one place; write a second part with a name of its own");
        }

        // Naming a part again goes on with it, so that a model can add to a part of one that it uses.
        var index = _parts.FindIndex(1, known => known.Name == part);
        if (index < 0)
        {
            index = _parts.Count;
            // The parent is the part that is open now and thus has a lower index, which lets
            // ModelData.PlaceOf walk up to part 0. Only the translation becomes the pivot; the
            // turn is kept apart.
            _parts.Add(new ModelPart(part, Part, places[0].Translation, placing.Turn, isOff));
        }
        else if (isPlaced)
        {
            throw new FormatException($"the part \"{part}\" stands already, and goes on without at, turn and off; another one needs a name of its own");
        }

        // Pushed last, for until here Part has to mean the parent.
        _open.Push((_line.Indent, index));
    }

    private void ReadUse(string model)
    {
        var placing = new Placing();
        var (scale, near, far) = (1f, true, true);
        var paint = new Dictionary<string, Color>(StringComparer.Ordinal);
        while (_line.HasMore)
        {
            var word = _line.Word();
            if (word == "size")
            {
                scale = _line.Number();
            }
            else if (word is "near" or "far")
            {
                (near, far) = (word == "near", word == "far");
            }
            else if (word == "with")
            {
                do
                {
                    // The name is taken first, then its colour, which may be a name that this
                    // model knows. In "with wall red roof blue near" two pairs are read and "near"
                    // ends the list.
                    paint[_line.Word()] = ReadColor();
                }
                while (_line.HasMore && !Words.Contains(_line.Next) && _line.Next is not ("size" or "with"));
            }
            else if (!placing.Read(word, _line))
            {
                throw new FormatException($"\"use\" has no \"{word}\"." + Suggest.For(word, ["at", "turn", "repeat", "size", "near", "far", "with"]));
            }
        }

        // Find has to come before Repaint, which takes it for granted that the model's lines are
        // there.
        var used = library.Find(model) ?? throw new FormatException($"the model \"{model}\" can't be used: it is missing, or uses this one");
        if (paint.Count > 0)
        {
            used = library.Repaint(model, paint);
        }

        if (!near || !far)
        {
            used = used.SeenFrom(near, far);
        }

        if (used.Figure is { } figure)
        {
            // The skeleton keeps its measures; the whole body is drawn larger.
            Figure = figure with { Size = figure.Size * scale };
            // The scale is now in the figure's size and must not be applied to the parts as well:
            // size 2 on a figure of size 1.5 gives 3, with parts added at scale 1.
            scale = 1;
        }

        var places = placing.Places().ToArray();
        // The unmirrored image is among the places in any case, so a single place is never a
        // mirrored one and AddUsed need not look for that.
        if (places.Length == 1)
        {
            AddUsed(used, Matrix4x4.CreateScale(scale) * places[0], placing.Turn, scale);
            return;
        }

        // Copies can't all have moving parts of one name, so they stand still.
        foreach (var place in places)
        {
            // Scaled before it is placed, so the size does not shift the place. Each part is then
            // baked in as it stands at rest, and its name and pivot are lost.
            var whole = Matrix4x4.CreateScale(scale) * place;
            for (var i = 0; i < used.Parts.Count; i++)
            {
                _parts[Part].Add(used.Parts[i], used.PlaceOf(i) * whole, place.GetDeterminant() < 0);
            }
        }
    }

    /// <summary>
    /// Keeps the used model's parts movable: its part 0 melts into the open part, the others join a
    /// part of the same name or are added. The array translates the used model's indices into this
    /// one's; parents come earlier, so their entry is filled when a child needs it.
    /// </summary>
    private void AddUsed(ModelData used, Matrix4x4 place, Quaternion turn, float scale)
    {
        var indices = new int[used.Parts.Count];
        indices[0] = Part;
        _parts[Part].Add(used.Parts[0], place, false);
        for (var i = 1; i < used.Parts.Count; i++)
        {
            var part = used.Parts[i];
            indices[i] = _parts.FindIndex(1, own => own.Name == part.Name);
            if (indices[i] >= 0)
            {
                // A hat that says "part head" sits on the head that is there already.
                _parts[indices[i]].Add(part, Matrix4x4.CreateScale(scale), false);
                continue;
            }

            indices[i] = _parts.Count;
            // A part on the used model's root must take over the whole place and turn, as that
            // root is gone. Deeper ones get them through their parent and need only the scale: at
            // scale 2 and place (1, 0, 0) without a turn, a pivot (0, 1, 0) becomes (1, 2, 0) on
            // the root and (0, 2, 0) deeper down.
            var added = part.Parent == 0
                ? new ModelPart(part.Name, Part, Vector3.Transform(part.Pivot, place), turn * part.Turn, part.StartsOff)
                : new ModelPart(part.Name, indices[part.Parent], part.Pivot * scale, part.Turn, part.StartsOff);
            added.Add(part, Matrix4x4.CreateScale(scale), false);
            _parts.Add(added);
        }
    }

    private void ReadSolid(string solid)
    {
        var size = _line.Numbers(1, 3);
        var placing = new Placing();
        var (sides, top, surface) = (Solids.UsualSides(solid), Vector2.One, solid == "light" ? Surface.Light : Surface.Matt);
        var (near, far, ends, along) = (true, true, true, "y");
        Color? color = null;
        while (_line.HasMore)
        {
            // Only looked at, since ReadColor takes the word itself. Colours are tried first, so a
            // colour named like one of the words hides that word here.
            var word = _line.Next;
            if (word[0] == '#' || _colors.ContainsKey(word))
            {
                color = ReadColor();
                continue;
            }

            _line.Word();
            switch (word)
            {
                case "sides":
                    // Clamped to 3 to 32, then cut to a whole number: 6.7 gives 6, and 40 gives
                    // 32.
                    sides = (int)Math.Clamp(_line.Number(), 3, 32);
                    break;
                case "top":
                    var widths = _line.Numbers(1, 2);
                    // One number serves for both width and depth, because first and last are then
                    // the same.
                    top = new Vector2(widths[0], widths[^1]);
                    break;
                case "along":
                    along = _line.Word();
                    break;
                case "open":
                    ends = false;
                    break;
                case "glow":
                    surface = Surface.Glow;
                    break;
                case "near":
                    far = false;
                    break;
                case "far":
                    near = false;
                    break;
                default:
                    if (!placing.Read(word, _line))
                    {
                        throw new FormatException($"\"{word}\" is neither a colour nor a word that a {solid} knows." + Suggest.For(word, [.. Words, .. _colors.Keys]));
                    }

                    break;
            }
        }

        if (color is null)
        {
            throw new FormatException($"a {solid} needs a colour such as #4B91CA");
        }

        // One number gives a cube, except that a light keeps the height 1: 3 becomes (3, 1, 3).
        // With two, the first is also the depth: 1 and 2 become (1, 2, 1).
        var measures = size.Length switch
        {
            1 => new Vector3(size[0], solid == "light" ? 1 : size[0], size[0]),
            2 => new Vector3(size[0], size[1], size[0]),
            _ => new Vector3(size[0], size[1], size[2]),
        };
        // Laid down first and scaled afterwards, so the measures stay width, height and depth of
        // the finished box whichever way the top looks.
        var shape = Axis(along) * Matrix4x4.CreateScale(measures);
        foreach (var place in placing.Places())
        {
            var matrix = shape * place;
            // A negative determinant means that the matrix turns the order of the corners round,
            // which Transform has to know.
            var mirrors = matrix.GetDeterminant() < 0;
            Solids.Build(solid, sides, top, ends, (a, b, c) =>
                _parts[Part].Add(new Facet(a, b, c, color.Value, surface).Transform(matrix, mirrors), near, far));
        }
    }

    // Lays a solid down without changing its box: its top looks along the axis.
    private static Matrix4x4 Axis(string axis)
    {
        var turn = axis switch
        {
            "y" => Matrix4x4.Identity,
            "-y" => Matrix4x4.CreateRotationX(MathF.PI),
            "x" => Matrix4x4.CreateRotationZ(-MathF.PI / 2),
            "-x" => Matrix4x4.CreateRotationZ(MathF.PI / 2),
            "z" => Matrix4x4.CreateRotationX(MathF.PI / 2),
            "-z" => Matrix4x4.CreateRotationX(-MathF.PI / 2),
            _ => throw new FormatException($"\"{axis}\" is no direction; there are x, y, z, -x, -y and -z"),
        };
        // The unit solid reaches from 0 to 1 in height, so it is turned about its middle. Along x,
        // the middle of the top goes from (0, 1, 0) to (0.5, 0.5, 0).
        var half = new Vector3(0, 0.5f, 0);
        return Matrix4x4.CreateTranslation(-half) * turn * Matrix4x4.CreateTranslation(half);
    }

    private Color ReadColor()
    {
        var text = _line.Word();
        return _colors.TryGetValue(text, out var named) || Color.TryParse(text, out named)
            ? named
            : throw new FormatException($"\"{text}\" is no colour such as #4B91CA." + Suggest.For(text, _colors.Keys));
    }

    /// <summary>The words that say where something stands, and how often.</summary>
    private sealed class Placing
    {
        private readonly List<(Vector3 Place, Vector3 Mirrored)> _places = [];
        private readonly List<(int Count, Vector3 Step)> _rows = [];

        /// <summary>
        /// One turn holds for all places, and the last one given wins. It is applied in Places, so
        /// it may stand before or after "at".
        /// </summary>
        public Quaternion Turn { get; private set; } = Quaternion.Identity;

        /// <summary>
        /// Returns false for a word that it does not know, so that the caller can name the mistake
        /// in its own terms.
        /// </summary>
        public bool Read(string word, TextLine line)
        {
            switch (word)
            {
                case "at":
                    do
                    {
                        _places.Add(line.Place());
                    }
                    while (line.Take(","));

                    return true;
                case "turn":
                    var degrees = line.Numbers(1, 3);
                    Turn = Angles.ToRotation(degrees.Length switch
                    {
                        1 => new Vector3(0, degrees[0], 0),
                        3 => new Vector3(degrees[0], degrees[1], degrees[2]),
                        _ => throw new FormatException("a turn has one number, about the upright axis, or three, about x, y and z"),
                    });
                    return true;
                case "repeat":
                    var count = (int)line.Number();
                    line.Expect("by");
                    var step = line.Numbers(3, 3);
                    _rows.Add((count, new Vector3(step[0], step[1], step[2])));
                    // The new row is already in the product, which is a long so that large counts
                    // can't overflow: 100 by 100 is just allowed, another repeat of 2 is not.
                    return count > 0 && _rows.Aggregate(1L, (all, row) => all * row.Count) <= MostCopies
                        ? true
                        : throw new FormatException($"something is repeated 1 to {MostCopies} times");
                default:
                    return false;
            }
        }

        public IEnumerable<Matrix4x4> Places()
        {
            // Begins with one step of zero, so no "repeat" still gives one copy. Each row
            // multiplies what is there: 3 by (2, 0, 0) and 2 by (0, 0, 5) give six offsets.
            IEnumerable<Vector3> steps = [Vector3.Zero];
            foreach (var (count, step) in _rows)
            {
                steps = steps.SelectMany(start => Enumerable.Range(0, count).Select(i => start + (step * i)));
            }

            var offsets = steps.ToArray();
            foreach (var (place, mirrored) in _places.DefaultIfEmpty())
            {
                foreach (var offset in offsets)
                {
                    // The turn comes before the move, so a row runs along the model's axes and
                    // does not turn with its copies.
                    var matrix = Matrix4x4.CreateFromQuaternion(Turn) * Matrix4x4.CreateTranslation(place + offset);
                    for (var mirror = 0; mirror < 8; mirror++)
                    {
                        // The three bits pick the axes to flip: 5 is x and z. Only picks within
                        // Mirrored pass, so (1, 0, 1) lets 0, 1, 4 and 5 through and gives four
                        // images.
                        var axes = new Vector3(mirror & 1, (mirror >> 1) & 1, (mirror >> 2) & 1);
                        if (axes * mirrored == axes)
                        {
                            // Scaling by -1 after the move flips about the origin, so a copy at x
                            // = 2 gets its image at x = -2.
                            yield return matrix * Matrix4x4.CreateScale(Vector3.One - (2 * axes));
                        }
                    }
                }
            }
        }
    }
}
