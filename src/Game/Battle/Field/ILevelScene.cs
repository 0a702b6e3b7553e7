namespace Game.Battle;

/// The scene of a battle, on the server or on a client, as the objects in it reach it.
public partial interface ILevelScene
{
    /// Its world position is the offset of the whole scene.
    Transform RootTransform { get; }

    /// True in a battle server of its own process.
    bool IsRemoteServer { get; }
}
