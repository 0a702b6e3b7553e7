namespace Engine.Ui;

/// Children one after another: in a row from the left, or in a column from the top.
public abstract class StackLayout(int axis) : LayoutGroup
{
    private bool _stretchesAcross = true, _keepsSizes, _isReversed;

    /// Children get the whole room across the line.
    public bool StretchesAcross { get => _stretchesAcross; set => Set(ref _stretchesAcross, value); }

    /// Only places children; their sizes stay as they are.
    public bool KeepsSizes { get => _keepsSizes; set => Set(ref _keepsSizes, value); }
    public bool IsReversed { get => _isReversed; set => Set(ref _isReversed, value); }

    private protected override bool HasFixedSizes => _keepsSizes;

    protected override (float Least, float Preferred) Sum(int along)
    {
        float least = 0, preferred = 0;
        foreach (var wish in Wishes)
            if (along == axis) (least, preferred) = (least + wish.Least, preferred + wish.Preferred);
            else (least, preferred) = (MathF.Max(least, wish.Least), MathF.Max(preferred, wish.Preferred));
        float gaps = along == axis ? Spacing[axis] * Math.Max(0, Wishes.Length - 1) : 0;
        return (least + gaps, preferred + gaps);
    }

    protected override void Arrange(int along, float size)
    {
        var padding = Padding;
        float before = along == 0 ? padding.X : padding.Y, room = size - before - (along == 0 ? padding.Z : padding.W);
        if (along == axis) ArrangeLine(before, room);
        else
            foreach (var wish in Wishes)
            {
                float own = _keepsSizes ? wish.Child.Size[along] : _stretchesAcross ? room : MathF.Min(wish.Preferred, room);
                Put(wish.Child, along, before + (room - own) * Alignment[along], own);
            }
    }

    private void ArrangeLine(float before, float room)
    {
        var (least, preferred) = Sum(axis);
        float flexible = 0;
        foreach (var wish in Wishes) flexible += wish.Flexible;

        // Too little room: everything shrinks from its wish towards its minimum.
        float extra = MathF.Max(0, room - preferred), shrink = preferred > room && preferred > least ? Maths.Clamp01((room - least) / (preferred - least)) : 1;
        bool shares = flexible > 0 && !_keepsSizes;
        float pen = shares ? 0 : extra * (axis == 0 ? Alignment.X : 1 - Alignment.Y);
        var wishes = Wishes;
        for (int i = 0; i < wishes.Length; i++)
        {
            var wish = wishes[_isReversed ? wishes.Length - 1 - i : i];
            float own = _keepsSizes ? wish.Child.Size[axis] : wish.Least + (wish.Preferred - wish.Least) * shrink;
            if (shares) own += extra * wish.Flexible / flexible;
            Put(wish.Child, axis, before + (axis == 0 ? pen : room - pen - own), own);
            pen += own + Spacing[axis];
        }
    }
}

public sealed class Row() : StackLayout(0);
public sealed class Column() : StackLayout(1);
