/*
 * Lets a developer choose a bot template for one of two players and keeps it in the player's
 * DevProgress. SetUp must follow Open, since it sets the player, the presets and the starting
 * choice. The toggle and the presets change only _currentTemplate and redraw through Refresh.
 * OnClickOk alone writes the choice, by way of Stored, so closing the dialog otherwise drops it. A
 * null template means that no bot is chosen.
 */
using Engine.Ui;
using Game.Floor;
using Game.Ui;
using Template = Proto.Config.BotGameplayPersonalityTemplates.Types.TemplateRefDef;

namespace Game.DevTools;

/// Which bot plays in developers' battles, in place of the player or against it.
[Dialog("Dev/DevBotModal")]
public sealed class DevBotModal : Modal
{
    public enum Player { PlayerOne, PlayerTwo }

    /// <summary>
    /// The choice for player two when nothing is stored, and for player one when the toggle is
    /// switched on.
    /// </summary>
    private readonly Template _fallbackTemplate = new() { TemplateId = "cc_noob" };
    private List<string> _presetTemplateIds = [];
    private LocalizedTextLabel _subTitle = null!, _choice = null!;
    private Toggle _botToggle = null!;
    private Player _player;
    private Template? _currentTemplate;

    private static Proto.Player.Progress.GameProgress.Types.DevProgress? Progress => Rozaru.Player.Get()?.GameProgress.DevProgress;

    /// <summary>
    /// Works on the slot of _player, which has to be set first. Reading gives null where there is
    /// no progress; writing creates DevProgress if needed, and does nothing without a player.
    /// </summary>
    private Template? Stored
    {
        get => _player switch { Player.PlayerOne => Progress?.DevBotTemplate1, Player.PlayerTwo => Progress?.DevBotTemplate2, _ => null };
        set
        {
            if (Rozaru.Player.Get()?.GameProgress is not { } player) return;
            var progress = player.DevProgress ??= new();
            if (_player == Player.PlayerOne) progress.DevBotTemplate1 = value;
            else if (_player == Player.PlayerTwo) progress.DevBotTemplate2 = value;
        }
    }

    public static DevBotModal Open() => UIModalService.Open<DevBotModal>();

    protected override void Build()
    {
        var frame = DialogFrame.Build(this, hasCloseButton: true);
        frame.Title.SetNonLocalizedText("Bot");
        _subTitle = frame.AddMessage();
        _botToggle = Kit.Toggle(frame.AddRoom("Toggle", 80), false, OnToggleUseBot);
        _botToggle.Rect.Center(new Vector2(0.5f, 0.5f), Vector2.Zero, new Vector2(128, 72));
        var choice = GameKit.Button(frame.AddRoom("Preset", 110), "neutral", null, ShowPresets, 30);
        choice.Rect.Fill();
        _choice = choice.Object.GetInChildren<LocalizedTextLabel>()!;
        frame.AddButton<ScalingButton>("go", key: LocalizationEntries.UI_OK).OnClick.AddListener(OnClickOk);
    }

    public void SetUp(Player player)
    {
        _player = player;
        _presetTemplateIds = Rozaru.Player.Get()?.GameConfiguration.World?.BotGameplay?.PersonalityTemplates?.Templates.Select(template => template.Id)
            .ToList() ?? [];
        // With nothing stored, player one starts with no bot and the toggle off, while player two,
        // who has no toggle, gets the fallback.
        _currentTemplate = Stored ?? (player == Player.PlayerTwo ? _fallbackTemplate : null);
        Refresh();
    }

    private void Refresh()
    {
        _subTitle.SetNonLocalizedText(_player + (_player == Player.PlayerOne ? " (plays instead of the local player!)" : ""));
        _botToggle.Object.ActiveSelf = _player == Player.PlayerOne;
        // Silent, because the toggle's callback would replace a chosen preset with the fallback
        // and call Refresh again.
        _botToggle.SetSilently(_currentTemplate is not null);
        _choice.Object.GetInParents<ScalingButton>()!.Object.ActiveSelf = _currentTemplate is not null;
        _choice.SetNonLocalizedText(_currentTemplate?.TemplateId ?? "");
    }

    private void ShowPresets()
    {
        var list = DevListViewModal.Open();
        (list.Title, list.CloseOnSelection) = ("Bot", true);
        for (int i = 0; i < _presetTemplateIds.Count; i++)
        {
            // The loop has a single i that all closures would share. Without this copy, each entry
            // of a list of three would pass 3, which is past the end.
            int preset = i;
            list.AddEntry(_presetTemplateIds[i], () => OnSelectPresetDropdown(preset));
        }
    }

    public void OnToggleUseBot(bool on)
    {
        _currentTemplate = on ? _fallbackTemplate : null;
        Refresh();
    }

    public void OnSelectPresetDropdown(int preset)
    {
        // A new template is made, so the shared fallback keeps its own id. The index must lie
        // within _presetTemplateIds.
        _currentTemplate = new Template { TemplateId = _presetTemplateIds[preset] };
        Refresh();
    }

    public void OnClickOk()
    {
        Stored = _currentTemplate;
        Close();
    }
}
