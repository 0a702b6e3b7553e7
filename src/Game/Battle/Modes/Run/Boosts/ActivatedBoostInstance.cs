using Proto;
using Proto.GameData.Boosts;
using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Battle;

/// A boost that was picked, with the rooms in which it has been at work. A pair counts as one.
public sealed class ActivatedBoostInstance(BoostInstance boost, int roomsCompletedWhenActivated, SyncedObjectId activatedByPlayer, TeamId activatedByTeam,
    BoostSelectionContext selectionContext)
{
    private readonly HashSet<int> _appliedAtRoomsCompleted = [];

    public BoostInstance Boost { get; } = boost;
    public int RoomsCompletedWhenActivated { get; } = roomsCompletedWhenActivated;
    public SyncedObjectId ActivatedByPlayer { get; } = activatedByPlayer;
    public TeamId ActivatedByTeam { get; } = activatedByTeam;
    public BoostSelectionContext SelectionContext { get; } = selectionContext;

    public void OnApplied(int numRoomsCompleted) => _appliedAtRoomsCompleted.Add(numRoomsCompleted);
    public bool HasBeenAppliedAtRoom(int numRoomsCompleted) => _appliedAtRoomsCompleted.Contains(numRoomsCompleted);
    public bool HasBeenAppliedOnAnyRoom() => _appliedAtRoomsCompleted.Count > 0;

    /// The same, in a battle in which the player has another id.
    public ActivatedBoostInstance TakeOver(SyncedObjectId player, BoostSelectionContext context)
    {
        var taken = new ActivatedBoostInstance(Boost, RoomsCompletedWhenActivated, player, ActivatedByTeam, context);
        taken._appliedAtRoomsCompleted.UnionWith(_appliedAtRoomsCompleted);
        return taken;
    }

    /// Without the context, which only the server needs.
    public void Serialize(TypedBinaryWriter writer)
    {
        writer.WriteProtoObject(Boost);
        writer.WriteInt(RoomsCompletedWhenActivated);
        writer.WriteSyncedObjectId(ActivatedByPlayer);
        writer.WriteInt((int)ActivatedByTeam);
        writer.WriteInt(_appliedAtRoomsCompleted.Count);
        foreach (int rooms in _appliedAtRoomsCompleted) writer.WriteInt(rooms);
    }

    public static ActivatedBoostInstance Deserialize(TypedBinaryReader reader)
    {
        var instance = new ActivatedBoostInstance(reader.ReadProtoObject<BoostInstance>(), reader.ReadInt(), reader.ReadSyncedObjectId(),
            (TeamId)reader.ReadInt(), BoostSelectionContext.None);
        for (int count = reader.ReadCount(); count > 0; count--) instance.OnApplied(reader.ReadInt());
        return instance;
    }
}

/// A boost in force. `NumRoomsRemaining` counts the room ahead, and is 0 for one that lasts.
public readonly record struct ActiveBoostStatus(Boost Boost, BoostDef BoostDef, int NumRoomsRemaining, SyncedObjectId ActivatedByPlayer, TeamId ActivatedByTeam,
    ActivatedBoostInstance BoostInstance)
{
    public bool HasBeenAppliedAtRoom(int numRoomsCompleted) => BoostInstance.HasBeenAppliedAtRoom(numRoomsCompleted);
    public bool HasBeenAppliedOnAnyRoom() => BoostInstance.HasBeenAppliedOnAnyRoom();
    public void OnApplied(int numRoomsCompleted) => BoostInstance.OnApplied(numRoomsCompleted);
}
