/*
 * Reports the gate's entries and the value it holds to the picker log.
 */
using System.Globalization;

namespace Game.Battle;

public sealed partial class ActionGate
{
    public const int StrongPositive = 2;

    public override void Log(ActionPickerLog.LogEntry entry)
    {
        base.Log(entry);
        foreach (var known in _entries)
        {
            string id = ActionPickerLog.GetIdentifierString(known.identifier);
            // The timed form is written with the invariant culture, so a fraction in the timer
            // prints with a point whatever the device's language.
            entry.AddLog(known.permanent ? $"Permanent entry '{id}' setting value to {known.value}"
                : string.Create(CultureInfo.InvariantCulture, $"Timed entry '{id}' setting value to {known.value} for {known.timer}s"));
        }
        entry.AddLog($"Gate value={_value}");
    }
}
