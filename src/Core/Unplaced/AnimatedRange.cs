/*
 * A range counts as animating as long as `_dir` isn't 0.
 */
namespace Core;

public sealed partial class AnimatedRange
{
    public bool Animating => _dir != 0;
}
