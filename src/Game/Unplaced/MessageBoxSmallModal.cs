/*
 * Configures a small message box by calls that return it for chaining: a timeout, a button caption
 * and a second button.
 */
namespace Game.Ui;

public sealed partial class MessageBoxSmallModal
{
    /// <summary>
    /// A later call replaces both the time and its action; the action may be null.
    /// </summary>
    public MessageBoxSmallModal SetTimeout(float seconds, Action? onTimeout)
    {
        (_timeout, _onTimeout) = (seconds, onTimeout);
        return this;
    }

    public MessageBoxSmallModal SetButtonText_DevOnly(string text) => Show(CaptionOf(OKButton), text);

    public MessageBoxSmallModal ShowButton2_DevOnly(string text, Action handler, bool closeOnClick)
    {
        Show(CaptionOf(Button2), text).SetClickButton2Handler(handler);
        // Added once the handler is set, so closing comes on top of the handler and not instead of
        // it.
        if (closeOnClick) Button2.OnClick.AddListener(OnClosePressed);
        return this;
    }
}
