/*
 * Looks through the authored world data for entries that would leave a player stuck or with
 * nothing, and gives one sentence per fault with the file and place it concerns. FindFaults reads
 * the world once into a RawWorld, then hands it to one group of checks per chapter, each an
 * iterator that only reads. Many checks hold two tables against each other, such as level caps
 * against prices or weeks against banners. The field _names must be set before the checks run,
 * because File and Weeks look names up in it.
 */
using Economy;
using Engine;
using Proto.Config.Protoworld;
using Proto.GameData.HomeBase;
using Proto.GameData.Quests;
using Proto.Player.PlayerHomeBase;
using Proto.Vantor;
using Sequence = Proto.GameData.GameMode.Selector.Types.DungeonProgression;

namespace LocalBackend;

/// Finds records that would strand a player: steps without a price, empty chests, prizes that no screen hands over.
internal sealed class EconomyRule : ContentRule
{
    /// <summary>
    /// Holds a placeholder until FindFaults replaces it with the names of the content folder; File
    /// and Weeks are only meaningful after that.
    /// </summary>
    private WorldNames _names = new("");

    public override IEnumerable<string> FindFaults(Host host)
    {
        // Without a content folder there are no authored files to check, so the rule reports
        // nothing.
        if (host.Part<AssetStore>().Index.Folder is not { } content) return [];
        _names = new WorldNames(Path.Combine(content, WorldRule.Folder));
        // Faults met while reading go into a list that is dropped here; only the checks below add
        // to the result.
        var world = WorldReader.Read(_names, new List<string>());
        // The spreads run each iterator to its end here, so the result no longer depends on _names
        // once it is returned.
        return [.. Battles(world), .. Heroes(world), .. Chests(world), .. Quests(world), .. City(world), .. Others(world), .. Weeks(world)];
    }

    /// <summary>
    /// Goes backwards from a record's id to the name it is filed under, by a linear search. The
    /// checks call it only while building a message, so sound data never pays for the search.
    /// </summary>
    private string File(string folder, AssetHeader header) =>
        $"content/world/export/{folder}/{_names.Known(folder).FirstOrDefault(record => record.Value == header.Id).Key}.json";

    private IEnumerable<string> Battles(RawWorld world)
    {
        foreach (var mode in world.GameModes)
        {
            // The pattern covers both a mode without a selector and one whose progression is
            // unspecified; either is a fault only together with a start modal that has an address.
            if (mode.Selector?.DungeonProgression is null or Sequence.Unspecified && mode.StartModal?.Address.Length > 0)
                yield return $"{File("game_modes", mode.Header)}: startModal would forget which quest or building was meant.";
            if (mode.StarRewards.Any(prize => prize.ChestPrizes.Count > 0))
                yield return $"{File("game_modes", mode.Header)}: starRewards hold a chest, which nobody opens.";
        }
        // Index() counts from 0, so nodes[0] in a message is the first node of the area.
        foreach (var area in world.DungeonAreas)
            foreach (var (i, node) in area.Nodes.Index())
                if (node.StarRewards.Any(prize => prize.ChestPrizes.Count > 0))
                    yield return $"{File("dungeon_areas", area.Header)}: nodes[{i}].starRewards hold a chest, which nobody opens.";
    }

    private static IEnumerable<string> Heroes(RawWorld world)
    {
        const string file = "content/world/metagamerules.json";
        if (world.MetaGame?.Shared is not { } rules) yield break;
        // Only rarities that some hero has need prices, and Distinct keeps a gap from being told
        // once per hero.
        foreach (var rarity in (world.Heroes?.Heroes_ ?? []).Select(hero => hero.Rarity).Distinct())
        {
            // The price is looked up by the level a hero leaves, while the message names the level
            // reached. With a cap of 3, levels 1 and 2 are looked up and a gap is told as level 2
            // or 3. Without level caps the comparison with null is false and nothing is checked.
            for (int level = 1; level < rules.LevelCaps?.MaxHeroLevel; level++)
                if (rules.HeroLevelPrice(level, rarity) is null)
                    yield return $"{file}: hero_level_up_per_level has no price for level {level + 1} of {rarity} heroes.";
            // Here the number is the star reached, not the one left, so the loop starts at 2 and
            // includes the highest rank.
            for (int stars = 2; stars <= Upgrades.HighestStarRank; stars++)
                if (rules.EvolveCost(stars, rarity) is null) yield return $"{file}: hero_evolve has no cost for star {stars} of {rarity} heroes.";
        }
        // Without passive rules the comparison with null is false, so the message can use
        // PassiveRules without a check.
        foreach (var hero in world.Heroes?.Heroes_ ?? [])
            if (hero.Passives.Count > rules.PassiveRules?.PassivesPerHero)
                yield return $"content/world/heroes.json: {hero.Id} has {hero.Passives.Count} passives; pages show the {rules.PassiveRules.PassivesPerHero} of passives_per_hero.";
        // A slot needs both a hero level that opens it and a cost for each level from 1 to
        // MaxLevel. One gap is enough for a fault, and a slot is told once however many levels
        // lack a cost. Slots count from 0 in the rules and from 1 in the message.
        for (int slot = 0; slot < rules.PassiveRules?.PassivesPerHero; slot++)
            if (rules.PassiveHeroLevel(slot) == Upgrades.NotAvailable
                || Enumerable.Range(1, rules.PassiveRules.MaxLevel).Any(level => rules.PassiveCost(level, slot).Essence == Upgrades.NotAvailable))
                yield return $"{file}: passive_rules: nobody can learn passive {slot + 1} to level {rules.PassiveRules.MaxLevel}; it lacks a hero level or a cost.";
        // Only an entry that exists and differs from Upgrades.SpellCards is a fault; a level for
        // which ByLevel gives null passes. As with heroes, the level is the one left, so the
        // message adds 1.
        for (int level = 1; level < rules.LevelCaps?.MaxSpellLevel; level++)
#pragma warning disable CS0612      // these rules have no newer place
            if (Upgrades.ByLevel(rules.PlayerLevel?.LevelUpCardsRequirements, level) is { } cards && cards != Upgrades.SpellCards(level))
#pragma warning restore CS0612
                yield return $"{file}: level_up_cards_requirements asks for {cards} cards for level {level + 1}; expected {Upgrades.SpellCards(level)}, as screens show it.";
    }

    private IEnumerable<string> Chests(RawWorld world)
    {
        foreach (var chest in world.ChestData?.Chests ?? [])
            foreach (var (i, contents) in chest.Contents.Index())
            {
                if (contents.FixedReward?.ChestPrizes.Count > 0)
                    yield return $"content/world/chests.json: {chest.Id}.Contents[{i}] holds a chest in its fixed reward.";
                // Contents are sure to give something if the fixed reward has any field set (its
                // serialized size is above 0), or if at least one currency group or elemental
                // stack has a minimum above 0. A single group with CountMin 0 can roll nothing and
                // is reported; a second group with CountMin 5 would settle it.
                bool isSure = contents.FixedReward?.CalculateSize() > 0 || contents.GameCurrency.Any(group => group.CountMin > 0)
                    || contents.ElementalReward?.Stacks.Any(stack => stack.MinTokens > 0) == true;
                if (!isSure) yield return $"content/world/chests.json: {chest.Id}.Contents[{i}] can be empty; give it a currency for sure.";
            }
        foreach (var wheel in world.Wheels)
            foreach (var (i, wedge) in wheel.Wedges.Index())
                if (wedge.Reward?.ChestPrizes.Count > 0)
                    yield return $"{File("wheels", wheel.Header)}: wedges[{i}] holds a chest, which several spins at once would never open.";
    }

    private IEnumerable<string> Quests(RawWorld world)
    {
        // The two lists must be equally long; their values aren't compared.
        foreach (var group in world.QuestGroups)
            if (group.TotalizerPoints.Count != group.QuestIds.Count)
                yield return $"{File("quest_groups", group.Header)}: totalizer_points has {group.TotalizerPoints.Count} entries for {group.QuestIds.Count} quests.";
        foreach (var quest in world.Quests)
        {
            if (!world.QuestConfig.Any(config => config.QuestConfigs.Any(known => known.QuestType == quest.Type)))
                yield return $"{File("quests", quest.Header)}: quest_config has no entry for {quest.Type}.";
            // A quest that passes its progress on needs a successor with the same type and equal
            // metadata, or the count would go on under another meaning. Equals compares the
            // messages by value and takes two nulls as equal. A successor that can't be found
            // isn't told here.
            if (quest.ChainedQuestTransferType != QuestDefinition.Types.ProgressTransferType.None
                && world.Quests.FirstOrDefault(next => next.Header.Id == quest.ChainedId) is { } next
                && (next.Type != quest.Type || !Equals(next.MetaData, quest.MetaData)))
                yield return $"{File("quests", quest.Header)}: hands its count on to {File("quests", next.Header)}, which counts something else.";
        }
    }

    private IEnumerable<string> City(RawWorld world)
    {
        // Applies only where a refill timer runs; then any amount but 1 is a fault, 0 included.
        foreach (var currency in world.Currencies)
            if (currency.TimedRefillRules is { SecondsBetweenRefills: > 0, CurrencyPerRefill: not 1 } refill)
                yield return $"{File("currencies", currency.Header)}: currency_per_refill {refill.CurrencyPerRefill}; screens foresee 1.";
        // Starts at 1 because each level is compared with the one before it; a building with one
        // level or none has nothing to compare.
        foreach (var building in world.HomeBaseObjects)
            for (int level = 1; level < building.Upgrades.Count; level++)
            {
                var (before, now) = (PriceOf(building.Upgrades[level - 1]), PriceOf(building.Upgrades[level]));
                // Goes through the currencies of the earlier level. One that the later level no
                // longer asks for counts as 0, so 50 followed by none is reported as a drop, while
                // a currency that is new at the later level is not.
                foreach (var (currency, count) in before)
                    if (now.GetValueOrDefault(currency) is var asked && asked < count)
                        yield return $"{File("home_base/objects", building.Header)}: upgrades[{level}] costs {asked} of {new GameRecords(world).NameOf(currency)}, less than the {count} of the level before.";
            }
        foreach (var start in world.PlayerStartingSettings)
        {
            var elements = start.StartingCity?.CityElements ?? [];
            // With j below i, each pair is compared once and no element with itself: three
            // elements give (1,0), (2,0) and (2,1).
            for (int i = 0; i < elements.Count; i++)
                for (int j = 0; j < i; j++)
                    if (CellsOf(elements[i]).Overlaps(CellsOf(elements[j])))
                        yield return $"{File("player_settings/player_starting_settings", start.Header)}: elements {elements[j].Uid} and {elements[i].Uid} of the city stand on one cell.";
        }

        // Adds up what one level costs in currencies and in resources. SumOf has to give each
        // currency once, since ToDictionary throws on a repeated key.
        static Dictionary<ulong, int> PriceOf(HomeBaseObjectUpgrade level) =>
            Prizes.SumOf(level.CostAndTime?.Cost + level.CostAndTime?.InputResources).ToDictionary(price => price.Currency, price => price.Count);

        // An element whose object has no record reaches Footprint.Of with null as its object.
        RectInt CellsOf(CityElement element) => Footprint.Of(element, world.HomeBaseObjects.FirstOrDefault(record => record.Header.Id == element.ObjectId));
    }

    private IEnumerable<string> Weeks(RawWorld world)
    {
        const string file = "content/world/backend/themed_weeks.json";
        var weeks = ThemedWeek.Read(_names, new List<string>());
        // Comparing with true also catches missing ad banners: then each week is reported.
        foreach (var (i, week) in weeks.Index())
            if (world.AdBanners?.AdBanners_.Any(banner => banner.Id == week.Banner && banner.IsSchedulable) != true)
                yield return $"{file}: [{i}].banner \"{week.Banner}\" is no schedulable banner of ad_banners.json.";

        foreach (var (i, dated) in DatedModifier.Read(_names, new List<string>()).Index())
        {
            string entry = $"content/world/backend/modifiers.json: [{i}]";
            // An entry with a week is judged by that week alone, and its days are ignored.
            // Otherwise it needs a first day that isn't after the last, compared as text, which
            // follows the calendar only with two-digit months and days. "12-24" to "12-26" passes;
            // "12-30" to "01-02" fails because it crosses the new year, and so does an empty last
            // day.
            if (dated.Week.Length > 0
                ? !weeks.Exists(week => week.Banner == dated.Week) : dated.From.Length == 0 || string.CompareOrdinal(dated.From, dated.Until) > 0)
                yield return $"{entry} is for \"{dated.Week}{dated.From}\" to \"{dated.Until}\"; expected a week of themed_weeks.json, or days of one year such as 12-24 to 12-26.";
            // A modifier type outside Session.KnownModifiers would be accepted as data yet have no
            // effect, so the message lists the known ones.
            if (!Session.KnownModifiers.Contains(dated.Modifier.ModifierType))
                yield return $"{entry}.modifier: {dated.Modifier.ModifierType} changes nothing; expected {string.Join(" or ", Session.KnownModifiers)}.";
        }
    }

    private static IEnumerable<string> Others(RawWorld world)
    {
        foreach (var role in world.ClanRules?.ClanHierarchy ?? [])
            if (!world.ClanRules!.RoleDefinitions.Any(definition => definition.Role == role))
                yield return $"content/world/clan_rules.json: role_definitions has none for {role}.";
        // A trigger on the end of a campaign level is a fault by its mere presence, whatever level
        // it names.
        foreach (var pack in world.ProductPacks?.Packs ?? [])
            if (pack.Logic?.StartTrigger?.OnCampaignLevelEnded is { } level)
                yield return $"content/world/backend/product_packs.json: {pack.ProductId} waits for the level \"{level.LevelRef}\", which nobody tells; it would never come.";
        var placements = world.Shop?.PlacementConfig;
        // Each of the three placements may be missing, as may the shop itself; such a null has no
        // selections and is passed over.
        foreach (var rule in new[] { placements?.TriggerLogin, placements?.TriggerWinCampaign, placements?.TriggerWinLevelChallenge })
            foreach (var selection in rule?.Selections ?? [])
                if (!Promotions.KnownPools.Contains(selection.Pool))
                    yield return $"content/world/backend/shop.json: placement_config: {selection.Pool} holds nothing here; expected {string.Join(" or ", Promotions.KnownPools)}.";
    }
}
