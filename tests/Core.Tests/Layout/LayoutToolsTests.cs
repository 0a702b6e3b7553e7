/*
 * Checks how LayoutTools flows children in rows inside a padded parent and fits the parent's
 * height to them. Parent builds the rectangles, the layout call moves them and Places reads the
 * positions back. A fresh Host lives for the length of one test.
 */
using Engine;
using Alignment = Core.LayoutTools.LayoutElementsAlignment;

namespace Core.Tests;

public class LayoutToolsTests : IDisposable
{
    private static readonly Vector4 Padding = new(10, 7, 10, 5);

    private readonly Host _host = new();

    public void Dispose() => _host.Dispose();

    private static UiRect Parent(params float[] widths)
    {
        var parent = (UiRect)new SceneObject("Parent", isRect: true).Transform;
        parent.SetSize(new Vector2(100, 1));
        foreach (float width in widths) ((UiRect)new SceneObject("Child", parent, isRect: true).Transform).SetSize(new Vector2(width, 20));
        return parent;
    }

    private static Vector2[] Places(UiRect parent) => [.. parent.Children.Select(child => ((UiRect)child).AnchoredPosition)];

    [Theory]
    [InlineData(Alignment.Left, 10, 10)]
    [InlineData(Alignment.Center, 5, 25)]
    [InlineData(Alignment.Right, 10, 50)]
    public void Elements_flow_in_rows(Alignment alignment, float first, float second)
    {
        var parent = Parent(30, 50, 30, 30);
        parent.Children[1].Object.ActiveSelf = false;
        LayoutTools.LayoutMixedElementsHorizontally(parent, Padding, new Vector2(5, 4), alignment);
        // Side padding leaves 80 of 100: 30 + 5 + 30 fits, and the next 30 wraps to y = -(5 + 20 +
        // 4) = -29. The inactive child takes no room and keeps its default position.
        Assert.Equal([new(first, -5), default, new(first + 35, -5), new(second, -29)], Places(parent));
        Assert.Equal(49, parent.Height);
    }

    [Fact]
    public void Nothing_fits_beside_an_element_that_is_too_wide()
    {
        var parent = Parent(200, 30);
        LayoutTools.LayoutMixedElementsHorizontally(parent, Padding, new Vector2(5, 4), Alignment.Center);
        // Parent gave the height 1, so the layout has left it alone.
        Assert.Equal(1, parent.Height);
    }
}
