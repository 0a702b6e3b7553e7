/*
 * Adds a handler to the OK button and returns the modal for chaining; a second call adds another
 * handler.
 */
namespace Game.Ui;

public sealed partial class ErrorMessageModal
{
    public ErrorMessageModal SetClickHandler(Action handler)
    {
        OKButton.OnClick.AddListener(handler);
        return this;
    }
}
