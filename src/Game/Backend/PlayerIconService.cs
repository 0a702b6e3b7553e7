using Game.Floor;
using Proto.GameData.PlayerIconFrame;
using Kind = Proto.GameData.GameDataEnums.Types.EnumType;
using PlayerIcon = Proto.GameData.PlayerIcon.PlayerIcon;

namespace Game.Backend;

/// Finds the pictures and names of player icons and frames.
public sealed partial class PlayerIconService : Service<GameDataService>
{
    private ServiceRef<GameDataService>? _gameDataService;

    public override void OnInitService(ServiceRef<GameDataService> gameDataService)
    {
        _gameDataService = gameDataService;
        SignalReady();
    }

    public override void OnDestroyService() => _gameDataService = null;

    public PlayerIcon? GetPlayerIconDef(PlayerIconEnum playerIconEnumValueId) =>
        _gameDataService?.Get() is { } data && data.GetAssetRaw<PlayerIcon>(Kind.PlayerIcon, playerIconEnumValueId, out var icon) ? icon : null;

    public PlayerIconFrame? GetPlayerIconFrameDef(PlayerIconFrameEnum playerIconFrameEnumValueId) =>
        _gameDataService?.Get() is { } data && data.GetAssetRaw<PlayerIconFrame>(Kind.PlayerIconFrame, playerIconFrameEnumValueId, out var frame)
            ? frame : null;
}
