namespace Game.Battle;

/// What a mod holds where it imposes nothing.
public static class Unset
{
    public const float Float = float.MaxValue;
    public const int Int = int.MaxValue;
}
