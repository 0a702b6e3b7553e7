/*
 * Maps link ids to click actions; a later action replaces the earlier one.
 */
namespace Game.Ui;

public sealed partial class TextLinkClickHandler
{
    public void SetOnClick(string linkId, Action? action) => _actions[linkId] = action;
}
