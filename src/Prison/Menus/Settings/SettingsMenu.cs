/*
 * Connects the settings page to the services behind it. InitializeInternal wires the checkboxes
 * and the contact button and fills what comes from the game settings, while PreShow reads the mute
 * states and the player's id anew, since these can change between two showings.
 */
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Presentation.Audio;

namespace Gatehouse.Prison.Menus.Settings;

/// <summary>What the player wants to hear, his account, and a way to those who help him.</summary>
public sealed class SettingsMenu : PrisonMenu
{
    [Field]
    private readonly Toggle _musicCheckbox = null!;

    [Field]
    private readonly Toggle _soundCheckbox = null!;

    /// <summary>Away as long as there is no address to write to.</summary>
    [Field]
    private readonly Button _contactButton = null!;

    [Field]
    private readonly Label _playerIdLabel = null!;

    [Field]
    private readonly Label _gameVersionLabel = null!;

    [Inject]
    private readonly MusicService _music = null!;

    [Inject]
    private readonly SoundService _sounds = null!;

    [Inject]
    private readonly ReviewService _reviews = null!;

    [Inject]
    private readonly GameSettings _gameSettings = null!;

    [Inject]
    private readonly UserModel _user = null!;

    protected override void InitializeInternal()
    {
        base.InitializeInternal();
        // The box says "on" where the service says "muted", so the value is turned round here and
        // again in PreShow. Both places must agree, or the box would show the opposite of what is
        // heard.
        _musicCheckbox.Changed += isOn => _music.IsMuted = !isOn;
        _soundCheckbox.Changed += isOn => _sounds.IsMuted = !isOn;
        _contactButton.Clicked += _reviews.OpenMail;
        _contactButton.Object.Active = _gameSettings.SupportMail.Length > 0;
        _gameVersionLabel.Text = $"v{_gameSettings.AppVersion}";
    }

    protected override void PreShow()
    {
        _musicCheckbox.SetState(!_music.IsMuted);
        _soundCheckbox.SetState(!_sounds.IsMuted);
        _playerIdLabel.Text = _user.IdUser;
    }
}
