/*
 * Shows a scrolling list whose entries the opener creates, and reports what was picked. After
 * Open, the opener calls SetupSingleSelect, whose callback receives the content parent and
 * DoSelect. A tap then runs DoSelect, SetChosenItem and Submit, which raises onItemsChosen and
 * closes the dialog. _selectedItems holds the current choice, and entries that implement
 * IListViewSelectorItem are told when they enter or leave it.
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
        _contentRoot = Kit.Scroll(frame.AddRoom("Window", ListHeight)).Content!;
        // The frame's button row isn't needed, because a tap on an entry submits.
        frame.Buttons.Object.ActiveSelf = false;
    }

    /// <summary>
    /// This same list goes to the listeners of onItemsChosen, so one that keeps it sees later
    /// changes; copy it to hold on to a result.
    /// </summary>
    private readonly List<object> _selectedItems = [];
    public event Action<IEnumerable<object>>? onItemsChosen;

    public enum ESelectionType { None, Single, Multiple }
    public ESelectionType SelectionType { get; private set; }
    public void SetTitleText(LocalizedKey title) => _titleText.SetLocalizationReference(title);

    /// `populateList` gets the parent of the entries and what they call when they are tapped, and returns them.
    public void SetupSingleSelect(Func<UiRect, Action<object>, IEnumerable<object>> populateList)
    {
        // Set before the entries are made, since DoSelect ignores taps while the type is None.
        SelectionType = ESelectionType.Single;
        populateList(_contentRoot, DoSelect);
    }

    public void SetChosenItem(object? item)
    {
        // Null keeps the present choice; use ClearSelection to empty it.
        if (item is not null) SetChosenItems([item]);
    }

    public void SetChosenItems(IEnumerable<object> items)
    {
        // The old entries are unmarked first, so that one in both the old and new choice ends up
        // marked. Don't pass _selectedItems itself, as this empties it before the loop.
        ClearSelection();
        foreach (var item in items)
        {
            _selectedItems.Add(item);
            (item as IListViewSelectorItem)?.SetChosenState(true);
        }
    }

    public void ClearSelection()
    {
        foreach (var item in _selectedItems) (item as IListViewSelectorItem)?.SetChosenState(false);
        _selectedItems.Clear();
    }

    public void DoSelect(object item)
    {
        switch (SelectionType)
        {
            case ESelectionType.Single:
                SetChosenItem(item);
                Submit();
                break;
            case ESelectionType.Multiple: throw new NotImplementedException("Several entries can't be chosen by taps.");
        }
    }

    public void Submit()
    {
        // Listeners run before the dialog closes, and can still read from it.
        onItemsChosen?.Invoke(_selectedItems);
        Close();
    }
}
