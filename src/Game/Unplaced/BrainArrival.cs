/*
 * Describes the brain with its timer, using a decimal point in every locale.
 */
using System.Globalization;

namespace Game.Battle;

public sealed partial class BrainArrival
{
    public override string GetDebugString() => string.Create(CultureInfo.InvariantCulture, $"{Id} ({_timer}s)");
}
