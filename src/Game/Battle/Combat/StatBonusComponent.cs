/*
 * Keeps a character's stat bonuses as a list of stacked entries and sums them on request. Applying
 * a bonus raises the count of an equal entry or adds a new one; removing lowers it. GetStatBonus
 * adds up the entries whose required power tags the context contains, and keeps each total until
 * the list changes. Whatever changes an entry or the list must therefore clear the cached totals
 * too.
 */
using static Game.Battle.Combat;

namespace Game.Battle;

/// Every stat bonus that a character has, and what they add up to for a power.
public sealed partial class StatBonusComponent(CharacterGo character) : CharacterComponentBase(character)
{
    /// The abilities that a bonus applies to.
    public enum StatBonusCondition { Always, RegularAbility, SpecialAbility }

    /// Where a bonus comes from.
    [Flags]
    public enum StatBonusTags { None = 0, Boosts = 1, Perks = 2 }

    /// What the bonuses are asked for.
    public readonly record struct StatBonusContext(PowerTags PowerTags);

    public delegate void StatBonusHandler(StatBonusDef statBonus, StatBonusConditions? conditions);

    /// For boosts alone: their triggers are told by it.
    public static readonly StatBonusConditions NoConditions = new();

    /// <summary>
    /// Has no tags, so only bonuses that require none count for it.
    /// </summary>
    public static readonly StatBonusContext DefaultContext = new(PowerTags.None);
    /// <summary>
    /// Also marks, in GetStatBonus, that no entry has applied yet, so nothing may be added to it.
    /// </summary>
    private static readonly StatBonusDef _emptyStatBonus = new();

    /// <summary>
    /// Contexts compare by value, so two with the same tags share a total.
    /// </summary>
    private readonly Dictionary<StatBonusContext, StatBonusDef> _cachedStatBonuses = [];
    private readonly List<StatBonusEntry> _allStatBonuses = [];

    public event StatBonusHandler? StatBonusAddedEvent, StatBonusRemovedEvent;

    public void ApplyStatBonus(StatBonusRef statBonus, StatBonusTags tags, bool showUiText, int count) =>
        ApplyStatBonus(statBonus.StatBonus, statBonus.Conditions, tags, showUiText, count);

    public void ApplyStatBonus(StatBonusDef statBonus, StatBonusConditions? conditions, StatBonusTags tags, bool showUiText, int count)
    {
        if (count < 1) return;
        if (showUiText)
            foreach (var parcel in CreateStatBonusParcels(statBonus, conditions)) _character.SendStatBonusReceivedCmd(parcel);

        // Stacking keeps the definition and conditions of the first entry and only raises its
        // count.
        if (Find(statBonus, conditions, tags) is { } entry) entry.Count += count;
        else _allStatBonuses.Add(new StatBonusEntry(statBonus, conditions, tags, count));
        // Cleared before the event, so that handlers who ask for a total get the new one.
        _cachedStatBonuses.Clear();
        StatBonusAddedEvent?.Invoke(statBonus, conditions);
    }

    /// <summary>
    /// Taking more than there is just removes the entry: 5 from a count of 3 leaves none. A bonus
    /// that is not found is only reported, and no event is raised.
    /// </summary>
    public void RemoveStatBonus(StatBonusDef statBonus, StatBonusConditions? conditions, StatBonusTags tags, int countToRemove)
    {
        if (Find(statBonus, conditions, tags) is not { } entry)
        {
            Log.Characters?.ReportWarning(
                $"Tried to remove stat bonus={statBonus} from character={_character.TypeId} for conditions={conditions}, but it could not be found!");
            return;
        }
        entry.Count -= countToRemove;
        if (entry.Count <= 0) _allStatBonuses.Remove(entry);
        StatBonusRemovedEvent?.Invoke(statBonus, conditions);
        _cachedStatBonuses.Clear();
    }

    public void RemoveAllStatBonusesWithTags(StatBonusTags tags)
    {
        // Without this, None would match every entry, as any tags & 0 equals 0.
        if (tags == StatBonusTags.None) return;
        // An entry must carry all the given tags: Boosts | Perks leaves one that has only Boosts.
        _allStatBonuses.RemoveAll(entry => (entry.Tags & tags) == tags);
        _cachedStatBonuses.Clear();
    }

    public void ApplyStatBonusesFromOther(StatBonusComponent otherComponent, bool showUiText)
    {
        // Adds to what is already here. Counts are copied into this component's own entries, so
        // later changes on either side stay apart.
        foreach (var entry in otherComponent._allStatBonuses) ApplyStatBonus(entry.Def, entry.Conditions, entry.Tags, showUiText, entry.Count);
    }

    /// Shared: not to be changed.
    public StatBonusDef GetStatBonus(StatBonusContext context)
    {
        if (_allStatBonuses.Count == 0) return _emptyStatBonus;
        if (_cachedStatBonuses.TryGetValue(context, out var total)) return total;

        total = _emptyStatBonus;
        foreach (var entry in _allStatBonuses)
        {
            if (!entry.AppliesTo(context)) continue;
            // The first entry that applies gets a fresh sum, which keeps the shared empty bonus
            // unchanged.
            if (total == _emptyStatBonus) total = new StatBonusDef();
            total.AddBonuses(entry.Def, entry.Count);
        }
        // Kept even if nothing applied, so the next request skips the search.
        _cachedStatBonuses.Add(context, total);
        return total;
    }

    public static PowerTags GetRequiredPowerTagsForCondition(StatBonusCondition condition) => condition switch
    {
        StatBonusCondition.RegularAbility => PowerTags.RegularAttack,
        StatBonusCondition.SpecialAbility => PowerTags.SpecialAbility,
        _ => PowerTags.None,
    };

    private StatBonusEntry? Find(StatBonusDef def, StatBonusConditions? conditions, StatBonusTags tags)
    {
        foreach (var entry in _allStatBonuses)
            if (entry.Matches(def, conditions, tags)) return entry;
        return null;
    }

    /// Equal bonuses stack.
    private sealed class StatBonusEntry(StatBonusDef def, StatBonusConditions? conditions, StatBonusTags tags, int count)
    {
        public readonly StatBonusDef Def = def;
        public readonly StatBonusConditions? Conditions = conditions;
        public readonly StatBonusTags Tags = tags;
        public int Count = count;

        private PowerTags RequiredTags => Conditions?.RequiredPowerTags ?? PowerTags.None;

        /// <summary>
        /// The context must contain every required tag: one with only RegularAttack takes bonuses
        /// that require RegularAttack or nothing, but not those for SpecialAbility.
        /// </summary>
        public bool AppliesTo(StatBonusContext context) => (context.PowerTags & RequiredTags) == RequiredTags;
        /// <summary>
        /// Of the conditions only the required power tags are compared, and null counts as
        /// requiring none.
        /// </summary>
        public bool Matches(StatBonusDef def, StatBonusConditions? conditions, StatBonusTags tags) =>
            Tags == tags && RequiredTags == (conditions?.RequiredPowerTags ?? PowerTags.None) && Def.IsEquivalent(def);
    }
}
