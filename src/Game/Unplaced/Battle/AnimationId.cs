/*
 * Copies an animation id into a separate object through the copy constructor.
 */
namespace Game.Battle;

public sealed partial class AnimationId
{
    public AnimationId Clone() => new(this);
}
