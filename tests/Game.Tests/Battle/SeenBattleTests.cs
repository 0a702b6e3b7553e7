/*
 * Checks what a client shows of a fight: the shaking of the view, the marks of spells, a hero's
 * charge and where figures are drawn. Fight prepares a host with plain sprites, a blank picture
 * decoder and filled pools, then starts a run on it, joins a client and begins the battle. Each
 * test takes over both the run and its host and has to dispose of them. Most then step the run and
 * look at the objects of the client or at effects running on the host.
 */
using Battles;
using Engine;
using Game.Battle;
using Game.Battle.MiniCuts;
using Game.Client;
using Game.Floor;
using Proto;
using static Battles.DungeonRun;

/// What a player sees of a fight, beside the figures.
public sealed class SeenBattleTests
{
    private static readonly Vector2 Corner = new(100, 300);

    /// <summary>
    /// Returns a blank picture of 4 by 4, whose 16 pixels match that size, so that no real image is
    /// decoded.
    /// </summary>
    private sealed class Decoder : IPictureDecoder
    {
        public (Vector2Int Size, Color32[] Pixels) Decode(byte[] file, string name) => (new Vector2Int(4, 4), new Color32[16]);
    }

    /// <summary>
    /// The host has to be ready before the run is built on it: sprites and decoder first, then the
    /// pools, which create their objects from them. With arrange a test can change the rooms
    /// beforehand; Rooms[^1] is the last of them.
    /// </summary>
    private static (DungeonRun Run, ClientLevelScene Client) Fight(Action<Proto.Config.Protoworld.RawWorld>? arrange = null, int rooms = 1)
    {
        var host = new Host();
        Assets.Register(new PlainSprites());
        host.SetPart<IPictureDecoder>(new Decoder());
        Assets.LoadNow<Template>("Assets/Startup/Pools").Result!.Instantiate();
        // Copied first, so that a preload which touches the collection can't upset the loop.
        foreach (var entry in PoolManager.Instance!.DevGetPoolEntryCollection().ToArray()) PoolManager.Instance.RequestPreload(entry, null, 1);
        var run = new DungeonRun([CharacterTypeId.CorvanGenericPaladin],
            [.. Enumerable.Repeat<Proto.EnemyLayout.Types.Entry[]>([Foe(CharacterTypeId.ShieldlessPig, 4, 8, level: 60)], rooms)], host: host,
            arrange: (_, world) => arrange?.Invoke(world));
        var client = run.Join();
        run.Fight();
        return (run, client);
    }

    /// <summary>
    /// An effect counts only while it plays; an object that merely exists under that name doesn't.
    /// </summary>
    private static bool IsSeen(DungeonRun run, string effect) => run.Host.Running<RootVfx>().Any(vfx => vfx.Object.Name == effect && vfx.IsPlaying());

    [Fact]
    public void The_view_comes_to_rest_after_the_blow_that_wins_the_room()
    {
        var (run, client) = Fight(rooms: 2);
        // Declared before the run's own using, because they are disposed of in reverse: first the
        // run, then the host it lives on.
        using var host = run.Host;
        using var end = run;
        // The strongest shake is added right before the last foe dies, so it would still be felt
        // if winning the room stopped its fading. The second room makes this victory end in
        // RoomCompleted.
        client.Shock.AddShock(Shock.Magnitude.Extreme);
        foreach (var foe in run.Foes) foe.DieOnServer(null, CombatMaths.TeamId.None, "test", false);
        run.Step(35);
        Assert.Equal(IPlacementStateHandler.State.RoomCompleted, run.State);
        client.Shock.CalculateCameraShake(out float x, out float y, out float turn);
        Assert.Equal((0f, 0f, 0f), (x, y, turn));
    }

    [Fact]
    public void A_spell_marks_its_place_at_once_and_a_trap_lies_there_until_it_is_gone()
    {
        var (run, _) = Fight();
        using var host = run.Host;
        using var end = run;
        var magic = run.Scene.SpawnSpellEffect(run.Player, SpellTypeId.StasisTrapSpell, AimResult.Create(Corner, Vector2.Up, 0, CatchArea.None),
            SpellVfxHandlerInstanceId.NONE, [], 0, 1, 0, CombatMaths.FollowType.None);
        Assert.True(run.StepUntil(() => IsSeen(run, "SpellArea"), 0.3f), run.Faults);
        // The mark has to be gone once the trap is shown; both together would not do.
        Assert.True(run.StepUntil(() => IsSeen(run, "Mousetrap") && !IsSeen(run, "SpellArea"), 2));
        // A hundred steps are enough to tell a lasting trap from an effect that ends by itself.
        run.Step(100);
        Assert.True(IsSeen(run, "Mousetrap"));
        magic.Kill(false);
        Assert.True(run.StepUntil(() => !IsSeen(run, "Mousetrap"), 3));
    }

    [Fact]
    public void A_hero_has_a_charge_below_it_which_cuts_can_hide()
    {
        var (run, client) = Fight();
        using var host = run.Host;
        using var end = run;
        var hero = client.Registry.AllCharacters.Single(character => character.IsPlayerControlled);
        var foe = client.Registry.AllCharacters.Single(character => !character.IsPlayerControlled);
        Assert.Null(Charge(foe));
        Assert.True(Charge(hero)!.Enabled);
        ((IMiniCutActor)hero).SetUiVisible(false);
        // The hidden state reaches the sprite only with the next step.
        run.Step();
        Assert.False(Charge(hero)!.Enabled);

        static SpriteRenderer? Charge(CharacterGo character) =>
            character.Object.GetAllInChildren<SpriteRenderer>().FirstOrDefault(sprite => sprite.Object.Name == "Charge");
    }

    /// <summary>
    /// Two crates of height 1 are put on tile 4, 8, where the foe stands. He is lifted by 100 for
    /// each, thus to -200 as up is negative Z, and must not be moved sideways.
    /// </summary>
    [Fact]
    public void Who_fights_on_a_tower_is_seen_right_above_it()
    {
        var (run, client) = Fight(world =>
        {
            for (int crate = 0; crate < 2; crate++)
                world.Rooms[^1].EnemyLayout.Scaffolds.Add(new Proto.EnemyLayout.Types.Scaffold { CharacterType = CharacterTypeId.WoodenScaffoldHeight1,
                    AbsolutePosition = new() { X = 4, Y = 8 } });
        });
        using var host = run.Host;
        using var end = run;
        run.Step(35);
        var foe = client.Registry.AllCharacters.Single(character => character.TypeId == CharacterTypeId.ShieldlessPig);
        Assert.True(foe.ScaffoldComponent.StandingOnScaffoldStack);
        Assert.Equal(0, foe.Offsets!.CharacterSpaceOffset.X, 0.01f);
        Assert.Equal(-200, foe.Offsets.CharacterSpaceOffset.Z, 0.01f);
    }

    [Fact]
    public void Nobody_is_pushed_into_the_stones_beside_him()
    {
        var (run, client) = Fight(world =>
        {
            var layout = world.Rooms[^1].EnemyLayout;
            layout.Entries.Add(Foe(CharacterTypeId.ShieldlessPig, 4, 9, level: 60));
            // Whole division puts i 0 and 1 at X 3 and i 2 and 3 at X 5, with Y 8 and 9 in turn.
            // Both pigs in column 4 so have a stone on either side, and pushing them apart would
            // draw them inside one.
            for (int i = 0; i < 4; i++)
                layout.Scaffolds.Add(new Proto.EnemyLayout.Types.Scaffold { CharacterType = CharacterTypeId.RockScaffoldHeight1,
                    AbsolutePosition = new() { X = 3 + i / 2 * 2, Y = 8 + i % 2 } });
        });
        using var host = run.Host;
        using var end = run;
        run.Step(10);
        foreach (var foe in client.Registry.AllCharacters.Where(character => character.TypeId == CharacterTypeId.ShieldlessPig))
            Assert.InRange(foe.Offsets!.CharacterSpaceOffset.X, -1, 1);
    }

    /// Each had been drawn on the other's side for as long as they stood there, and was lifted in his place.
    [Fact]
    public void Who_has_walked_past_another_is_seen_on_his_own_side()
    {
        var (run, client) = Fight(world => world.Rooms[^1].EnemyLayout.Entries.Add(Foe(CharacterTypeId.ShieldlessPig, 3, 8, level: 60)));
        using var host = run.Host;
        using var end = run;
        // One ElbowRoom serves both arrangements, since the matter is what it keeps from the first
        // when the two change places.
        var elbows = new ElbowRoom();
        var pair = client.Registry.AllCharacters.Where(character => character.TypeId == CharacterTypeId.ShieldlessPig).ToList();
        var (one, other) = (pair[0], pair[1]);
        var (left, right) = (new Vector2(350, 1190), new Vector2(450, 1190));
        Stand(right, left);
        Stand(left, right);

        void Stand(Vector2 first, Vector2 second)
        {
            // The positions are set again in each frame and the run isn't stepped, so only the
            // sideways shift can change what is seen.
            for (int frame = 0; frame < 60; frame++)
            {
                (one.Position, other.Position) = (first, second);
                float before = ElbowRoom.WayOf(one);
                elbows.Make(client.Registry.AllCharacters, isFight: true);
                Assert.InRange(MathF.Abs(ElbowRoom.WayOf(one) - before) / Clock.Delta, 0, 300);      // world units a second: a run, no leap
            }
            // Compares the places where they are drawn, shift included. With 450 and 350 the
            // difference has to be positive and more than the 100 by which they stand apart; after
            // the exchange it has to be just as far on the negative side.
            float between = first.X + ElbowRoom.WayOf(one) - second.X - ElbowRoom.WayOf(other);
            Assert.True(between * (first.X - second.X) > 0 && MathF.Abs(between) > 100, $"They are drawn {between} apart.");
        }
    }
}
