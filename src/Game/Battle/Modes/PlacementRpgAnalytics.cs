using Game.Battle.Network;

namespace Game.Battle;

/// Reports each room of a dungeon run.
public sealed partial class PlacementRpgAnalytics(GameModePlacementRpg gameMode) : GameModeComponent(gameMode)
{
    public void Setup() { }
    public void OnStartPlacementServer() { }
    public void OnStartPlacementClient() { }
    public void OnRoomStartServer() { }
    public void OnRoomStartClient() { }
    public void OnRoomUpdateServer(LevelGo.PauseMode pauseMode) { }
    public void OnRoomUpdateClient(LevelGo.PauseMode pauseMode) { }
    public void OnRoomEndServer(GameOverProperties.ReasonType reason, bool wonRoom) { }
    public void OnRoomEndClient() { }
    public void OnReceiveServerStatsFromRoomStart(TypedBinaryReader reader) { }
    public void OnReceiveServerStatsFromRoomEnd(TypedBinaryReader reader) { }
}
