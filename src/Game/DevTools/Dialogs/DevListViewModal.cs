/*
 * Shows a title, a scrolling list of buttons and a cancel button for other dialogs to fill. The
 * caller opens it, sets Title and CloseOnSelection, and adds the choices with AddEntry. A click
 * runs the entry's action and may close the list.
 */
using Engine.Ui;
using Game.Floor;
using Game.Ui;

namespace Game.DevTools;

/// A titled list of buttons, flat or as a tree.
[Dialog("Dev/DevListViewModal")]
public sealed partial class DevListViewModal : Modal
{
    private const float ListHeight = 820, EntryHeight = 100;      // logical units

    private LocalizedTextLabel _title = null!;
    private UiRect _scrollContent = null!;

    public string Title { set => _title.SetNonLocalizedText(value); }
    [NotAuthored] public bool CloseOnSelection { get; set; }
    public Action? CancelCallback { get; set; }

    public static DevListViewModal Open() => UIModalService.Open<DevListViewModal>();

    protected override void Build()
    {
        var frame = DialogFrame.Build(this);
        _title = frame.Title;
        _scrollContent = Kit.Scroll(frame.AddRoom("Window", ListHeight)).Content!;
        frame.AddButton<ScalingButton>("stop", key: LocalizationEntries.UI_CANCEL).OnClick.AddListener(OnCancel);
    }

    public void AddEntry(string label, Action? onSelected, bool canCloseOnSelection = true)
    {
        var button = GameKit.Button(_scrollContent, "neutral", textSize: 30, clicked: () =>
        {
            // The action runs while the list is still open. CloseOnSelection is read at the click,
            // so it may be set after the entries, and canCloseOnSelection exempts a single entry.
            onSelected?.Invoke();
            if (canCloseOnSelection && CloseOnSelection) Close();
        });
        button.Object.GetInChildren<LocalizedTextLabel>()!.SetNonLocalizedText(label);
        button.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(-1, EntryHeight));
    }

    public void OnCancel()
    {
        // Runs before closing, and for the back key too, but not when an entry is chosen.
        CancelCallback?.Invoke();
        Close();
    }

    public override void OnBackPressed() => OnCancel();
}
