/*
 * Drives the look of the slingshot from its player's state. Setup has to come first, because
 * Update does nothing without a player. On each frame Update chooses the state, moves the strap,
 * plays the snap, grows or shrinks the root and, while aiming, scrolls the guide. OnSlingshotFired
 * holds off that choice for a quarter of a second, so that the strap can follow the hero. Changes
 * of state go through SetState, which clears the guide and the marked targets for all states but
 * aiming.
 */
using Game.Battle;

namespace Game.Client;

/// Shows the player's slingshot, its strap while a hero is pulled back, and a dotted line to where the hero will fly.
public sealed partial class LevelSlingshot : Component
{
    public enum State { Disabled, Disarmed, AimingCharacter, Firing }

    public static float ENABLE_TIME = 0.8f, DISABLE_TIME = 0.5f;      // seconds
    private const float FIRING_TIME = 0.25f;                          // seconds
    private const float Upwards = 90;                                 // degrees

    [Authored("Root")] private SceneObject? _slingshotRoot;
    [Authored("Strap")] private SceneObject? _slingshotStrapBone;
    [Authored("GuideDots")] private SceneObject? _guideDotRoot;
    [Authored("GuideDot")] private SceneObject? _guideDotTemplate;
    [Authored("Strain")] private ParticleSystem? _strain;      // off the pouch, the more the further it is pulled
    [Authored("Snap")] private ParticleSystem? _snap;          // off the fork
    [Authored("EnableScale")] private Curve? _enableScaleCurve;
    [Authored("DisableScale")] private Curve? _disableScaleCurve;

    private PlayerGo? _assignedPlayer;
    private State _currentState;
    private float _progress, _targetAngle = Upwards, _angle, _stateTimer;
    /// <summary>
    /// Outlives _character, which is dropped when the slingshot comes to rest.
    /// </summary>
    private CharacterGo? _character, _behindFork;      // the second since it was fired
    private SlingshotInputParams _inputParams;
    private Vector3 _initialStrapLocalPosition;
    private Vector2 _worldSpacePos;

    public float EnableProgress => _progress;
    public State CurrentState => _currentState;

    public void Setup(PlayerGo assignedPlayer)
    {
        _assignedPlayer = assignedPlayer;
        _worldSpacePos = assignedPlayer.Slingshot.GetSlingshotWorldSpacePosition();
        _stateTimer = _guideDotDistanceOffset = 0;
    }

    protected override void OnFirstFrame()
    {
        if (_guideDotTemplate is not null)
        {
            _guideDotInitialScale = _guideDotTemplate.Transform.LocalScale;
            _guideDotTemplate.ActiveSelf = false;
        }
        // Has to be read before anything pulls the strap, since ResetStrap puts it back here.
        if (_slingshotStrapBone is not null) _initialStrapLocalPosition = _slingshotStrapBone.Transform.LocalPosition;
        if (_slingshotRoot is null) return;
        // Matches a progress of 0; Grow does not touch the scale while the slingshot is disabled
        // and already at 0.
        _slingshotRoot.Transform.LocalScale = Vector3.Zero;
        _slingshotRoot.GetOrAdd<SortingGroup>().SortingLayer = SortingLayers.Characters;
    }

    public void SetInputParams(SlingshotInputParams inputParams) => _inputParams = inputParams;

    public void SetState(State state)
    {
        // Update asks for the same state frame after frame; returning here lets the timer run on
        // and clears things only once.
        if (_currentState == state) return;
        (_currentState, _stateTimer) = (state, 0);
        if (state == State.AimingCharacter) return;
        _altitudeFunction = null;
        HideGuide();
        _assignedPlayer?.ClearTargetedCharacters();
    }

    public void Disable() => Rest(State.Disabled);
    public void SetDisarmed() => Rest(State.Disarmed);

    /// <summary>
    /// Leaves _behindFork alone, so the snap still comes if the hero passes the fork after the
    /// firing time.
    /// </summary>
    private void Rest(State state)
    {
        SetState(state);
        ResetStrap();
        (_targetAngle, _character) = (Upwards, null);
    }

    /// A tenth of the strap's length more, or less.
    public void OnStretched(int tenths) => _strain?.Emit(tenths);

    public void OnSlingshotFired(CharacterGo character)
    {
        SetState(State.Firing);
        _character = _behindFork = character;
    }

    protected override void Update()
    {
        if (_assignedPlayer is not { } player) return;

        _stateTimer += Clock.Delta;
        // A shot keeps its state until the time is over, even though the player's slingshot may no
        // longer be ready.
        if (_currentState != State.Firing || _stateTimer > FIRING_TIME) ChooseState(player);
        if (_currentState == State.Firing)
        {
            // The strap goes along with the hero as far as the fork and is then let go.
            if (_character.Exists() && !IsPast(_character)) PullStrapTo(_character);
            else ResetStrap();
        }
        // Forgetting the hero makes the snap play once for a shot. A hero that is gone before it
        // reaches the fork sets it off too.
        if (_behindFork is { } flying && (!flying.Exists() || IsPast(flying)))
        {
            _behindFork = null;
            _snap?.Play();
        }
        Grow();
        _angle = _targetAngle;
        // The angle counts 90 as upright, so a target angle of 120 turns the root by 30.
        _slingshotRoot?.Transform.SetLocalRotation(_angle - Upwards);
        if (_currentState == State.AimingCharacter) ScrollGuide();
    }

    private bool IsPast(CharacterGo character) => character.SceneNode.Position.Y > _worldSpacePos.Y;

    /// <summary>
    /// Readiness comes first: a slingshot that is not ready is disabled whatever the input. Aiming
    /// takes both valid input and a hero being picked up.
    /// </summary>
    private void ChooseState(PlayerGo player)
    {
        if (!player.Slingshot.SlingshotIsReady()) Disable();
        else if (_inputParams.IsValid && player.Pickups.GetPickingUpHero() is { } hero)
            AimCharacter(hero, player.Slingshot.ResolveInputToFireParams(_inputParams, hero));
        else SetDisarmed();
    }

    private void Grow()
    {
        bool isShown = _currentState != State.Disabled;
        if (isShown ? _progress >= 1 : _progress <= 0) return;

        // Of 0.8 seconds, a frame of 0.02 is a step of 0.025, or 40 frames in all. A time of 0
        // does it in a single step.
        float time = isShown ? ENABLE_TIME : DISABLE_TIME, step = time > 0 ? Clock.Delta / time : 1;
        _progress = Maths.Clamp01(isShown ? _progress + step : _progress - step);
        // Progress falls while disabling, so that curve is read from 1 back to 0. Without a curve
        // the scale is the progress itself.
        float scale = (isShown ? _enableScaleCurve : _disableScaleCurve)?.Evaluate(_progress) ?? _progress;
        if (_slingshotRoot is not null) _slingshotRoot.Transform.LocalScale = Vector3.One * scale;
    }

    private void PullStrapTo(CharacterGo character)
    {
        if (_slingshotStrapBone is null) return;
        var place = character.SceneNode.Position;
        // Half the collision height above the hero's place, as up is negative Z.
        _slingshotStrapBone.Transform.Position = new Vector3(place.X, place.Y, place.Z - character.GetCollisionHeight() * 0.5f);
    }

    private void ResetStrap()
    {
        if (_slingshotStrapBone is not null) _slingshotStrapBone.Transform.LocalPosition = _initialStrapLocalPosition;
    }
}
