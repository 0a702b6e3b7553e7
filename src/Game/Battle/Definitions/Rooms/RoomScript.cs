using Proto;
using Proto.GameData.Dungeons;

namespace Game.Battle;

/// What a room does beside standing there: who is special, who comes later and by which way, what sets things off, and how its boss fights stage by stage.
/// It lies in a folder of its own, under the name of the room's file.
public sealed class RoomScript
{
    public const string Folder = "scripts/";

    public RoomEntity[] Enemies = [], Scaffolds = [];       // what the room's record does not say of them, by their unique indices
    public ArrivalPathDef[] Paths = [];
    public Game.Battle.Trigger[] Triggers = [];
    public StagedFightDef[] StagedFights = [];
    public EnemyLevelModification? LevelModification;
    public EnemyStatsModification? StatsModification;

    /// A new one each time, for a battle changes what it is given. Most rooms have none.
    public static RoomScript? Of(Room room)
    {
        var index = Host.Current.Part<AssetStore>().Index;
        string name = Path.GetFileNameWithoutExtension(room.Header.Source);
        if (index.Files.FirstOrDefault(file => IsScript(file) && NameOf(file).Equals(name, StringComparison.OrdinalIgnoreCase)) is not { } file) return null;
        var script = Read(index, file, out var faults);
        foreach (var fault in faults) Log.Level?.Error(fault);
        return script;
    }

    public static bool IsScript(string file) => file.StartsWith(Folder, StringComparison.Ordinal) && file.EndsWith(".json", StringComparison.Ordinal);

    /// As the room's record names its source.
    private static string NameOf(string file) => Path.GetFileNameWithoutExtension(file).Replace("_", "");

    public static RoomScript? Read(ContentIndex index, string file, out List<string> faults)
    {
        var reader = new DefinitionReader("content/" + file);
        var script = reader.Read<RoomScript>(index.Find(file)!.ReadText());
        faults = reader.Faults;
        return script;
    }
}

/// A way into the room, for those whose `ArrivalPath` names it. It may begin outside.
public sealed class ArrivalPathDef
{
    public string Name = "";
    public Vector2[] Points = [];                       // cells, from their middles: [0, 0] is the lower left one
    public PathAi PathAi = PathAi.Engage;               // what they do about foes on the way
}
