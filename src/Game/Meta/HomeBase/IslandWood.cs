/*
 * Draws one half of the island's plants, so that other things can be drawn between the half behind
 * and the half in front. Plant stores them once in land units; Show picks and sorts those of this
 * half for the current eye, and Build draws that list.
 */
using Engine.Figures;
using Engine.Ui;

namespace Game.Meta;

/// Trees and whatever else grows on the island: all that stands behind its middle, or all that stands before it.
public sealed class IslandWood : Graphic
{
    private readonly List<(Vector2 Ground, int Kind, float Size)> _props = [];
    private readonly List<(Vector2 Place, int Kind, float Size)> _seen = [];
    private PropSheet? _sheet;
    private bool _isInFront;

    public IslandWood() => TakesHits = false;

    public void Plant(IReadOnlyList<StandingProp> props, PropSheet sheet, bool isInFront)
    {
        (_sheet, _isInFront) = (sheet, isInFront);
        // Turns the prop's y round and scales it from cells to land units. Names the sheet doesn't
        // know come back negative and are left out.
        _props.AddRange(props.Select(prop => (new Vector2(prop.At.X, -prop.At.Y) / HomeBase.Cell, sheet.IndexOf(prop.Name), prop.Size))
            .Where(prop => prop.Item2 >= 0));
    }

    public void Show(ScrollAndPinch eye)
    {
        // Chosen anew for each view, since a turn can carry a plant from behind the middle to
        // before it.
        _seen.Clear();
        foreach (var (ground, kind, size) in _props)
            if (eye.ToLand(ground) is var place && place.Y < 0 == _isInFront) _seen.Add((place, kind, size));
        // Highest first, so nearer plants are drawn later and cover those behind.
        _seen.Sort(static (a, b) => b.Place.Y.CompareTo(a.Place.Y));
        MarkDirty();
    }

    protected override void Build(QuadList quads)
    {
        foreach (var (place, kind, size) in _seen)
        {
            var frame = _sheet!.FrameOf(kind, out var uv);
            quads.Add(new Rect(place + frame.Position * size, frame.Size * size), uv, Color, _sheet.Texture);
        }
    }
}
