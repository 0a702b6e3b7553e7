using Game.Backend;
using Game.Battle;
using Game.Ui;
using Proto;
using Proto.Matchmaker;

namespace Game.Client;

public sealed partial class ClientLevelScene
{
    /// What a battle is about, on its way to the scene that shows it.
    public sealed partial class StartArgs
    {
        public GameplayConfig? GameplayConfig;
        public string MatchId = "";
        public ClientLevelFlow? ClientFlow;
        public LoadingScreen.StartArgs? LoadingScreenArgs;

        // The road to a server; without any, one starts in this process
        public ClientEndpoint? NetClient;
        public PlayerAssignment? MatchmakingMatch;
        public PlaybackReaderBase? PlaybackReader;

        public bool IsCloudGame() => MatchmakingMatch?.IsElsewhere() == true;
    }
}
