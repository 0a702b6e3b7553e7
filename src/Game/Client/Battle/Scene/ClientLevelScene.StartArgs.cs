using Game.Battle.Network;
using Proto;
using Proto.Matchmaker;

namespace Game.Client;

public sealed partial class ClientLevelScene
{
    /// What a battle is about, on its way to the scene that shows it.
    public sealed class StartArgs
    {
        public GameplayConfig? GameplayConfig;
        public string MatchId = "";
        public ClientLevelFlow? ClientFlow;
        public PlayerAssignment? MatchmakingAssignment;
        public PlaybackReaderBase? PlaybackReader;
        public LoadingScreen.StartArgs? LoadingScreenArgs;

        public bool IsCloudGame() => MatchmakingAssignment is not null;
    }
}
