namespace Game.Battle;

public static partial class LevelTriggerLogger
{
    public static int LineCount => _logLineId;
}
