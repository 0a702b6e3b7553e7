namespace Game.Battle;

/// How the battle is looked at. The client's level scene keeps it up to date.
public static class BattleView
{
    /// Degrees about the x axis.
    public static float CameraAngle { get; set; } = -50;

    public static Camera? MainCamera { get; set; }
}
