/*
 * Holds the stats of one thing as an ordered set of pairs, with nested lists for its parts.
 * Builders fill it through Add, AddAll and AddNested; readers take single pairs, a filtered list
 * or the text. Order of adding is order of display. Changes to the set mark the cached text as
 * stale, and ToString builds it again when next asked.
 */
using System.Text;
using Game.Floor;

namespace Game.Client;

public static partial class StatsOutputTools
{
    /// One list, with titled lists for parts of what it describes. A kind of stat stands in it once.
    public sealed partial class StatsOutputData(StatsOutputData.DataType dataType, string toStringSeparator)
    {
        public enum DataType { Invalid, PowerDef, SpellDef, CatchArea, AbilityDef, SummonDef, StatBonusDef, CharacterDef, AimedPowerDef, SideEffect }

        /// <summary>
        /// Keeps the order in which kinds were added, which ToString follows.
        /// </summary>
        private readonly OrderedDictionary<StatType, StatsPair> _statValues = [];
        private readonly List<StatsOutputData> _nestedData = [];
        /// <summary>
        /// Set by what changes the list and cleared by ToString. It starts as false, so a list that
        /// was never filled gives an empty text.
        /// </summary>
        private bool _refreshStringCache;
        private string? _cachedToString;

        public DataType StatsDataType => dataType;
        public IReadOnlyDictionary<StatType, StatsPair> StatValues => _statValues;
        public IReadOnlyList<StatsOutputData> NestedData => _nestedData;

        public StatsPair Add(StatType type, LocalizedKey key) => Add(type, new StatsPair(type, key, CardSetup.FormatType.Unspecified));
        public StatsPair Add(StatType type, string text) => Add(type, new StatsPair(type, text));

        /// <summary>
        /// Throws if the kind is there already, unlike AddAll, which keeps the old pair.
        /// </summary>
        public StatsPair Add(StatType type, StatsPair pair)
        {
            _statValues.Add(type, pair);
            _refreshStringCache = true;
            return pair;
        }

        /// What this list has already stays as it is.
        public void AddAll(StatsOutputData other)
        {
            // The pairs are shared, not copied: a benefit set through one list shows in the other
            // as well.
            foreach (var (type, pair) in other._statValues) _statValues.TryAdd(type, pair);
            _nestedData.AddRange(other._nestedData);
            _refreshStringCache = true;
        }

        /// <summary>
        /// Writes the title into the other list itself, so a list that has a title already cannot
        /// be nested again.
        /// </summary>
        public void AddNested(StatsOutputData other, LocalizedKey name)
        {
            other.Add(StatType.Title, name);
            _nestedData.Add(other);
            _refreshStringCache = true;
        }

        public void RemoveIfAble(StatType[]? types)
        {
            // Kinds that are not there are passed over, and the mark is left as it was unless
            // something was removed.
            foreach (var type in types ?? []) _refreshStringCache |= _statValues.Remove(type);
        }

        public bool HasValue(StatType type) => _statValues.ContainsKey(type);

        /// <summary>
        /// The result follows the order of the types asked for and leaves nested lists out. Kinds
        /// that are missing are skipped, but one that is present must not be asked for twice, as
        /// Add would throw.
        /// </summary>
        public StatsOutputData? Filter(StatType[]? types)
        {
            if (types is null) return null;
            var filtered = new StatsOutputData(dataType, toStringSeparator);
            foreach (var type in types)
                if (GetStatPair(type) is { } pair) filtered.Add(type, pair);
            return filtered;
        }

        /// <summary>
        /// Compares the kinds of the two lists themselves, not those of nested ones.
        /// </summary>
        public bool HasOverlapWith(StatsOutputData other) => _statValues.Keys.Any(other.HasValue);
        public StatsPair? GetStatPair(StatType type) => _statValues.GetValueOrDefault(type);
        /// <summary>
        /// The kind must be present, or the lookup throws.
        /// </summary>
        public void SetupLocalizedValue(LocalizedTextLabel label, StatType type) => _statValues[type].SetupLocalizedValue(label);

        /// Shows how much more the other list, of the next step, has.
        public void SetBenefitsFromDiff(StatsOutputData other)
        {
            // A benefit is set when both sides have a number and the next is higher: 100 and 112
            // give 12. In other cases an old benefit is cleared, so none is left over from before.
            foreach (var (type, pair) in _statValues)
                if (pair.Value.HasValue() && other.GetStatPair(type) is { } next && next.Value.HasValue() && next.Value.Value > pair.Value.Value)
                    pair.SetBenefitValuePreservingFormat(next.Value.Value - pair.Value.Value);
                else pair.BenefitValue = new StatsPair.PairValue();
            // Nested lists are matched by position, not by title, so both sides must be built in
            // the same order. Those without a partner lose their benefits.
            for (int i = 0; i < _nestedData.Count; i++)
                if (i < other._nestedData.Count) _nestedData[i].SetBenefitsFromDiff(other._nestedData[i]);
                else _nestedData[i].RemoveBenefits();
            _refreshStringCache = true;
        }

        public void RemoveBenefits()
        {
            foreach (var pair in _statValues.Values) pair.BenefitValue = new StatsPair.PairValue();
        }

        public override string ToString()
        {
            if (!_refreshStringCache) return _cachedToString ?? "";
            var text = new StringBuilder();
            // Nested lists and benefits are not part of the text.
            foreach (var (type, pair) in _statValues)
            {
                if (type != StatType.None) text.Append(pair.LocalizedNameText.GetLocalizedString()).Append(toStringSeparator);
                text.Append(pair.Value.GetLocalizedString()).Append('\n');
            }
            _refreshStringCache = false;
            return _cachedToString = text.ToString();
        }
    }
}
