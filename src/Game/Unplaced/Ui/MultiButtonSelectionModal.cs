/*
 * Offers a set of things as a scrolling grid of picture buttons. Build makes the frame and the
 * grid when the dialog is built; the caller then uses Setup to set the title and add a button for
 * each item. A tap calls back with its item and closes the dialog.
 */
using Engine.Ui;
using Game.Floor;

namespace Game.Ui;

/// One button for each of the things to choose from.
[Dialog("Misc/MultiButtonSelectionModal")]
public sealed partial class MultiButtonSelectionModal : Modal
{
    private const float ButtonSize = 180, ListHeight = 620;      // logical units

    private LocalizedTextLabel _titleText = null!;
    private UiRect _contentRoot = null!;

    public static MultiButtonSelectionModal Open() => UIModalService.Open<MultiButtonSelectionModal>();

    protected override void Build()
    {
        var frame = DialogFrame.Build(this, hasCloseButton: true);
        _titleText = frame.Title;
        // The grid sits on a child of the scroll content and fits its height to the rows.
        _contentRoot = Kit.Scroll(frame.AddRoom("Window", ListHeight)).Content!.AddRect("Buttons");
        _contentRoot.Object.Add<Grid>(grid => (grid.Cell, grid.Spacing, grid.FitsHeight) = (new Vector2(ButtonSize, ButtonSize), new Vector2(12, 12), true));
        frame.Buttons.Object.ActiveSelf = false;
    }

    public void Setup<M>(IEnumerable<M> content, Action<M, Image>? spriteAction, Action<M> onClick, LocalizedKey localizedTitle)
    {
        _titleText.SetLocalizationReference(localizedTitle);
        // Buttons are appended and earlier ones stay, so call Setup once for each opened dialog.
        foreach (var item in content)
        {
            var made = MultiButtonSelectItem.Create(_contentRoot);
            spriteAction?.Invoke(item, made.Icon);
            made.Button.OnClick.AddListener(() =>
            {
                // The callback runs before Close, so a dialog that it opens appears while this one
                // is still there.
                onClick(item);
                Close();
            });
        }
    }
}
