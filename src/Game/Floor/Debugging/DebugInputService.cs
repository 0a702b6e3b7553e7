namespace Game.Floor;

/// The keys of developers.
public sealed class DebugInputService : Manager<DebugInputIntents.Intent>;
