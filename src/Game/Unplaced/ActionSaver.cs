/*
 * Adds a line on the saved spell and its timer, or nothing beyond the base log when no spell is
 * held.
 */
using System.Globalization;

namespace Game.Battle;

public sealed partial class ActionSaver
{
    public override void Log(ActionPickerLog.LogEntry entry)
    {
        base.Log(entry);
        if (_savedSpell is not null) entry.AddLog(string.Create(CultureInfo.InvariantCulture, $"Saving spell {_savedSpell} for {_timer}s"));
    }
}
