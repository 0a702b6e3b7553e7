/*
 * Describes the brain by its state, adding the idle time, to one decimal, while it idles.
 */
namespace Game.Battle;

public sealed partial class BrainLookForFight
{
    public override string GetDebugString() =>
        _state == State.Idling ? string.Create(System.Globalization.CultureInfo.InvariantCulture, $"{Id} ({_state} - {_timeIdling:0.0}s)") : $"{Id} ({_state})";
}
