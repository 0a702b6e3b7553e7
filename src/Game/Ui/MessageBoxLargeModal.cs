/*
 * Opens the dialog named "Generic/MessageBoxLargeModal" through UIModalService and returns it
 * typed; how it closes comes from Modal.
 */
namespace Game.Ui;

/// A long message that can be scrolled.
public sealed class MessageBoxLargeModal : Modal
{
    public static MessageBoxLargeModal Open() => UIModalService.Make<MessageBoxLargeModal>("Generic/MessageBoxLargeModal", false);

    public void SetScrollable(bool isScrollable) { }
    public void SetMessage(string title, string message) { }
    public void SetClickHandler(Action handler) { }
}
