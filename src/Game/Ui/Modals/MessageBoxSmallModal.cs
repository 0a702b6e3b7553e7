using Game.Floor;

namespace Game.Ui;

/// A short message with one or two answers. Its openers fill it by one setter after another.
[Dialog("Generic/MessageBoxSmallModal", TapOutsideToClose = true)]
public sealed partial class MessageBoxSmallModal : Modal
{
    private float _timeout;      // seconds; 0 for none
    private Action? _onTimeout = null;
    private bool _button2Acts;                // and doesn't just close the box

    public LocalizedTextLabel TitleText { get; set; } = null!;
    public LocalizedTextLabel BodyText { get; set; } = null!;
    public UIGenericButton OKButton { get; set; } = null!;
    public UIGenericButton Button2 { get; set; } = null!;

    public static MessageBoxSmallModal Open() => Open(false);
    public static MessageBoxSmallModal Open(bool asSystem) => UIModalService.Open<MessageBoxSmallModal>(asSystem);

    /// The arguments are often what players wrote: none of it is markup.
    public static void Confirm(LocalizedKey title, LocalizedKey message, Action yes)
    {
        var box = Open().SetLocalizedTitle(title).SetLocalizedMessage(message).SetLocalizedButtonText(LocalizationEntries.UI_YES)
            .SetLocalizedButton2Text(LocalizationEntries.UI_CANCEL).SetClickHandler(yes);
        box.BodyText.IsRich = false;
    }

    protected override void Build()
    {
        var frame = DialogFrame.Build(this);
        (TitleText, BodyText) = (frame.Title, frame.AddMessage());
        OKButton = frame.AddButton<UIGenericButton>("go", 1, LocalizationEntries.UI_OK);
        Button2 = frame.AddButton<UIGenericButton>("neutral");
        Button2.OnClick.AddListener(OnClosePressed);
        Button2.Object.ActiveSelf = false;
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        bool okActs = OKButton.OnClick.HasListeners;
        if (Button2.Object.ActiveSelf && okActs != _button2Acts) (OKButton.OnlyWhenMeant, Button2.OnlyWhenMeant) = (okActs, _button2Acts);
        OKButton.OnClick.AddListener(OnClosePressed);      // after what the opener wants done
    }

    protected override void Update()
    {
        base.Update();
        if (_timeout <= 0 || (_timeout -= Clock.Delta) > 0) return;
        _onTimeout?.Invoke();
    }

    public override void OnBackPressed()
    {
        if (!IsCloseButtonDisabled) OnClosePressed();
    }

    /// Also takes away that the box closes, when it is up already.
    public MessageBoxSmallModal SetClickHandler(Action handler)
    {
        OKButton.OnClick.RemoveAllListeners();
        OKButton.OnClick.AddListener(handler);
        return this;
    }

    /// This one closes the box as long as nobody gives it another task.
    public MessageBoxSmallModal SetClickButton2Handler(Action? handler)
    {
        ShowButton2();
        _button2Acts = handler is not null;
        Button2.OnClick.RemoveAllListeners();
        Button2.OnClick.AddListener(handler ?? OnClosePressed);
        return this;
    }

    public MessageBoxSmallModal SetOkButtonColor(Color color) => Paint(OKButton, color);
    public MessageBoxSmallModal SetButton2Color(Color color) => Paint(Button2, color);

    private MessageBoxSmallModal Paint(PressableButton button, Color color)
    {
        GameKit.Paint(button, color);
        return this;
    }

    private void ShowButton2() => Button2.Object.ActiveSelf = true;
    private static LocalizedTextLabel CaptionOf(ButtonBase button) => button.Object.GetInChildren<LocalizedTextLabel>(inactiveToo: true)!;
}
