/*
 * Tests dragging between three source slots and three target slots. Open builds the slots,
 * registers the callbacks that draw them, and puts one Thing into each source; the situation then
 * moves payloads and calls back. Visit is one chain of moves in which every check builds on the
 * slots as the step before left them, so steps can't be reordered or dropped alone.
 */
using Engine;
using Engine.Ui;
using Game.Ui;

namespace Gallery;

/// Things in slots: dragged from one to another, changed, and sent home by a tap.
public sealed class Slots : IGalleryScene
{
    /// <summary>
    /// The slot passed as home goes to the base payload; since it is the source the thing starts
    /// in, ReturnToSpawner brings it back there.
    /// </summary>
    private sealed class Thing(DragDropSlot home, string piece) : DragDropPayload(home)
    {
        public string Piece => piece;
    }

    private readonly List<DragDropSlot> _sources = [], _targets = [];
    private readonly List<string> _told = [];

    public void Open(Host host)
    {
        Stage.FlatCamera(host, Palette.Night);
        var area = Canvas.Create("Slots").Transform.AddRect("Area").Fill();
        string[] pieces = ["gold", "gem", "energy"];
        for (int i = 0; i < pieces.Length; i++)
        {
            _sources.Add(AddSlot(area, new Vector2(184 + i * 200, 400)));
            _targets.Add(AddSlot(area, new Vector2(184 + i * 200, 900)));
        }
        var copy = area.AddRect("Copy");
        copy.Object.Add<Image>(image => image.KeepsAspect = true);
        var situation = DragDropSituation.Create(area, copy);
        // The three callbacks dress the copy under the pointer, redraw a slot after its state
        // changes, and record a change in _told. An empty slot has no picture, so its image is
        // also made invisible with alpha 0.
        situation.Register((dragged, source) => dragged.Object.Get<Image>()!.Sprite = PictureOf(source),
            (slot, state) =>
            {
                var shown = slot.Content!.Object.Get<Image>()!;
                (shown.Sprite, shown.Alpha) = (PictureOf(slot), state == DragDropSituation.SlotState.Full ? 1 : 0);
            },
            (slot, payload) => _told.Add($"{_targets.IndexOf(slot)} {(payload as Thing)?.Piece}"));
        for (int i = 0; i < pieces.Length; i++)
        {
            situation.AddSource(_sources[i]);
            situation.AddTarget(_targets[i]);
            // Targets are registered as sources too, or nothing could be dragged out of them
            // again. The sources are not registered as targets, which is why a drag from one
            // source to another is refused.
            situation.AddSource(_targets[i]);
            (_targets[i].IsASwapTarget, _targets[i].ClickAction, _targets[i].DragAwayAction) =
                (true, DragDropSlot.SlotAction.ReturnToSpawner, DragDropSlot.SlotAction.ReturnToSpawner);
            _sources[i].SetPayload(new Thing(_sources[i], pieces[i]));
        }
        situation.ConfigureAllSlots();
    }

    private static Sprite? PictureOf(DragDropSlot slot) => slot.Payload is Thing thing ? Kit.Piece(thing.Piece) : null;

    private static DragDropSlot AddSlot(UiRect area, Vector2 at)
    {
        var well = Kit.Frame(area, "well");
        well.Rect.Center(Vector2.Zero, at, new Vector2(170, 170));
        var content = well.Transform.AddRect("Content").Fill(30, 30, 30, 30);
        // The picture takes no hits, so it doesn't catch the pointer in place of the slot around
        // it.
        content.Object.Add<Image>(image => (image.KeepsAspect, image.TakesHits) = (true, false));
        return well.Object.Add<DragDropSlot>(slot => slot.Content = content);
    }

    private void Drag(Visitor visitor, DragDropSlot from, DragDropSlot to) => visitor.Drag(Visitor.MiddleOf(from.Transform), Visitor.MiddleOf(to.Transform));
    private static string In(DragDropSlot slot) => (slot.Payload as Thing)?.Piece ?? "";

    public void Visit(Visitor visitor)
    {
        visitor.Wait(3);
        Drag(visitor, _sources[0], _targets[0]);
        Drag(visitor, _sources[1], _targets[1]);
        visitor.Expect((In(_targets[0]), In(_targets[1]), In(_sources[0])) == ("gold", "gem", ""), "things move into empty slots");
        Drag(visitor, _targets[0], _targets[1]);
        visitor.Expect((In(_targets[0]), In(_targets[1])) == ("gem", "gold"), "two slots change what they hold");
        // Target 1 holds gold by now. Energy comes from a source, so there is no swap: gold
        // returns to source 0 and source 2 is left empty.
        Drag(visitor, _sources[2], _targets[1]);
        visitor.Expect((In(_targets[1]), In(_sources[0]), In(_sources[2])) == ("energy", "gold", ""), "what stood there goes home first");
        visitor.Click(_targets[0].Transform);
        visitor.Expect((In(_targets[0]), In(_sources[1])) == ("", "gem"), "a tap sends a thing home");
        Drag(visitor, _sources[0], _sources[1]);
        visitor.Expect((In(_sources[0]), In(_sources[1])) == ("gold", "gem"), "where it may not go, it doesn't");
        // The first drag gives two entries: source 0 is emptied, and as it isn't in _targets its
        // index is -1 with no piece after the space; then target 0 receives gold. Filling the
        // sources in Open must therefore leave no entry.
        visitor.Expect(_told is ["-1 ", "0 gold", ..], "the owner hears of each change");
    }
}
