namespace Game.App;

/// The start-up object: it installs the services, steps them every frame, and brings the game from its first scene to the last.
[UpdateOrder(-1000)]
public sealed partial class Init : Component
{
    /// The one that lives now.
    public static Init? Instance { get; private set; }

    public GameActionSequencer GameActions { get; } = new();
}
