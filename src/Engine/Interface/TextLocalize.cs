using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Texts;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Engine.Interface;

/// <summary>Writes a text of the present language into the label of the same object.</summary>
public sealed class TextLocalize : Component
{
    [Field]
    public string Key { get; set; } = "";

    /// <summary>The sheet that holds the key; any, if not said.</summary>
    [Field]
    public string Sheet { get; set; } = "";

    [Inject]
    internal TextService? Texts { get; private set; }

    public void Localize()
    {
        if (Object.Get<Label>() is { } label)
        {
            label.Text = Key.Length == 0 ? "" : Texts?.Get(Key, Sheet.Length == 0 ? null : Sheet) ?? Key;
        }
    }

    /// <summary>Writes another text from now on.</summary>
    public void Localize(string key)
    {
        Key = key;
        Localize();
    }

    /// <summary>The texts speak another language now; they know which.</summary>
    public void SwitchLanguage(string code) => Localize();

    protected override void OnCreate()
    {
        Localize();
        if (Texts is not null)
        {
            Texts.LanguageChanged += Localize;
        }
    }

    protected override void OnDestroy()
    {
        if (Texts is not null)
        {
            Texts.LanguageChanged -= Localize;
        }
    }
}
