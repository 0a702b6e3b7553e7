using Game.Backend;

namespace Game.Floor;

/// How developers reach other backends.
public abstract partial class Shell
{
    public static void DevSetServerAddress(string address, bool restart)
    {
        if (Rozaru.SaveGame.Get() is not { } save) return;
        save.Load().Dev.ServerHost = address;
        save.Save();
        Player.ClearTempRedirect();
        if (restart) RestartGame("debug", true);
    }

    /// Another app of the publisher has other players: the one of this device is forgotten.
    public static void DevSetOrrishAppId(string appId)
    {
        if (Rozaru.SaveGame.Get() is not { } save || save.Load().Dev is not { } options || options.OrrishAppId == appId) return;
        EngineConsole.Warning($"Deleting local orrish player, due to orrish app from {options.OrrishAppId} to {appId}");
        Game.Backend.Sdk.LocalIdentities.Forget();
        options.OrrishAppId = appId;
        save.Save();
        Player.ClearTempRedirect();
    }
}
