/*
 * Checks content and code against each other in both directions: what is asked for must exist, and
 * what exists must be asked for. The constructor starts a headless host and gathers the existing
 * names by kind in _known. The queries then turn every miss into a line that says where it stands,
 * often with a suggestion for the right name, and Mistakes.AssertNone fails on what they yield.
 * Other tests build prefabs and samples with Build and collect what the reader reports.
 */
using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;
using System.Text.RegularExpressions;
using Autofac;
using Gatehouse.Engine;
using Gatehouse.Engine.Drawing.Animation;
using Gatehouse.Engine.Drawing.Models;
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Hosts;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Machines;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Sound;
using Gatehouse.Engine.Tests;
using Gatehouse.Engine.Texts;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.People;
using Gatehouse.Prison.Tests.Data;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Xunit;

namespace Gatehouse.Prison.Tests;

/// <summary>Reads everything in content/ and names what is missing, misspelt or used by nothing.</summary>
public sealed partial class ContentTests : IDisposable
{
    /// <summary>
    /// Serves as key in NamingFields and in _known and also as wording of the message, "there is no
    /// zone in game-data.json", so the three must stay the same text.
    /// </summary>
    private const string Zone = "zone in game-data.json";

    /// <summary>They have templates and views of their own.</summary>
    private const string OtherGames = "examples/";

    /// <summary>Fields that name something in another file. "Model.name" is the field "name" of a "Model".</summary>
    private static readonly (string Kind, string[] Fields)[] NamingFields =
    [
        ("picture", ["icon", "buildIcon", "iconName", "nameIconPath", "portrait"]),
        ("model", ["Model.name"]),
        ("prefab", ["template"]),
        ("effect", ["fxName"]),
        ("menu", ["opens"]),
        ("animation", ["animationName", "plays", "PlayAnimation.animation"]),
        ("text", ["nameKey", "descriptionKey", "titleKey", "tickerKey", "bonus_text", "value_multiplier"]),
        ("scene", ["scene", "sceneName", "root"]),
        ("sound", ["clips", "songs"]),
        ("machine", ["machine"]),
        ("ware of the store", ["sku"]),
        (Zone, ["templateId"]),
        ("folder of looks", ["prefabFolder"]),
        ("family of looks", ["prefabPrefix"]),
        ("component", ["view"]),
    ];

    /// <summary>Fields of a game's data that name a record of such a table.</summary>
    private static readonly (string Table, string[] Fields)[] TableFields =
    [
        ("resources",
        [
            "build_resource_1", "build_resource_2", "resource_produced", "worker_required", "reward_resource", "crafting_currency", "clan_creation_resource",
            "resource", "result_resource", "resources", "resource1", "resource2", "resource3", "fill_warehouses", "evolution_resources",
        ]),
        ("items", ["crafting_materials", "evolution_items"]),
        ("characters", ["evolution_target"]),
        ("quests", ["quests"]),
        ("inApps", ["in_app"]),
        ("leveling", ["hp_curve"]),
        ("gachas", ["gacha"]),
        ("profitsMultipliers", ["profits_multiplier"]),
        ("managers", ["managers", "hide_if_hired"]),
        ("prisonLevels", ["prison_required"]),
        ("furnitures", ["linkedZones"]),
    ];

    /// <summary>What stands in such a field that names nothing.</summary>
    private static readonly string[] Nothing = ["", "none", "-"];

    private readonly HeadlessHost _host = new(new Clock(), ContentFolder.Find(), Libraries.All);
    private readonly SceneFiles _files;
    /// <summary>
    /// From the kinds in NamingFields to the names that exist. A kind added there needs an entry
    /// here, or looking it up throws.
    /// </summary>
    private readonly Dictionary<string, HashSet<string>> _known;

    public ContentTests()
    {
        _files = _host.Container.Resolve<SceneFiles>();
        var sounds = _host.Container.Resolve<SoundFiles>();
        var animations = _host.Container.Resolve<Animations>();
        // Effects and menus are known by their file name alone, since that is how data names them;
        // prefabs keep their folders. A family of looks is every beginning of a name that ends in
        // an underscore: "Bed_Old_1" gives "Bed_" and "Bed_Old_".
        _known = new()
        {
            ["picture"] = [.. _host.Container.Resolve<Sprites>().Names],
            ["model"] = [.. _host.Container.Resolve<ModelLibrary>().Names],
            ["prefab"] = [.. _files.PrefabNames],
            ["effect"] = [.. _files.PrefabNames.Where(name => name.StartsWith("Prison/Fx/", StringComparison.Ordinal)).Select(name => Path.GetFileName(name))],
            ["menu"] = [.. _files.PrefabNames.Where(name => name.StartsWith("Menus/", StringComparison.Ordinal)).Select(name => Path.GetFileName(name))],
            ["animation"] = [.. animations.Names.SelectMany(name => animations.Find(name)!.Clips.Keys)],
            ["text"] = [.. DataFile.Read(_files.Content, "texts/en.json").Properties().SelectMany(sheet => ((JObject)sheet.Value).Properties()).Select(text => text.Name)],
            ["scene"] = [.. _files.SceneNames],
            ["sound"] = [.. sounds.Effects, .. sounds.Songs],
            ["machine"] = [.. _host.Container.Resolve<MachineLibrary>().Files.SelectMany(file => file.Machines).Select(machine => machine.Name)],
            ["ware of the store"] = [.. _files.Content.Names("", "settings.json")
                .SelectMany(folder => DataFile.Read(_files.Content, folder + "settings.json")["StoreCatalogue"]!).Select(ware => (string)ware["sku"]!)],
            [Zone] = [.. GameDataTests.Read().Zones.Keys],
            ["folder of looks"] = [.. _files.PrefabNames.Select(static name => Path.GetDirectoryName(name)!)],
            ["family of looks"] =
            [
                .. from name in _files.PrefabNames.Concat(_host.Container.Resolve<ModelLibrary>().Names)
                   let look = Path.GetFileName(name)
                   from end in Enumerable.Range(1, look.Length)
                   where look[end - 1] == '_'
                   select look[..end],
            ],
            ["component"] = [.. _files.Types.Names],
        };
    }

    /// <summary>The ids in the table that a game calls so, wherever it stands.</summary>
    private string[] RecordsBeside(string path, string table) =>
    [
        .. from name in new[] { "game-data.json", "server.json" }
           let file = Path.Combine(Path.GetDirectoryName(path)!, name)
           where File.Exists(_files.Content.PathOf(file))
           from member in DataFile.Read(_files.Content, file).Descendants().OfType<JProperty>()
           where member.Name == table && member.Value is JObject
           from record in member.Value.Children<JProperty>()
           select record.Name,
    ];

    /// <summary>
    /// The engine is appended by way of one of its types, so that its texts and types count as
    /// well.
    /// </summary>
    private static IEnumerable<Assembly> Code => Libraries.All.Append(typeof(Scene).Assembly);

    /// <summary>
    /// Reads the files anew each time it is enumerated. Texts are left out because their keys are
    /// names of texts and would count as uses of themselves. Each file carries its name as an
    /// annotation, from which the messages take it.
    /// </summary>
    private IEnumerable<JObject> Data => _files.Content.Names("", ".json").Where(name => !name.StartsWith("texts/", StringComparison.Ordinal))
        .Select(name => DataFile.Read(_files.Content, name + ".json"));

    public void Dispose() => _host.Dispose();

    /// <summary>Scenes are opened by the tests of the gallery and of the game's start.</summary>
    [Fact]
    public void Prefabs_are_written_without_a_mistake()
    {
        // Gathers the mistakes of all prefabs before anything fails, so that one run names them
        // all. Build adds those that the reader reports.
        using var mistakes = new LogLines();
        foreach (var name in _files.PrefabNames)
        {
            Build(name, _files.FindPrefab(name)!, mistakes);
        }

        Mistakes.AssertNone(mistakes);
    }

    /// <summary>Whoever reads a page copies its samples.</summary>
    [Fact]
    public void Samples_of_scenes_and_menus_are_written_without_a_mistake()
    {
        using var mistakes = new LogLines();
        var pages = Directory.EnumerateFiles(_files.Content.Root, "*.md", SearchOption.AllDirectories).Append(Path.Combine(_files.Content.Root, "..", "README.md"));
        // Only samples that mention a component are scenes or menus; the quotation mark before the
        // word finds "component" as well as "components".
        var samples = pages.SelectMany(static page => Sample().Matches(File.ReadAllText(page)).Select(sample => (page, sample.Groups[1].Value)))
            .Where(static sample => sample.Value.Contains("\"component", StringComparison.Ordinal)).ToArray();
        // Were the pages moved or their fences written differently, the loop below would have
        // nothing to check and the test would pass unnoticed.
        Assert.NotEmpty(samples);
        foreach (var (page, text) in samples)
        {
            using var reader = new StringReader(text);
            var sample = DataFile.Read(reader, page);
            // A sample with "objects" is a scene, and its objects are built one by one. Any other
            // sample is taken as a single object.
            foreach (var node in sample["objects"]?.Cast<JObject>() ?? [sample])
            {
                Build(page, node, mistakes);
            }
        }

        Mistakes.AssertNone(mistakes);
    }

    [Fact]
    public void Translations_are_written_without_a_mistake()
    {
        // Warnings count here too, so a translation must load without even those.
        using var mistakes = new LogLines(LogLevel.Warning);
        var texts = _host.Container.Resolve<TextService>();
        foreach (var language in _files.Content.Names("texts", ".json"))
        {
            texts.Switch(language);
            // Asks for one text after each switch, so that a lookup runs in every language as
            // well.
            texts.Get("UI_YES");
        }

        Mistakes.AssertNone(mistakes);
    }

    /// <summary>
    /// A field is matched by its own name or by that of the field holding its object: "Model": {
    /// "name": "Bed" } is found as "Model.name". Fields directly inside "keys" are skipped, and the
    /// examples are not held to this game's zones and components. A single value is treated like a
    /// list of one. Values that are no strings become empty and pass, as empty names do.
    /// </summary>
    [Fact]
    public void What_data_names_is_there()
    {
        var mistakes =
            from file in Data
            from field in file.Descendants().OfType<JProperty>()
            from naming in NamingFields
            where naming.Fields.Contains(field.Name) || naming.Fields.Contains($"{(field.Parent?.Parent as JProperty)?.Name}.{field.Name}")
            where (field.Parent?.Parent as JProperty)?.Name != "keys"
            where naming.Kind is not (Zone or "component") || !file.Annotation<DataFileName>()!.Name.StartsWith(OtherGames, StringComparison.Ordinal)
            from value in field.Value is JArray list ? list : [field.Value]
            let name = value.Type == JTokenType.String ? (string)value! : ""
            where name.Length > 0 && !_known[naming.Kind].Contains(name)
            select $"{file.Annotation<DataFileName>()!.Name}:{((IJsonLineInfo)value).LineNumber}: there is no {naming.Kind} \"{name}\".{Suggest.For(name, _known[naming.Kind])}";
        Mistakes.AssertNone(mistakes);
    }

    /// <summary>In other files, a name is its own text.</summary>
    [Fact]
    public void Managers_offers_and_wares_have_their_texts() => Mistakes.AssertNone(
        from place in new[] { (File: "game-data.json", Keys: "$..['name','description']"), (File: "settings.json", Keys: "StoreCatalogue[*].title") }
        from key in DataFile.Read(_files.Content, place.File).SelectTokens(place.Keys)
        where !_known["text"].Contains((string)key!)
        select $"{place.File}:{((IJsonLineInfo)key).LineNumber}: there is no text \"{key}\".{Suggest.For((string)key!, _known["text"])}");

    /// <summary>
    /// Names are looked up in the tables beside the file that uses them, in game-data.json and
    /// server.json of the same folder, so each example is checked against its own records. A name
    /// passes when any of those tables holds it, or when it is one of the entries in Nothing.
    /// </summary>
    [Fact]
    public void What_games_name_is_in_their_tables() => Mistakes.AssertNone(
        from file in Data
        let path = file.Annotation<DataFileName>()!.Name
        where path == "game-data.json" || path.StartsWith(OtherGames, StringComparison.Ordinal)
        from naming in TableFields
        let known = RecordsBeside(path, naming.Table)
        from field in file.Descendants().OfType<JProperty>()
        where naming.Fields.Contains(field.Name)
        from value in field.Value is JArray list ? list : [field.Value]
        let name = value.Type == JTokenType.String ? (string)value! : ""
        where !Nothing.Contains(name) && !known.Contains(name)
        select $"{path}:{((IJsonLineInfo)value).LineNumber}: \"{naming.Table}\" has no \"{name}\".{Suggest.For(name, known)}");

    /// <summary>Whoever copies a pack of gems and forgets the id sells nothing for money.</summary>
    [Fact]
    public void Records_of_games_stand_under_their_own_id() => Mistakes.AssertNone(
        from file in Data
        let path = file.Annotation<DataFileName>()!.Name
        where Path.GetFileName(path) == "game-data.json"
        from id in file.Descendants().OfType<JProperty>()
        where id.Name == "id"
        let record = (id.Parent?.Parent as JProperty)?.Name
        where record is not null && record != (string?)id.Value
        select $"{path}:{((IJsonLineInfo)id).LineNumber}: \"{record}\" has the id \"{id.Value}\"");

    /// <summary>The game asks for names that no file holds: they are made from those of rooms, staff, hours and prisons.</summary>
    [Fact]
    public void What_is_named_after_rooms_staff_hours_and_prisons_is_there()
    {
        // Types of rooms that are not asked for the text and colour below. A new type of container
        // zone is checked unless it is added here.
        ZoneType[] unlisted = [ZoneType.Sector, ZoneType.Module, ZoneType.Cell, ZoneType.BuilderRoom, ZoneType.Generator, ZoneType.PumpingStation];
        var settings = DataFile.Read(_files.Content, "settings.json");
        // Only this test needs colours. xUnit makes a new instance for each test, so the addition
        // does not reach the others.
        _known["colour"] = [.. settings["ColorLibrary"]!["colors"]!.Select(colour => (string)colour["key"]!)];
        var rooms = GameDataTests.Read().Zones.Values.Where(zone => zone.GroupType == ZoneGroupType.Container).Select(zone => zone.ZoneType).Distinct().Except(unlisted);
        // Only kinds of people with a home count as staff; the others need no name, description or
        // icon.
        var staff = ((JObject)settings["PeopleViews"]!["kinds"]!).Properties().Where(kind => kind.Value["home"] is not null).Select(kind => kind.Name);
        var hours = settings["ScheduleService.Settings"]!["scheduleEntries"]!.Select(hour => (string)hour["id"]!);
        var prisons = GameDataTests.Read().PrisonLevels.Keys;
        string[] vehicles = ["prisoners", "ambulance", "police_van"];
        // Puts the names together as the game does, each with the place to look for it when it is
        // missing. A kind "Cook" asks for the texts UI_COOK_NAME and UI_COOK_DESC, the colour
        // Icon_Cook and the picture icon_cook. Ids of prisons go into texts and vehicles with
        // their case unchanged, but into pictures in lower case.
        IEnumerable<(string File, string Kind, string Name)> asked =
        [
            .. rooms.Select(room => ("texts/en.json", "text", $"UI_SERVICE_{room}".ToUpperInvariant())),
            .. rooms.Select(room => ("settings.json", "colour", $"Icon_{room}")),
            .. staff.Select(kind => ("texts/en.json", "text", $"UI_{kind}_NAME".ToUpperInvariant())),
            .. staff.Select(kind => ("texts/en.json", "text", $"UI_{kind}_DESC".ToUpperInvariant())),
            .. staff.Select(kind => ("settings.json", "colour", $"Icon_{kind}")),
            .. staff.Select(kind => ("icons", "picture", $"icon_{kind}".ToLowerInvariant())),
            .. hours.Select(hour => ("texts/en.json", "text", $"UI_ACTIVITY_{hour}_NAME".ToUpperInvariant())),
            .. hours.Select(hour => ("texts/en.json", "text", $"UI_ACTIVITY_{hour}_DESC".ToUpperInvariant())),
            .. prisons.Select(prison => ("texts/en.json", "text", $"UI_{prison}_NAME")),
            .. prisons.Select(prison => ("texts/en.json", "text", $"UI_{prison}_DESC")),
            .. prisons.Select(prison => ("icons", "picture", $"sprite_travel_{prison}".ToLowerInvariant())),
            .. prisons.Select(prison => ("models/Pictures", "picture", $"sprite_{prison}".ToLowerInvariant())),
            .. prisons.SelectMany(prison => vehicles.Select(vehicle => ("prefabs", "prefab", $"Prison/Vehicles/Vehicle_{vehicle}_{prison}"))),
        ];
        Mistakes.AssertNone(
            from name in asked
            where !_known[name.Kind].Contains(name.Name)
            select $"{name.File}: there is no {name.Kind} \"{name.Name}\".{Suggest.For(name.Name, _known[name.Kind])}");
    }

    /// <summary>A record bears the name of the type that reads it, or another one that stands in the code.</summary>
    [Fact]
    public void Every_record_of_the_settings_is_read()
    {
        // A record counts as read when its name is a text in the code or the plain name of a type,
        // without its namespace.
        var asked = Code.SelectMany(TextsIn).Concat(Code.SelectMany(library => library.GetTypes()).Select(type => type.Name)).ToHashSet();
        Mistakes.AssertNone(DataFile.Read(_files.Content, "settings.json").Properties().Select(record => record.Name).Where(name => !asked.Contains(name)));
    }

    /// <summary>The game finds a walk by its place in the list.</summary>
    [Fact]
    public void Walks_stand_in_their_order() => Assert.Equal(
        Enum.GetNames<PeopleWalkType>(), DataFile.Read(_files.Content, "settings.json")["PeopleViews"]!["walkModels"]!.Select(static walk => (string?)walk["type"]));

    /// <summary>
    /// Gathers every text that could ask for something, from code, data and text files, and then
    /// looks for names that none of them covers. A name is covered by itself, by its short name, by
    /// a folder it lies in or by a beginning. It is a search for texts, not for real uses: any
    /// equal text will do.
    /// </summary>
    [Fact]
    public void Nothing_lies_there_for_nothing()
    {
        var used = new HashSet<string>(Code.SelectMany(TextsIn));
        foreach (var file in Data)
        {
            // Names of fields count as well as values, since data may use a name as a key.
            used.UnionWith(file.Descendants().OfType<JProperty>().Select(field => field.Name));
            used.UnionWith(file.Descendants().OfType<JValue>().Where(value => value.Type == JTokenType.String).Select(value => (string)value!));
        }

        // In text files a name stands after the word that asks for it.
        string[] asking = ["use", "with", "play", "then"];
        foreach (var line in _files.Content.Names("", ".txt").SelectMany(name => File.ReadLines(_files.Content.PathOf(name + ".txt"))))
        {
            var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            // After Skip(1) the index i belongs to the word before the one being tested. In "play
            // Wave" the word "Wave" has i = 0, and words[0] is "play", so "Wave" is used.
            used.UnionWith(words.Skip(1).Where((_, i) => asking.Contains(words[i])));
        }

        // Code that puts names together leaves only their beginning as a text: "Wall_" covers
        // "Wall_Brick" and all else that starts so. A lone underscore is no beginning, only a
        // separator.
        var beginnings = used.Where(text => text.Length > 1 && text.EndsWith('_')).ToArray();

        // Some models are pictures as well, and are asked for as such.
        var unused =
            from kind in new[] { "picture", "model", "prefab", "animation", "sound" }
            from name in _known[kind]
            where !name.StartsWith("Pictures/", StringComparison.Ordinal)
            where !used.Contains(name) && !used.Contains(ShortName(name)) && !FoldersOf(name).Any(used.Contains)
                && !beginnings.Any(beginning => name.StartsWith(beginning, StringComparison.Ordinal))
            select $"Nothing asks for the {kind} \"{name}\".";
        Mistakes.AssertNone(unused);
    }

    /// <summary>
    /// The dot must match line breaks for a sample to span lines, and the lazy quantifier ends it
    /// at the first closing fence instead of the last one on the page.
    /// </summary>
    [GeneratedRegex("```json\n(.*?)```", RegexOptions.Singleline)]
    private static partial Regex Sample();

    /// <summary>
    /// Builds one object and passes on what the reader found wrong, under the name of the file or
    /// page it came from.
    /// </summary>
    private void Build(string file, JObject node, LogLines mistakes)
    {
        var report = new LoadReport(file);
        var reader = new SceneFileReader(_files, report);
        reader.Build(node);
        // Comes before the report is read, so that mistakes found while finishing are passed on
        // too.
        reader.Finish();
        foreach (var mistake in report.Mistakes)
        {
            mistakes.Add(mistake);
        }
    }

    /// <summary>Every text in a library's code.</summary>
    private static List<string> TextsIn(Assembly library)
    {
        // Reads the library's file and not the loaded assembly, because reflection does not list
        // the texts used inside methods. Disposing the PEReader closes the stream as well.
        using var file = new PEReader(File.OpenRead(library.Location));
        var reader = file.GetMetadataReader();
        var texts = new List<string>();
        // Walks the heap of user strings, where the compiler puts the texts that methods load.
        // Offset 0 holds the empty entry, so the first text is at 1; the handle after the last one
        // is nil. Interpolated strings appear as their fixed pieces.
        for (var handle = MetadataTokens.UserStringHandle(1); !handle.IsNil; handle = reader.GetNextHandle(handle))
        {
            texts.Add(reader.GetUserString(handle));
        }

        return texts;
    }

    /// <summary>Kinds of menu parts and pictures made of models are named without their folder.</summary>
    private static string ShortName(string name) =>
        name.StartsWith("Interface/", StringComparison.Ordinal) || name.StartsWith("Pictures/", StringComparison.Ordinal) ? Path.GetFileName(name) : name;

    /// <summary>The folders that a name lies in. Whoever names one may take anything in it.</summary>
    private static IEnumerable<string> FoldersOf(string name)
    {
        // Goes from the innermost folder outwards and stops before the topmost, which would cover
        // far too much. "Prison/Vehicles/Van" gives "Prison/Vehicles" and "Prison/Vehicles/", but
        // not "Prison". A name with at most one slash gives nothing.
        for (var end = name.LastIndexOf('/'); end > name.IndexOf('/', StringComparison.Ordinal); end = name.LastIndexOf('/', end - 1))
        {
            yield return name[..end];
            // Whoever puts a path together may write the folder with its slash, so both spellings
            // count.
            yield return name[..(end + 1)];
        }
    }
}
