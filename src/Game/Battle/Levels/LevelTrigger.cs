using Game.Battle.Levels;

namespace Game.Battle;

/// An area of a level that acts on who enters it. Levels carry none yet.
public sealed partial class LevelTrigger(LevelGo level, Trigger setup)
{
    private readonly LevelGo _level = level;
    private readonly Trigger _setup = setup;

    public void Tick() { }
    public void DebugDraw() => DebugTools.Draw2DRect(_setup.position, _setup.size, Color.Yellow);
}
