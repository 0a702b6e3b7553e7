/*
 * Sets up and tears down the engine services that battles need, from one configuration read when
 * the class is first used. Open hands out clones, so a battle that alters records leaves the
 * shared configuration as it was. Close destroys the services again after use.
 */
using Engine;
using Game.Battle;
using Game.Floor;
using LocalBackend;
using Proto;
using Proto.Config.Protoworld;

namespace Battles;

/// The cast and the rules as they are authored, read once for all battles.
internal static class World
{
    private static readonly NewCharacterAssets Cast = NewCharacterAssets.Import(ContentIndex.Default);
    private static readonly GameConfiguration Configuration = Read();

    private static GameConfiguration Read()
    {
        var faults = new List<string>();
        var world = WorldReader.Read(new WorldNames(Path.Combine(ContentIndex.Default.Folder!, "world")), faults);
        // Faults are gathered and reported together, one per line, and a single one stops the
        // configuration from being used.
        return faults.Count == 0 ? WorldReader.ForClients(world) : throw new InvalidDataException(string.Join('\n', faults));
    }

    /// In the host that runs now.
    public static void Open()
    {
        Cast.Init();
        // Services that the host already has are left in place.
        if (!Rozaru.GameData.IsRefValid()) Rozaru.GameData.SetService(new GameDataService(Configuration.Clone(), false, null));
        if (!Rozaru.GameTime.IsRefValid()) Rozaru.GameTime.SetService(new GameTimeService());
    }

    /// With changed records, for a player who owns this.
    public static void Open(Action<RawWorld> arrange, Proto.Player.Inventory inventory)
    {
        Cast.Init();
        var configuration = Configuration.Clone();
        // Game.Battle.World is written in full, since plain World means this class here.
        Game.Battle.World.Use(configuration.World);      // for `arrange`, which looks up heroes
        // Must come before TakeDocuments and the clone below, or the changes would miss the player
        // or the game data.
        arrange(configuration.World);
        Rozaru.Time.SetService(new TimeService());
        Rozaru.Player.SetService(new Game.Backend.Player(), Rozaru.Orrish, Rozaru.SaveGame, Rozaru.Time);
        Rozaru.Player.Get()!.TakeDocuments(configuration, new()
        {
            SnapshotUpdate = new() { Inventory = inventory,
                LoadoutInfo = new() { SavedLoadouts = { new SavedLoadout(),
                    new SavedLoadout { Heroes = { inventory.Heroes.Select(hero => new SavedLoadout.Types.SavedLoadoutHero { HeroId = hero.Id }) } } } } },
        });
        Rozaru.GameData.SetService(new GameDataService(configuration.Clone(), false, null));
        Rozaru.GameTime.SetService(new GameTimeService());
        Game.Battle.World.LoadWorld();
    }

    public static void Close() => Rozaru.DestroyAll();
}
