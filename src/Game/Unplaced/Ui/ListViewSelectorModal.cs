using Game.Floor;

namespace Game.Ui;

public sealed partial class ListViewSelectorModal
{
    private readonly List<object> _selectedItems = [];
    public event Action<IEnumerable<object>>? onItemsChosen;

    public enum ESelectionType { None, Single, Multiple }
    public ESelectionType SelectionType { get; private set; }
    public void SetTitleText(LocalizedKey title) => _titleText.SetLocalizationReference(title);

    /// `populateList` gets the parent of the entries and what they call when they are tapped, and returns them.
    public void SetupSingleSelect(Func<UiRect, Action<object>, IEnumerable<object>> populateList)
    {
        SelectionType = ESelectionType.Single;
        populateList(_contentRoot, DoSelect);
    }

    public void SetChosenItem(object? item)
    {
        if (item is not null) SetChosenItems([item]);
    }

    public void SetChosenItems(IEnumerable<object> items)
    {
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
        onItemsChosen?.Invoke(_selectedItems);
        Close();
    }
}
