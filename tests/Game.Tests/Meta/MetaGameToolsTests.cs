/*
 * Pins down the rules that MetaGameTools applies to a player's levels, heroes, prices, teams and
 * new-item marks. Each test builds its own MadeUpPlayer, fills in the rules, world data and
 * inventory it needs, and then asks player.Meta or a static helper. Rules are set before the
 * question is asked, and NotAvailable is the expected answer where no number exists. Most cases
 * sit at a boundary, such as an exact price or the end of a list.
 */
using Proto;
using Proto.GameCurrency;
using Proto.GameData.PlayerSettings;
using static Game.Client.MetaGameTools;
using HeroLevels = Proto.DynamicMetaGameSetup.Types.HeroLevelUpPerLevelMeta.Types;

/// <summary>
/// Classes in one xUnit collection don't run in parallel. That matters because GetHeroSynergies is
/// static and takes no player, yet answers from the one made last, so two tests at once would see
/// each other's data.
/// </summary>
[Collection("Player")]
public class MetaGameToolsTests
{
    private const CharacterTypeId Odo = CharacterTypeId.CorvanGenericPaladin, Ambrose = CharacterTypeId.PellixGenericWizard, Nix = CharacterTypeId.Tulve;

    /// <summary>
    /// Level 1 reads the first entry and level 2 the second, while level 0 is treated like level 1.
    /// Experience equal to the requirement is enough: 100 of 100 levels up at level 1, but 99 of
    /// 100 at level 0 does not.
    /// </summary>
    [Theory]
    [InlineData(0, 100, false)]
    [InlineData(1, 100, true)]
    [InlineData(2, 200, false)]
    [InlineData(3, NotAvailable, false)]        // the last entry is the highest level's
    public void Players_level_up_by_their_experience(int level, int needed, bool canLevelUp)
    {
        using var player = new MadeUpPlayer(made => made.World.PlayerProfileSettings[0].PlayerLevelUpSettings.LevelUpXpRequirements.Add([100, 200, 300]));
        player.Inventory.Player.Level = level;
        player.Has(MadeUpPlayer.PlayerXp, level == 1 ? 100 : 99);

        Assert.Equal(needed, player.Meta.CalcXpRequirementForNextLevel());
        Assert.Equal(canLevelUp, player.Meta.CanLevelUp());
        Assert.Equal(needed == NotAvailable, player.Meta.IsPlayerMaxLevel());
    }

    [Fact]
    public void A_prize_grows_by_currencies_and_the_given_one_stays()
    {
        using var player = new MadeUpPlayer();
        var given = new Prize { GameCurrencies = { new GameCurrencyStack { CurrencyEnumId = MadeUpPlayer.Gold, Count = 5 } } };
        // Stacks of the same currency merge, 5 + 2 = 7 gold, and a currency the prize lacks is
        // appended, here 1 energy. The sum must be a separate object, since the given prize may
        // belong to shared game data.
        var sum = player.Meta.CreatePrize(given,
            [new() { CurrencyEnumId = MadeUpPlayer.Gold, Count = 2 }, new() { CurrencyEnumId = MadeUpPlayer.Energy, Count = 1 }]);
        Assert.Equal([7, 1], sum.GameCurrencies.Select(stack => stack.Count));
        Assert.Equal(5, given.GameCurrencies[0].Count);
    }

    /// <summary>
    /// For a hero the level is clamped to the list, so -2 costs the same as 1 and 7 the same as 3.
    /// A hero the player has no entry for gives NotAvailable.
    /// </summary>
    [Theory]
    [InlineData(1, 100)]
    [InlineData(3, 300)]
    [InlineData(7, 300)]
    [InlineData(-2, 100)]
    public void Costs_by_level_hold_beyond_their_ends(int level, int gold)
    {
        using var player = new MadeUpPlayer();
#pragma warning disable CS0612      // these rules have no newer place
        player.Rules.PlayerLevel = new() { LevelUpCardGoldRequirements = { 100, 200, 300 } };
#pragma warning restore CS0612
        player.Hero(Odo, Rarity.Common);
        Assert.Equal(gold, player.Meta.GetGoldRequiredForLevelingUpCard(level, Odo));
        Assert.Equal(NotAvailable, player.Meta.GetGoldRequiredForLevelingUpCard(level, Nix));
        // The overload by rarity follows a straight line and isn't clamped: level 7 gives 550 and
        // level -2 gives 100, although the list above runs from 100 to 300.
        Assert.Equal((level + 4) * 50, player.Meta.GetGoldRequiredForLevelingUpCard(level, Rarity.Legendary));
    }

    /// <summary>
    /// A hero with a star is collected. One without a star is uncollected if there are cards for it
    /// or it is named in HeroesNotOwned, and locked otherwise. Rarity.Invalid means no filter,
    /// which is why the epic Ambrose drops out only when Rarity.Rare is asked for. Results keep the
    /// order in which the heroes were added.
    /// </summary>
    [Fact]
    public void Heroes_are_collected_uncollected_or_locked()
    {
        using var player = new MadeUpPlayer();
        player.Hero(Odo, Rarity.Rare, level: 3, starRank: 1);
        player.Hero(Ambrose, Rarity.Epic, cards: 4);
        player.Hero(Nix, Rarity.Common);
        player.Hero(CharacterTypeId.OswennaGenericArcher, Rarity.Rare);
        player.Inventory.HeroesNotOwned.Add(CharacterTypeId.OswennaGenericArcher);

        player.Meta.GetCollectedHeroIds(out var collected, Rarity.Invalid);
        player.Meta.GetUncollectedHeroIds(out var uncollected, Rarity.Invalid);
        player.Meta.GetUncollectedHeroIds(out var rare, Rarity.Rare);
        player.Meta.GetLockedHeroIds(out var locked, Rarity.Invalid);
        Assert.Equal([Odo], collected);
        Assert.Equal([Ambrose, CharacterTypeId.OswennaGenericArcher], uncollected);
        Assert.Equal([CharacterTypeId.OswennaGenericArcher], rare);
        Assert.Equal([Nix], locked);
    }

    /// <summary>
    /// With no star a hero can only evolve, which takes 10 cards and 100 gold; the second row has
    /// gold enough for a level but is still not counted. With a star it can level up for 50 gold,
    /// as long as both the star limit and the player limit lie above its level. The last row fails
    /// because no cost row leads to level 3, however much gold there is.
    /// </summary>
    [Theory]
    [InlineData(0, 10, 100, 1)]             // evolves to its first star
    [InlineData(0, 9, 100, 0)]              // one card short, and no star to level up with
    [InlineData(1, 0, 50, 1)]               // levels up
    [InlineData(1, 0, 49, 0)]
    [InlineData(1, 0, 50, 0, 1)]            // takes another star first
    [InlineData(1, 0, 50, 0, 5, 1)]         // can't run further ahead of the player
    [InlineData(1, 0, 500, 0, 5, 5, 2)]     // has learnt everything
    public void Heroes_that_can_take_a_step_are_counted_once(int starRank, int cards, int gold, int count, int highestByStars = 5, int highestByPlayer = 5,
        int level = 1)
    {
        using var player = new MadeUpPlayer();
        player.Rules.HeroEvolve = new() { EvolveCosts = { new DynamicMetaGameSetup.Types.HeroEvolveMeta.Types.EvolveCost { ToStarRank = 1, Rarity = Rarity.Rare,
            CardsRequired = 10, Price = Price(100) } } };
        player.Rules.HeroLevelUpPerLevel = new()
        {
            StarRankLimits = { new HeroLevels.StarRankLimits { StarRank = 1, MaxLevel = highestByStars } },
            PlayerLevelLimits = { new HeroLevels.PlayerLevelLimits { PlayerLevel = 1, MaxLevel = highestByPlayer } },
            CostPerRarityAndLevel = { new HeroLevels.Cost { Rarity = Rarity.Rare,
                CostPerLevel = { new HeroLevels.Cost.Types.CostPerLevel { ToLevel = 2, GoldPerLevel = 50 } } } },
        };
        player.Hero(Odo, Rarity.Rare, level, starRank, cards);
        player.Has(MadeUpPlayer.Gold, gold);

        Assert.Equal(count, player.Meta.HeroesCountToUpgrade());
        // Only the first row both starts without a star and expects a count, so evolving must be
        // affordable there and nowhere else.
        Assert.Equal(starRank == 0 && count == 1, player.Meta.CanAffordEvolveHero(Odo));
        // The argument is the current level, so 2 looks for a row with ToLevel 3 and finds none.
        // Passing the target level instead would return the 50 gold row.
        Assert.Null(player.Meta.GetHeroLevelUpPrice(2, Rarity.Rare));
    }

    /// <summary>
    /// Stars, level and special ability must all be at their highest. The highest level is the one
    /// allowed at the last star rank, so level 25 at four stars is full for that rank but not
    /// finished.
    /// </summary>
    [Theory]
    [InlineData(5, 30, 5, true)]
    [InlineData(4, 25, 5, false)]       // cards still bring the last star
    [InlineData(5, 29, 5, false)]
    [InlineData(5, 30, 4, false)]
    public void Cards_are_of_no_use_to_a_hero_who_has_reached_everything(int stars, int level, int power, bool isFinished)
    {
        using var player = new MadeUpPlayer();
        player.Rules.HeroPowerUpgradeRules = new() { MaxUpgradeLevel = 5 };
        player.Rules.HeroLevelUpPerLevel = new()
        {
            StarRankLimits = { new HeroLevels.StarRankLimits { StarRank = 4, MaxLevel = 25 }, new HeroLevels.StarRankLimits { StarRank = 5, MaxLevel = 30 } },
        };
        player.Hero(Odo, Rarity.Rare, level, stars).SpecialAbilityLevel = power;
        Assert.Equal(isFinished, player.Meta.DoesPlayerAlreadyOwnHeroOrSpellAtMaxLevel(
            new() { Prize = new() { HeroCards = { new HeroCardStack { Id = Odo, Count = 8 } } } }));
    }

    /// <summary>
    /// List order decides, not the level: Odo appears at 12 and then at 8, and 12 is returned. A
    /// prize by level needs an exact match, so 9 gives null instead of falling back to 8.
    /// </summary>
    [Fact]
    public void Unlock_levels_come_from_the_first_prize_that_holds_the_hero()
    {
        using var player = new MadeUpPlayer(made => made.World.PlayerProfileSettings[0].PlayerLevelUpSettings.LevelUpPrizes.Add(
        [
            new PlayerProfileSettings.Types.PlayerLevelUpSettings.Types.PlayerLevelUpPrize { PlayerLevel = 12, Prize = new Prize { HeroUnlocks = { Odo } } },
            new PlayerProfileSettings.Types.PlayerLevelUpSettings.Types.PlayerLevelUpPrize { PlayerLevel = 8, Prize = new Prize { HeroUnlocks = { Odo } } },
        ]));
        Assert.Equal(12, player.Meta.GetPlayerLevelToUnlockHero(Odo));
        Assert.Equal(NotAvailable, player.Meta.GetPlayerLevelToUnlockHero(Nix));
        Assert.NotNull(player.Meta.GetPlayerLevelUpPrize(8));
        Assert.Null(player.Meta.GetPlayerLevelUpPrize(9));
    }

    [Fact]
    public void Passives_cost_tokens_of_the_heros_element()
    {
        using var player = new MadeUpPlayer();
        // The cost list is indexed by passive level starting at 1, so its single row prices level
        // 1. The player owns exactly 3 fire essences, the smallest number that suffices.
        player.Rules.PassiveRules = new() { HeroLevelRequirements = { 1, 5 },
            SkillOneLevelUpCost = { new DynamicMetaGameSetup.Types.PassiveRules.Types.LevelUpCost { Essence = 3 } } };
        player.Inventory.ElementalTokens.Add(new Proto.Player.Inventory.Types.ElementalToken { ElementalType = ElementalType.Fire,
            TokenType = TokenType.Essence, NumberOwned = 3 });

        Assert.True(player.Meta.CanAffordPassiveAtLevel(ElementalType.Fire, 1, 0));
        Assert.False(player.Meta.CanAffordPassiveAtLevel(ElementalType.Water, 1, 0));
        Assert.False(player.Meta.CanAffordPassiveAtLevel(ElementalType.Fire, 2, 0));      // no row for it
        // Requirements are indexed from 0 and, unlike the gold costs, aren't clamped: both -1 and
        // 2 fall outside the two entries and give NotAvailable.
        Assert.Equal([NotAvailable, 1, 5, NotAvailable], new[] { -1, 0, 1, 2 }.Select(player.Meta.GetPassiveHeroLevelUnlockRequirement));
    }

    /// <summary>
    /// AreSavedLoadoutsDifferent minds the order of heroes, AreSavedLoadoutsContentDifferent
    /// doesn't, so swapping Odo and Nix shows only in the first. A missing team differs from any
    /// real one, while two missing teams are equal.
    /// </summary>
    [Theory]
    [InlineData("Odo Nix", "Odo Nix", false, false)]
    [InlineData("Odo Nix", "Nix Odo", true, false)]
    [InlineData("Odo", "Odo Nix", true, true)]
    [InlineData("Odo", null, true, true)]
    [InlineData(null, null, false, false)]
    public void Saved_teams_differ_by_their_heroes(string? first, string? second, bool differ, bool contentsDiffer)
    {
        using var player = new MadeUpPlayer();
        Assert.Equal(differ, player.Meta.AreSavedLoadoutsDifferent(Team(first), Team(second)));
        Assert.Equal(contentsDiffer, player.Meta.AreSavedLoadoutsContentDifferent(Team(first), Team(second)));

        static SavedLoadout? Team(string? names) => names is null ? null : new SavedLoadout
        {
            Heroes = { names.Split(' ').Select(name => new SavedLoadout.Types.SavedLoadoutHero { HeroId = name == "Odo" ? Odo : Nix }) },
        };
    }

    [Fact]
    public void An_owned_heros_level_is_raised_by_rarity_element_and_boost()
    {
        using var player = new MadeUpPlayer();
        player.Rules.CharacterRarity = new() { LevelIncreaseEpic = 2 };
        player.Hero(Ambrose, Rarity.Epic, level: 5, starRank: 1);
        player.World.Heroes.Heroes_[0].ElementalType = ElementalType.Fire;
        player.Inventory.UnlockHeroBoosts.Add(new Proto.Player.Inventory.Types.UnlockHeroBoost { HeroId = Ambrose, LevelsBoosted = 3,
            ExpireAt = player.Now + 100 });

        // Level 5 gains 2 for being epic and 3 from the boost that hasn't expired; the remaining 6
        // of the 16 come from the fire enhancement.
        Assert.Equal(16, player.Meta.GetAdjustedHeroLevelFromInventory(Ambrose,
            new ElementalEnhancement { SuperiorPresence = { ElementalType.Fire }, StrongPresence = { ElementalType.Fire } }));
        // A hero the player doesn't own has level 0, and a null enhancement is accepted.
        Assert.Equal(0, player.Meta.GetAdjustedHeroLevelFromInventory(Nix, null));
        Assert.Throws<ArgumentOutOfRangeException>("rarity", () => player.Meta.GetRarityCorrectedHeroLevel(Rarity.Legendary, 1));
    }

    /// <summary>
    /// Synergies come in list order, a repeated title is taken once, and the list stops at six, so
    /// "more 5" and "more 6" are cut. The 0 in the team stands for no hero. "leader" needs Odo as
    /// leader, so it is missing from the first call and heads the second.
    /// </summary>
    [Fact]
    public void Six_synergies_with_different_titles_are_the_most()
    {
        using var player = new MadeUpPlayer();
        player.Hero(Odo, Rarity.Rare, level: 1, starRank: 1);
        player.World.Synergies = new() { Synergies_ = { Of("leader", leader: true), Of("absent", element: ElementalType.Water), Of("twice"), Of("twice") } };
        for (int i = 0; i < 7; i++) player.World.Synergies.Synergies_.Add(Of($"more {i}"));

        Assert.Equal(["twice", "more 0", "more 1", "more 2", "more 3", "more 4"], GetHeroSynergies([Odo, 0], 0, null)!.Select(synergy => synergy.Title));
        Assert.Equal("leader", GetHeroSynergies([Odo], Odo, null)![0].Title);

        static Synergies.Types.Synergy Of(string title, bool leader = false, ElementalType? element = null)
        {
            var synergy = new Synergies.Types.Synergy { Title = title };
            if (leader) synergy.Heroes.Add(new Synergies.Types.HeroRequirement { Id = Odo, IsLeader = true });
            if (element is { } type) synergy.Elements.Add(new Synergies.Types.ElementalRequirement { Type = type });
            return synergy;
        }
    }

    [Fact]
    public void Marks_go_at_once_and_the_server_is_told()
    {
        using var player = new MadeUpPlayer();
        var marks = player.Inventory.NewItems;
        // Odo is marked twice to show below that consuming removes one mark per request, not every
        // mark for that hero.
        marks.Heroes.Add([Odo, Odo, Nix]);
        marks.GameModes.Add(new Proto.Player.NewGameModeItem { GameModeSlotId = 7, Pointer = new() { CurrentDungeonAreaIdx = 2, CurrentDungeonIdx = -1 } });
        Assert.True(player.Meta.IsNewItem(7, 2));
        Assert.False(player.Meta.IsNewItem(7, 1));

        // A request is all or nothing: Nix is marked, but feature 4 isn't, so no mark goes and
        // nothing is queued for the server.
        player.Meta.ConsumeNewItems(new() { Features = 4, Heroes = { Nix } });      // that feature is not new any more
        Assert.Equal((3, 0), (marks.Heroes.Count, player.Player.APIClient.GetQueueSize()));
        // Here everything asked for is marked, so one Odo goes locally without waiting for a
        // reply, and one call is queued.
        player.Meta.ConsumeNewItems(new() { Heroes = { Odo } });
        Assert.Equal([Odo, Nix], marks.Heroes);
        Assert.Equal(1, player.Player.APIClient.GetQueueSize());
    }

    private static GameCurrencyPrice Price(int gold) => new() { Items = { new GameCurrencyPriceItem { CurrencyEnumId = MadeUpPlayer.Gold, Amount = gold } } };
}
