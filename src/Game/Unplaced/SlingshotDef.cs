/*
 * Lets a slingshot's end behavior name a power, or none when null.
 */
namespace Game.Battle;

public sealed partial class SlingshotDef
{
    public sealed partial class EndBehavior
    {
        public PowerDef? Power;
    }
}
