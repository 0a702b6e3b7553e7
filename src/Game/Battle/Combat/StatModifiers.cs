/*
 * Holds, for each registered modifier type, the values that sources give it and their combined
 * result. A type must be registered before it is read or set, or Entry throws. Changes recompute
 * the result at once, so reading it costs only a lookup. StatModEntry keeps the list and its
 * neutral value, while a subclass decides how values combine.
 */
using System.Text;

namespace Game.Battle;

/// Named factors and summands that several sources contribute to.
public sealed partial class StatModifiers<ModifierType, SourceType> where ModifierType : struct, Enum where SourceType : struct, Enum
{
    private readonly Dictionary<ModifierType, StatModEntry<SourceType>> _mods = new(10);
    /// <summary>
    /// One buffer for all instances with the same type arguments, so calls of BuildDebugString must
    /// not overlap.
    /// </summary>
    private static readonly StringBuilder _debugText = new(256);

    public void RegisterMultiplier(ModifierType type) => Register(type, new StatModEntryMul<SourceType>());

    private void Register(ModifierType type, StatModEntry<SourceType> entry)
    {
        if (!_mods.TryAdd(type, entry)) throw new ArgumentException("ModifierType already registered");
    }

    public float GetValue(ModifierType type) => Entry(type).GetCombinedValue();
    public bool GetValue(ModifierType type, SourceType source, out float result) => Entry(type).GetValue(source, out result);

    /// Replaces what the source gave before.
    public void SetValue(ModifierType type, float value, SourceType source)
    {
        // There is no removal: setting 1 on a multiplier cancels a source, though its entry stays
        // in the list.
        var mod = new FloatStatMod<SourceType>(value, source);
        if (!Entry(type).Change(mod)) Entry(type).Add(mod);
    }

    /// <summary>
    /// Does not replace: 0.5 given twice by one source makes 0.25. Lookups by source, and SetValue,
    /// then reach only the first of them.
    /// </summary>
    public void AddSource(ModifierType type, float value, SourceType source) => Entry(type).Add(new(value, source));

    private StatModEntry<SourceType> Entry(ModifierType type) =>
        _mods.TryGetValue(type, out var entry) ? entry : throw new ArgumentException($"ModifierType {type} not registered");

    public string BuildDebugString()
    {
        _debugText.Clear();
        foreach (var (type, entry) in _mods)
        {
            // Types that have no entries are left out.
            if (entry.CountMods == 0) continue;
            if (_debugText.Length > 0) _debugText.Append('\n');
            _debugText.Append(type).Append(": x").Append(entry.GetCombinedValue());
            foreach (var mod in entry.IterateMods()) _debugText.Append("\n    ").Append(mod.Source).Append(" = x").Append(mod.Value);
        }
        return _debugText.ToString();
    }
}

public readonly record struct FloatStatMod<SourceType>(float Value, SourceType Source);

/// What all sources give to one modifier.
public abstract class StatModEntry<SourceType>(float identityValue) where SourceType : struct, Enum
{
    protected readonly List<FloatStatMod<SourceType>> _mods = new(8);
    private readonly float _identityValue = identityValue;      // changes nothing
    private float _combinedValue = identityValue;

    public int CountMods => _mods.Count;
    public float GetCombinedValue() => _combinedValue;
    public IEnumerable<FloatStatMod<SourceType>> IterateMods() => _mods;

    public void Add(FloatStatMod<SourceType> mod)
    {
        // A neutral value would change nothing, so it takes no place in the list.
        if (mod.Value == _identityValue) return;
        _mods.Add(mod);
        _combinedValue = CalcCombinedValue();
    }

    /// <summary>
    /// False if the source has no entry yet, which tells SetValue to add one.
    /// </summary>
    public bool Change(FloatStatMod<SourceType> mod)
    {
        if (Find(mod.Source) is not (>= 0 and var index)) return false;
        _mods[index] = mod;
        // Calculated anew from the list, not divided out, so a factor of 0 can be undone.
        _combinedValue = CalcCombinedValue();
        return true;
    }

    /// <summary>
    /// Without an entry, result is the neutral value and the return is false.
    /// </summary>
    public bool GetValue(SourceType source, out float result)
    {
        int index = Find(source);
        result = index >= 0 ? _mods[index].Value : _identityValue;
        return index >= 0;
    }

    protected abstract float CalcCombinedValue();

    private int Find(SourceType source) => _mods.FindIndex(mod => EqualityComparer<SourceType>.Default.Equals(mod.Source, source));
}

/// <summary>
/// Neutral at 1: 0.5 and 0.8 combine to 0.4, and setting the 0.5 to 1 gives 0.8.
/// </summary>
public sealed class StatModEntryMul<SourceType>() : StatModEntry<SourceType>(1) where SourceType : struct, Enum
{
    protected override float CalcCombinedValue()
    {
        float product = 1;
        foreach (var mod in _mods) product *= mod.Value;
        return product;
    }
}

