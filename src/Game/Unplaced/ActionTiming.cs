/*
 * Logs the number of ready actions beside the start and stop thresholds for saving and the current
 * gate value.
 */
namespace Game.Battle;

public sealed partial class ActionTiming
{
    public override void Log(ActionPickerLog.LogEntry entry)
    {
        base.Log(entry);
        entry.AddLog($"{_numActionsReady} action(s) ready, thresholds {_actionsReadyToStartSaving}/{_actionsReadyToStopSaving}, gate value {_currentGateValue}");
    }
}
