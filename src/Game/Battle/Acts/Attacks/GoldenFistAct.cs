/*
 * Strikes a fixed place with a power and then starts a projectile back from it. Run copies the
 * place and direction out of the aim and reads the delays. Tick compares _timer with them to play
 * the start effect, execute the power and start the return, in that order for the last two. The
 * act completes once the animation time is over and the return has started.
 */
using static Game.Battle.Combat;

namespace Game.Battle;

/// Sends a fist to a place. It comes back as a projectile that only shows.
public sealed partial class GoldenFistAct(CharacterGo character, AbilityDef ability, PowerTags tagsToPassAlong)
    : AttackActBase(character, "Golden Fist", ability, tagsToPassAlong)
{
    private readonly GoldenFistAbilityDef _def = ability.GoldenFist!;
    /// <summary>
    /// Set on server and client alike, since Tick on both sides relies on them.
    /// </summary>
    private bool _returnProjectileStarted, _startEffectPlayed;
    private Vector2 _customPosition, _customDirection = Vector2.Up;
    private float _startTime, _returnTime;                  // seconds
    private AimResult _processedAim;

    public override void Run(ActParameters? runParams)
    {
        base.Run(runParams);
        LogAim();
        (_returnProjectileStarted, _startEffectPlayed) = (false, false);
        if (!ProcessAim(out _processedAim))
        {
            Cancel();
            return;
        }

        // From here on the place and direction stay as they are, so a target that moves away later
        // isn't followed.
        _triggers?.Trigger(TriggerType.ActStart);
        (_customPosition, _customDirection) = (_processedAim.Position, _processedAim.Direction);
        StartPoses(0);
        (_startTime, _returnTime) = (_def.StartDelay, _def.ReturnDelay);
        StartAbilityEffect(Vector3.Zero, Vector3.Zero);
    }

    public override void Tick()
    {
        base.Tick();
        if (IsDone()) return;
        if (IsServer && !HasStartedAttack && _timer >= _startTime) MarkStartOfAttack(_timer);

        // The animation time alone doesn't end the act: with an animation of 1.0 and a return at
        // 1.4, the projectile starts at 1.4 and the next tick completes.
        if (_timer >= _animTime && _returnProjectileStarted)
        {
            if (!_powerHasBeenExecuted) ExecutePower();
            Complete();
        }
        else
        {
            if (!_startEffectPlayed && _timer >= _startTime) ShowStart();
            // The return can't overtake the power, and they take separate ticks: with a power time
            // of 0.8 and a return time of 0.5, the projectile follows one tick after the power.
            if (!_powerHasBeenExecuted)
            {
                if (_timer >= _powerTime) ExecutePower();
            }
            else if (!_returnProjectileStarted && _timer >= _returnTime) StartReturnProjectile();
        }
        FaceDirection(_customDirection);
        _timer += Dt.Fixed;
    }

    private void ShowStart()
    {
        _startEffectPlayed = true;
        StartVfx(_def.EffectStart, null, _customPosition, _customDirection, NoParameter, false);
        PostSound(ref _def.AttackSound, "_ability.GoldenFist.AttackSound");
    }

    private void StartReturnProjectile()
    {
        // A client sets this too, though the server creates the projectile; without it a client's
        // Tick would not get to Complete.
        _returnProjectileStarted = true;
        if (IsServer)
            _character.LevelScene.LevelGo.Projectiles.CreateProjectile(_customPosition, AltitudeThere, Vector2.Zero, _character,
                new Shot(NewCharacterAssets.GenerateProjectileId(_character.Def.CharTypeId, 0), _character) { FireInstantly = true });
    }

    /// <summary>
    /// Looked up at each read, so the hit and the projectile each take the altitude at their own
    /// moment.
    /// </summary>
    private int AltitudeThere => _character.LevelScene.LevelGo.ResolveWorldPosToAltitude(_customPosition);

    private void ExecutePower()
    {
        if (IsServer)
        {
            var parcel = NewParcel(_def.Power, NO_POWER_CLUSTER);
            // The parcel gets a place and no target, so who is hit is left to ResolvePower.
            parcel.Aim = AimAt(_customPosition, _customDirection, AltitudeThere);
            Combat.ResolvePower(parcel);
            if (_def.AimedPowers is { } aimed) Combat.ResolveAimedPowers(_character, null, aimed, _tagsToPassAlong, NO_POWER_CLUSTER);
        }
        StartVfx(_def.EffectHit, null, _customPosition, _customDirection, NoParameter, false);
        _triggers?.Trigger(TriggerType.ExecuteGoldenFist);
        _powerHasBeenExecuted = true;
    }

    public override void End()
    {
        base.End();
        _character.EnableCollision(true);
    }
}
