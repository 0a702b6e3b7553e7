/*
 * Starts a server scene with an Arena as its game mode, puts the asked fighters into the room and
 * steps the simulation as far as a test wants. The With and In methods all lead to the private
 * constructor, which seeds the dice, starts the level, waits for it, adds the fighters and sets
 * the battle running. After that the test drives it with Step or StepUntil, and may Add more.
 * World, the dice and LevelGo.MakeGameMode are static state, so Dispose has to run before another
 * battle is made.
 */
using Engine;
using Game.Battle;
using MatchServer;
using Proto;
using Proto.Player;

namespace Battles;

/// A battle without a window that repeats from its seed. One step is one simulation step, 1/35 s.
///
///     using var battle = Battle.With(seed: 7, Hero(CharacterTypeId.PellixGenericWizard, 3, 2), Enemy(CharacterTypeId.MagicWizardPig, 3, 9, level: 4));
///     battle.StepUntil(() => battle.Enemies[0].IsDead());
public sealed class Battle : IDisposable
{
    /// <summary>
    /// Turns seconds into steps as well: the 120 s that StepUntil allows by default are about 4200
    /// steps.
    /// </summary>
    public const float StepTime = TickManager.NominalTickRate;      // seconds
    public static readonly Vector2Int UsualRoom = new(7, 13);       // cells

    private readonly bool _hasOwnHost;

    public Host Host { get; }
    public ServerLevelScene Scene { get; }
    public LevelGo Level => Scene.LevelGo;
    public PlayerGo Player => Scene.Registry.AllPlayers[0];

    /// In the order in which they were asked for, the dead among them.
    public List<CharacterGo> Heroes { get; } = [];
    public List<CharacterGo> Enemies { get; } = [];

    /// Everybody, also who came since.
    public IReadOnlyList<CharacterGo> Characters => Scene.Registry.AllCharacters;

    public static Battle With(params Fighter[] fighters) => new(null, 1, UsualRoom, fighters);
    public static Battle With(int seed, params Fighter[] fighters) => new(null, seed, UsualRoom, fighters);
    public static Battle With(int seed, Vector2Int room, params Fighter[] fighters) => new(null, seed, room, fighters);

    /// In a host that somebody else steps and ends.
    public static Battle In(Host host, int seed, params Fighter[] fighters) => new(host, seed, UsualRoom, fighters);

    private Battle(Host? host, int seed, Vector2Int room, Fighter[] fighters)
    {
        // Remembered for Dispose: a host that was passed in belongs to the caller and outlives the
        // battle.
        _hasOwnHost = host is null;
        Host = host ?? new Host();
        World.Open();
        // Both generators are seeded before the scene exists, so that whatever is drawn while it
        // starts also comes from the seed.
        Dice.Seed(seed);
        Rng.Seed(seed);
        // Has to be set before StartLevel, or the level would start with another game mode. The
        // lambda carries this battle's room size.
        LevelGo.MakeGameMode = (level, config) => new Arena(level, config, room);
        Scene = new SceneObject("Battle server").Add<ServerLevelScene>();
        Scene.SetStartArgs(StartArgsFor(fighters));
        Scene.StartLevel();
        // The 10 is a number of steps, about 0.29 s of battle, and not seconds as in this class's
        // own StepUntil.
        if (!Host.StepUntil(Scene.IsAsyncInitComplete, 10, StepTime)) throw new InvalidOperationException("The battle did not start.");

        // The room is laid out before anybody is put into it, and the phase changes only when all
        // stand there, so nobody fights before the others have come. The closing Step means that a
        // test first sees the battle one step old.
        Level.OnSetRoomLayout(Level.GameMode.GetCurrentRoomLayout()!);
        foreach (var fighter in fighters) Add(fighter);
        Level.GameMode.LevelPhase.RequestPhase(LevelPhase.Phase.Running);
        Step();
    }

    private static StartArgs StartArgsFor(Fighter[] fighters)
    {
        var inventory = new Inventory { Player = new() { Level = 1 }, NewItems = new(), Customizations = new() };
        // The inventory takes whole levels, so a hero of level 3.7 is listed with 3, while Add
        // spawns it with 3.7. Enemies get no entry.
        foreach (var fighter in fighters)
            if (fighter.IsHero) inventory.Heroes.Add(new Inventory.Types.Hero { Id = fighter.Type, Level = (int)fighter.Level, StarRank = 1 });
        return new StartArgs
        {
            MatchId = "test",
            GameConfig = new GameplayConfig { ParamsPlacementRpg = new() { BattleRulesId = StandardRules } },
            Players = { new StartArgs.Types.Player { PlayerId = "player", DisplayName = "Player", Inventory = inventory,
                AuthCookie = Google.Protobuf.ByteString.CopyFrom(1, 2, 3) } },
        };
    }

    private const ulong StandardRules = 5001;

    /// Also while the battle runs.
    public CharacterGo Add(Fighter fighter)
    {
        // Heroes are spawned for the only player, enemies from an Entity that looks for a fight
        // from the start. A hero added later is not entered in the player's inventory, which was
        // filled from the first fighters.
        var place = LevelGo.FromGridSpaceTile(fighter.Cell);
        CharacterGo character;
        if (fighter.IsHero)
        {
            character = Scene.SpawnHeroCharacter(new() { owner = Player, typeId = fighter.Type, baseLevel = fighter.Level, starRank = 1, pos = place });
            Heroes.Add(character);
            return character;
        }
        var entity = new Entity { type = fighter.Type.ToString(), level = fighter.Level, x = place.X, y = place.Y, mode = AiMode.LookForFight,
            crew = AiCrew.DefaultEnemyCrew };
        character = Scene.SpawnEnemyCharacter(entity, Vector2.Zero, CombatMaths.TeamId.Enemies, CharacterOriginStructure.FromMapEnemies(), null, true,
            CharacterLevel.Create(fighter.Level), TargetFinder.Shape.Elliptical, 0, Blackboard.ArrivalBehaviourType.None, null);
        Enemies.Add(character);
        return character;
    }

    /// Keeps a fight going.
    public void HealAll()
    {
        // The dead are passed over, so this brings nobody back.
        foreach (var character in Scene.Registry.AllCharacters)
            if (character.IsActiveAndNotDead()) character._health.SetToCapacity();
    }

    public void Step(int steps = 1)
    {
        for (int i = 0; i < steps; i++) Host.Step(StepTime);
    }

    /// False when it has not come within so many seconds of the battle.
    public bool StepUntil(Func<bool> done, float seconds = 120) => Host.StepUntil(done, (int)(seconds / StepTime), StepTime);

    /// Everybody's kind, cell, health and what it does: two runs from one seed say the same.
    public string Look() => string.Join('\n', Characters.Select(character =>
        $"{character.TypeId} {character.GridSpacePosition} {character.Position} {character.Hitpoints:F1}/{character.MaxHitpoints:F1} {character.CurrentActSlotId}"));

    public void Dispose()
    {
        // Puts the dungeon mode back, as the hook is static and would otherwise give the next
        // level this battle's Arena. The world is closed even when the host stays.
        LevelGo.MakeGameMode = static (level, config) => new GameModePlacementRpg(level, config, false);
        if (_hasOwnHost) Host.Dispose();
        World.Close();
    }
}
