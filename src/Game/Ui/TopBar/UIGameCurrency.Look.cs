/*
 * Builds the counter's picture, number and button in code, once, when OnCreated or Setup finds no
 * icon yet. The icon loader, label and button it stores are what Setup and SetAmountText fill
 * afterwards.
 */
using Engine.Ui;

namespace Game.Ui;

public partial class UIGameCurrency
{
    private const float IconSize = 70;

    /// A dark pill with the currency's picture at its left end and a plus at its right one. All of it is the button.
    private void BuildLook()
    {
        Object.Add<HitArea>();
        var pill = Kit.Picture(Transform, "pill");
        pill.Kind = ImageKind.Sliced;
        pill.Rect.Place(Vector2.Zero, Vector2.Zero, Vector2.Zero);
        (pill.Rect.AnchorMin, pill.Rect.AnchorMax) = (new Vector2(0, 0.5f), new Vector2(1, 0.5f));
        (pill.Rect.OffsetMin, pill.Rect.OffsetMax) = (new Vector2(30, -32), new Vector2(-2, 32));

        // The icon is 70 wide around a point 8 inside the pill, so it sticks out 27 to the left.
        // The pill starts at 30, which leaves 3 to the counter's edge.
        var icon = pill.Transform.AddRect("Icon").Center(new Vector2(0, 0.5f), new Vector2(8, 2), new Vector2(IconSize, IconSize)).AddRect("Picture").Fill();
        icon.Object.Add<Image>(image => (image.TakesHits, image.KeepsAspect) = (false, true));
        _icon = icon.Object.Add<AsyncImageLoader>();
        if (_showsPlus)
        {
            var plus = Kit.Picture(pill.Transform, "plus", 0.82f);
            plus.Rect.Center(new Vector2(1, 0.5f), new Vector2(-25, 2), plus.Rect.Size);
        }
        _amountText = Kit.Text(pill.Transform, "", 30);
        _amountText.Rect.Fill(42, 4, _showsPlus ? 43 : 14, 2);
        (_amountText.SmallestSize, _amountText.Wraps) = (18, false);
        // A press shrinks the pill alone, while Bump scales the whole counter, so the two don't
        // overwrite each other's scale.
        _addButton = Object.Add<ScalingButton>(button => (button.ScaledRoot, button.DownScale, button.OnlyWhenMeant) = (pill.Object, 0.94f, true));
    }
}
