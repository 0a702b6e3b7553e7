/*
 * Sends a server commands that it must refuse, and checks that nothing comes of them. Start brings
 * a run with a connected client to hero placement, an entry of Told builds its commands on that
 * client's PlayerGo, and Look is compared before and after. The last test sends the same kind of
 * commands with rightful values, which shows that PickUp and PutDown are understood when they are
 * honest.
 */
using Battles;
using Engine;
using Game.Battle;
using Game.Ui;
using Proto;
using static Battles.DungeonRun;
using static Game.Battle.IPlacementStateHandler;
using GameSpeedMode = Proto.SaveGame.Types.Options.Types.GameSpeedMode;

/// What a player's client may ask of the server, and what it may not.
public class LyingClientTests
{
    private const CharacterTypeId Wizard = CharacterTypeId.PellixGenericWizard, Warrior = CharacterTypeId.BrodmarGenericWarrior,
        Pig = CharacterTypeId.ShieldlessPig;

    /// <summary>
    /// Waits until the client is ready before placement begins, because LocalPlayer is read from it
    /// and the commands go out through that object. The caller must dispose the run.
    /// </summary>
    private static DungeonRun Start(out PlayerGo me)
    {
        var run = new DungeonRun([Wizard, Warrior], [[Foe(Pig, 4, 8)]]);
        var client = run.Watch();
        Assert.True(run.StepUntil(() => client.IsAsyncInitComplete() == SceneRoot.InitCompleteResult.Ready, 10), run.Faults);
        run.Place();
        run.Step(20);
        me = client.LocalPlayer!;
        return run;
    }

    /// <summary>
    /// Puts one line per character and a last one for the run into one string, so a failed
    /// comparison shows what changed. The two looks are 20 steps apart, so a value that moves on
    /// its own during placement would break the test if added here.
    /// </summary>
    private static string Look(DungeonRun run) => string.Join('\n', run.Scene.Registry.AllCharacters.Select(character =>
        $"{character.TypeId} {character.Position} {character.Hitpoints} {character.Blackboard.BeingPickedUp} {character.CollisionObject.Disabler.IsOpen()} {character.GetSpecialCharger().ChargeNormalized:0.00}")
        .Append($"{run.State} {run.Player.GetLoadout()!.Heroes.Count} {run.Mode.HasSelectedToStartRoom()} {run.Player.ManaCharge} {run.Mode.LivesLeft}"));

    private static void PickUp(PlayerGo me, SyncedObjectId who, Vector2 at, bool duringPlacement = true) =>
        me.BuildCommand(PlayerGo.CmdPickUpHero).WriteInt(1).WriteSyncedObjectId(who).WriteBool(duringPlacement).WriteVector2AbsPos(at).Send();
    /// <summary>
    /// Sends the same command as PickUp with another leading number and more fields, whose order
    /// must match what the server reads. The size goes out twice and is only the client's claim.
    /// </summary>
    private static void PutDown(PlayerGo me, SyncedObjectId who, Vector2 at, int x, int y, int size = 1) =>
        me.BuildCommand(PlayerGo.CmdPickUpHero).WriteInt(3).WriteBool(true)
        .WriteSyncedObjectId(who).WriteVector2AbsPos(at).WriteInt(x).WriteInt(y).WriteInt(size).WriteInt(size).WriteVector2(new Vector2(0.5f, 0.5f)).Send();

    public static TheoryData<string> Lies => [.. Told.Keys];

    /// <summary>
    /// Lies hands out just the keys, since xUnit can show and serialise strings but not delegates.
    /// A new entry here is therefore a new test case without further work.
    /// </summary>
    private static readonly Dictionary<string, Action<PlayerGo, SyncedObjectId, SyncedObjectId>> Told = new()
    {
        ["lifts a foe"] = (me, hero, foe) => PickUp(me, foe, new Vector2(100, 100)),
        ["lifts a hero as if in battle"] = (me, hero, foe) => PickUp(me, hero, new Vector2(100, 100), duringPlacement: false),
        ["lifts a hero to nowhere"] = (me, hero, foe) => PickUp(me, hero, new Vector2(float.NaN, 100)),
        ["puts a hero off the grid"] = (me, hero, foe) => { PickUp(me, hero,
            new Vector2(100, 100)); PutDown(me, hero, new Vector2(100, 100), int.MaxValue, -7); },
        ["puts a hero nowhere"] = (me, hero, foe) => { PickUp(me, hero,
            new Vector2(100, 100)); PutDown(me, hero, new Vector2(float.PositiveInfinity, 0), 3, 3); },
        ["puts down another hero than it holds"] = (me, hero, foe) =>
        {
            // The lift is rightful, and (7, 1) is where the last test puts a hero, so only the
            // hero's identity is wrong. Look includes BeingPickedUp, so the lifted hero must also
            // be let go by the end.
            PickUp(me, hero, new Vector2(100, 100));
            PutDown(me, me.ControlledCharacters.Characters.First(other => other.SyncedObjectId != hero).SyncedObjectId, new Vector2(750, 200), 7, 1);
        },
        ["uses a foe's ability"] = (me, hero, foe) => { var command = me.BuildCommand(PlayerGo.CmdSpecialAbility)
            .WriteSyncedObjectId(foe); AimResult.Serialize(AimResult.NoneResults, command); command.Send(); },
        ["flings nobody"] = (me, hero, foe) => me.BuildCommand(PlayerGo.CmdSlingshotHero).WriteSyncedObjectId(hero)
            .WriteVector2RelPos(new Vector2(0, float.NaN))
            .WriteFloat(1e30f).Send(),
        ["casts a spell that it lacks"] = (me, hero, foe) => me.BuildCommand(PlayerGo.CmdCastSpell, true).WriteInt((int)SpellTypeId.Fireball).WriteInt(0)
            .WriteInt(99).WriteVector2(Vector2.Zero).WriteInt(0).Send(),
        ["casts a player spell that it lacks"] = (me, hero, foe) => me.HandlePlayerSpellCast(-5, new Vector2(float.NaN, 0)),
        ["brings other heroes"] = (me, hero, foe) => me.BuildCommand(PlayerGo.CmdSetLoadout).WriteInt(1).WriteInt((int)Pig).Send(),
        ["ends another phase"] = (me, hero, foe) =>
        {
            me.TriggerInteractivePhaseEnd(State.Battle);
            me.TriggerTeamSelectionPhaseEnd(State.TeamSelection);
            me.ReportAssetLoadingComplete(State.LoadingHeroAssets);
        },
        ["picks a boost that nobody offers"] = (me, hero, foe) => me.HandleBoostSelect(3, true),
        ["plays at no speed"] = (me, hero, foe) => me.BuildCommand(PlayerGo.CmdSetGamePlaySpeedMode).WriteUInt((uint)GameSpeedMode.Invalid).Send(),
        ["earns by paying"] = (me, hero, foe) => me.BuildCommand(PlayerGo.CmdDeductCurrency).WriteULong(1).WriteInt(-100).Send(),
    };

    [Theory]
    [MemberData(nameof(Lies))]
    public void Nothing_changes_when_a_client(string lies)
    {
        using var run = Start(out var me);
        string before = Look(run);
        Told[lies](me, run.Heroes[0].SyncedObjectId, run.Foes[0].SyncedObjectId);
        // Gives the commands time to arrive and take effect; without these steps the looks could
        // agree even if a lie had worked.
        run.Step(20);
        Assert.Equal(before, Look(run));
        // Refusing a command must not cost the player the connection either.
        Assert.Equal(ClientEndpoint.ConnectState.Connected, ((ClientEndpoint)me.Endpoint).State);
    }

    [Fact]
    public void A_player_moves_a_hero_and_starts_the_battle()
    {
        using var run = Start(out var me);
        var hero = run.Heroes[0];
        PickUp(me, hero.SyncedObjectId, new Vector2(750, 200));
        PutDown(me, hero.SyncedObjectId, new Vector2(750, 200), 7, 1, size: 5);      // a hero is as big as it is
        run.Step(20);
        Assert.Equal(new Vector2Int(7, 1), hero.GridSpacePosition);
        me.HandlePlacementStartButton();
        Assert.True(run.StepUntil(() => run.State == State.Battle, 2), run.Faults);
        me.EndLevel(GameOverProperties.ReasonType.Aborted);
        Assert.True(run.StepUntil(() => run.Mode.IsGameOver, 20));
    }
}
