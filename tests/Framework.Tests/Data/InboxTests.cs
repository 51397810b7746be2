/*
 * Checks which text an inbox message shows and how its kind is read from free text. TextType falls
 * back from a looked-up key or a translation to something printable, and nulls in the JSON must
 * still end as empty texts.
 */
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Texts;
using Gatehouse.Framework.Data.Inbox;
using Newtonsoft.Json;
using Xunit;

namespace Gatehouse.Framework.Tests.Data;

public sealed class InboxTests
{
    [Fact]
    public void A_message_shows_a_text_in_any_case()
    {
        var texts = new TextService(ContentFolder.Find());
        Assert.Equal("Yes", new TextType { Translate = true, Key = "UI/UI_YES" }.GetText(texts));
        Assert.Equal("HELLO", new TextType { Translate = true, Key = "HELLO" }.GetText(texts));
        Assert.Equal("", new TextType { Translate = true }.GetText(texts));
        // English is chosen although Spanish is listed first; Spanish is used when nothing else is
        // there.
        Assert.Equal("Hello", new TextType { Translations = { ["ES"] = "Hola", ["EN"] = "Hello" } }.GetText(texts));
        Assert.Equal("Hola", new TextType { Translations = { ["ES"] = "Hola" } }.GetText(texts));
        Assert.Equal("", new TextType().GetText(texts));

        var empty = JsonConvert.DeserializeObject<Message>("""{"type": null, "title": null, "body": {"text": {"translations": null}}}""")!;
        Assert.Equal((Message.MessageType.NONE, "", ""), (empty.Kind, empty.Title.GetText(texts), empty.Body.Text.GetText(texts)));
    }

    /// <summary>
    /// Case and outer spaces don't matter. Enum parsing in .NET accepts digits, so "42" would
    /// become an undefined kind if it weren't turned into NONE.
    /// </summary>
    [Theory]
    [InlineData("rewards", Message.MessageType.REWARDS)]
    [InlineData(" MESSAGE_FROM ", Message.MessageType.MESSAGE_FROM)]
    [InlineData("42", Message.MessageType.NONE)]
    [InlineData("A new kind", Message.MessageType.NONE)]
    public void A_kind_that_nobody_knows_is_none(string type, Message.MessageType expected) =>
        Assert.Equal(expected, new Message { Type = type }.Kind);
}
