/*
 * Walks a small tree of paths through the entries a menu would show, counting moves by the
 * callback given to the constructor.
 */
namespace Core.Tests;

public class TreeNavigationTests
{
    private int _moves;

    [Fact]
    public void A_list_is_walked_by_its_folders()
    {
        var tree = new TreeNavigation("/", () => _moves++);
        tree.AddTreeNode(["a", "b", "c"], true, null);
        tree.AddTreeNode(["a", "b", "d"], false, null);
        tree.AddTreeNode(["a", "b", "c"], false, null);

        // There is no "x" below "a", so the walk ends at the last folder that exists and counts as
        // one move.
        tree.GotoPath(["a", "x", "c"]);
        Assert.Equal(("a", 1), (tree.Current.RelPath, _moves));
        Assert.Equal(["<--", "[a/b/]"], tree.Current.Children.Select(child => child.Label));

        tree.Current.Children[1].OnSelected!();
        // Entry 0 leads back. The flag of AddTreeNode chooses between the full path and the last
        // part as label, and adding the same path again makes a second leaf.
        Assert.Equal(["<--", "a/b/c", "d", "c"], tree.Current.Children.Select(child => child.Label));
        Assert.True(tree.Current.Children[3] is { IsLeaf: true, FullPath: "a/b/c" });

        tree.Current.Children[0].OnSelected!();
        Assert.Equal("a", tree.Current.RelPath);
        tree.GotoTrunk();
        // Goto, folder, back and trunk make 4 moves; the trunk has a null path.
        Assert.Equal((null, 4), (tree.Current.RelPath, _moves));
    }
}
