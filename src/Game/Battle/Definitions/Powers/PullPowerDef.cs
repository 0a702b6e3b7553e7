using static Game.Battle.CombatMaths;

namespace Game.Battle;

/// Draws the character towards the aim or the attacker for a time in seconds.
public sealed class PullPowerDef
{
    public float Time, Speed, Percent;
    public bool TargetIsSourceCharacter;
    public PullType PullType;
}
