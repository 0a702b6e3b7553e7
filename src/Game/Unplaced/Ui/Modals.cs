/*
 * Small additions to several dialogs and the loading screen: click handlers, texts, a timeout and
 * hint access. The message box and error setters return a dialog, so that calls can be chained
 * after opening.
 */
using Engine.Ui;
using Game.Floor;

namespace Game.Ui;

public sealed partial class ErrorMessageModal
{
    public ErrorMessageModal SetClickHandler(Action handler)
    {
        // Adds a listener rather than replacing one, so calling this twice runs both handlers.
        OKButton.OnClick.AddListener(handler);
        return this;
    }
}

public sealed partial class Hints
{
    public Hint HintAt(int index) => _hints[index];
}

public sealed partial class LoadingScreen
{
    public void ShowRandomHint() => ShowHint(_hints.PickHint());
}

public sealed partial class MessageBoxLargeModal
{
    /// Each is "Table/entry", or an entry of the general table.
    public MessageBoxLargeModal SetLocalizedMessage(string title, string message) =>
        this.Say(TitleText, (LocalizedKey)title, []).Say(BodyText, (LocalizedKey)message, []);
}

public sealed partial class MessageBoxSmallModal
{
    /// <summary>
    /// Only stores the two values; a second call replaces both, including the callback.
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
        // When closeOnClick is false no closing listener is added here, so a handler that wants
        // the box gone must close it.
        if (closeOnClick) Button2.OnClick.AddListener(OnClosePressed);
        return this;
    }
}

public abstract partial class Modal
{
    /// <summary>
    /// Null when the dialog has no fade-out.
    /// </summary>
    public Canvas? fadeOutCanvas => FadeOut?.Canvas;
    public virtual void DevRestart() { }
    public virtual bool IsDebugOptionsModal() => false;
}
