using Proto.GameData.HomeBase;

namespace Game.Meta;

/// Something that takes up cells of the city.
public partial interface IHomeBaseObject
{
    HomeBaseObject? Config { get; }

    /// Its lowest cell, where the backend has it.
    Vector2Int GridPosition { get; }
    Vector2Int SizeOnGrid { get; }
}
