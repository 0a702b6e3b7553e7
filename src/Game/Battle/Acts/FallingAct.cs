/*
 * Shows the pick-up pose while the character falls, then a landing effect and a short stand. Tick
 * watches the altitude for the change from falling to landed, which restarts the timer, and IsDone
 * waits for POST_FALL_TIME after it.
 */
using Game.Client;

namespace Game.Battle;

/// Falls, lands and gets its bearings.
public sealed partial class FallingAct(CharacterGo character) : ActBase(character, "Falling", null)
{
    public const float POST_FALL_TIME = 0.5f;               // seconds
    public static readonly VfxSetupDef LANDING_VFX_SETUP = new() { Vfx = new VfxRefDef("PickUpHeroes/PutDownHero"), AttachToCharacter = false };

    private bool _isFalling;
    private float _timer;                                   // seconds, since the start or the landing
    private readonly List<VfxHandle> _landingVfx = new(1);

    /// <summary>
    /// The timer also runs during the fall and may pass 0.5 there, so time alone isn't enough.
    /// </summary>
    public override bool IsDone() => !_isFalling && _timer >= POST_FALL_TIME;

    public override void Run(ActParameters? runParams)
    {
        base.Run(runParams);
        _timer = 0;
        // Assumed from the start, so that the first Tick handles the landing even if the character
        // is already down.
        _isFalling = true;
        _landingVfx.Clear();
        _character.SetAnimation(AnimationId.PickUp, 1, false);
    }

    public override void Tick()
    {
        bool wasFalling = _isFalling;
        _isFalling = _character.Altitude.IsFalling;
        if (wasFalling && !_isFalling)
        {
            _timer = 0;
            _character.SetAnimation(AnimationId.CombatStand, 1, false);
            if (TriggerAndTrackVfx((Vector3)_character.Position, LANDING_VFX_SETUP, Vector2.Up) is { } effect) _landingVfx.Add(effect);
        }
        _timer += Dt.Fixed;
    }

    public override void End()
    {
        base.End();
        foreach (var effect in _landingVfx) effect.RunToEnd();
        _landingVfx.Clear();
    }
}
