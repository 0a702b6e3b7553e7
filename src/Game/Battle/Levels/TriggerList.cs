using Game.Floor;

namespace Game.Battle;

/// The scripted triggers of a level: those of the room that is being played.
public sealed partial class TriggerList(LevelGo level)
{
    private readonly List<LevelTrigger> _triggers = [];
    private readonly LevelGo _level = level;

    public void Create()
    {
        _level.AssertIsServer();
        LevelTriggerLogger.Initialize(_triggers.Count);
    }

    /// In place of the last room's. Whom they are about must be there already.
    public void SetTriggers(IEnumerable<Trigger> triggers)
    {
        foreach (var trigger in _triggers) trigger.Retire();
        _triggers.Clear();
        foreach (var trigger in triggers)
        {
            trigger.Place();
            _triggers.Add(new LevelTrigger(_level, trigger));
        }
        Create();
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
}
