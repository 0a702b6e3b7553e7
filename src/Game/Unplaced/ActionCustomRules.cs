/*
 * Logs the shared part first, then passes the same entry to each custom rule.
 */
namespace Game.Battle;

public sealed partial class ActionCustomRules
{
    public override void Log(ActionPickerLog.LogEntry entry)
    {
        base.Log(entry);
        foreach (var rule in _customRules) rule.Log(entry);
    }
}
