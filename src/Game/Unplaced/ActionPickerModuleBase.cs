/*
 * Walks the modules as a tree, giving each submodule a child entry of its own.
 */
namespace Game.Battle;

public abstract partial class ActionPickerModuleBase
{
    public virtual void Log(ActionPickerLog.LogEntry entry)
    {
        foreach (var module in GetSubModules()) module.Log(entry.CreateSubEntry(module));
    }
}
