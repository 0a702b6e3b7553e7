/*
 * Lets four coins be dragged over a canvas and counts those dropped on a slot. A Coin follows the
 * pointer and, when let go, flies back to where the drag began unless the Slot has switched it
 * off. This depends on the slot's OnDrop coming before the coin's OnDragEnd.
 */
using Engine;
using Engine.Ui;

namespace Gallery;

/// Coins that are carried into a slot, or fly back.
public sealed class DragAndDrop : IGalleryScene
{
    private readonly List<Coin> _coins = [];
    private Slot _slot = null!;

    public void Open(Host host)
    {
        Stage.FlatCamera(host, Palette.Night);
        var sheet = Canvas.Create("Drag and drop").Transform;
        var well = Kit.Frame(sheet, "well");
        well.Rect.Place(new Vector2(0.5f, 1), new Vector2(0, -120), new Vector2(400, 300));
        _slot = well.Object.Add<Slot>();
        _slot.Label = Kit.Text(well.Transform, "0", 60);
        string[] pieces = ["gold", "gem", "energy", "mana"];
        for (int i = 0; i < pieces.Length; i++)
        {
            var picture = Kit.Picture(sheet, pieces[i], 1.6f);
            picture.TakesHits = true;
            picture.Rect.Center(Vector2.Zero, new Vector2(120 + i * 176, 400), picture.Rect.Size);
            _coins.Add(picture.Object.Add<Coin>());
        }
    }

    public void Visit(Visitor visitor)
    {
        visitor.Wait(2);
        var home = _coins[0].Rect.AnchoredPosition;
        visitor.Drag(home, new Vector2(384, 700));
        visitor.Until(() => (_coins[0].Rect.AnchoredPosition - home).Length < 1, "a coin that misses flies back");
        // The slot is 300 high and starts 120 below the top edge, so its middle is 270 below it.
        visitor.Drag(home, new Vector2(384, 1365 - 270));
        visitor.Expect(_slot.Count == 1 && !_coins[0].Object.IsActive, "a coin that hits is taken");
    }

    private sealed class Slot : Component, IDropTarget
    {
        public Label Label = null!;
        public int Count;

        public void OnDrop(PointerEvent pointer)
        {
            // A drop of anything but a Coin is ignored.
            if (pointer.Pressed?.Get<Coin>() is not { } coin) return;
            coin.Object.ActiveSelf = false;
            Label.SetNumber(++Count);
        }
    }

    private sealed class Coin : Component, IDragged
    {
        private Vector2 _home;

        public void OnDragStart(PointerEvent pointer)
        {
            _home = Rect.AnchoredPosition;
            // Moves the coin to the end of its siblings, so that it is drawn over the others while
            // carried.
            Transform.SiblingIndex = Transform.Parent!.Children.Count;
            // The coin lies under the pointer all the way; if it still took hits, it would hide
            // the slot from the drop.
            Get<Image>()!.TakesHits = false;
        }

        /// <summary>
        /// The movement comes in screen pixels and is divided by the interface scale, so the coin
        /// keeps up with the pointer at any scale.
        /// </summary>
        public void OnDrag(PointerEvent pointer) => Rect.AnchoredPosition += pointer.Movement / Interface.Current.Scale;

        public void OnDragEnd(PointerEvent pointer)
        {
            Get<Image>()!.TakesHits = true;
            // A coin that was taken is inactive by now and has nowhere to fly.
            if (Object.IsActive) StartRoutine(FlyHome());
        }

        private System.Collections.IEnumerator FlyHome()
        {
            while ((Rect.AnchoredPosition - _home).Length > 0.5f)
            {
                // The exponential makes the flight equally quick at any frame rate. At 60 frames a
                // second about 79 percent of the way is left after each frame, so 300 units take
                // roughly half a second.
                Rect.AnchoredPosition = Vector2.Lerp(_home, Rect.AnchoredPosition, MathF.Exp(-14 * Clock.UnscaledDelta));
                yield return null;
            }
            // The loop ends up to half a unit away, so the last bit is set exactly.
            Rect.AnchoredPosition = _home;
        }
    }
}
