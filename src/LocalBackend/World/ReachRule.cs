/*
 * Reads the authored world and reports what can't be reached in it. FindFaults fills _records,
 * then _files, then _purses, since the checks rely on them. SectionsOf and PartsOf flatten the
 * world into messages with their places, and FaultsOf picks a check by each message's type.
 * Quests, QuestsOfTheDay, Buildings and Spells compare records with one another and so look at
 * whole sections. The checks are lazy iterators, which FindFaults runs to their end as it builds
 * its result.
 */
using System.Collections;
using Engine;
using Google.Protobuf;
using Google.Protobuf.Reflection;
using Proto;
using Proto.Config;
using Proto.Config.Protoworld;
using Proto.GameCurrency;
using Proto.GameData.Currency;
using Proto.GameData.HomeBase;
using Proto.GameData.Quests;
using Proto.GameData.Requirement;
using Proto.GameData.SeasonPass;
using Proto.LiveOps;

namespace LocalBackend;

/// Finds what no player ever gets to: prices above every purse, quests that nobody offers or fulfils, buildings that wait for later ones, and offers that
/// nobody can take.
internal sealed partial class ReachRule : ContentRule
{
    /// <summary>
    /// Lets a fault name the file that a record was written in; filled from the known names, where
    /// the first name of an id stays.
    /// </summary>
    private readonly Dictionary<ulong, string> _files = [];      // of records, by their numbers
    /// <summary>
    /// Holds just what GameCurrencyCap messages raise; TooMuch sets it against the currency's own
    /// InitialCap.
    /// </summary>
    private readonly Dictionary<ulong, long> _purses = [];       // the most that they ever hold, by currency
    private GameRecords _records = new(new RawWorld());

    public override IEnumerable<string> FindFaults(Host host)
    {
        if (host.Part<AssetStore>().Index.Folder is not { } content) return [];
        var names = new WorldNames(Path.Combine(content, WorldRule.Folder));
        // Faults of the reading itself go into a list that is dropped: this rule reports only on
        // reach.
        _records = new GameRecords(WorldReader.Read(names, new List<string>()));
        foreach (var (name, id) in names.Known("")) _files.TryAdd(id, $"content/world/export/{name}.json");

        // Kept as an array because it is gone through several times. SectionsOf looks into _files,
        // so that has to be filled by now.
        var parts = SectionsOf(_records.World).SelectMany(section => PartsOf(section.File, section.Message, section.Place)).ToArray();
        // All caps must be gathered before any price is judged, as a cap may stand after the price
        // that it makes payable. The highest one for a currency counts.
        foreach (var (_, part) in parts)
            if (part is GameCurrencyCap cap) _purses[cap.CurrencyEnumId] = Math.Max(_purses.GetValueOrDefault(cap.CurrencyEnumId), cap.AbsoluteNewCap);
        return [.. parts.SelectMany(part => FaultsOf(part.Part).Select(fault => $"{part.Place} {fault}")), .. Quests(), .. QuestsOfTheDay(),
            .. Buildings(), .. Spells(host.Part<AssetStore>().Index, parts.Select(static part => part.Part))];
    }

    /// <summary>
    /// A record of a repeated section goes by its own file if its id is known; otherwise by the
    /// section's file and its position, such as [3]. A single section that isn't set is passed
    /// over.
    /// </summary>
    private IEnumerable<(string File, IMessage Message, string Place)> SectionsOf(RawWorld world)
    {
        foreach (var field in RawWorld.Descriptor.Fields.InDeclarationOrder().Where(static field => field.FieldType == FieldType.Message && !field.IsMap))
            if (field.Accessor.GetValue(world) is IMessage section) yield return (WorldReader.FileOf(field), section, "");
            else if (field.IsRepeated)
                foreach (var (i, record) in ((IList)field.Accessor.GetValue(world)).Cast<IMessage>().Index())
                    yield return _files.TryGetValue(IdOf(record), out string? file) ? (file, record, "") : (WorldReader.FileOf(field), record, $"[{i}].");
    }

    /// <summary>
    /// A record without a header, or with an unset one, gives 0.
    /// </summary>
    private static ulong IdOf(IMessage record) => (record.Descriptor.FindFieldByName("header")?.Accessor.GetValue(record) as Proto.Vantor.AssetHeader)?.Id ?? 0;

    /// <summary>
    /// Gives the message itself, then everything nested in it, depth first, with places such as
    /// cost.items[2]. Maps aren't entered. The dot that joins names is trimmed where the place
    /// ends.
    /// </summary>
    private static IEnumerable<(string Place, IMessage Part)> PartsOf(string file, IMessage message, string place)
    {
        yield return ($"{file}: {place}".TrimEnd(' ', '.'), message);
        foreach (var field in message.Descriptor.Fields.InDeclarationOrder().Where(static field => field.FieldType == FieldType.Message && !field.IsMap))
        {
            object? value = field.Accessor.GetValue(message);
            string name = place + WorldNames.NameOf(field);
            if (value is IMessage part)
                foreach (var found in PartsOf(file, part, name + ".")) yield return found;
            else if (value is IList list)
                for (int i = 0; i < list.Count; i++)
                    foreach (var found in PartsOf(file, (IMessage)list[i]!, $"{name}[{i}].")) yield return found;
        }
    }

    /// <summary>
    /// The first arm that fits decides, and types without an arm have no faults. An exchange's Cost
    /// and InputResources are weighed together, as the player pays both at once.
    /// </summary>
    private IEnumerable<string> FaultsOf(IMessage part) => part switch
    {
        GameCurrencyPriceItem price => TooMuch(price.CurrencyEnumId, price.Amount),
        ResourcesExchange exchange => Prizes.SumOf(exchange.Cost + exchange.InputResources).SelectMany(cost => TooMuch(cost.Currency, cost.Count)),
        SeasonPass pass => pass.Entries.GroupBy(static entry => entry.Id).Where(static same => same.Count() > 1)
            .Select(static same => $"entries has the id {same.Key} more than once: only one of them can be collected."),
        Requirement { ConditionCase: Requirement.ConditionOneofCase.None } => ["has no condition: it is never met."],
        InteractionTrigger waiting => Uncounted(waiting.Type),
        TimesInteractedTrigger waiting => Uncounted(waiting.Type),
        ShopProductV2 product => FaultsOf(product),
        AdBanner { ActionType: AdBanner.Types.ActionType.Shop, ShopInfo: null } => ["is a SHOP without shop_info: nobody can visit it."],
        BotTeam team => team.LoadoutFilterIds.Except(_records.World.LevelLoadoutFilters?.Filters.Select(static filter => filter.Id) ?? [])
            .Select(static id => $"has the loadout_filter \"{id}\", which is none of loadout_filters.json."),
        Prize prize when prize.CalculateSize() > 0 && HasNoCard(prize) => ["brings nothing that has a card: the gift would be an empty box."],
        _ => [],
    };

    private static IEnumerable<string> Uncounted(PlayerInteraction interaction) => Session.CountedInteractions.Contains(interaction) ? []
        : [$"waits for {interaction}, which nobody counts; expected {string.Join(" or ", Session.CountedInteractions)}."];

    /// <summary>
    /// Takes away everything that has no card and sees whether anything is left. It works on a
    /// clone, since the prize belongs to the records. An empty prize would give true as well, which
    /// is why the caller first asks for a size above 0.
    /// </summary>
    private static bool HasNoCard(Prize prize)
    {
        var shown = prize.Clone();
        shown.HeroUnlocks.Clear();
        shown.SpellIdUnlocks.Clear();
        shown.GameCurrencyCaps.Clear();
        shown.GameCurrencyModifiers.Clear();
        shown.ArenaKeyPool = 0;
        return shown.CalculateSize() == 0;
    }

    /// <summary>
    /// The limit is the larger of the starting cap and the highest cap found: with 1000 and 5000, a
    /// price of 5000 passes and 5001 is a fault. A currency without a record is passed over. The
    /// `is var` always matches and only gives the limit a name.
    /// </summary>
    private IEnumerable<string> TooMuch(ulong currency, long amount)
    {
        if (_records.FindByValue<Currency>(currency) is { } record && Math.Max(record.InitialCap, _purses.GetValueOrDefault(currency)) is var most
            && amount > most)
            yield return $"asks for {amount} of {Path.GetFileNameWithoutExtension(_files[record.Header.Id])}, of which nobody can have more than {most}.";
    }

    private IEnumerable<string> Quests()
    {
        var world = _records.World;
        // A quest is offered either by a group or as the one chained to another quest.
        var offered = world.QuestGroups.SelectMany(static group => group.QuestIds).Concat(world.Quests.Select(static quest => quest.ChainedId)).ToHashSet();
        foreach (var quest in world.Quests)
        {
            string file = _files[quest.Header.Id];
            if (!offered.Contains(quest.Header.Id)) yield return $"{file}: no group of quest_groups has this quest: nobody is ever offered it.";
            // Only quests about a known building have their target checked below.
            if (_records.FindByValue<HomeBaseObject>(quest.MetaData?.HomeBaseObjectId ?? 0) is not { } building) continue;
            // The `when` holds for building and holding alike: a MaxOwned of 0 sets no limit, so
            // such quests fall to int.MaxValue and pass. The highest level is the number of
            // upgrades: with 5 of them, a target of 6 is never reached.
            int most = quest.Type switch
            {
                QuestType.BuildingBuild or QuestType.BuildingHold when building.MaxOwned > 0 => building.MaxOwned,
                QuestType.BuildingReachLevel => building.Upgrades.Count,
                _ => int.MaxValue,
            };
            if (quest.Target > most) yield return $"{file}: target {quest.Target} is never reached; {_files[building.Header.Id]} allows {most}.";
        }
    }

    /// Whatever can be built by waiting for other buildings is built; the rest never will.
    private IEnumerable<string> Buildings()
    {
        // The level is the number of upgrades done, so Upgrades[level] is the next one. Messages
        // are compared by content, so they mustn't be changed while they are keys here.
        var levels = _records.World.HomeBaseObjects.ToDictionary(static building => building, static _ => 0);
        bool grows;
        // Passes repeat until one raises nothing; as levels only rise and end at the number of
        // upgrades, that comes. If A waits for level 1 of B and stands before it, the first pass
        // raises B, the second A, and the third ends the loop. The copy lets levels be written
        // during the walk, while IsMet sees the new ones at once.
        do
        {
            grows = false;
            foreach (var (building, level) in levels.ToArray())
                if (level < building.Upgrades.Count && building.Upgrades[level].RequirementIds.All(IsMet)) (levels[building], grows) = (level + 1, true);
        }
        while (grows);
        // A building short of its last upgrade is stuck on an unmet requirement, or the loop would
        // have raised it, so First finds one. Only that first one is named.
        return from building in levels
               where building.Value < building.Key.Upgrades.Count
               let asked = building.Key.Upgrades[building.Value].RequirementIds.First(id => !IsMet(id))
               select $"{_files[building.Key.Header.Id]}: upgrades[{building.Value}].requirements: {Path.GetFileNameWithoutExtension(_files[asked])} can never be met before.";

        // Requirements that don't ask for a known building count as met, so only waits between
        // buildings hold anything back. Otherwise the level must be reached and the asked count
        // allowed: a count of 3 fails with a MaxOwned of 2, but passes with 0, which means no
        // limit.
        bool IsMet(ulong id) => _records.Find<Requirement>(id) is not { BuildingAtLevel: { } asked }
            || _records.FindByValue<HomeBaseObject>(asked.ObjectId) is not { } building
            || levels[building] >= asked.MinLevel && (building.MaxOwned == 0 || building.MaxOwned >= asked.Count);
    }
}
