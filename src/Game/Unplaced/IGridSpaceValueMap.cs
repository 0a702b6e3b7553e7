namespace Game.Battle;

public partial interface IGridSpaceValueMap<TValue, THandle>
{
    /// Grows when the map is emptied, not with its values.
    int CurrentGeneration { get; }
}
