/*
 * Looks up icon and frame definitions from authored enum references by casting them to the plain
 * enum and calling the overload for it. Either result can be null.
 */
using Game.Floor;
using Proto.GameData.PlayerIconFrame;
using PlayerIcon = Proto.GameData.PlayerIcon.PlayerIcon;

namespace Game.Backend;

public sealed partial class PlayerIconService
{
    public PlayerIcon? GetPlayerIconDef(PlayerIconEnumRef playerIcon) => GetPlayerIconDef((PlayerIconEnum)playerIcon);
    public PlayerIconFrame? GetPlayerIconFrameDef(PlayerIconFrameEnumRef playerIconFrame) => GetPlayerIconFrameDef((PlayerIconFrameEnum)playerIconFrame);
}
