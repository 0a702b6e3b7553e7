namespace Game.Client;

/// The pictures of a flat character, by pose, direction and frame.
[Authored]
public sealed partial class CharacterSprites
{
    [Authored]
    public sealed partial class Direction
    {
    }

    [Authored]
    public sealed partial class Pose
    {
    }
}
