/*
 * Keeps a tree of labelled nodes and a current position in it. AddTreeNode grows the tree from
 * path segments, and the actions of folders and back entries come from GoingTo, which moves the
 * position and then calls the navigation callback. Leaves carry the caller's own action, so
 * selecting one leaves the position alone.
 */
namespace Core;

/// A long list as a tree of labelled entries that can be walked.
public sealed class TreeNavigation(string pathDelimiter, Action onNavigateTree)
{
    public sealed class Node
    {
        public Node? Parent;
        public readonly List<Node> Children = [];
        public string? Label, RelPath, FullPath;
        public Action? OnSelected;
        public bool IsLeaf;
    }

    private readonly Node _trunk = new();
    private readonly string _treeDelim = pathDelimiter;
    private readonly Action _onNavigateTree = onNavigateTree;
    /// <summary>
    /// Null until the first navigation; Current gives the trunk until then.
    /// </summary>
    private Node? _currentNode;

    public Node Current => _currentNode ?? _trunk;

    /// Makes the folders on the way as needed. The last segment always makes a new entry.
    public void AddTreeNode(IReadOnlyList<string> path, bool fullPathAsLabel, Action? onSelected)
    {
        var node = _trunk;
        int i = 0;
        while (i < path.Count - 1 && FindChild(node, path[i]) is { } known)
        {
            node = known;
            i++;
        }

        for (; i < path.Count; i++)
        {
            bool isLeaf = i == path.Count - 1;
            node = AddChild(node, path[i]);
            node.IsLeaf = isLeaf;
            // The trunk's FullPath is null, which concatenates as nothing: with "/" as delimiter,
            // the segments a and b give "a/" for the folder and "a/b" for the leaf.
            node.FullPath = node.Parent!.FullPath + path[i] + (isLeaf ? "" : _treeDelim);
            string label = fullPathAsLabel ? node.FullPath : path[i];
            node.Label = isLeaf ? label : "[" + label + "]";
            node.OnSelected = isLeaf ? onSelected : GoingTo(node);
        }
    }

    public void GotoTrunk() => GoingTo(_trunk)();

    /// As far down as there are entries.
    public void GotoPath(string[] path)
    {
        var node = _trunk;
        foreach (string segment in path)
        {
            if (FindChild(node, segment) is not { } child) break;
            node = child;
        }
        // Runs even if no segment matched, so an empty or unknown path leads to the trunk and
        // still notifies.
        GoingTo(node)();
    }

    public Node? FindChild(Node n, string childRelPath) => n.Children.Find(child => child.RelPath == childRelPath);

    private Node AddChild(Node parent, string segment)
    {
        var node = new Node { Parent = parent, RelPath = segment };
        // The way back comes first among the children. Its RelPath stays null, so FindChild can't
        // take it for a segment.
        node.Children.Add(new Node { Parent = node, Label = "<--", OnSelected = GoingTo(parent) });
        parent.Children.Add(node);
        return node;
    }

    /// <summary>
    /// The position changes before the callback runs, so the callback already sees the new Current.
    /// </summary>
    private Action GoingTo(Node node) => () =>
    {
        _currentNode = node;
        _onNavigateTree();
    };
}
