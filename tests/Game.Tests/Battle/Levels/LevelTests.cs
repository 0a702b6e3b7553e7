/*
 * Covers the frame of a level: how time is cut into steps, which phases it passes, who may
 * connect, what blocks the way, who is registered and which resources it needs. Most tests start
 * from the same small battle of one wizard against another and then work on its level or scene
 * directly. The resource tests walk through the game's assets and collect into a set or a
 * dictionary.
 */
using Battles;
using Engine;
using Game.Battle;
using Proto;
using static Battles.Fighter;
using static Game.Battle.LevelPhase;

public class LevelTests
{
    private static Battle Anybody() => Battle.With(Hero(CharacterTypeId.PellixGenericWizard, 3, 2), Enemy(CharacterTypeId.MagicWizardPig, 3, 9));

    /// <summary>
    /// Steps are the scaled time times 35, rounded, and at least one if time passes at all. Half a
    /// second makes 17.5, so 18 steps of 0.5 / 18. Only 6 of them are run at normal speed, which
    /// plays a third of the frame, but all 18 at triple speed, since the limit grows with the
    /// scale.
    /// </summary>
    [Theory]
    [InlineData(0.02f, 1, 1, 0.02f)]
    [InlineData(2.5f / 35, 1, 2, 1.25f / 35)]      // halves go to the even number
    [InlineData(3.5f / 35, 1, 4, 0.875f / 35)]
    [InlineData(0.5f, 1, 6, 0.5f / 18)]            // slow machines drop time instead of falling behind
    [InlineData(0.5f / 3, 3, 18, 0.5f / 18)]
    [InlineData(0.02f, 0, 0, 0)]
    public void A_frame_is_cut_into_equal_steps(float frame, float scale, int steps, float length)
    {
        using var battle = Anybody();
        Clock.Scale = scale;
        battle.Host.Step(frame);
        Assert.Equal(steps, Dt.NumSubSteps);
        Assert.Equal(length, Dt.Fixed, 1e-6f);
    }

    [Fact]
    public void A_level_goes_through_its_phases_and_pauses_outside_the_fight()
    {
        using var battle = Anybody();
        var phase = battle.Level.GameMode.LevelPhase;
        // The battle comes back from its set-up already running, with combat on.
        Assert.Equal((Phase.Running, LevelGo.PauseMode.NotPaused, true), (phase.CurrentPhase, battle.Level.CurrentPauseMode, battle.Scene.Combat.Enabled));
        // A phase is only requested here. The step after it carries the change out, and with it
        // the pause.
        phase.RequestPhase(Phase.Intermission);
        battle.Step();
        Assert.Equal((LevelGo.PauseMode.SoftPause, false), (battle.Level.CurrentPauseMode, battle.Scene.Combat.Enabled));

        phase.RequestPhase(Phase.Running);
        battle.Level.GameMode.EndGame(CombatMaths.TeamId.HeroesA, "test", false, GameOverProperties.ReasonType.Completed);
        // 1.9 seconds are 66 steps, after which the level is still Completed. Ten more make 76,
        // about 2.2 seconds, and by then it must be Done.
        battle.Step((int)(1.9f * 35));
        Assert.Equal(Phase.Completed, phase.CurrentPhase);
        // Ending lowers the flag of the start as well as raising that of the end, so the two are
        // not up together.
        Assert.Equal((false, true), (battle.Level.LevelVariables!.GetFlag(GameModeBase.LevelStartedFlag),
            battle.Level.LevelVariables.GetFlag(GameModeBase.LevelEndedFlag)));
        battle.Step(10);
        Assert.Equal(Phase.Done, phase.CurrentPhase);
    }

    [Fact]
    public void Only_players_with_their_cookie_get_in()
    {
        using var battle = Anybody();
        Assert.Equal((ClientId)0, battle.Scene.OnClientConnected([1, 2, 3], out string id, out _, out _, out _));
        Assert.Equal("player", id);
        // The beginning of a right cookie is not enough, and neither is an empty one. A refused
        // client still gets a country, "ZZ".
        Assert.Equal(ClientId.Nobody, battle.Scene.OnClientConnected([1, 2], out _, out _, out string country, out _));
        Assert.Equal(ClientId.Nobody, battle.Scene.OnClientConnected([], out _, out _, out _, out _));
        Assert.Equal("ZZ", country);
    }

    [Fact]
    public void Blockers_stand_in_a_room_until_it_is_left()
    {
        using var battle = Anybody();
        var blocker = new Proto.GameData.Dungeons.RoomBlocker { GridSpacePosition = new RectInt(2, 5, 3, 1) };
        battle.Level.ActivateRoomBlocker(blocker);
        // Activated twice on purpose: one call to deactivate them all has to be enough to clear
        // the way.
        battle.Level.ActivateRoomBlocker(blocker);
        // The line runs along x = 350 and ends at y = 630 while the blocker stands. Once it is
        // gone the same line reaches 1330.
        Assert.Equal(AStar.TraceLineResult.StoppedEarly, battle.Level.TraceCollision(new(350, 350), new(350, 1330), false, out var stop));
        Assert.Equal(new Vector2(350, 630), stop);
        battle.Level.DeactivateAllRoomBlockers();
        Assert.Equal(AStar.TraceLineResult.ReachedEndPos, battle.Level.TraceCollision(new(350, 350), new(350, 1330), false, out _));
    }

    [Fact]
    public void The_registry_knows_who_is_there()
    {
        using var battle = Anybody();
        var registry = battle.Scene.Registry;
        // Magic and the cheat manager, which may be missing, are taken off first, so that what
        // remains is a fixed number, six.
        Assert.Equal(2 + 1 + 1 + 2, registry.CountSyncedGos() - registry.AllMagic.Count - (registry.CheatManager is null ? 0 : 1));
        Assert.Same(battle.Heroes[0], registry.GetAllHeroes().Single());
        Assert.Same(battle.Enemies[0], registry.FindFirstCharacter(CharacterTypeId.MagicWizardPig, CombatMaths.TeamId.AllEnemies));
        // The same type must not be found when the other team is asked for.
        Assert.Null(registry.FindFirstCharacter(CharacterTypeId.MagicWizardPig, CombatMaths.TeamId.AllHeroes));
        Assert.Empty(registry.GetCharactersWithTag(""));

        battle.Scene.DestroyCharacter(battle.Enemies[0], true);
        battle.Step(10);
        Assert.Equal([battle.Heroes[0]], registry.AllCharacters);
    }

    [Fact]
    public void A_spell_that_casts_itself_is_followed_once()
    {
        using var battle = Anybody();
        var spell = Game.Battle.NewCharacterAssets.Instance!.AllSpellAssets.First(asset => asset.Def.GetAllPowerDefs().Any(power => power is not null)).Def;
        var power = spell.GetAllPowerDefs().First(power => power is not null)!;
        // The loop is written into the game's own assets, which other tests read too. The old
        // values are kept here and put back before the asserts, so a failed assert does not leave
        // the loop behind.
        var before = (power.SpellId, power.Summon);
        (power.SpellId, power.Summon) = (spell.Id, new() { CharacterId = CharacterTypeId.MagicWizardPig, Count = 2, ApplyPowerToSummons = power });

        var (summons, set) = (new Dictionary<CharacterTypeId, int>(), new LevelResourceSet());
        // The spell now leads back to itself through its power, both directly and by way of the
        // summons. The search has to end, and to count the two wizards once: a second round would
        // make more than 2.
        LevelResourceRequirements.CollectAllSummons(spell.Id, summons);
        LevelResourceRequirements.ScrapePowerForResourceRequirements(power, 1, set);
        (power.SpellId, power.Summon) = before;
        Assert.Equal(2, summons[CharacterTypeId.MagicWizardPig]);
        Assert.Contains((CharacterTypeId.MagicWizardPig, ""), set.characters);
    }

    [Fact]
    public void Who_comes_out_of_the_fallen_and_what_spells_cast_in_turn_bring_their_effects()
    {
        using var battle = Anybody();
        var (assets, set) = (Game.Battle.NewCharacterAssets.Instance!, new LevelResourceSet());
        // The box itself is scraped, but the effects looked for belong to the pig that comes out
        // of it. Below, Lightning has to bring those of ChainLightning in the same way.
        LevelResourceRequirements.ScrapeCharacterForResourceRequirements(CharacterTypeId.PigSummonBox, "", set, 1);
        Assert.All(assets.GetCharacterAsset(CharacterTypeId.SmallPigNoarmor, true)!.UsedVfxPaths, path => Assert.Contains(path, set.vfxPaths));
        LevelResourceRequirements.ScrapeSpellForResourceRequirements(SpellTypeId.Lightning, set);
        Assert.All(assets.GetSpellAsset(SpellTypeId.ChainLightning)!.UsedVfxPaths, path => Assert.Contains(path, set.vfxPaths));
    }

    [Fact]
    public void What_a_level_needs_is_counted_and_survives_the_wire()
    {
        var set = new LevelResourceSet();
        Assert.True(set.IsEmpty);
        // 0, 3 and 0 add up to 3, yet 4 is expected at the end, so a plain sum would fail here.
        foreach (int count in (int[])[0, 3, 0]) set.AddVfxPath("spark", count);
        set.AddCharacter(CharacterTypeId.MagicWizardPig, "");
        set.AddCharacter(CharacterTypeId.MagicWizardPig, "");
        // Character and second name together make the key: the first two calls leave one entry,
        // and "red" adds another.
        set.AddCharacter(CharacterTypeId.MagicWizardPig, "red");
        var writer = new TypedBinaryWriter();
        set.Serialize(writer);
        var read = LevelResourceSet.Deserialize(new TypedBinaryReader(writer.ArraySegment));
        Assert.Equal((4, 2), (read.vfxPaths["spark"], read.characters.Count));
    }
}
