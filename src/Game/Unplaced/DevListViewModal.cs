/*
 * Shows a tree in the list, one level at a time. `EnableTreeNavigation` gives the tree
 * `OnNavigateTree` as its callback, which swaps the entries for the current node's children and
 * then reports the path.
 */
namespace Game.DevTools;

public sealed partial class DevListViewModal
{
    /// With `showOnlyRelativePathInTree` entries are labelled by their last part.
    public void EnableTreeNavigation(string pathDelimiter, bool showOnlyRelativePathInTree) =>
        (_tree, _showOnlyRelativePathInTree) = (new TreeNavigation(pathDelimiter, OnNavigateTree), showOnlyRelativePathInTree);

    private void OnNavigateTree()
    {
        var node = _tree!.Current;
        Title = node.FullPath ?? "";
        RemoveAllEntries();
        foreach (var child in node.Children) AddEntry(child.Label ?? "", child.OnSelected, child.IsLeaf);
        NavigateCallback?.Invoke(node.FullPath ?? "");
    }

    public void RemoveAllEntries()
    {
        // Loops over a copy, because destroying an entry may change `Children` meanwhile.
        foreach (var entry in _scrollContent.Children.ToArray()) entry.Object.Destroy();
    }
}
