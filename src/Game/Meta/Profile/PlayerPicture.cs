using Game.Backend;
using Game.Client;
using Game.Floor;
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
        Ask.Backend(player.APIClient.Queue(Operations.SetPlayerIcon, new() { PlayerIconIdV2 = icon, PlayerIconFrameIdV2 = frame }), _ =>
        {
            if (shown.Exists()) shown.Setup(icon, frame);
        });
    }
}
