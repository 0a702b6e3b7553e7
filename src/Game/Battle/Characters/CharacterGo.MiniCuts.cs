/*
 * Lets mini cuts direct a character through IMiniCutActor, whose members are implemented
 * explicitly and so are reached only through the interface. Queries pass on the character's own
 * state, while emotes and walks are started as acts in their slots. Effects go to the renderer and
 * do nothing where there is none.
 */
using Game.Battle.MiniCuts;

namespace Game.Battle;

/// What cuts have a character do.
public abstract partial class CharacterGo : IMiniCutActor
{
    string IMiniCutActor.Name => InstanceName;
    CombatMaths.TeamId IMiniCutActor.Team => Team;
    bool IMiniCutActor.IsActiveAndNotDead => IsActiveAndNotDead();
    bool IMiniCutActor.IsRunningSpecialAbility => IsSpecialAbilityRunning();
    bool IMiniCutActor.IsInMiniCut => IsInMinicut();
    bool IMiniCutActor.IsMoving => IsMoving();
    AnimationId? IMiniCutActor.RequestedPose => _requestedPose;

    void IMiniCutActor.StartEmote(MiniCutEmote emote, string reason) => StartAct(ActSlotId.Emote, new EmoteActParameters
    {
        EmoteAnim = emote.Animation, LeadInAnim = emote.LeadIn, TurnToAngleDeg = emote.TurnToAngleDeg, InitialDelay = emote.InitialDelay,
    }, reason);

    /// <summary>
    /// Null has two causes: there is no squad, or the squad could not work out a position.
    /// </summary>
    Vector2? IMiniCutActor.PositionInSquad(float distance) =>
        _ownedBySquad is { } squad && squad.CalcPositionRelativeToSquad(this, distance, out var position) ? position : null;

    bool IMiniCutActor.WalkTo(Vector2 target, string reason)
    {
        var cell = Game.Battle.LevelGo.ToGridSpaceTile(target);
        // The path is found before the act starts, so on false the character goes on with what it
        // was doing.
        if (FindGridSpacePathTo(cell) is not { } path) return false;
        StartAct(ActSlotId.GridBasedMovement, new GridBasedMovementParameters(cell, path), reason);
        return true;
    }

    void IMiniCutActor.PlayEffect(VfxSetupDef effect) => _charRender?.PlayEffect(effect, Vector3.Zero);
    void IMiniCutActor.StopEffect(VfxSetupDef effect) => _charRender?.StopEffects([effect]);
    void IMiniCutActor.SetVisible(bool visible) => SetVisible(visible);

    /// <summary>
    /// Both bars are switched together; the character itself stays as visible as it was.
    /// </summary>
    void IMiniCutActor.SetUiVisible(bool visible)
    {
        ShowHealthAndLevelBar(visible);
        ShowChargeIndicator(visible);
    }
}
