/*
 * Plain data for CharacterDef.EvolveOnDeath; unless set otherwise, one character comes after 0.2
 * seconds, without formation, restriction or power.
 */
using Proto;

namespace Game.Battle;

/// What rises where a character died.
public sealed class EvolveDef
{
    public CharacterTypeId CharacterId;
    public float Delay = 0.2f;              // seconds
    public float OffsetBackwards;
    public int SpawnCount = 1;
    public SpawnFormationDef? Formation;
    public SummonDef.PositionRestriction PositionRestrictions = SummonDef.PositionRestriction.None;
    public PowerDef? ApplyPowerToSpawns;
}
