/*
 * Lays out two blocks, guest and game service, each with a line for level and hero count and a
 * wide button to keep it. Build makes the labels with their placeholders, SetDocuments fills in
 * the numbers and the name, and SetCallback reports the choice. The listeners added here don't
 * close the dialog, so the callback has to see to that.
 */
using Engine.Ui;
using Game.Floor;
using Proto.Api.Game;
using Proto.Player;

namespace Game.Ui;

/// Two sets of progress were found: the player keeps one. There is no way around the choice.
[Dialog("System/MultipleAccountsModal")]
public sealed class MultipleAccountsModal : Modal
{
    private LocalizedTextLabel _guestInfoText = null!, _gameServiceTitle = null!, _gameServiceText = null!;
    private ScalingButton _keepGuestButton = null!, _keepGameServiceButton = null!;

    public static MultipleAccountsModal Open() => UIModalService.Open<MultipleAccountsModal>();

    protected override void Build()
    {
        var frame = DialogFrame.Build(this);
        frame.Title.SetLocalizationReference(LocalizationEntries.UI_MULTIPLE_ACCOUNTS_TITLE);
        frame.AddText(30).SetLocalizationReference(LocalizationEntries.UI_MULTIPLE_ACCOUNTS_DESC);
        frame.AddText(36).SetLocalizationReference(LocalizationEntries.UI_GUEST_COLON);
        _guestInfoText = frame.AddText(30, isSecond: true);
        _guestInfoText.SetLocalizationReference(LocalizationEntries.UI_LEVEL_AND_HEROES_COUNT);
        _keepGuestButton = AddWideButton(frame, LocalizationEntries.UI_KEEP_GUEST);
        _gameServiceTitle = frame.AddText(36);
        // The {0} is filled by SetDocuments with the player's display name.
        _gameServiceTitle.SetLocalizationReference((LocalizedKey)"raw:{0}:");
        _gameServiceTitle.IsRich = false;      // a name that a player chose
        _gameServiceText = frame.AddText(30, isSecond: true);
        _gameServiceText.SetLocalizationReference(LocalizationEntries.UI_LEVEL_AND_HEROES_COUNT);
        _keepGameServiceButton = AddWideButton(frame, LocalizationEntries.UI_KEEP_GAME_CENTER);
        // Both buttons stand above the frame's own button row, which would be left empty.
        frame.Buttons.Object.ActiveSelf = false;
    }

    private static ScalingButton AddWideButton(DialogFrame frame, LocalizedKey caption)
    {
        var button = frame.AddAbove(GameKit.Button(frame.Transform, "go", caption));
        button.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(-1, 130));
        return button;
    }

    public MultipleAccountsModal SetDocuments(LoginResponse.Types.MultiplePlayerDocuments docs)
    {
        Describe(_guestInfoText, docs.GuestInventory);
        Describe(_gameServiceText, docs.GameserviceInventory);
        // Without a player service the name is empty, and the dialog still opens.
        var name = Rozaru.Player.Get()?.DisplayName ?? "";
        _gameServiceTitle.SetArguments(name);
        _keepGameServiceButton.Object.GetInChildren<LocalizedTextLabel>()?.SetArguments(name);
        return this;
    }

    /// <summary>
    /// Missing data counts as zero: a null inventory gives level 0 and 0 heroes, and one without a
    /// Player gives level 0 but its real hero count.
    /// </summary>
    private static void Describe(LocalizedTextLabel label, Inventory? inventory) =>
        label.SetArguments(inventory?.Player?.Level ?? 0, inventory?.Heroes.Count ?? 0);

    /// <summary>
    /// True means that the guest progress is kept, false that of the game service. Each call adds
    /// listeners, so a second callback would run besides the first.
    /// </summary>
    public MultipleAccountsModal SetCallback(Action<bool> onKeepGuest)
    {
        _keepGuestButton.OnClick.AddListener(() => onKeepGuest(true));
        _keepGameServiceButton.OnClick.AddListener(() => onKeepGuest(false));
        return this;
    }

    /// <summary>
    /// Left empty on purpose: the back key must not dismiss the choice.
    /// </summary>
    public override void OnBackPressed() { }
}
