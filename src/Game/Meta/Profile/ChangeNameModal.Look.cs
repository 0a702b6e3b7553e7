/*
 * Lays out the name dialog: label, text field, the wait for the next free change and two payment
 * buttons, both hidden. Setup in the other half of the class picks one button and shows it.
 */
using Engine.Ui;
using Game.Client;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

public sealed partial class ChangeNameModal
{
    private LocalizedTextLabel _titleText = null!, _nameInputLabel = null!;
    private TextField? _nameInputField;
    /// <summary>
    /// `_button` is the one of the two in use; other methods touch only that.
    /// </summary>
    private CurrencyPaymentButton _buttonWithPrice = null!, _buttonFree = null!, _button = null!;
    private ClockTimer? _freeWaitTimeClock;

    protected override void Build()
    {
        var frame = DialogFrame.Build(this, hasCloseButton: true);
        frame.Body.Spacing = new Vector2(0, 18);
        _titleText = frame.Title;
        _nameInputLabel = frame.AddText(32);
        var room = frame.AddRoom("Name", 100);
        _nameInputField = Kit.Field(room, "");
        _nameInputField.Rect.Fill();
        _nameInputField.Name = "Name field";
        (_nameInputField.Label.Size, _nameInputField.Label.Align) = (38, TextAlign.Left);
        // Both events lead to the same check, so the button is right while typing and after it.
        _nameInputField.Changed += OnEdited;
        _nameInputField.Finished += OnEdited;

        var wait = frame.AddRoom("Free again", 56);
        var caption = GameKit.Print(wait, 26, LocalizationEntries.MENU_FREE_IN, isSecond: true);
        caption.Rect.Fill(0, 0, 250, 0);
        caption.Align = TextAlign.Right;
        // ShowClock hides the clock's parent to make the caption vanish too, so the clock has to
        // stay a direct child of this room.
        _freeWaitTimeClock = ClockTimer.Create(wait);
        _freeWaitTimeClock.Rect.Place(new Vector2(1, 0.5f), new Vector2(-30, 0), new Vector2(200, 48));

        _buttonWithPrice = AddButton(frame);
        _buttonFree = AddButton(frame);
        // A choice for the time before Setup, so that an early edit finds a button.
        _button = _buttonFree;
    }

    private static CurrencyPaymentButton AddButton(DialogFrame frame)
    {
        var button = CurrencyPaymentButton.Create(frame.Buttons.Transform, "go", 44);
        // No preferred width but a flexible one: the visible button takes the row's free width.
        button.Object.Add<LayoutElement>(element => (element.Preferred, element.Flexible) = (new Vector2(0, -1), new Vector2(1, 0)));
        button.Object.ActiveSelf = false;
        return button;
    }
}
