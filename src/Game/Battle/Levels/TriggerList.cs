using Game.Battle.Network;

namespace Game.Battle;

/// The scripted triggers of a level.
public sealed class TriggerList(LevelGo level)
{
    private readonly List<LevelTrigger> _triggers = [];
    private readonly LevelGo _level = level;

    public void Create()
    {
        _level.AssertIsServer();
        LevelTriggerLogger.Initialize(_triggers.Count);
    }

    public void Tick()
    {
        _level.AssertIsServer();
        for (int i = 0; i < _triggers.Count; i++) _triggers[i].Tick();
    }

    public void DebugDraw()
    {
        _level.AssertIsServer();
        if (!DebugGlobals.ShowTriggers) return;
        foreach (var trigger in _triggers) trigger.DebugDraw();
    }

    public void PackUpdate(TypedBinaryWriter writer) { }
    public void UnpackUpdate(TypedBinaryReader reader) { }
}
