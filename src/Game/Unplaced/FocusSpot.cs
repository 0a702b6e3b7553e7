/*
 * Exposes the spot's values singly; each setter copies the current state with one value changed
 * and hands it to Set, keeping the others.
 */
namespace Game.Meta;

public sealed partial class FocusSpot
{
    public const float DefaultSquircleness = 1;

    public Vector2 Center { get => _current.Pos; set => Set(_current with { Pos = value }); }
    public float Squircleness { get => _current.Squircleness; set => Set(_current with { Squircleness = value }); }
    public float Penumbra { get => _current.Penumbra; set => Set(_current with { Penumbra = value }); }
}
