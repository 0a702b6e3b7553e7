using System.Text.Json;
using Game.Floor;
using Proto;

namespace Game.Meta;

/// Which dungeon of the campaign is being played, and how far it is. What is still noted when the game opens was cut short.
internal sealed record UnfinishedRun(ulong Area, ulong Dungeon, int Room, int Rooms)
{
    private const string Key = "unfinished_run";

    private static Host? _notedBy;

    public static void Note(GameplayConfig config, int room, int rooms)
    {
        _notedBy = Host.Current;
        Preferences.Set(Key, JsonSerializer.Serialize(new UnfinishedRun(config.ParamsPlacementRpg.DungeonAreaId, config.ParamsPlacementRpg.DungeonId2, room, rooms)));
    }

    public static void Forget() => Preferences.Delete(Key);

    /// Told once. What has been noted since the game opened broke off in another way.
    public static UnfinishedRun? Take()
    {
        string note = _notedBy == Host.Current ? "" : Preferences.Get(Key);
        Forget();
        try { return note.Length == 0 ? null : JsonSerializer.Deserialize<UnfinishedRun>(note); }
        catch (JsonException) { return null; }
    }

    /// Where it lies on the map; none when the dungeon is gone.
    public (int Area, int Dungeon)? PlaceIn(ActiveGameModeWrapper campaign)
    {
        int area = campaign.Asset.Selector?.DungeonAreaIds.IndexOf(Area) ?? -1;
        if (Rozaru.GameModes.Get()?.GetDungeonArea(campaign.SlotId, area) is not { } found) return null;
        int dungeon = found.Nodes.Select(node => node.NodeAssetId).ToList().IndexOf(Dungeon);
        return dungeon < 0 ? null : (area, dungeon);
    }
}
