namespace Game.Battle;

/// An animation that a character has.
public sealed class AnimationDef
{
    public static readonly AnimationDef Empty = new();

    public string? Id;
}
