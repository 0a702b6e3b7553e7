using Game.Client;
using Proto.Config.Protoworld;

namespace Game.Battle;

/// The scene of a battle, on the server or on a client, as the objects in it reach it.
public partial interface ILevelScene
{
    GameConfigurationForBattleServer GameConfigurationForBattleServer { get; }
    GameConfiguration? GameConfiguration => GameConfigurationForBattleServer.SparseGameConfiguration;

    /// Its world position is the offset of the whole scene.
    Transform RootTransform { get; }

    Camera? Camera { get; }
    GameRegistry Registry { get; }
    GameModeBase GameMode { get; }
    GameplayEvents GameplayEvents { get; }

    LevelGo LevelGo { get; }
    SyncedObjectPool SyncedObjectPool { get; }
    DirectorGo Director { get; }
    LevelSlingshot? Slingshot { get; }
    string MatchId { get; }

    /// True in a battle server of its own process.
    bool IsRemoteServer { get; }

    /// The battle's server runs in this process.
    bool IsEmbeddedServer { get; }
}
