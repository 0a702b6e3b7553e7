using Game.Floor;

namespace Game.App;

/// How developers reach other backends.
public sealed partial class Init
{
    private const int FingersForServers = 4;

    public override bool MaybeOpenServerSelectionModal()
    {
        int touchCount = Host.Input.Pointers.Count;
        EngineConsole.Info($"MaybeOpenServerSelectionModal: showing:{_showingServerSelectionModal} touchCount:{touchCount} LeftShift:{Host.Input.IsDown(Key.LeftShift)} RightShift:{Host.Input.IsDown(Key.RightShift)}");
        var keys = Rozaru.DebugInput.Get();
        keys?.Clear(DebugInputIntents.Intent.ServerSelection);
        if (touchCount != FingersForServers && keys?.CheckKeyDown(DebugInputIntents.Intent.ServerSelection, default, KeyAssignment.Modifiers.BothShift) != true)
            return _showingServerSelectionModal;
        _showingServerSelectionModal = true;
        ClientInterface.ShowDevServerSelectionModal("Please select server", false);
        return true;
    }
}
