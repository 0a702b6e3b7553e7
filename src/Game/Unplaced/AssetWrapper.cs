/*
 * Takes the debug path from the source named in the header.
 */
namespace Game.Floor;

public abstract partial class AssetWrapper<T>
{
    public string FullDebugPath => _header.Source;
}
