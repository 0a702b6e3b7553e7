namespace Engine.Ui;

/// Children one after another: in a row from the left, or in a column from the top.
public abstract class StackLayout(int axis) : LayoutGroup
{
    private bool _stretchesAcross = true, _keepsSizes, _isReversed;

    /// Children get the whole room across the line.
    public bool StretchesAcross { get => _stretchesAcross; set { _stretchesAcross = value; MarkDirty(); } }

    /// Only places children; their sizes stay as they are.
    public bool KeepsSizes { get => _keepsSizes; set { _keepsSizes = value; MarkDirty(); } }
    public bool IsReversed { get => _isReversed; set { _isReversed = value; MarkDirty(); } }

    protected override Vector2 Sum(Func<UiRect, Vector2> of)
    {
        float along = 0, across = 0;
        foreach (var child in Placed)
        {
            var size = _keepsSizes ? child.Size : of(child);
            along += size[axis];
            across = MathF.Max(across, size[1 - axis]);
        }
        if (Placed.Count > 1) along += Spacing[axis] * (Placed.Count - 1);
        return axis == 0 ? new Vector2(along, across) : new Vector2(across, along);
    }

    protected override void Place(Vector2 size)
    {
        var padding = Padding;
        var inner = size - new Vector2(padding.X + padding.Z, padding.Y + padding.W);
        float wished = Sum(PreferredOf)[axis], least = Sum(MinimumOf)[axis], flexible = 0;
        foreach (var child in Placed) flexible += FlexibleOf(child)[axis];
        float extra = MathF.Max(0, inner[axis] - wished);

        // Too little room: everything shrinks from its wish towards its minimum.
        float shrink = wished > inner[axis] && wished > least ? Maths.Clamp01((inner[axis] - least) / (wished - least)) : 1;
        float free = flexible > 0 || _keepsSizes ? 0 : extra;
        if (_keepsSizes) free = extra;
        float pen = axis == 0 ? padding.X + free * Alignment.X : size.Y - padding.W - free * (1 - Alignment.Y);

        for (int i = 0; i < Placed.Count; i++)
        {
            var child = Placed[_isReversed ? Placed.Count - 1 - i : i];
            float along, across;
            if (_keepsSizes) (along, across) = (child.Size[axis], child.Size[1 - axis]);
            else
            {
                var (wish, minimum) = (PreferredOf(child), MinimumOf(child));
                along = Maths.LerpUnclamped(minimum[axis], wish[axis], shrink);
                if (flexible > 0) along += extra * FlexibleOf(child)[axis] / flexible;
                across = _stretchesAcross ? inner[1 - axis] : MathF.Min(wish[1 - axis], inner[1 - axis]);
            }
            if (axis == 0)
            {
                Put(child, new Vector2(pen, padding.Y + (inner.Y - across) * Alignment.Y), new Vector2(along, across));
                pen += along + Spacing.X;
            }
            else
            {
                pen -= along;
                Put(child, new Vector2(padding.X + (inner.X - across) * Alignment.X, pen), new Vector2(across, along));
                pen -= Spacing.Y;
            }
        }
    }
}

public sealed class Row() : StackLayout(0);
public sealed class Column() : StackLayout(1);
