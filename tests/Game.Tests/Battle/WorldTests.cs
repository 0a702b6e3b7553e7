/*
 * Checks how game content is looked up: chest contents by player level, formations by the number
 * of slots in each row, and boosts by id. The first two tests hand their definitions straight to
 * the code. The boost test puts JSON files in a content folder and calls World.LoadWorld once a
 * player exists, because the heroes of that player decide which boosts are made.
 */
using Game.Battle;
using Proto;
using static Game.Battle.BriefSlotType;

public class WorldTests
{
    /// <summary>
    /// The highest level reached counts. A player of level 5 passes the entries for 1 and 5 and
    /// gets the earlier of the two for 5, a player of level 4 falls back to 1, and level 0 reaches
    /// nothing, which gives null and level 0.
    /// </summary>
    [Theory]
    [InlineData(5, 5, "first")]
    [InlineData(4, 1, "start")]
    [InlineData(0, 0, null)]
    public void A_chest_gives_what_the_player_has_reached(int playerLevel, int chestLevel, string? name)
    {
        // Only the entry called first carries GuaranteePrizes, which tells it from the other one
        // of the same level.
        Chest.Types.ChestContents At(int level, string code) => new() { AvailableAtPlayerLevel = level, GuaranteePrizes = code == "first" };
        var chest = new Chest { Contents = { At(1, "start"), At(5, "first"), At(5, "second"), At(7, "late") } };
        var found = World.FindChestContentForPlayerLevel(chest, playerLevel, out int level);
        Assert.Equal((chestLevel, name == "first"), (level, found?.GuaranteePrizes ?? false));
        Assert.Equal(name is null, found is null);
    }

    [Fact]
    public void Formations_sort_their_places_and_leave_out_what_is_wrong()
    {
        var patterns = new[] { new PatternDef { Name = "three", Offsets = [[1, 0], [2, 0], [3, 0]] } };
        ConfigurationDef Make(string name, params BriefSlotType[] slots) => new() { Name = name, Pattern = "three", Slots = slots };
        var formations = new Formations([Make("wedge", F2, F1, B1), Make("wedge", F1, F2, F3), Make("bare", F, F1, F2), Make("twice", M1, M1, F2)], patterns);

        var wedge = Assert.Single(formations.AllFormations);
        // The offsets follow the slot numbers, not the order in which they were written: F2 was
        // given X 1 and F1 was given X 2, so the front row reads 2, 1.
        Assert.Equal([2f, 1f], wedge.Offsets[Formations.SlotType.Front].Select(offset => offset.X));
        // A formation is found by its exact counts. The wedge has two F slots and one B slot, so
        // asking for one in the middle as well finds nothing.
        Assert.Same(wedge, formations.GetFormation(2, 0, 1));
        Assert.Null(formations.GetFormation(2, 1, 1));
        Assert.Equal(
            "Configuration wedge is defined twice\nConfiguration bare: Unknown slot id F, index 0\nConfiguration twice: Duplicate slot id M1, index 1\n",
            formations.Errors);
    }

    [Fact]
    public void A_boost_for_all_heroes_becomes_one_for_each_that_the_login_knows()
    {
        using var content = new ContentFolder(
            ("boosts/a.json", """{ "Boosts": [{ "IdToMatchWithBoostAsset": "fury", "GenerateForAllHeroes": true, "Duration": 2, "Target": { "Team": "HeroesOnSameTeam" } }, { "IdToMatchWithBoostAsset": "tea", "Duration": 1 }] }"""),
            ("boosts/b.json", """{ "Boosts": [{ "IdToMatchWithBoostAsset": "tea", "Duration": 5 }] }"""),
            ("formations.json", "{}"), ("addresses.txt", "World/formations = formations.json\nlabel World/Boosts = boosts"));
        // The world is loaded again for each set of heroes, and boosts made for the first player
        // must not be left over for the second.
        foreach (var heroes in new CharacterTypeId[][] { [CharacterTypeId.Tulve, CharacterTypeId.PellixGenericWizard], [CharacterTypeId.PellixGenericWizard] })
        {
            using var player = new MadeUpPlayer(made => { foreach (var hero in heroes) made.Hero(hero, Rarity.Common); }, content.Host);
            World.LoadWorld();
            // The general boost is replaced by one for each hero, with the hero's name added to
            // its id, and can no longer be found under its plain id. Both tea entries stay in the
            // list, although a lookup finds just one.
            Assert.Equal([.. heroes.Select(hero => $"fury_{hero}"), "tea", "tea"], World.BoostItems.Select(boost => boost.IdToMatchWithBoostAsset));
            Assert.False(World.GetBoostDef("fury", out _));

            Assert.True(World.GetBoostDef("fury_PellixGenericWizard", out var fury));
            Assert.Equal((2, CombatMaths.TargetTeam.HeroesOnSameTeam), (fury!.Duration, fury.Target!.Team));
            // Each copy keeps the duration and team of its model but is narrowed to its own hero.
            Assert.Equal([CharacterTypeId.PellixGenericWizard], fury.Target.CharactersAllowed!);
            Assert.True(World.GetBoostDef("tea", out var tea));
            Assert.Equal(5, tea!.Duration);     // the later file counts
        }
    }
}
