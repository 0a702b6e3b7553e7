/*
 * Asks the engine's assets whether an address exists; the async form does the same lookup and is
 * complete on return.
 */
namespace Game.Floor;

public static partial class AssetAddressTools
{
    public static bool DoesAddressExistBlocking(string addr) => Engine.Assets.Has(addr);

    public static Task<bool> DoesAddressExistAsync(string addr) => Task.FromResult(Engine.Assets.Has(addr));
}
