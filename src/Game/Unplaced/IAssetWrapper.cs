/*
 * Lets callers read a name for debugging without knowing the concrete type of the wrapper.
 */
namespace Game.Floor;

public partial interface IAssetWrapper
{
    string DebugName { get; }
}
