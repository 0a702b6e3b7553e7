/*
 * Exposes the current generation, and the width as stride.
 */
namespace Game.Battle;

public partial class GridSpaceValueMap<TValue, THandle>
{
    public int CurrentGeneration => _currentGeneration;
    public int Stride => _width;
}
