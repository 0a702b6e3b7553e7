/*
 * Names the moments of an act, from its start to jumps, beams and charges; values count up from 0,
 * so inserting one shifts those after it.
 */
namespace Game.Battle;

/// The moments that an act announces.
public enum TriggerType
{
    ActStart, StartOfJump, EndOfJump, StartOfTeleport, EndOfTeleport, ExecuteTeleportPower, StartOfBeam, EndOfBeam, CastMagic,
    StartOfChargePath, EndOfChargePath, StartOfChargePathPoint, EndOfChargePathPoint, StartOfChargeChain, ChargeChainHitTarget,
    EndOfChargeChain, ExecuteCloseCombat, ExecuteGoldenFist, ExecuteIncantation, StartLine, LineHitTarget, EndLine, StartOfMoveAttack,
    EndOfMoveAttack, FireProjectiles, Transform, TransformBack, ExecuteSuicide,
}
