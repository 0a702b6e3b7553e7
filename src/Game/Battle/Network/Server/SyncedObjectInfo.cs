namespace Game.Battle;

public sealed partial class ServerEndpoint
{
    /// A replicated object, and who sees it.
    public sealed class SyncedObjectInfo(SyncedObjectId id, NetworkBehaviour go)
    {
        public readonly SyncedObjectId Id = id;
        public readonly NetworkBehaviour Go = go;      // may be destroyed already

        internal readonly SegmentedBuffer QueuedCommands = new(FirstCommandBytes, FirstCommands);
        internal uint LastSeenByClientsMask, SeenByClientsMask;

        private const int FirstCommandBytes = 8192, FirstCommands = 16;
    }
}
