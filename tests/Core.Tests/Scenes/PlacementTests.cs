/*
 * Checks the helpers that place transforms and rectangles: rotation, sibling order, anchor
 * presets, edges and saved placements. Rectangles builds a parent of 200 by 100 around the origin
 * with a child of 40 by 20, the starting point for the rectangle tests. Results are compared in
 * world space where a change of anchors must not show.
 */
using Engine;
using static Core.RectTransformExtensions;

namespace Core.Tests.Scenes;

public sealed class PlacementTests : IDisposable
{
    private readonly Host _host = new();
    public void Dispose() => _host.Dispose();

    [Theory]
    [InlineData(0, 1)]
    [InlineData(0, -1)]
    [InlineData(-3, 4)]
    [InlineData(5, 0)]
    public void The_x_axis_turns_along_a_direction(float x, float y)
    {
        var transform = new SceneObject("Arrow").Transform;
        transform.SetLocalRotationAlong(new Vector2(x, y));
        // The result has length 1 whatever the input: (-3, 4) becomes (-0.6, 0.8).
        AssertClose(new Vector2(x, y).Normalized, transform.Right);
    }

    [Fact]
    public void Positive_angles_turn_clockwise()
    {
        var transform = new SceneObject("Hand").Transform;
        transform.SetLocalRotation(90);
        AssertClose(Vector2.Down, transform.Right);
        // A zero direction has no angle, so the rotation goes back to none instead of staying at
        // 90.
        transform.SetLocalRotationAlong(Vector2.Zero);
        AssertClose(Vector2.Right, transform.Right);
    }

    [Fact]
    public void A_flat_matrix_becomes_a_placement()
    {
        var transform = new SceneObject("Tile").Transform;
        var turn = Quaternion.AngleAxis(30, Vector3.Forward);
        transform.SetLocalTRSMatrix2D(Matrix.TRS(new Vector3(1, 2, 3), turn, new Vector3(2, 1, 1)));
        Assert.True(transform.LocalRotation == turn);
        AssertClose(new Vector2(2, 1), transform.LocalScale);
        // Although the matrix is treated as flat, its depth is carried over.
        Assert.Equal(3, transform.LocalPosition.Z);
    }

    [Theory]
    [InlineData(false, "acb")]
    [InlineData(true, "abc")]
    public void A_sibling_stands_where_it_is_put(bool after, string order)
    {
        // Null stands for the scene's root, where siblings are kept by the scene and not by a
        // parent.
        foreach (var parent in (Transform?[])[new SceneObject("Parent").Transform, null])
        {
            var (a, b, c) = (new SceneObject("a", parent), new SceneObject("b", parent), new SceneObject("c"));
            b.Transform.AddSibling(c.Transform, after);
            Assert.Equal(order, string.Concat(Siblings(parent).Select(child => child.Name)));
            // Being its own sibling must do no harm.
            a.Transform.AddSibling(a.Transform, after);
            b.Transform.AddSibling(a.Transform, after: false);      // moves among its own siblings
            // Taking a out shifts those behind it down by one. From "acb" the result must be
            // "cab", with a directly before b.
            Assert.Equal(b.Transform.SiblingIndex - 1, a.Transform.SiblingIndex);
            // Roots left over would show up in a later listing of siblings.
            foreach (var made in (SceneObject[])[a, b, c]) made.Destroy();
        }

        IEnumerable<Transform> Siblings(Transform? parent) =>
            parent?.Children ?? _host.Scenes.Active.Roots.Select(root => root.Transform).Where(root => root.Name.Length == 1);
    }

    [Fact]
    public void A_preset_keeps_place_and_size()
    {
        var (parent, child) = Rectangles();
        var before = child.GetWorldAABox();
        foreach (var preset in Enum.GetValues<RectTransformAnchorPreset>())
        {
            child.SetAnchorPreset(preset);
            // By default a preset moves the anchors and makes up for it in offset and size. The
            // presets follow on one another, so a drift would add up.
            Assert.Equal(before, child.GetWorldAABox());
        }
        child.SetAnchorPreset(RectTransformAnchorPreset.StretchStretch, alsoSetPivot: false, alsoSetPosition: true);
        // With alsoSetPosition the child takes the place the preset describes, here the whole
        // parent.
        Assert.Equal(parent.GetWorldAABox(), child.GetWorldAABox());
        child.SetAnchorPreset(RectTransformAnchorPreset.StretchRight, alsoSetPivot: true);
        Assert.Equal(Vector2.One, child.Pivot);
        Assert.Throws<ArgumentOutOfRangeException>(() => child.SetAnchorPreset((RectTransformAnchorPreset)16));
        // An unknown preset is refused before the pivot is touched.
        Assert.Equal(Vector2.One, child.Pivot);
    }

    [Fact]
    public void Rectangles_are_measured_in_their_parent()
    {
        var (parent, child) = Rectangles();
        Assert.Equal(new Vector2(200, 100), child.GetParentSize());
        // Without a parent rectangle the answers are zero, not an exception.
        Assert.Equal(Vector2.Zero, parent.GetParentSize());
        // The parent reaches from -100 to 100 and from -50 to 50, so (0, 50) is the middle of its
        // top edge.
        Assert.Equal(new Vector2(0.5f, 1), child.GetNormalizedPosInParentRect(new Vector2(0, 50)));
        Assert.Equal(Vector2.Zero, parent.GetNormalizedPosInParentRect(Vector2.One));

        child.Fill();
        child.SetLeft(10);
        child.SetRight(20);
        child.SetTop(5);
        child.SetBottom(15);
        // Left is -100 + 10 = -90 and bottom -50 + 15 = -35; the size is 200 - 30 by 100 - 20.
        Assert.Equal(new Rect(-90, -35, 170, 80), child.GetWorldAABox());
        // The centre of that box: -90 + 85 and -35 + 40.
        Assert.Equal(new Vector2(-5, 5), (Vector2)child.LocalPosition);
    }

    [Fact]
    public void A_placement_is_put_back()
    {
        var (parent, child) = Rectangles();
        var data = new RectTransformData(child);
        var before = child.GetWorldAABox();
        child.SetAnchorPreset(RectTransformAnchorPreset.StretchStretch, alsoSetPivot: true, alsoSetPosition: true);
        child.SetParentWithScalePositionAndRotation(parent, new Vector3(2, 2, 2), Vector3.One, Quaternion.Euler(0, 0, 45));
        // Anchors, pivot, position, scale and rotation have changed since the snapshot, and
        // SetData has to bring them back together.
        data.SetData(child);
        Assert.Equal(before, child.GetWorldAABox());
        Assert.Equal(data.ToString(), new RectTransformData(child).ToString());
    }

    [Fact]
    public void Slopes_are_normalised_by_their_flat_length()
    {
        // The length of (3, 4) is 5, and height is divided by it too: 10 / 5 = 2. That keeps the
        // slope.
        Assert.Equal(new Vector3(0.6f, 0.8f, 2), new Vector3(3, 4, 10).NormalizedInXYPlane());
        // No flat length to divide by, so the vector comes back unchanged.
        Assert.Equal(new Vector3(0, 0, 5), new Vector3(0, 0, 5).NormalizedInXYPlane());
        Assert.Equal(new Vector2(1, 3), new Rect(0, 0, 1, 5).Clamp(new Vector2(4, 3)));
        Assert.False(Matrix.Translate(new Vector3(float.NaN, 0, 0)).ContainsAnyNans());
        Assert.True(Matrix.Scale(new Vector3(float.NaN, 1, 1)).ContainsAnyNans());
    }

    private static (UiRect Parent, UiRect Child) Rectangles()
    {
        var parent = (UiRect)new SceneObject("Parent", isRect: true).Transform;
        parent.SizeDelta = new Vector2(200, 100);
        var child = (UiRect)new SceneObject("Child", parent, isRect: true).Transform;
        child.SizeDelta = new Vector2(40, 20);
        child.AnchoredPosition = new Vector2(16, 8);
        return (parent, child);
    }

    /// <summary>
    /// Compares x and y within 0.0001, since turning leaves rounding errors; z is dropped in the
    /// conversion.
    /// </summary>
    private static void AssertClose(Vector2 expected, Vector3 actual) =>
        Assert.True(Vector2.Distance(expected, actual) < 1e-4f, $"{actual} instead of {expected}");
}
