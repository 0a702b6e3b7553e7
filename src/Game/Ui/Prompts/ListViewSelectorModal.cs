/*
 * Builds an empty dialog with a title, a close button and a scrolling list of fixed height, and
 * keeps the title and the list's content for whoever fills them.
 */
using Engine.Ui;
using Game.Floor;

namespace Game.Ui;

/// A list to pick from. Its opener makes the entries.
[Dialog("Generic/ListViewSelectorModal")]
public sealed partial class ListViewSelectorModal : Modal
{
    private const float ListHeight = 700;      // logical units

    private LocalizedTextLabel _titleText = null!;
    private UiRect _contentRoot = null!;

    public static ListViewSelectorModal Open() => UIModalService.Open<ListViewSelectorModal>();

    protected override void Build()
    {
        var frame = DialogFrame.Build(this, hasCloseButton: true);
        _titleText = frame.Title;
        // Keeps the content of the scroll view, not the room around it, so that entries placed
        // there move with the scrolling.
        _contentRoot = Kit.Scroll(frame.AddRoom("Window", ListHeight)).Content!;
        frame.Buttons.Object.ActiveSelf = false;
    }
}
