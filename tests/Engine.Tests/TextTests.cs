/*
 * Checks how TextService finds a text: in the present language, else in English, else by showing
 * the key itself. The constructor gives a fresh TestHost an English and a Spanish file, and the
 * tests that need German add texts/de.json before they resolve the service. What was reported is
 * then read from _test.Errors.
 */
using Autofac;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Texts;
using Xunit;

namespace Gatehouse.Engine.Tests;

public sealed class TextTests : IDisposable
{
    private readonly TestHost _test = new();

    public TextTests()
    {
        _test.Content("texts/en.json", """{"UI": {"UI_YES": "Yes", "UI_NO": "No"}, "ZONES": {"CELL": "Cell {0}"}}""");
        // Spanish lacks texts in both ways that matter here: one key is null, and a whole sheet is
        // null. Both must fall back to English.
        _test.Content("texts/es.json", """{"UI": {"UI_YES": "Sí", "UI_NO": null}, "ZONES": null}""");
    }

    public void Dispose() => _test.Dispose();

    [Fact]
    public void One_brace_too_many_is_told_with_its_line()
    {
        _test.Content("texts/de.json", "{\"UI\": {\"UI_YES\": \"Ja\"}},\n \"ZONES\": {\"CELL\": \"Zelle {0}\"}}\n");
        var texts = _test.Host.Container.Resolve<TextService>();
        texts.Switch("DE");

        Assert.Equal("Yes", texts.Get("UI_YES"));
        Assert.StartsWith("texts/de.json:1: Additional text", Assert.Single(_test.Errors));
    }

    [Fact]
    public void A_text_that_a_language_lacks_is_english_and_a_missing_one_shows_its_key()
    {
        var texts = _test.Host.Container.Resolve<TextService>();
        Assert.Equal(("Yes", "Cell {0}", "NOWHERE"), (texts.Get("UI_YES", "UI"), texts.Get("CELL"), texts.Get("NOWHERE", "UI")));

        Assert.False(texts.Switch("FR"));
        Assert.True(texts.Switch("ES"));
        Assert.Equal(("ES", "Sí", "No", "Cell {0}"), (texts.Language, texts.Get("UI_YES", "UI"), texts.Get("UI_NO", "UI"), texts.Get("CELL")));
    }

    [Fact]
    public void A_misspelt_key_of_a_translation_is_told_and_so_is_a_lost_place_for_a_value()
    {
        _test.Content("texts/de.json", """{"UI": {"UI_YSE": "Ja", "UI_NO": "Nein"}, "ZONES": {"CELL": "Zelle"}}""");
        var texts = _test.Host.Container.Resolve<TextService>();
        texts.Switch("DE");
        Assert.Equal(("Yes", "Nein"), (texts.Get("UI_YES"), texts.Get("UI_NO")));
        // Both mistakes are reported by the switch. The misspelt key leaves UI_YES in English,
        // while the correct UI_NO beside it is still used.
        Assert.Equal(
            ["texts/de.json: there is no text \"UI_YSE\" in sheet \"UI\". Did you mean \"UI_YES\"?", "texts/de.json: CELL has no {0}, where its value goes"],
            _test.Errors);
    }

    [Fact]
    public void A_text_without_the_right_places_for_its_values_stands_as_it_is()
    {
        _test.Content("texts/de.json", """{"ZONES": {"CELL": "Zelle {0} {1}"}}""");
        var texts = _test.Host.Container.Resolve<TextService>();
        Assert.Equal("Cell 3", texts.Format("CELL", "ZONES", 3));

        texts.Switch("DE");
        // One value cannot fill two places, so the text comes back raw. The single error stems
        // from Format and not from the switch.
        Assert.Equal("Zelle {0} {1}", texts.Format("CELL", "ZONES", 3));
        Assert.StartsWith("The text CELL is \"Zelle {0} {1}\"", Assert.Single(_test.Errors));
    }

    [Fact]
    public void Labels_speak_the_present_language_and_wrong_keys_are_reported()
    {
        _test.Prefab("Ask", """{"name": "Ask", "component": "Label", "text": "UI_YES"}""");
        // "Wrong" stands on the fourth line of this JSON, which is the :4: in the error below.
        // "Maybe" replaces the prefab's key and is no key either, yet it is shown without an
        // error.
        var scene = _test.Load("""
            {"objects": [{"name": "Canvas", "component": "Canvas", "children": [
              {"name": "Yes", "component": "Label", "text": "UI_YES"},
              {"name": "Cell", "component": "Label", "text": "ZONES/CELL"},
              {"name": "Wrong", "component": "Label", "text": "UI_YEP"},
              {"name": "Own", "prefab": "Ask", "text": "Maybe"}]}]}
            """);
        string Shown(string name) => scene.Roots[0].Find(name)!.Get<Label>()!.Text;

        Assert.Equal(("Yes", "Cell {0}", "UI_YEP", "Maybe"), (Shown("Yes"), Shown("Cell"), Shown("Wrong"), Shown("Own")));
        Assert.Contains(":4: there is no text \"UI_YEP\" in sheet \"UI\". Did you mean \"UI_YES\"?", Assert.Single(_test.Errors));
        _test.Host.Container.Resolve<TextService>().Switch("ES");
        // No frame runs between the switch and this look, so the label must already follow the
        // language.
        Assert.Equal("Sí", Shown("Yes"));
    }
}
