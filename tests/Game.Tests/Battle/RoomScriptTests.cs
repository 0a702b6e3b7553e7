/*
 * Plays short runs whose first room has a JSON script, and checks what the script does to foes,
 * staged fights, lessons and the end of the run. ScriptedRun puts the script into a folder of its
 * own and builds a DungeonRun over it. The tests then place or fight, kill whom they need dead,
 * and step the run until the expected state comes or the time is up. Two more tests play a run of
 * the shipped content, and two hand CastRule a faulty room or script and compare the faults it
 * names. Numbers in a script count the foes in the order in which the test lists them.
 */
using System.Reflection;
using Battles;
using Engine;
using Game.Battle;
using Proto;
using static Battles.DungeonRun;
using static Game.Battle.IPlacementStateHandler;
using TeamId = Game.Battle.CombatMaths.TeamId;

/// What the script of a room adds to it. The first room of a staged run is called "Stage1".
public class RoomScriptTests
{
    private const CharacterTypeId Wizard = CharacterTypeId.PellixGenericWizard, Pig = CharacterTypeId.ShieldlessPig, Hushlet = CharacterTypeId.MagicWizardPig;

    private static void Kill(params IEnumerable<CharacterGo> characters)
    {
        // The copy keeps the loop valid even if a death changes the list that was passed in, such
        // as the heroes or foes of a run.
        foreach (var character in characters.ToArray()) character.DieOnServer(null, TeamId.None, "test", false);
    }

    /// <summary>
    /// Owns the folder and the run made from it. The script is written for the first room only,
    /// while the same foes stand in each of the rooms, so a run of two rooms has a second one
    /// without a script.
    /// </summary>
    private sealed class ScriptedRun(string script, Proto.EnemyLayout.Types.Entry[] foes, float heroLevel = 1, int rooms = 1) : IDisposable
    {
        private readonly ContentFolder _content = WithFigures(new(("scripts/stage_1.json", script), ("World/formations.json", "{}")));
        private DungeonRun? _run;

        /// All tests share a cast, which measures its motions only once.
        private static ContentFolder WithFigures(ContentFolder content)
        {
            // The link comes before the index, so that the index made over this folder finds the
            // figures in place.
            Directory.CreateSymbolicLink(Path.Combine(content.Path, "figures"), Path.Combine(ContentIndex.Default.Folder!, "figures"));
            content.Host.SetPart(new AssetStore(new ContentIndex(content.Path)));
            return content;
        }

        /// <summary>
        /// Built when first asked for and then kept, so that a test always talks to the same run
        /// however often it reads this.
        /// </summary>
        public DungeonRun Run => _run ??= new DungeonRun([Wizard], [.. Enumerable.Repeat(foes, rooms)], heroLevel, host: _content.Host);

        public void Dispose()
        {
            // The run goes first, because its host reads from the folder. A test that never asked
            // for the run has none to dispose of.
            _run?.Dispose();
            _content.Dispose();
        }
    }

    /// <summary>
    /// A foe with an arrivalPath is inactive until a trigger activates him. The first attempt is
    /// lost on purpose, to see that the second starts again with one foe active and the other
    /// waiting.
    /// </summary>
    [Fact]
    public void Who_comes_late_walks_in_from_outside_and_the_room_waits()
    {
        using var scripted = new ScriptedRun("""
            {
              "Enemies": [{ "uniqueIndex": 0, "tags": "first" }, { "uniqueIndex": 1, "tags": "late", "arrivalPath": "left" }],
              "Paths": [{ "Name": "left", "Points": [[-2, 8], [3, 8]] }],
              "Triggers": [{ "conditions": [{ "ConditionType": "AllDeadWithTag", "TargetTag": "first" }], "effects": [{ "EffectType": "Activate", "TargetTag": "late", "Delay": 1 }] }]
            }
            """, [Foe(Pig, 4, 8), Foe(Pig, 5, 8)]);
        var run = scripted.Run;
        run.Fight();
        Kill(run.Heroes);                           // another attempt finds both again
        Assert.True(run.StepUntil(() => run.State == State.Placement, 20), run.State.ToString());
        run.Fight();
        var (first, late) = (run.Foes[0], run.Foes[1]);
        Assert.Equal((true, false), (first.IsActive(), late.IsActive()));

        Kill(first);
        // The limit of 2 leaves room for the Delay of 1 that the trigger puts between the death of
        // the first and the arrival.
        Assert.True(run.StepUntil(() => late.IsActive(), 2));
        // The path begins at -2, left of the room's edge at 0, so a negative X shows that he
        // enters from outside and isn't simply put on his tile.
        Assert.True(late.Position.X < 0, late.Position.ToString());
        // Nobody active was left for a moment, yet the room must not count as won while one is
        // still to come.
        Assert.Equal(State.Battle, run.State);
        // He has to be in the world and done with arriving before he is killed, so that the end of
        // the room follows from an ordinary death.
        Assert.True(run.StepUntil(() => late.IsInWorld() && late.CurrentBrainId != CharacterGo.BrainId.Arrival, 20));
        Kill(late);
        Assert.True(run.StepUntil(() => run.State == State.RoomCompleted, 5));
    }

    /// <summary>
    /// The same kind of pig stands here with and without the tag, so that the two can be compared.
    /// The setup for a summoner is laid on a third, and the Hushlet beside him has none.
    /// </summary>
    [Fact]
    public void A_champion_is_stronger_and_a_summoner_keeps_to_its_limit()
    {
        using var scripted = new ScriptedRun("""
            {
              "Enemies": [{ "uniqueIndex": 1, "tags": "champion" }, { "uniqueIndex": 2, "summoningSetups": [{ "MaxConcurrentCharacters": 1 }] }],
              "LevelModification": { "tags": [{ "tag_name": "champion", "fractional_add": 2 }] },
              "StatsModification": { "tags": [{ "tag_name": "champion", "bonus": { "hitpoints_percent": 0.5 } }] }
            }
            """, [Foe(Pig, 2, 8, 3), Foe(Pig, 6, 8, 5), Foe(Pig, 4, 9, 5), Foe(Hushlet, 4, 10)]);
        var run = scripted.Run;
        run.Place();
        // The champion has level 5 and fractional_add 2, which makes 7. The pigs without the tag
        // keep their 3 and 5.
        Assert.Equal((3, 7, 5), (run.Foes[0].Level, run.Foes[1].Level, run.Foes[2].Level));
        // The bonus of 0.5 alone makes a ratio of 1.5 to the untagged pig of level 5. The two
        // added levels may raise it further, hence the range upwards from there.
        Assert.InRange(run.Foes[1].MaxHitpoints / run.Foes[2].MaxHitpoints, 1.5f, 2.5f);
        // Asked for three, the one with MaxConcurrentCharacters 1 may call one, while the one
        // without a setup may call all three.
        Assert.Equal(1, run.Foes[2].SummonComponent.GetSummonCount(3));
        Assert.Equal(3, run.Foes[3].SummonComponent.GetSummonCount(3));
    }

    /// <summary>
    /// The script replaces whom the box calls by an ArcherPig and allows one in total, so the room
    /// never holds more than the box and one archer.
    /// </summary>
    [Fact]
    public void A_room_decides_whom_the_alarm_bell_calls()
    {
        using var scripted = new ScriptedRun("""{ "Enemies": [{ "uniqueIndex": 0, "summoningSetups": [{ "CharacterId": "ArcherPig", "MaxTotalCharacters": 1 }] }] }""", [Foe(CharacterTypeId.PigSummonBoxLarge, 4, 9)], heroLevel: 20);
        var run = scripted.Run;
        run.Fight();
        Assert.True(run.StepUntil(() => run.Foes.Count > 1, 20));
        Assert.Equal(CharacterTypeId.ArcherPig, run.Foes[1].TypeId);
        // The result isn't asserted, since running out of time is a good outcome here. A third foe
        // would end the wait early and then break the range below.
        run.StepUntil(() => run.State != State.Battle || run.Foes.Count > 2, 20);
        Assert.InRange(run.Foes.Count, 0, 2);
    }

    /// <summary>
    /// The first attempt is pushed into its second stage and lost with the boss at 0.4 of his
    /// hitpoints. The next one starts the fight by the same OnStart trigger, but has to resume with
    /// that stage and that health.
    /// </summary>
    [Fact]
    public void A_staged_boss_goes_on_where_the_last_attempt_ended()
    {
        using var scripted = new ScriptedRun("""
            {
              "Enemies": [{ "uniqueIndex": 0, "name": "boss" }],
              "StagedFights": [{ "Name": "Duel", "Stages": [
                { "Tag": "First", "NextStageTag": "Second", "Characters": [{ "TiledName": "boss", "Actions": ["regularattack: 60"] }] },
                { "Tag": "Second", "Characters": [{ "TiledName": "boss", "Actions": ["regularattack: 60"] }] }
              ] }],
              "Triggers": [{ "conditions": [{ "ConditionType": "OnStart" }], "effects": [{ "EffectType": "StartStagedFight", "Variable": "Duel" }] }]
            }
            """, [Foe(Pig, 4, 8)]);
        var run = scripted.Run;
        run.Fight();
        Assert.True(run.StepUntil(() => run.Mode.IsInStagedFight, 1));
        // Moves on by hand, so that the test needn't wait for the actions of the first stage to be
        // done.
        run.Mode.TriggerNextStageInStagedFight("Duel");
        run.Foes[0].SetHitpointsFraction(0.4f, "test");
        Kill(run.Heroes);
        Assert.True(run.StepUntil(() => run.State == State.Placement, 20), run.State.ToString());
        // Between attempts no staged fight is running; only the progress of the boss is kept.
        Assert.False(run.Mode.IsInStagedFight);

        run.Fight();
        Assert.True(run.StepUntil(() => run.Mode.IsInStagedFight, 1));
        // The tag is compared in small letters although the script writes Second, and the health
        // is rounded, so that tiny differences don't matter.
        Assert.Equal(("second", 0.4f), (run.Foes[0].StagedFight!.StageDef!.Tag, MathF.Round(run.Foes[0].HealthNormalised, 2)));
    }

    /// <summary>
    /// A lesson that forces a hero's ability is dropped if that hero isn't in the run, since the
    /// player could never fulfil it. Tulve isn't among the two heroes here, the Wizard is.
    /// </summary>
    [Fact]
    public void Nobody_waits_for_the_power_of_a_hero_who_stayed_at_home()
    {
        using var run = DungeonRun.Through("harbour_3", [Wizard, CharacterTypeId.CorvanGenericPaladin], 30);
        run.Place();
        // The field is private and found by its name, so renaming it makes this line throw rather
        // than the assertion fail.
        var lesson = (TutorialState)typeof(PlayerGo).GetField("_tutorial", BindingFlags.Instance | BindingFlags.NonPublic)!.GetValue(run.Player)!;
        // The absent hero has to come first: both rounds share one lesson, and an ability left
        // from the Wizard would hide whether Tulve's was refused.
        foreach (var (hero, isHere) in new[] { (CharacterTypeId.Tulve, false), (Wizard, true) })
        {
            run.Player.AddTutorialEffect(new TriggerEffect { EffectType = EffectType.TutorialForcedHeroAbility, HeroTypeId = hero });
            Assert.Equal(isHere, lesson.ForcedHeroAbility is not null);
        }
    }

    /// <summary>
    /// The run starts at room index 9, whose fight becomes a staged one as it begins. The client
    /// joins before placement and must have learned of it from the server after 175 more steps.
    /// </summary>
    [Fact]
    public void A_client_follows_the_staged_fight_of_its_room()
    {
        using var run = DungeonRun.Through("harbour_3", [Wizard, CharacterTypeId.CorvanGenericPaladin], 30,
            change: args => args.GameConfig.ParamsPlacementRpg.RoomFlow.StartRoomIndex = 9);
        var client = run.Join();
        run.Place();
        run.PickBoosts();
        run.Fight();
        Assert.True(run.StepUntil(() => run.Mode.IsInStagedFight, 1));
        run.Step(35 * 5);
        Assert.True(client.GameMode.IsInStagedFight);
        Nothing.IsWrong(run.Faults);
    }

    /// <summary>
    /// Each row spoils one piece of a sound script and gives the fault expected for it. The piece
    /// must occur in the script letter for letter, otherwise Replace changes nothing and the fault
    /// is missing. The row with "left", "Points" hits only the name of the path, as the arrivalPath
    /// isn't followed by Points; so the enemy still asks for "left" and "lift" is suggested.
    /// </summary>
    [Theory]
    [InlineData("\"uniqueIndex\": 1", "\"uniqueIndex\": 5", "Enemies[1].uniqueIndex 5 is that of none in the room; there are 0 (ArcherPig), 1 (ShieldPig).")]
    [InlineData("\"left\", \"Points\"", "\"lift\", \"Points\"", "Enemies[1].arrivalPath \"left\" is none of the Paths; did you mean \"lift\"?")]
    [InlineData("\"Activate\"", "\"SetMode\"",
        "Enemies[1] may wait for ever, and the room would never end: no trigger without an area has an effect Activate or KillAllWithTag for one of its tags.")]
    [InlineData("\"FlagRaised\", \"Variable\": \"open\"", "\"FlagRaised\", \"Variable\": \"opne\"",
        "Triggers[0].conditions[0].Variable \"opne\" is no flag that anything raises; did you mean \"open\"?")]
    [InlineData("hitpoints_percent", "hitpoint_percent",
        "StatsModification.flat_bonus.hitpoint_percent is no field of StatBonusDef; did you mean \"hitpoints_percent\"?")]
    [InlineData("\"regularattack: 2\"", "\"regularatack: 2\"",
        "StagedFights[0].Stages[0].Characters[0].Actions[0] \"regularatack\" is no action of ArcherPig; did you mean \"regularattack\"?")]
    [InlineData("\"RaiseFlag\"", "\"TutorialForcedSpell\"",
        "Triggers[1].effects[0] TutorialForcedSpell does nothing in a run, which has no places for spells.")]
    [InlineData("\"Activate\", \"TargetTag\"", "\"SetMode\", \"Parameter\": \"LookForFihgt\", \"TargetTag\"",
        "Triggers[0].effects[0].Parameter \"LookForFihgt\" is no AiMode; did you mean \"LookForFight\"?")]
    [InlineData("\"RaiseFlag\"", "\"ShowMsgBox\", \"MsgBox\": { \"Text\": \"hullo\" }",
        "Triggers[1].effects[0].MsgBox \"hullo\" is no text of the table TutorialTexts.")]
    [InlineData("\"RaiseFlag\"", "\"TutorialForcedHeroAbility\", \"ShowSpot\": true",
        "Triggers[1].effects[0].ShowSpot shows nothing in a run, which has no portraits to point at.")]
    public void The_check_names_what_a_script_gets_wrong(string part, string broken, string fault)
    {
        const string script = """
            {
              "Enemies": [{ "uniqueIndex": 0, "name": "boss" }, { "uniqueIndex": 1, "tags": "late", "arrivalPath": "left" }],
              "Paths": [{ "Name": "left", "Points": [[-2, 7], [2, 7]] }],
              "StatsModification": { "flat_bonus": { "hitpoints_percent": 0.2 } },
              "Triggers": [
                { "conditions": [{ "ConditionType": "FlagRaised", "Variable": "open" }], "effects": [{ "EffectType": "Activate", "TargetTag": "late" }] },
                { "conditions": [{ "ConditionType": "OnStart" }], "effects": [{ "EffectType": "RaiseFlag", "Variable": "open" }] }
              ],
              "StagedFights": [{ "Name": "Duel", "Stages": [{ "Tag": "Only", "Characters": [{ "TiledName": "boss", "Actions": ["regularattack: 2"] }] }] }]
            }
            """;
        // The first entry has no unique_index and counts as 0, the second has 1. These are the two
        // numbers that the script may use, and the first row's fault lists them.
        using var content = new ContentFolder(("scripts/cellar_1.json", script.Replace(part, broken)),
            ("world/export/rooms/cellar_1.json",
                """{ "enemy_layout": { "entries": [{ "character_type": "ARCHER_PIG" }, { "character_type": "SHIELD_PIG", "unique_index": 1 }] } }"""));
        using var written = new WrittenMembers();
        // Looks for the one fault among all that are found, so a row may cause others besides.
        Assert.Contains("content/scripts/cellar_1.json: " + fault, new CastRule().FindFaults(content.Host));
    }

    /// <summary>
    /// EndLevel in the first of two rooms finishes the whole run as won, without passing through
    /// the second.
    /// </summary>
    [Fact]
    public void A_script_can_win_the_run_before_its_last_room()
    {
        using var scripted = new ScriptedRun("""
            {
              "Enemies": [{ "uniqueIndex": 0, "tags": "only" }],
              "Triggers": [{ "conditions": [{ "ConditionType": "AllDeadWithTag", "TargetTag": "only" }], "effects": [{ "EffectType": "EndLevel" }] }]
            }
            """, [Foe(Pig, 4, 8)], rooms: 2);
        var run = scripted.Run;
        run.Fight();
        Kill(run.Foes);
        Assert.True(run.StepUntil(() => run.Phase == LevelPhase.Phase.Completed, 10), run.Phase.ToString());
        // Goes on for 280 steps to show that the run really stays where it was won and doesn't
        // move to the next room afterwards.
        run.Step(35 * 8);
        Assert.Equal((State.Battle, 0), (run.State, run.Mode.CurrentRoomIndex));
        var result = run.Scene.GetCachedGameResult(TeamId.HeroesA)!;
        // Both rooms are counted as completed in the result, though only the first was fought in.
        Assert.Equal((Proto.Level.GameResult.GameResult.Types.Outcome.Won, 2), (result.Outcome, result.PlacementRpgParams.CompletedRoomIds.Count));
    }

    /// <summary>
    /// The archer at 4, 9 stands edge to edge with the spikes at 4, 8, and the rocks at 1, 6 and 2,
    /// 5 differ by one in both directions, so they meet at a corner. The ShieldPig at 5, 9 touches
    /// the spikes by a corner only and must not be named.
    /// </summary>
    [Fact]
    public void The_check_names_who_would_stand_beside_spikes_and_walls_with_open_corners()
    {
        const string room = """
            {
              "enemy_layout": {
                "entries": [
                  { "character_type": "ARCHER_PIG", "absolute_position": { "x": 4, "y": 9 } },
                  { "character_type": "SHIELD_PIG", "absolute_position": { "x": 5, "y": 9 }, "unique_index": 1 }
                ],
                "scaffolds": [
                  { "character_type": "TEST_BOX_ONE", "absolute_position": { "x": 4, "y": 8 } },
                  { "character_type": "ROCK_SCAFFOLD_HEIGHT_1", "absolute_position": { "x": 1, "y": 6 } },
                  { "character_type": "ROCK_SCAFFOLD_HEIGHT_1", "absolute_position": { "x": 2, "y": 5 } }
                ]
              }
            }
            """;
        // The folder holds nothing but what is listed here, so the two character files that the
        // room depends on are copied from the shipped content.
        using var content = new ContentFolder(("world/export/rooms/cellar_1.json", room),
            ("characters/spike_trap.json", ContentIndex.Default.Find("characters/spike_trap.json")!.ReadText()),
            ("characters/block.json", ContentIndex.Default.Find("characters/block.json")!.ReadText()));
        // Collection wants exactly these two faults in this order. Faults about other files are
        // filtered out first, since they aren't the concern here.
        Assert.Collection(new CastRule().FindFaults(content.Host).Where(fault => fault.StartsWith("content/world/export/rooms/")),
            stung => Assert.StartsWith("content/world/export/rooms/cellar_1.json: ArcherPig at 4, 9 is stung by the TestBoxOne at 4, 8", stung),
            open => Assert.StartsWith("content/world/export/rooms/cellar_1.json: the wall at 2, 5 touches that at 1, 6 with a corner only", open));
    }

    /// <summary>
    /// The script sets the mode to "9", which is none, and the sleeper is expected to wake
    /// nevertheless.
    /// </summary>
    [Fact]
    public void A_mode_that_there_isnt_wakes_a_sleeper_too()
    {
        using var scripted = new ScriptedRun("""
            {
              "Enemies": [{ "uniqueIndex": 0, "tags": "guard", "mode": "Sleep" }],
              "Triggers": [{ "conditions": [{ "ConditionType": "OnStart" }],
                "effects": [{ "EffectType": "SetMode", "TargetTag": "guard", "Parameter": "9", "Delay": 1 }] }]
            }
            """, [Foe(Pig, 4, 10)]);
        var run = scripted.Run;
        run.Place();
        // False means that the whole time passed without his waking: the OnStart trigger has no
        // effect during placement.
        Assert.False(run.StepUntil(() => run.Foes[0].CurrentBrainId != CharacterGo.BrainId.Sleeping, 20));      // nor does he tease anybody meanwhile
        run.Fight();
        // Still asleep as the fight begins, because the effect waits for its Delay of 1.
        Assert.Equal(CharacterGo.BrainId.Sleeping, run.Foes[0].CurrentBrainId);
        Assert.True(run.StepUntil(() => run.Foes[0].CurrentBrainId != CharacterGo.BrainId.Sleeping, 3), run.Faults);
    }
}
