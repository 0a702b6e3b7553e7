using Game.Backend;
using Game.Floor;
using Game.Ui;
using Proto.Api.Game;

namespace Game.DevTools;

/// Listens to the matches that wait for players.
public sealed class DevScratchScene : SceneRoot
{
    private const string Level = "cmp.last_free_city.a";

    private WebSocketClient? _sock;

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        if (Rozaru.Player.Get() is not { } player) return;
        _sock = player.APIClient.WatchMatchmaking(Rozaru.SaveGame.Get()?.Load().Dev?.MatchServerTag ?? "",
            Proto.GameplayConfig.Types.GameModeType.PlacementRpg, Level);
        _sock.OnConnectSuccess = static () => EngineConsole.Info("OnConnectSuccess");
        _sock.OnNetworkError = static () => EngineConsole.Info("OnNetworkError");
        _sock.OnRecv = static bytes =>
        {
            EngineConsole.Info("OnRecv");
            foreach (string level in bytes.As<WatchMatchmakingUpdate>().LevelsWithPendingMatches) EngineConsole.Info($"LevelRef: {level}");
        };
    }

    protected override void Update() => _sock?.Update();
    protected override void OnDestroyed() => _sock?.Close();
}
