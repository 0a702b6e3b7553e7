using Proto;
using Proto.Api.Game;

namespace Game.Meta;

/// Lets the player change the picture that others see.
public static class PlayerPicture
{
    public static void Open(PlayerIcon shown)
    {
        var (icon, frame) = (shown.ShownPlayerIconId, shown.ShownPlayerIconFrameId);
        SelectPlayerIconModal.Open()?.Setup(icon, frame, (newIcon, newFrame) =>
        {
            if (newIcon != icon || newFrame != frame) Send(shown, newIcon, newFrame);
        });
    }

    private static void Send(PlayerIcon shown, PlayerIconEnum icon, PlayerIconFrameEnum frame)
    {
        var player = Rozaru.Player.Get()!;
        var call = player.APIClient.SetPlayerIcon(new SetPlayerIconRequest { PlayerIconIdV2 = icon, PlayerIconFrameIdV2 = frame });
        var actions = Shell.Instance!.GameActions;
        actions.Queue(GameActionWaitForServer.New(call, action =>
        {
            if (call.Reply.Error is { Error: not Error.Ok } error)
            {
                action.QueueFront(new GameActionWaitForModal(ErrorBroker.ReportServerError(error, call)));
                return;
            }
            player.UpdateInventoryByServer(call.Reply.NewInventory, "Set new player icon");
            if (shown.Exists()) shown.Setup(icon, frame);
        }));
        actions.Start(false);
    }
}
