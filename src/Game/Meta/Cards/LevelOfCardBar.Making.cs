/*
 * Builds a LevelOfCardBar from code. The pictures and the label are laid out first and then handed
 * to the component while it is added, so that they are in place before Setup looks for them.
 */
using Engine.Ui;
using Game.Ui;

namespace Game.Meta;

public sealed partial class LevelOfCardBar
{
    /// A bar with its arrow and its count, for screens that are built by code.
    public static LevelOfCardBar Create(Transform parent, float textSize = 30)
    {
        var back = Kit.Picture(parent, "bar");
        back.Kind = ImageKind.Sliced;
        var fill = Kit.Picture(back.Transform.AddRect("Room").Fill(6, 6, 6, 6), "bar-fill");
        fill.Kind = ImageKind.Sliced;
        fill.Rect.Fill();
        var count = Kit.Text(back.Transform, "", textSize);
        count.Rect.Fill(38, 2, 10, 2);      // beside the arrow
        (count.SmallestSize, count.Wraps) = (18, false);
        var arrow = Kit.Picture(back.Transform, "up");
        arrow.Rect.Center(new Vector2(0, 0.5f), new Vector2(10, 2), new Vector2(52, 52));
        return back.Object.Add<LevelOfCardBar>(bar =>
        {
            // The sprites stand in the order of Ready, NotReady and Complete, by which ShowFill
            // picks them. The arrow's list stops after two, as RefreshLevelUpArrowVisual asks only
            // for Ready or NotReady.
            bar.CardProgressBar = fill.Object.Add<ImageHost>(host =>
                (host.Image, host.Sprites) = (fill, [Kit.Piece("bar-fill-ready")!, Kit.Piece("bar-fill")!, Kit.Piece("bar-fill-ready")!]));
            bar.CardsText = count;
            bar.LevelUpArrow = arrow.Object.Add<ImageHost>(host =>
                (host.Image, host.Sprites) = (arrow, [Kit.Piece("up")!, Engine.Assets.LoadNow<Sprite>("Cards/up-off").Result!]));
        });
    }
}
