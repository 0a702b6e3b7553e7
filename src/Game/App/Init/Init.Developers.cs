namespace Game.App;

/// How developers reach other backends.
public sealed partial class Init
{
    private const int FingersForServers = 4;

    /// The client has no panel of its own, and nothing to list on it.
    public static object? DebugPanel => null;
    public void ShowDebugKeyAssignments() { }
    public void DebugShowTextures() { }

    /// Asked once a login has succeeded. True while the dialog holds the login up.
    public bool MaybeOpenServerSelectionModal()
    {
        int touchCount = Host.Input.Pointers.Count;
        EngineConsole.Info($"MaybeOpenServerSelectionModal: showing:{_showingServerSelectionModal} touchCount:{touchCount} LeftShift:{Host.Input.IsDown(Key.LeftShift)} RightShift:{Host.Input.IsDown(Key.RightShift)}");
        var keys = Rozaru.DebugInput.Get();
        keys?.Clear(DebugInputIntents.Intent.ServerSelection);
        if (touchCount != FingersForServers && keys?.CheckKeyDown(DebugInputIntents.Intent.ServerSelection, default, KeyAssignment.Modifiers.BothShift) != true) return _showingServerSelectionModal;
        _showingServerSelectionModal = true;
        ClientInterface.ShowDevServerSelectionModal("Please select server", false);
        return true;
    }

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
        Backend.Sdk.LocalIdentities.Forget();
        options.OrrishAppId = appId;
        save.Save();
        Player.ClearTempRedirect();
    }
}
