namespace Game.Battle;

/// One replicated object, the same on the server and on every client. Never given out twice in a process.
public enum SyncedObjectId : uint
{
    Invalid = 0,
}
