using Proto.Matchmaker;

namespace Game.Backend;

public static class PlayerAssignmentExtensions
{
    /// On a battle server somewhere else.
    public static bool IsElsewhere(this PlayerAssignment match) => match.Assignment?.Addr is { Port: not 0 };
}
