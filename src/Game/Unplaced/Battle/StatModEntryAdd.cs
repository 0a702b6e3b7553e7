/*
 * Combines the modifiers of a stat by adding their values; without any, the result is 0.
 */
namespace Game.Battle;

public sealed class StatModEntryAdd<SourceType>() : StatModEntry<SourceType>(0) where SourceType : struct, Enum
{
    protected override float CalcCombinedValue()
    {
        float sum = 0;
        foreach (var mod in _mods) sum += mod.Value;
        return sum;
    }
}
