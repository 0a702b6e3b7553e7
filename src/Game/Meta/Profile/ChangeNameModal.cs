/*
 * Decides whether a name may be saved and whether that is free, and passes the wish on to the
 * opener's callback. Setup has to be called after opening; it stores the rules, picks the button
 * and shows price or clock. Update then watches the time and turns a paid change into a free one
 * as soon as the wait is over. After a purchase the dialog is blocked, and it is up to the opener
 * to unblock or close it.
 */
using Engine.Ui;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto.NameChange;

namespace Game.Meta;

/// Asks for a new name, of the player or of the city, and says what it costs. Whoever opens it sends the name.
[Dialog("Generic/ChangeNameModal")]
public sealed partial class ChangeNameModal : Modal
{
    public delegate void OnChangeNameDelegate(ChangeNameModal modal, string newName, bool isFree);

    private Config? _config;
    private Progress? _progress;
    private OnChangeNameDelegate? _onChangeName;
    /// <summary>
    /// What the button currently shows, and what the callback is told. It changes only together
    /// with the price.
    /// </summary>
    private bool _freeChangeName;

    private static long Now => Rozaru.Player.Get()?.ServerTimeRaw ?? 0;

    public static ChangeNameModal Open() => UIModalService.Open<ChangeNameModal>();

    /// <summary>
    /// Free without any progress, while free changes are left, or after the wait. With one free
    /// change used at 1000 and a wait of 500, it isn't free at 1499 but is at 1500. Before Setup it
    /// is false.
    /// </summary>
    public bool CanChangeNameFree() => _config is { } config
        && (_progress is not { } progress || progress.FreeChangeNameCount < config.FreeChangeNameMaxCount
            || Now - progress.LastChangeNameTimeUnix >= config.ChangeNameFreeWaitTime);

    /// Phones' keyboards add blanks by themselves.
    private string Wanted => _nameInputField?.Text.Trim() ?? "";

    /// <summary>
    /// Counts the trimmed text, both limits included: " Al " has length 2. Without a limit in the
    /// configuration the answer is false.
    /// </summary>
    public bool CanChangeName() => _config?.NameCharacterLimit is { } limit && Wanted.Length >= limit.Min && Wanted.Length <= limit.Max;

    public void Setup(string currentValue, Config config, Progress? progress, OnChangeNameDelegate onChangeName)
    {
        (_config, _progress, _onChangeName) = (config, progress, onChangeName);
        // Has to come before the lines below, which all work on `_button`.
        _button = config.ChangeNamePrice is null ? _buttonFree : _buttonWithPrice;
        _titleText.SetLocalizationTextRef(config.TitleText);
        _nameInputLabel.SetLocalizationTextRef(config.FieldLabelText);
        if (_nameInputField is { } field)
        {
            if (config.NameCharacterLimit is { } limit) field.MostCharacters = limit.Max;
            field.Text = currentValue;
        }
        // Reads `_config` and `_progress`, so both must be stored by now.
        _freeChangeName = CanChangeNameFree();

        // Comes after the field was filled, so the unchanged name can't be saved until an edit
        // enables the button.
        _button.Button.Interactable = false;
        _button.OnPurchase = OnPurchase;
        _button.ButtonText.SetLocalizationReference(LocalizationEntries.UI_SAVE);
        ShowPrice();
        _button.Object.ActiveSelf = true;
        ShowClock();
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        _nameInputField?.FocusAll();
    }

    private void ShowPrice()
    {
        // A null price makes the button a free one.
        _button.Setup(_freeChangeName ? null : _config!.ChangeNamePrice, false);
        _button.CostText.Color = _freeChangeName ? Palette.Critical : Color.White;      // "Save" stands beside it
    }

    private void ShowClock()
    {
        if (_freeWaitTimeClock is not { } clock) return;
        // Hides the whole room, with the caption beside the clock.
        clock.Transform.Parent!.Object.ActiveSelf = !_freeChangeName;
        if (_freeChangeName) return;
        clock.AutoHideAfterFinnish = true;
        clock.Setup(null);
        clock.Show(false, null);
    }

    private void OnPurchase(CurrencyPaymentButton button)
    {
        // Checked once more at the moment of paying, as the name is what goes out. Blocking comes
        // before the callback, so an opener that answers at once can still unblock.
        if (!CanChangeName()) return;
        BlockForEdit(true);
        _onChangeName?.Invoke(this, Wanted, _freeChangeName);
    }

    /// While the opener asks the backend. Openers unblock when that says no.
    public void BlockForEdit(bool block)
    {
        if (_nameInputField is { } field) field.IsInteractable = !block;
        _button.Object.ActiveSelf = !block;
    }

    /// <summary>
    /// The argument isn't used; the check reads the field, so Update may call this with an empty
    /// text.
    /// </summary>
    private void OnEdited(string text) => _button.Button.Interactable = CanChangeName();

    protected override void Update()
    {
        base.Update();
        if (_config is not { } config) return;
        bool isFree = CanChangeNameFree();
        // Goes one way only: once shown as free, it isn't turned back into a paid change. The
        // button was set up anew, so whether it may be pressed is worked out again.
        if (isFree && !_freeChangeName)
        {
            _freeChangeName = true;
            ShowPrice();
            OnEdited("");
            ShowClock();
        }
        else if (!isFree) _freeWaitTimeClock?.UpdateTimer((_progress?.LastChangeNameTimeUnix ?? 0) + config.ChangeNameFreeWaitTime - Now);
    }
}
