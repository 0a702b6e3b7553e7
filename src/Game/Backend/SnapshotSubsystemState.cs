namespace Game.Backend;

/// One part of the player's documents: how often it has changed here, and when the backend wants it fetched again.
public sealed class SnapshotSubsystemState
{
    public long scheduledRefresh;      // server unix seconds, 0 for none
    public int generation;
}
