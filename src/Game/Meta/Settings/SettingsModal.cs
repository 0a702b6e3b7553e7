/*
 * Holds the dialog's state and carries it from opening to closing. Open creates the dialog and
 * sets the mode; OnFirstFrame then loads the save game and adds the buttons for that mode. The
 * sound and vibration handlers change the loaded options and apply them at once, Update shows them
 * in the marks, and OnClosing saves them.
 */
using Engine.Ui;
using Game.Backend.Sdk;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto;

namespace Game.Meta;

/// The options of this device, help, and in a battle the way out. One dialog for all: the mode decides which buttons it has.
[Dialog("System/SettingsModal")]
public sealed partial class SettingsModal : Modal, IApplyRewardHandler
{
    public enum Mode { Standard, Level, Support, Advanced, Account }

    private static SettingsModal? _instance;

    private SaveGame _saveGame = null!;
    private Mode _mode;

    // Look
    private SceneObject _buttonGroup = null!, _languageRow = null!;
    private DialogFrame _frame = null!;
    private Grid _buttons = null!;
    private Image _musicMuteImage = null!, _soundMuteImage = null!, _hapticsDisableImage = null!;
    private LocalizedTextLabel _title = null!, _supportIdText = null!, _languageText = null!;
    private Label _versionText = null!;
    private ScalingButton? _fullScreen;

    /// Opens another one over those that are open.
    public static SettingsModal Open(Mode mode)
    {
        var opened = UIModalService.Open<SettingsModal>();
        // The mode is set only after the service has returned the dialog, so Build must not rely
        // on it; it is first read in OnFirstFrame.
        opened._mode = mode;
        return _instance = opened;
    }

    /// Only the last one that was opened.
    public static void CloseSettingsModalInstance()
    {
        // The player may have closed the dialog already, which leaves a reference to something
        // that no longer exists.
        if (_instance.Exists()) _instance.Close();
        _instance = null;
    }

    protected override void OnFirstFrame()
    {
        // Loaded before AddButtons, which reads the options for the advanced page.
        _saveGame = Rozaru.SaveGame.Get()!.Load();
        _versionText.Text = Shell.GetLongVersion();
        base.OnFirstFrame();
        _supportIdText.SetLocalizationReference(LocalizationEntries.UI_SUPPORT_ID, Rozaru.Orrish.Get()?.GetCustomerId() ?? "");
        AddButtons();
    }

    protected override void Update()
    {
        base.Update();
        _fullScreen?.SetToggle(Host.Screen.IsFull);      // F11 does it, too
        // The field is null until OnFirstFrame has run, despite its declaration, so an earlier
        // Update leaves the marks alone.
        if (_saveGame?.Options is not { } options) return;
        ShowMark(_musicMuteImage, options.MuteMusic);
        ShowMark(_soundMuteImage, options.MuteSfx);
        ShowMark(_hapticsDisableImage, options.DisableHaptics);
    }

    public void OnMusicPressed()
    {
        // Flips the option and keeps the new value, which the audio manager needs; the global
        // handler is then told to refresh.
        bool isMuted = _saveGame.Options.MuteMusic = !_saveGame.Options.MuteMusic;
        SimpleAudio_Manager.instance?.MuteMusic(isMuted);
        GlobalAudioHandler.Instance?.UpdateMuteStates(null);
    }

    public void OnSoundPressed()
    {
        bool isMuted = _saveGame.Options.MuteSfx = !_saveGame.Options.MuteSfx;
        SimpleAudio_Manager.instance?.MuteSFX(isMuted);
        GlobalAudioHandler.Instance?.UpdateMuteStates(null);
        // Muting is done here. Unmuting goes on to play the click again, which works only after
        // the mute has been lifted above.
        if (isMuted) return;
        AudioWrapper.Instance?.StopEvent("play_ui_gen_button_select", null);      // it began unheard
        ButtonBase.PlaySfx(ButtonBase.Sfx.Select);
    }

    /// <summary>
    /// The inner assignment flips the option and yields its new value, and the outer one negates
    /// it: DisableHaptics goes from false to true, and Enabled becomes false.
    /// </summary>
    public void OnHapticsPressed() => Haptics.Enabled = !(_saveGame.Options.DisableHaptics = !_saveGame.Options.DisableHaptics);

    public Vector3 RewardWorldPoint => RewardManager.MiddleOfScreen;
    public Vector3 RewardFallbackCollectWorldPoint => new(0, 0, 100);

    public override void OnClosing()
    {
        base.OnClosing();
        if (_wayOut.Exists()) _wayOut.Close();      // the battle has ended meanwhile
        // The sound and vibration handlers do not save by themselves; their changes reach the disk
        // here.
        Rozaru.SaveGame.Get()?.Save();
        SupportSDKWrapper.Instance?.UpdatePendingMessageCount();
    }
}
