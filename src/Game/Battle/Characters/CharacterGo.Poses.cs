/*
 * Chooses and plays animations, by purpose through SelectPose or by id through SetAnimation, which
 * SelectPose uses as well. The last request is remembered as logical pose, requested pose and time
 * scale. A variation may swap the animation before it is played, and durations are then those of
 * the swapped one.
 */
namespace Game.Battle;

/// The animation that goes with what a character does.
public abstract partial class CharacterGo
{
    /// Custom: an animation was asked for by its name.
    public enum LogicalPose : byte { Custom, Idle, Move, CombatStand, RelaxedStand }

    /// Gives the animation's duration in seconds, as the other one does.
    public float SelectPose(LogicalPose logicalPose, float timeScale, bool force)
    {
        // The combat run needs an asset that has it; otherwise even a character in combat stance
        // walks. Idle makes no such check.
        var pose = logicalPose switch
        {
            LogicalPose.Idle => _combatStance ? AnimationId.CombatStand : AnimationId.Stand,
            LogicalPose.Move =>
                (_combatStance || _alwaysRun) && _charAsset?.HasAnimation(AnimationId.CombatRun) == true ? AnimationId.CombatRun : AnimationId.Walk,
            LogicalPose.CombatStand => AnimationId.CombatStand,
            LogicalPose.RelaxedStand => AnimationId.Stand,
            _ => throw new ArgumentOutOfRangeException(nameof(logicalPose), logicalPose, "No animation belongs to it."),
        };
        float duration = SetAnimation(pose, timeScale, force);
        // Must come after SetAnimation, which sets the logical pose to Custom.
        _logicalPose = logicalPose;
        return duration;
    }

    public float SetAnimation(AnimationId pose, float timeScale, bool force)
    {
        // Swapped first, so that the remembered pose, the renderer and the duration all go by the
        // same animation.
        pose = GetCharacterVariationPose(pose);
        _logicalPose = LogicalPose.Custom;
        _requestedPose = pose;
        // Without a renderer the pose is still remembered and the duration still returned.
        if (_charRender is not null)
        {
            _charRender.SetPose(pose, _def.AnimationTable?.GetValueOrDefault(pose), force);
            _charRender.Speed = timeScale;
        }
        _currentPoseTimeScale = timeScale;
        // An animation of 2 seconds at a time scale of 2 gives 1 second.
        return GetAnimationDuration(pose, 0) / timeScale;
    }

    public AnimationId GetCharacterVariationPose(AnimationId pose) => _curVariation is { } variation ? _variationPoses.For(variation, pose) : pose;

    /// <summary>
    /// Gives 0 when there is no asset or the asset does not know the animation, so callers that
    /// wait for the end wait no time at all.
    /// </summary>
    public float GetAnimationDuration(AnimationId animId, int frameCountDeduction) =>
        _charAsset is not null && _charAsset.GetMeshAnimDuration(animId.AnimatorStateHash, out float duration) ? duration : 0;
}
