/*
 * Names a room by two indices and looks up its data in a dungeon. The lookups build on each other,
 * from chain to instance to guid to wrapper, and the last step needs the loaded game data.
 */
using Game.Floor;
using Proto.GameData.Dungeons;

namespace Game.Battle;

/// One room of a dungeon: its chain, and its place there. Indices beyond the ends mean the last or first one.
public readonly record struct RoomPointer(int ChainIdx, int IdxInChain)
{
    public static readonly RoomPointer Invalid = new(-1, -1);

    public bool IsValid() => this != Invalid;

    public RoomChain GetRoomChain(Dungeon dungeon) => At(dungeon.RoomChains, ChainIdx);
    public RoomInstance GetRoomInstance(Dungeon dungeon) => At(GetRoomChain(dungeon).Rooms, IdxInChain);
    /// <summary>
    /// Because of the clamp even Invalid finds a room, the first of the first chain, so check
    /// IsValid before a lookup. An empty list throws.
    /// </summary>
    private static T At<T>(IList<T> list, int index) => list[Math.Clamp(index, 0, list.Count - 1)];

    public string GetRoomGuid(Dungeon dungeon) => GetRoomInstance(dungeon).RoomId;

    /// <summary>
    /// Null if the game data isn't loaded or doesn't know the guid; GetRoom then gives null too,
    /// and GetRoomId the default id.
    /// </summary>
    public RoomWrapper? GetRoomWrapper(Dungeon dungeon) =>
        Rozaru.GameData.Get() is { } data && data.RoomAssets.GetWrapperByGuid(GetRoomGuid(dungeon), out var room) ? room : null;

    public Room? GetRoom(Dungeon dungeon) => GetRoomWrapper(dungeon)?.Data;
    public RawAssetId GetRoomId(Dungeon dungeon) => GetRoomWrapper(dungeon)?.RawId ?? default;

    public void Serialize(TypedBinaryWriter writer)
    {
        writer.WriteInt(ChainIdx);
        writer.WriteInt(IdxInChain);
    }

    /// <summary>
    /// Reads in the order in which Serialize writes, chain first.
    /// </summary>
    public static RoomPointer Deserialize(TypedBinaryReader reader) => new(reader.ReadInt(), reader.ReadInt());
    public override string ToString() => IsValid() ? $"[{ChainIdx},{IdxInChain}]" : "Invalid";
}
