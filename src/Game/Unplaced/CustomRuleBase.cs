/*
 * Adds the rule's id and its two state flags to a log entry; subclasses can override the line.
 */
namespace Game.Battle;

public abstract partial class CustomRuleBase
{
    public virtual void Log(ActionPickerLog.LogEntry entry) => entry.AddLog($"Custom Rule: '{Id}' [ Enabled={_isEnabled}, UsedThisCycle={_isUsedThisCycle} ]");
}
