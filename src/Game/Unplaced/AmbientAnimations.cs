/*
 * Lets code in this assembly read the level object without replacing it.
 */
namespace Game.Battle;

public sealed partial class AmbientAnimations
{
    internal LevelGo LevelGo => _levelGo;
}
