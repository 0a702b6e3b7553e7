/*
 * Shows a title, a long text and one button, built in code and filled by setters that return the
 * box, so that calls can be chained. Open brings it up with scrolling off; a caller whose text may
 * outgrow the window of 720 units turns it on with SetScrollable. The button gets its closing
 * listener only in OnFirstFrame, so the effect of SetClickHandler depends on whether that frame
 * has passed.
 */
using Engine.Ui;
using Game.Floor;

namespace Game.Ui;

/// A long message that can be scrolled.
[Dialog("Generic/MessageBoxLargeModal")]
public sealed partial class MessageBoxLargeModal : Modal
{
    private const float TextHeight = 720;      // logical units

    public ScrollView ScrollView { get; set; } = null!;
    public LocalizedTextLabel TitleText { get; set; } = null!;
    public LocalizedTextLabel BodyText { get; set; } = null!;
    public LocalizedTextLabel ButtonText { get; set; } = null!;
    public ScalingButton OKButton { get; set; } = null!;

    public static MessageBoxLargeModal Open() => UIModalService.Open<MessageBoxLargeModal>().SetScrollable(false);

    protected override void Build()
    {
        var frame = DialogFrame.Build(this);
        TitleText = frame.Title;
        ScrollView = Kit.Scroll(frame.AddRoom("Window", TextHeight));
        ScrollView.Content!.Object.Get<Column>()!.Padding = new Vector4(22, 0, 22, 0);
        BodyText = GameKit.Print(ScrollView.Content, 30);
        (BodyText.Align, BodyText.Anchor) = (TextAlign.Left, TextAnchor.Top);
        OKButton = frame.AddButton<ScalingButton>("go", 1, LocalizationEntries.UI_OK);
        ButtonText = OKButton.Object.GetInChildren<LocalizedTextLabel>()!;
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        OKButton.OnClick.AddListener(OnClosePressed);
    }

    /// <summary>
    /// Skips the conditions of the base, which closes only with a back-key or tap setting or a
    /// close button.
    /// </summary>
    public override void OnBackPressed() => OnClosePressed();

    public MessageBoxLargeModal SetScrollable(bool isScrollable)
    {
        ScrollView.IsVertical = isScrollable;
        // The graphic on the scroll view is switched along with the scrolling; a view without one
        // needs nothing more.
        if (ScrollView.Get<Graphic>() is { } touchArea) touchArea.Enabled = isScrollable;
        return this;
    }

    public MessageBoxLargeModal SetMessage(string title, string message)
    {
        TitleText.SetNonLocalizedText(title);
        BodyText.SetNonLocalizedText(message);
        return this;
    }

    public MessageBoxLargeModal SetLocalizedTitle(LocalizedKey title, params object?[] arguments) => this.Say(TitleText, title, arguments);
    public MessageBoxLargeModal SetLocalizedMessage(LocalizedKey message, params object?[] arguments) => this.Say(BodyText, message, arguments);
    public MessageBoxLargeModal SetLocalizedButtonText(LocalizedKey text, params object?[] arguments) => this.Say(ButtonText, text, arguments);

    /// The box stays open then, when it is up already.
    public MessageBoxLargeModal SetClickHandler(Action handler)
    {
        // Before the first frame there is nothing to remove, and OnFirstFrame adds closing behind
        // the handler: a click then runs the handler and closes the box.
        OKButton.OnClick.RemoveListener(OnClosePressed);
        OKButton.OnClick.AddListener(handler);
        return this;
    }
}
