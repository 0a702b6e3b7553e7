namespace Game.Battle;

/// The animation that goes with what a character does.
public abstract partial class CharacterGo
{
    public enum LogicalPose : byte { Custom, Idle, Move, CombatStand, RelaxedStand }

    public float SelectPose(LogicalPose logicalPose, float timeScale, bool force) => throw new NotImplementedException();
    public float SetAnimation(AnimationId pose, float timeScale, bool force) => throw new NotImplementedException();
    public AnimationId GetCharacterVariationPose(AnimationId pose) => throw new NotImplementedException();
    public float GetAnimationDuration(AnimationId animId, int frameCountDeduction) => throw new NotImplementedException();
}
