/*
 * Runs a server stage with a client watching it and compares the client's copies of characters
 * with the server's own. Stage starts the fight, Join attaches a client and waits until it is
 * ready, and CopyOf pairs both sides by SyncedObjectId. The tests change the server's characters,
 * step the stage so that updates can reach the client, and then assert on the copy. Where a second
 * client joins later, it has to arrive at the same state without having seen the changes happen.
 */
using Engine;
using Game.Battle;
using Game.Client;
using Game.Ui;
using Proto;
using static Game.Battle.GeminiSquadDef;

namespace Game.Tests.Battle.Characters;

/// What stands on others, splits, falls and is pushed, as a player's client sees it.
public class WatchedCharacterTests
{
    private static BattleStage Stage() =>
        new BattleStage([CharacterTypeId.DravekGenericBarbarian], [BattleStage.Foe(CharacterTypeId.SmallSpearPig, 0, 12)]).Fight();

    /// <summary>
    /// Steps until the client reports Ready, with the stage's faults as the message if it doesn't,
    /// then 20 steps more so that copies exist before a test looks for them.
    /// </summary>
    private static ClientLevelScene Join(BattleStage stage)
    {
        var client = stage.Watch();
        Assert.True(stage.StepUntil(() => client.IsAsyncInitComplete() == SceneRoot.InitCompleteResult.Ready, 10), stage.Faults);
        stage.Step(20);
        return client;
    }

    /// <summary>
    /// The id is what both sides share, as the objects differ. A character without a copy gives
    /// null despite the exclamation mark, and the test then breaks where it uses the result.
    /// </summary>
    private static CharacterGo CopyOf(ClientLevelScene client, CharacterGo character) =>
        client.Registry.AllCharacters.Find(copy => copy.SyncedObjectId == character.SyncedObjectId)!;

    [Fact]
    public void Stacks_and_who_stands_on_them_also_for_who_comes_late()
    {
        using var stage = Stage();
        var client = Join(stage);
        var stack = stage.Level.ScaffoldStacks.CreateScaffoldStack();
        CharacterGo[] crates = [stage.Add(CharacterTypeId.WoodenScaffoldHeight1, 3, 8), stage.Add(CharacterTypeId.WoodenScaffoldHeight2, 3, 8)];
        var guard = stage.Add(CharacterTypeId.SmallSpearPig, 3, 8);
        // Crates go in first, then the guard on top, then the stack is told that it is complete,
        // and after that the level learns of it. Heights 1 and 2 put the guard at altitude 3.
        foreach (var crate in crates) stack.AddScaffold(crate);
        stack.AddCharacterOnTop(guard, false);
        stack.OnAllScaffoldsAndCharactersAdded();
        stage.Level.ScaffoldStacks.AddStack(stack);
        stage.Step(20);
        See(client, "3 3");

        // From here on the variable holds the latecomer, so the fall below is checked on the
        // client that never saw the stack being built.
        client = Join(stage);
        See(client, "3 3");
        crates[0].Kill();
        // Losing the crate of height 1 leaves 2. The long wait lets the fall end, so that both
        // altitudes agree again.
        stage.Step(100);
        See(client, "2 2");
        Nothing.IsWrong(stage.Faults);

        void See(ClientLevelScene client, string seen)
        {
            var copy = CopyOf(client, guard);
            Assert.Equal(seen, $"{copy.Altitude.FundamentalAltitude} {copy.Altitude.SecondaryAltitude}");
            Assert.True(copy.ScaffoldComponent.StandingOnScaffoldStack);
            // Looks the stack up by the guard's place and compares it with the one that the
            // crate's copy belongs to. The second crate serves here because the first is killed
            // during the test.
            Assert.Same(client.LevelGo.ScaffoldStacks.GetStackAt(guard.GridSpacePosition), CopyOf(client, crates[1]).ScaffoldComponent.ActingAsScaffoldInStack);
        }
    }

    [Fact]
    public void A_blow_is_seen_in_the_frame_in_which_it_lands()
    {
        using var stage = Stage();
        var client = Join(stage);
        var foe = stage.Foes.First();
        for (int i = 0; i < 5; i++)      // whatever the rhythm of the updates
        {
            // Read afresh in each round, since the copy's hitpoints should fall with each blow.
            // The single step between blow and check leaves no room for an update that comes a
            // frame late.
            float before = CopyOf(client, foe).Hitpoints;
            foe.ReceiveDamage(new Combat.DamageParcel { Damage = new Combat.DamageStruct { DirectDamage = 10 } });
            stage.Step();
            Assert.True(CopyOf(client, foe).Hitpoints < before);
        }
    }

    [Fact]
    public void Halves_of_one_character_with_one_charge()
    {
        using var stage = Stage();
        var client = Join(stage);
        var parent = stage.Add(CharacterTypeId.ArcherPig, 3, 8);
        var def = new GeminiSquadDef { OnRoomEnd = OnRoomEndType.UndoParentSplit, SpecialCharging = SpecialChargingType.AllMembersShareSingleCharge };
        // Two summoned characters and the parent make a squad of three, which share one charge.
        var ids = stage.Scene.Summons.SummonCharacters(parent, new SummonDef { CharacterId = CharacterTypeId.SmallSpearPig, Count = 2, GeminiSquad = def },
            AimResult.Create(parent, CatchArea.None))!;
        stage.Step(20);
        See(client);
        // The same check runs for the client that saw the split and then for one that joins after
        // it.
        See(client = Join(stage));

        // With UndoParentSplit the change of room dissolves the squad, so the parent's copy must
        // end up without one.
        parent.GetSquad()!.OnRoomChanged();
        stage.Step(20);
        Assert.Null(CopyOf(client, parent).GetSquad());
        Nothing.IsWrong(stage.Faults);

        void See(ClientLevelScene client)
        {
            var squad = Assert.IsType<GeminiSquad>(CopyOf(client, parent).GetSquad());
            // The order counts too: the parent comes first, then the summoned in the order of
            // their ids. The charge below may differ by 0.05.
            Assert.Equal([parent.SyncedObjectId, .. ids], squad.Members.Select(member => member.SyncedObjectId));
            Assert.Equal(parent.GetSpecialCharger().ChargeNormalized, squad.SpecialCharger!.ChargeNormalized, 0.05f);
        }
    }

    [Fact]
    public void Pushes_and_pulls()
    {
        using var stage = Stage();
        var client = Join(stage);
        var foe = stage.Add(CharacterTypeId.SmallSpearPig, 3, 8);
        stage.Step(20);
        foe.Impacts.TriggerImpact(new Vector2(1, 0), 200, 400);
        stage.Step(3);
        Assert.True(CopyOf(client, foe).Impacts.HasImpacts);
        // Waits for the server's push to end before comparing places, as the copy may trail while
        // the foe is moving. Even then it may be up to 60 units off.
        Assert.True(stage.StepUntil(() => !foe.Impacts.HasImpacts, 2));
        Assert.True(Vector2.Distance(foe.Position, CopyOf(client, foe).Position) < 60);

        // The pull leads 200 units to the left of where the push has brought the foe, against the
        // direction of that push.
        foe.Pulls.TriggerTopPriorityPull(foe.Position - new Vector2(200, 0), 1, true, "Taunt", PullComponent.DefaultCollisionParams, false);
        stage.Step(5);
        Assert.True(CopyOf(client, foe).Pulls.HasConstrainingPull());
        foe.Pulls.ReleaseTopPriorityPull(true);
        stage.Step(15);
        // Asks for pulls of any kind, not just constraining ones, so nothing of the released pull
        // may linger on the copy.
        Assert.False(CopyOf(client, foe).Pulls.HasPullsLeft);
        Nothing.IsWrong(stage.Faults);
    }

    [Fact]
    public void Nobody_reports_another_player_ready()
    {
        // Built without Fight and without a client, so nobody can be ready yet. The bare report
        // must not change that; readiness comes when Join has brought a client in.
        using var stage = new BattleStage([CharacterTypeId.DravekGenericBarbarian], [BattleStage.Foe(CharacterTypeId.SmallSpearPig, 0, 12)]);
        var report = new TypedBinaryWriter();
        report.WriteInt(0);
        stage.Scene.Director.OnCommand(DirectorGo.CmdReportClientState, new TypedBinaryReader(report.ArraySegment));
        stage.Step(5);
        Assert.False(stage.Scene.Director.IsReady());
        Join(stage);
        Assert.True(stage.Scene.Director.IsReady());
    }
}
