/*
 * Checks that the player's choices in the settings menu take effect and outlast a restart: music,
 * sounds and the account. The tests click toggles by name, then compare what the toggle shows with
 * what the audio and account services hold. For the case of a player without an account,
 * PlayWithoutAccount closes the game, edits its stored files and opens it again.
 */
using Gatehouse.Engine.Input;
using Gatehouse.Engine.Interface;
using Gatehouse.Framework.Backend.Accounts;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.LocalServer;
using Gatehouse.Framework.Presentation.Audio;
using Gatehouse.Prison.Menus.Settings;
using Gatehouse.Prison.Tests.Game;
using Newtonsoft.Json.Linq;
using Xunit;

namespace Gatehouse.Prison.Tests.Menus;

/// <summary>The player's own choices.</summary>
public sealed class SettingsTests : IDisposable
{
    private readonly PlayedGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void What_is_switched_off_stays_silent()
    {
        _game.Click("SettingsButton");
        _game.Click("MusicToggle");
        _game.Click("SoundsToggle");
        // The second click switches the sounds on again, so that the two toggles end differently
        // and cannot be mistaken for one another.
        _game.Click("SoundsToggle");
        Assert.Equal((true, 0, false), (_game.Get<MusicService>().IsMuted, _game.Get<MusicService>().Volume, _game.Get<SoundService>().IsMuted));

        _game.Close();
        _game.Open();
        _game.Click("SettingsButton");
        Assert.Equal((true, false, true), (_game.Get<MusicService>().IsMuted, IsOn("MusicToggle"), IsOn("SoundsToggle")));
    }

    [Fact]
    public void Nobody_is_signed_off_who_has_not_agreed()
    {
        _game.Click("SettingsButton");
        _game.Click("AccountToggle");
        _game.Press(Key.Escape);
        // Leaving the question with Escape is a refusal, so the toggle has to show the account as
        // still signed in.
        Assert.True(IsOn("AccountToggle"));

        _game.Click("AccountToggle");
        _game.Click("AcceptButton");
        Assert.Equal((false, null), (IsOn("AccountToggle"), _game.Get<AuthenticationSystem>().UserId));

        // His own account is not somebody else's.
        _game.Click("AccountToggle");
        _game.Press(Key.Escape);
        // Signing in again needs no question here, so this one press has already closed the
        // settings menu.
        Assert.Equal((true, false), (_game.Get<AuthenticationSystem>().UserId is not null, _game.Get<SettingsMenu>().IsVisible));
    }

    [Fact]
    public void Whoever_signs_in_later_takes_his_progress_along_also_when_he_does_not_wait_for_the_answer()
    {
        PlayWithoutAccount();
        var id = _game.Get<UserModel>().IdUser;
        _game.Click("SettingsButton");
        Assert.Equal((id, false), (_game.Read("PlayerId"), IsOn("AccountToggle")));
        // The server stays silent while the sign-in is asked for, and the menu is closed before an
        // answer comes. It answers again before the 35 seconds run, so the attempt must finish
        // without the menu.
        _game.Get<ServerBehaviour>().Trouble = ServerTrouble.Silent;
        _game.Click("AccountToggle");
        _game.Press(Key.Escape);
        _game.Get<ServerBehaviour>().Trouble = ServerTrouble.None;
        _game.Host.Run(35);
        Assert.Equal("Your progress now belongs to your account. The game will restart.", _game.Read("DescriptionLabel"));
        _game.Click("AcceptButton");
        _game.WaitForRestart();
        // The account takes over the player's id, so progress made without an account is kept.
        Assert.Equal((id, true), (_game.Get<UserModel>().IdUser, _game.Get<UserModel>().IsUserModelLinked));
    }

    private bool IsOn(string toggle) => _game.Host.Scenes.FindByName(toggle)!.Get<Toggle>()!.IsOn;

    /// <summary>A new player whose first sign-in has failed.</summary>
    private void PlayWithoutAccount()
    {
        // The game is closed before its files are touched, as a running game could write them
        // again.
        _game.Close();
        // Both files of the server go, so that it does not know the player from an earlier
        // account.
        File.Delete(_game.FileOf("server.json"));
        File.Delete(_game.FileOf("server.json.old"));
        var preferences = JObject.Parse(File.ReadAllText(_game.FileOf("preferences.json")));
        foreach (var name in new[] { "PlatformUserId", "PlatformSignedIn", "HasBeenAuthenticated", "lpid" })
        {
            // Without these entries the next start finds no trace of a sign-in, while the other
            // preferences stay as they were.
            preferences.Remove(name);
        }

        File.WriteAllText(_game.FileOf("preferences.json"), preferences.ToString());
        _game.Open();
    }
}
