/*
 * Places children along one axis, 0 for a row and 1 for a column, by the sizes in their wishes.
 * Sum adds these up along that axis and takes the largest across it. Arrange takes off the
 * padding, and ArrangeLine calls Sum again to learn whether room is short or left over.
 */
namespace Engine.Ui;

/// Children one after another: in a row from the left, or in a column from the top. Across the line they get the whole room.
public abstract class StackLayout(int axis) : LayoutGroup
{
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
            foreach (var wish in Wishes) Put(wish.Child, along, before, room);
    }

    private void ArrangeLine(float before, float room)
    {
        var (least, preferred) = Sum(axis);
        float flexible = 0;
        foreach (var wish in Wishes) flexible += wish.Flexible;

        // Too little room: everything shrinks from its wish towards its minimum.
        float extra = MathF.Max(0, room - preferred), shrink = preferred > room && preferred > least ? Maths.Clamp01((room - least) / (preferred - least)) : 1;
        // Flexible children use up the extra room, so alignment shifts the line only when there
        // are none.
        float pen = flexible > 0 ? 0 : extra * (axis == 0 ? Alignment.X : 1 - Alignment.Y);
        foreach (var wish in Wishes)
        {
            // Two children of least 50 and preferred 100 in a room of 150, without spacing, shrink
            // by 0.5 to 75 each.
            float own = wish.Least + (wish.Preferred - wish.Least) * shrink;
            if (flexible > 0) own += extra * wish.Flexible / flexible;
            // The pen runs down from the top while a column's positions count upwards, hence the
            // subtraction.
            Put(wish.Child, axis, before + (axis == 0 ? pen : room - pen - own), own);
            pen += own + Spacing[axis];
        }
    }
}

public sealed class Row() : StackLayout(0);
public sealed class Column() : StackLayout(1);
