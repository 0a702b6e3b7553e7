/*
 * Checks whether an asset set is among the recorded dependencies.
 */
namespace Game.Floor;

public abstract partial class AssetTools
{
    public bool DependsOn(AssetSetBase assetSet) => _dependencies.Contains(assetSet);
}
