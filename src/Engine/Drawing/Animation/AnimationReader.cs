/*
 * Turns the lines of one animation file into an AnimationSet. A line without indent begins a clip
 * or gives a rule or trigger, and an indented one adds movements to the clip begun last, so the
 * order of lines matters. The methods share the current line and take words from it one after the
 * other. Names of clips that rules, triggers and "then" lead to are gathered on the way and
 * checked only after the last line.
 */
using System.Numerics;
using Gatehouse.Engine.Files;

namespace Gatehouse.Engine.Drawing.Animation;

/// <summary>Reads the lines of an animation file; content/animations/README.md describes them.</summary>
internal sealed class AnimationReader(string name, LoadReport report)
{
    private readonly AnimationSet _set = new(name);
    /// <summary>
    /// Kept with their line numbers until the end, since a rule may name a clip that is written
    /// further down.
    /// </summary>
    private readonly List<(int Line, string Clip)> _named = [];
    private Clip? _clip;
    private TextLine _line = null!;

    public AnimationSet Read(IEnumerable<string> lines)
    {
        TextLine.ReadAll(lines, report, line =>
        {
            _line = line;
            ReadLine();
        });
        foreach (var (line, clip) in _named.Where(named => !_set.Clips.ContainsKey(named.Clip)))
        {
            report.Mistake(line, $"there is no clip \"{clip}\"." + Suggest.For(clip, _set.Clips.Keys));
        }

        return _set;
    }

    private void ReadLine()
    {
        // ReadTrack ends the line itself in each of its forms, so this returns before the End
        // below.
        if (_line.Indent > 0)
        {
            ReadTrack(_clip ?? throw new FormatException("a movement belongs below a clip"));
            return;
        }

        var word = _line.Word();
        switch (word)
        {
            case "clip":
                ReadClip();
                break;
            case "when":
                var conditions = new List<(string, int)>();
                // A parameter without a number must be 1: "when sits 1 tired play doze" asks for
                // sits = 1 and tired = 1. Fractions are cut off.
                while (!_line.Take("play"))
                {
                    conditions.Add((_line.Word(), _line.TryNumber(out var value) ? (int)value : 1));
                }

                _set.RestRules.Add(new RestRule(ClipName(), [.. conditions]));
                break;
            case "else":
                _line.Expect("play");
                // No conditions fit always. The Animator takes the first rule that fits, so rules
                // below this one are not reached.
                _set.RestRules.Add(new RestRule(ClipName(), []));
                break;
            case "on":
                var trigger = _line.Word();
                // The empty name stands for "rest", which sends the Animator back to its rules. A
                // second line for the same trigger replaces the first.
                _set.Triggers[trigger] = _line.Take("rest") ? "" : _line.Take("play") ? ClipName() : throw new FormatException("a trigger leads to \"play CLIP\" or to \"rest\"");
                break;
            default:
                throw new FormatException($"\"{word}\" begins no line." + Suggest.For(word, ["clip", "when", "else", "on"]));
        }

        _line.End();
    }

    private string ClipName()
    {
        var clip = _line.Word();
        _named.Add((_line.LineNumber, clip));
        return clip;
    }

    private void ReadClip()
    {
        // The least length keeps the seconds above zero, which CopyTracks divides by. The clip
        // becomes the current one before its name is checked, so movements below a duplicate can't
        // end up in the earlier clip.
        _clip = new Clip(_line.Word(), Math.Max(0.01f, _line.Number()));
        if (!_set.Add(_clip))
        {
            throw new FormatException($"there is a clip \"{_clip.Name}\" already");
        }

        // Words may come in any order; of loop, hold, off and then, the last one written counts.
        while (_line.HasMore)
        {
            var word = _line.Word();
            switch (word)
            {
                case "loop":
                    _clip.End = ClipEnd.Loop;
                    break;
                case "hold":
                    _clip.End = ClipEnd.Hold;
                    break;
                case "off":
                    _clip.End = ClipEnd.Off;
                    break;
                case "then":
                    (_clip.End, _clip.Next) = (ClipEnd.Next, ClipName());
                    break;
                case "informs":
                    _clip.Informs = true;
                    break;
                case "with":
                    _clip.Held = _line.Word();
                    break;
                default:
                    throw new FormatException($"a clip has no \"{word}\"." + Suggest.For(word, ["loop", "hold", "off", "then", "informs", "with"]));
            }
        }
    }

    private void ReadTrack(Clip clip)
    {
        var part = _line.Word();
        if (_line.Take("like"))
        {
            CopyTracks(clip, part, _line.Word());
            return;
        }

        if (_line.Take("as"))
        {
            _line.Expect("in");
            CopyClip(clip, part, _line.Word());
            return;
        }

        var kind = _line.Word() switch
        {
            "turn" => TrackKind.Turn,
            "move" => TrackKind.Move,
            "size" => TrackKind.Size,
            var word => throw new FormatException($"a part can't \"{word}\", only turn, move, size, like and as in"),
        };
        var keys = new List<(float, Vector3)>();
        do
        {
            // One value without a time holds through the whole clip.
            var numbers = _line.Numbers(1, 3);
            // "turn 30 0 0" gives one key at time 0. In "turn 0.5: 30 0 0" the first number is the
            // time, and the three after the colon are the value.
            var time = 0f;
            if (_line.Take(":"))
            {
                time = numbers[0];
                numbers = _line.Numbers(3, 3);
            }

            keys.Add(numbers.Length == 3
                ? (time, new Vector3(numbers[0], numbers[1], numbers[2]))
                : throw new FormatException("a key is a time and three numbers, such as 0.5: 30 0 0"));
        }
        while (_line.Take(","));
        _line.End();
        Put(clip, new Track(part, kind, keys));
    }

    // A later line wins over one that was taken over from another clip.
    private static void Put(Clip clip, Track track)
    {
        // A part has at most one track of each kind in a clip, so a turn replaces a turn but
        // leaves a move alone.
        clip.Tracks.RemoveAll(known => known.Part == track.Part && known.Kind == track.Kind);
        clip.Tracks.Add(track);
    }

    // The other side of the body does the same in a mirror, perhaps later.
    private void CopyTracks(Clip clip, string part, string model)
    {
        var later = 0f;
        if (_line.Take("later"))
        {
            later = _line.Number();
        }

        _line.End();
        // Copied to an array because Put changes the list of tracks during the loop.
        var found = clip.Tracks.Where(track => track.Part == model).ToArray();
        if (found.Length == 0)
        {
            throw new FormatException($"\"{model}\" doesn't move above this line");
        }

        foreach (var track in found)
        {
            // Mirrored in x: a turn of 30 10 5 becomes 30 -10 -5, a move of 1 2 3 becomes -1 2 3,
            // and sizes stay.
            var mirror = track.Kind == TrackKind.Turn ? new Vector3(1, -1, -1) : track.Kind == TrackKind.Move ? new Vector3(-1, 1, 1) : Vector3.One;
            // The delay adds to the model's own and wraps at the clip's length: 0.75 and 0.5 in a
            // clip of 1 second give 0.25.
            Put(clip, track with { Part = part, Keys = [.. track.Keys.Select(key => (key.Time, key.Value * mirror))], Later = (track.Later + later) % clip.Seconds });
        }
    }

    private void CopyClip(Clip clip, string part, string from)
    {
        _line.End();
        // The current clip is in the set already, so it has to be ruled out by hand; copying from
        // itself would change the list being walked through.
        if (!_set.Clips.TryGetValue(from, out var source) || source == clip)
        {
            throw new FormatException($"no clip \"{from}\" stands above this one." + Suggest.For(from, _set.Clips.Keys.Where(name => name != clip.Name)));
        }

        foreach (var track in source.Tracks.Where(track => part == "all" || track.Part == part))
        {
            Put(clip, track);
        }
    }
}
