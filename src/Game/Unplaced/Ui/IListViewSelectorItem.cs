namespace Game.Ui;

/// An entry that shows whether it is chosen.
public interface IListViewSelectorItem
{
    void SetChosenState(bool isChosen);
}
