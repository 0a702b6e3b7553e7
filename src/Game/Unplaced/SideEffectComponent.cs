/*
 * Lists side effects as debug text.
 */
using System.Globalization;

namespace Game.Battle;

public sealed partial class SideEffectComponent
{
    /// <summary>
    /// A client prints ids only; elsewhere timers follow, as in "id (1.5s, 0.3s), ".
    /// </summary>
    public string GetDebugString() => string.Concat(_sideEffectEntries.Values.Select(entry => _character.IsClient ? $"{entry.Id}, "
        : $"{entry.Id} ({string.Join(", ", entry.Instances.Select(instance => string.Format(CultureInfo.InvariantCulture, "{0:0.0}s", instance.Timer)))}), "));
}
