/*
 * Runs from the moment a hero is picked up until it has landed or is let go in the slingshot. Run
 * takes the hero up and SetState switches between hovering and the slingshot. Tick watches the
 * blackboard flag for the player letting go; over the field that starts Fall, which counts down to
 * the landing. Timers and flags are reset in Run, so the act can be run again. The server decides
 * where the hero looks afterwards, while the client adds the effects.
 */
using static Game.Battle.CharacterGo;

namespace Game.Battle;

/// A hero in the player's hand: over the field, or in the slingshot.
public sealed partial class PickUpAct(CharacterGo character) : ActBase(character, "PickUp", null)
{
    public enum State { HoveringOverBattlefield, LoadingSlingshot }

    /// <summary>
    /// The landing animation begins 0.3 - 0.25 = 0.05 s after the hero is let go, to meet the
    /// ground in time.
    /// </summary>
    public const float FALL_TIME = 0.3f, TIME_BEFORE_LANDING_TO_START_LANDING_ANIM = 0.25f, TIME_BEFORE_LANDING_ANIM_DONE_TO_FINISH = 0.25f;     // seconds
    public static readonly VfxSetupDef LANDING_VFX_SETUP = new() { Vfx = new VfxRefDef("PickUpHeroes/PutDownHero"), AttachToCharacter = false };

    private bool _isBeingPickedUp;
    private State _currentState;
    private float _timer;                                       // since the hero was taken up or let go
    private float _landingAnimTimer, _landingAnimTime;
    private float _initialAngleDeg;
    private bool _reinstatedAngle, _hasLanded, _hasStartedLandingAnim;

    /// <summary>
    /// In the slingshot the act is over as soon as the hero is let go. Over the field the hero must
    /// have landed and the animation be nearly through: one of 1 s counts as done after 0.75 s.
    /// </summary>
    public override bool IsDone() => !_isBeingPickedUp && (_currentState != State.HoveringOverBattlefield
        || _hasLanded && _hasStartedLandingAnim && _landingAnimTimer >= _landingAnimTime - TIME_BEFORE_LANDING_ANIM_DONE_TO_FINISH);

    public override void Run(ActParameters? runParams)
    {
        base.Run(runParams);
        _timer = _landingAnimTimer = _landingAnimTime = 0;
        _reinstatedAngle = _hasLanded = _hasStartedLandingAnim = false;
        _isBeingPickedUp = true;
        // Set under a key of its own, which End must clear again.
        _character.SetTargetingPriority(PriorityChanger.PickUpHeroes, CharacterDef.PriorityType.None);
        _character.SetAnimation(AnimationId.PickUp, 1, false);
        _initialAngleDeg = _character.ServerAngle;
        if (IsClient) StartShowing();
        SetState(State.HoveringOverBattlefield, true);
    }

    public void SetState(State newState, bool firstTime)
    {
        // The first time there is no state to leave: _currentState is still unset or left over
        // from the last run.
        if (!firstTime)
        {
            if (newState == _currentState) return;
            // Undoes the height given on entering the slingshot, so the hero is back at ground
            // level over the field.
            if (_currentState == State.LoadingSlingshot) _character.Altitude.SetAltitude(0, true, "stop loading slingshot");
            if (_currentState == State.HoveringOverBattlefield && IsClient) StopDangling();
        }
        _currentState = newState;
        if (newState == State.HoveringOverBattlefield && IsClient) Dangle();
        if (newState == State.LoadingSlingshot && _character.GetOwningPlayer() is { } player)
            _character.Altitude.SetAltitude(player.Slingshot.GetSlingshotAltitude(), true, "loading slingshot");
    }

    public override void Tick()
    {
        base.Tick();
        // The old value is kept to notice the one tick in which the hero is let go.
        bool wasBeingPickedUp = _isBeingPickedUp;
        _isBeingPickedUp = _character.Blackboard.BeingPickedUp;
        if (_currentState == State.LoadingSlingshot)
        {
            // Keeps the hero facing the slingshot. The return below skips the fall, which only
            // belongs to hovering.
            if (_character.GetOwningPlayer() is { } player)
                _character.SetAngle(MathTools.AngleTowards(_character.Position, player.Slingshot.GetSlingshotWorldSpacePosition()) * Maths.Rad2Deg);
            return;
        }
        if (wasBeingPickedUp && !_isBeingPickedUp)
        {
            // From here the timer measures the fall, not how long the hero was held. Fall sees 0
            // in this tick, as the timer only advances after it.
            _timer = 0;
            if (IsClient) _character.Renderer?.DisablePickUpPhysics();
        }
        if (!_isBeingPickedUp) Fall();
        _timer += Dt.Fixed;
    }

    private void Fall()
    {
        if (IsClient && _timer >= FALL_TIME) ShowLanding();
        // SetAnimation gives the length of the animation, which IsDone needs; until it has
        // started, no landing time is counted.
        if (_hasStartedLandingAnim) _landingAnimTimer += Dt.Fixed;
        else if (_timer >= FALL_TIME - TIME_BEFORE_LANDING_TO_START_LANDING_ANIM)
        {
            _landingAnimTime = _character.SetAnimation(AnimationId.Landing, 1, false);
            _hasStartedLandingAnim = true;
        }
        _hasLanded |= _timer >= FALL_TIME;

        // Done once, on the first tick of the fall, so the hero already turns while coming down. A
        // paused level skips the search for a target and uses whichever one the hero has.
        if (!IsServer || _reinstatedAngle) return;
        if (_character.LevelGo?.CurrentPauseMode == LevelGo.PauseMode.NotPaused)
        {
            _character.TargetFinder.InstantTargetSweep();
            _character.TargetFinder.SelectBestTarget("find a target on put down");
        }
        ReinstateAngle();
    }

    /// Towards the enemy, or as before.
    private void ReinstateAngle()
    {
        _reinstatedAngle = true;
        _character.SetTargetAngle(_character.CurrentTarget is { } target
            ? MathTools.AngleTowards(_character.Position, target.Position) * Maths.Rad2Deg : _initialAngleDeg);
    }

    public override void End()
    {
        base.End();
        _character.ClearTargetingPriority(PriorityChanger.PickUpHeroes);
        // An act that ends without a fall, as from the slingshot, still has to give the hero its
        // angle back.
        if (IsClient) EndShowing();
        else if (!_reinstatedAngle) ReinstateAngle();
    }
}
