/*
 * Carries the flag for whether a passive stays enabled while dead.
 */
namespace Game.Battle;

public sealed partial class PassiveDef
{
    public bool EnabledWhileDead;
}
