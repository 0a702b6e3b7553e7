/*
 * Turns the list modal into a browser for a tree of paths. `EnableTreeNavigation` has to come
 * first: until then `_tree` is null, and adding nodes or going somewhere does nothing. The tree
 * calls `OnNavigateTree`, which rebuilds the entries from the current node.
 */
namespace Game.DevTools;

public sealed partial class DevListViewModal
{
    private TreeNavigation? _tree;
    private bool _showOnlyRelativePathInTree;

    /// With `showOnlyRelativePathInTree` entries are labelled by their last part.
    public void EnableTreeNavigation(string pathDelimiter, bool showOnlyRelativePathInTree) =>
        (_tree, _showOnlyRelativePathInTree) = (new TreeNavigation(pathDelimiter, OnNavigateTree), showOnlyRelativePathInTree);

    private void OnNavigateTree()
    {
        var node = _tree!.Current;
        Title = node.FullPath ?? "";
        RemoveAllEntries();
        foreach (var child in node.Children) AddEntry(child.Label ?? "", child.OnSelected, child.IsLeaf);
        // Comes last, so the listener finds the title and entries already changed. A node without
        // a path is reported as an empty string.
        NavigateCallback?.Invoke(node.FullPath ?? "");
    }

    public void RemoveAllEntries()
    {
        // The copy keeps the loop valid while entries are removed.
        foreach (var entry in _scrollContent.Children.ToArray()) entry.Object.Destroy();
    }

    public Action<string>? NavigateCallback { get; set; }
    /// <summary>
    /// Uses the label setting as `EnableTreeNavigation` left it, but inverted.
    /// </summary>
    public void AddTreeNode(IReadOnlyList<string> path, Action? onSelected) => _tree?.AddTreeNode(path, !_showOnlyRelativePathInTree, onSelected);
    public void GotoTrunk() => _tree?.GotoTrunk();
    public void GotoPath(string path) => _tree?.GotoPath(path.Split('/'));
}
