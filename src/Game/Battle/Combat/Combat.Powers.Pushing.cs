/*
 * Moves a living target, either by knock-back or by pull. PushOrPull makes the choice, Pull finds
 * the point to pull towards, and GetPushDirection finds the way to push, both from the aim or the
 * attacker's place. A pull type or direction without a case throws, so a new enum member needs one
 * here.
 */
using static Game.Battle.CombatMaths;

namespace Game.Battle;

public partial class Combat
{
    /// A power pulls only whom it doesn't knock back.
    private static void PushOrPull(in ResolvePowerParcel parcel, CharacterGo target)
    {
        if (!target.IsActiveAndNotDead()) return;
        // A trapped target can't be knocked back, but a power that also has a pull still pulls it.
        if (parcel.Power!.KnockBackDistance == 0 || target.SideEffectComponent.HasSideEffect(SideEffectId.Trapped)) Pull(parcel, target);
        else target.Impacts.TriggerImpact(GetPushDirection(parcel, target), parcel.Power.KnockBackDistance, parcel.Power.KnockBackSpeed);
    }

    private static void Pull(in ResolvePowerParcel parcel, CharacterGo target)
    {
        if (parcel.Power!.PullPower is not { Time: > 0 } pull) return;

        // Without an attacker the pull goes to the aim, even if the source character was asked
        // for.
        var point = pull.TargetIsSourceCharacter && parcel.Attacker is { } attacker ? attacker.Position : parcel.Aim.Position;
        switch (pull.PullType)
        {
            case PullType.Constant:
                target.Pulls.TriggerPull(point, pull.Time, pull.Speed, PullComponent.DefaultCollisionParams, PullComponent.PullRequest.PullType.ConstantSpeed);
                break;
            case PullType.Percentage:
                target.Pulls.TriggerPullPercentage(point, pull.Time, pull.Percent, PullComponent.DefaultCollisionParams);
                break;
            default:
                throw new ArgumentOutOfRangeException(nameof(pull.PullType), pull.PullType, null);
        }
    }

    private static Vector2 GetPushDirection(in ResolvePowerParcel parcel, CharacterGo target)
    {
        var aim = parcel.Aim;
        switch (parcel.Power!.KnockBackDirection)
        {
            case DirectionType.Same:
                // Leaving out one axis can shorten the vector, so it is normalised again.
                return ((Vector2)aim.Direction3D.Normalized).Normalized;
            case DirectionType.ClosestSide:
                Vector2 along = aim.Direction3D.Normalized, side = new(along.Y, -along.X);
                // With along (1, 0), side is (0, -1). A target 3 ahead and 2 up gives a dot
                // product of -2, so it is pushed along -side, (0, 1): outwards, on the side where
                // it stands.
                return Vector2.Dot(target.Position - aim.Position, side) > 0 ? side : -side;
            case DirectionType.Angle:
                // Two equal positions have no direction between them, so the aim's is taken.
                return target.Position == aim.Position ? aim.Direction : (target.Position - aim.Position).Normalized;
            case DirectionType.SourceCharacterAngle:
                return parcel.Attacker is { } attacker ? (target.Position - attacker.Position).Normalized : aim.Direction;
            default:
                throw new ArgumentOutOfRangeException(nameof(parcel.Power.KnockBackDirection), parcel.Power.KnockBackDirection, null);
        }
    }
}
