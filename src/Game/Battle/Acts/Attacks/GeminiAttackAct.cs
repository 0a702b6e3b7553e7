/*
 * Brings a pair onto a ring around a common aim, sets off one power there on the server, and can
 * walk them home again. Run gathers the usable squad members, their start positions and the
 * tickets needed to steer the partner, then fixes the aim. Tick goes by TimeInPose through the
 * start behaviour, the power and the end behaviour, and both behaviours step members through Move.
 * End must run to hand back the tickets and targeting priorities taken in Run.
 */
using static Game.Battle.Combat;
using static Game.Battle.GeminiAbilityDef;

namespace Game.Battle;

/// The joint attack of a pair: they may whirl in towards the aim, one power goes off there, and they may walk back.
public sealed partial class GeminiAttackAct(CharacterGo character, AbilityDef ability, PowerTags tagsToPassAlong)
    : AttackActBase(character, "GeminiAttack", ability, tagsToPassAlong)
{
    private const float CYCLONE_RADIUS = 45;                // world units
    /// <summary>
    /// A speed, not a length: with a tick of 0.02 seconds it allows 10 units a tick.
    /// </summary>
    private const float FastestStep = 500;                  // world units a second

    private readonly GeminiAbilityDef _def = ability.GeminiAttack!;
    /// <summary>
    /// Filled at the end of Run on the server, so the power goes to the aim as it was at the start,
    /// wherever the pair has moved since.
    /// </summary>
    private ResolvePowerParcel _powerParcel;
    private bool _triggeredPowerTimeEffects;
    private readonly List<CharacterGo> _characters = [];
    private AimResult _processedAim;
    private float _endBehaviorTimer;                        // seconds
    /// <summary>
    /// Holds no entry for the acting character, which Move places directly, nor for a partner who
    /// refused control.
    /// </summary>
    private readonly Dictionary<CharacterGo, uint> _remoteControlTickets = [];
    private readonly Dictionary<CharacterGo, Vector2> _startPositions = [];

    public override void Run(ActParameters? runParams)
    {
        base.Run(runParams);
        _endBehaviorTimer = 0;
        _triggeredPowerTimeEffects = false;
        _powerTime = _ability.PowerTime;
        // Waits for just the part the power time doesn't cover: a minimum of 1.5 with a power time
        // of 1 gives 0.5, a minimum of 0.8 gives 0.
        _initialDelayTime = MathF.Max(0, _actParameters.MinTimeBeforePower - _powerTime);
        // Emptied before the squad check, so that End after an early cancel finds no members or
        // tickets of a former run.
        _characters.Clear();
        _remoteControlTickets.Clear();
        _startPositions.Clear();
        if (_character.GetSquad() is not GeminiSquad squad)
        {
            Cancel();
            return;
        }

        foreach (var member in squad.Members)
            if (IsUsable(member)) _characters.Add(member);
        foreach (var member in _characters)
        {
            // Noted before anybody moves, as TickEndBehavior steers back to these points.
            _startPositions[member] = member.Position;
            if (IsServer) member.SetTargetingPriority(CharacterGo.PriorityChanger.Acts, CharacterDef.PriorityType.None);
            // A refused request still leaves the member in _characters: he counts for the centroid
            // and shows effects, but Move won't shift him.
            if (member != _character
                && member.RemoteControl.RequestRemoteControl("Gemini attack") is var ticket and not RemoteControlComponent.INVALID_RC_TICKET)
                _remoteControlTickets[member] = ticket;
        }
        // CreateAim averages the positions in _characters, so it has to follow the loops above.
        if (!ProcessAim(CreateAim(), out _processedAim))
        {
            Cancel();
            return;
        }

        BookSignpost(_processedAim, Targeting.GetCatchAreaForPower(_def.Power));
        if (IsClient)
        {
            TriggerAtAim(_def.StartEffects);
            TriggerCharacterVfx();
        }
        _triggers?.Trigger(TriggerType.ActStart);
        if (IsClient) return;
        _powerParcel = NewParcel(_def.Power, NO_POWER_CLUSTER);
        _powerParcel.Aim = _processedAim;
    }

    private static bool IsUsable(CharacterGo member) => member.Exists() && member.IsActiveAndNotDead();

    private AimResult CreateAim()
    {
        switch (_def.Position)
        {
            case PositionType.TriggeringCharacter: return AimResult.Create(_character, CatchArea.None);
            case PositionType.CharactersCentroid:
                var sum = Vector2.Zero;
                foreach (var member in _characters) sum += member.Position;
                // Members at (0, 0) and (100, 40) give (50, 20). With no usable member the zero
                // sum is taken as it is, which avoids dividing by zero.
                return AimAt(_characters.Count > 0 ? sum / _characters.Count : sum, _character.Forward, _character.Altitude.FundamentalAltitude);
            default:
                throw new ArgumentOutOfRangeException(nameof(_def.Position), _def.Position, $"Ability {_ability.Id} aims a joint attack in an unknown way.");
        }
    }

    public override void Tick()
    {
        base.Tick();
        UpdateAttackProgressBar();
        if (IsDone()) return;
        // One member being picked up calls off the attack for both.
        foreach (var member in _characters)
            if (member.Exists() && member.Blackboard.BeingPickedUp)
            {
                Cancel();
                return;
            }

        float time = TimeInPose;
        if (time >= 0 && time <= _def.StartBehaviorDuration) TickStartBehavior(time);
        if (time >= _powerTime)
        {
            if (IsClient) TriggerPowerTimeVfx();
            else if (!_powerHasBeenExecuted) ExecutePower();
        }
        // The end behaviour waits for whichever is later: with a power time of 0.6 and a start
        // behaviour of 1.0 it begins past 1.0.
        if (time > _powerTime && time > _def.StartBehaviorDuration)
        {
            TickEndBehavior();
            // Tested after the move and before the timer grows, so a duration of zero still gives
            // one step home before completing.
            if (_endBehaviorTimer >= _def.EndBehaviorDuration) Complete();
            _endBehaviorTimer += Dt.Fixed;
        }
        _timer += Dt.Fixed;
    }

    private void ExecutePower()
    {
        _powerHasBeenExecuted = true;
        if (!HasStartedAttack) MarkStartOfAttack(_timer);
        Combat.ResolvePower(_powerParcel);
        ClearSignpost();
    }

    /// Those farther from the aim than the ring move in, the others out, so that all are on it in the end.
    private void TickStartBehavior(float time)
    {
        // For other start behaviours the members stay where they are.
        if (_def.StartBehavior != StartBehaviorType.CycloneTowardPosition) return;
        float timeLeft = _def.StartBehaviorDuration - time;
        foreach (var member in _characters)
        {
            if (!IsUsable(member)) continue;
            var way = _processedAim.Position - member.Position;
            float distance = way.Length;
            // A member exactly on the aim has no direction to it, so one is picked to avoid
            // dividing by zero. His speed comes out negative, which pushes him off to the ring.
            var inwards = distance > 0 ? way / distance : Vector2.Right;
            // With 0.5 seconds left, a member 145 away has 100 to go and moves in at 200; one 25
            // away is 20 inside the ring and moves out at 40. The sideways part added below makes
            // the path a whirl.
            float speed = SpeedFor(distance - CYCLONE_RADIUS, timeLeft);
            Move(member, (inwards * speed + MathTools.PerpCw(inwards) * _def.StartCycloneSpeed) * Dt.Fixed);
        }
    }

    private void TickEndBehavior()
    {
        if (_def.EndBehavior != EndBehaviorType.MoveToOriginalPositions) return;
        // Reaches zero in the last step, where SpeedFor gives full speed instead of dividing by
        // zero.
        float timeLeft = _def.EndBehaviorDuration - _endBehaviorTimer;
        foreach (var member in _characters)
        {
            if (!IsUsable(member) || !_startPositions.TryGetValue(member, out var home)) continue;
            var way = home - member.Position;
            float distance = way.Length;
            // Capped by the distance, so nobody overshoots: 3 units from home at full speed with a
            // 0.02 second tick would be a step of 10, and becomes 3.
            if (distance > 0) Move(member, way / distance * MathF.Min(SpeedFor(distance, timeLeft) * Dt.Fixed, distance));
        }
    }

    /// Bounded both ways, also when no time is left.
    private static float SpeedFor(float distance, float timeLeft) =>
        timeLeft > 0 ? Math.Clamp(distance / timeLeft, -FastestStep, FastestStep) : distance == 0 ? 0 : MathF.CopySign(FastestStep, distance);

    private void Move(CharacterGo member, Vector2 displacement)
    {
        if (member == _character)
        {
            // The acting character goes to the end point the trace returns, not to the raw
            // displacement. The partner is steered through his ticket, and without one nothing
            // happens.
            _character.LevelScene.LevelGo.TraceCollision(member.Position, member.Position + displacement, false, out var end);
            member.Position = end;
        }
        else if (_remoteControlTickets.TryGetValue(member, out uint ticket))
            member.RemoteControl.RemoteControl(ticket, displacement.Normalized, displacement.Length, true, false);
    }

    private void TriggerAtAim(VfxSetupDef[]? effects)
    {
        if (!_processedAim.Character.Exists()) TriggerAndTrackVfx(_processedAim.Position, effects, Vector2.Up);
        else foreach (var effect in effects ?? []) TriggerAndTrackVfx(_processedAim.Character, effect, _processedAim.Character.Forward);
    }

    private void TriggerCharacterVfx()
    {
        foreach (var effect in _def.CharacterEffects ?? [])
            foreach (var member in _characters) TriggerAndTrackVfx(member, effect, member.Forward);
    }

    private void TriggerPowerTimeVfx()
    {
        if (_triggeredPowerTimeEffects) return;
        // Tick calls this on each client tick past the power time, so the flag is what limits it
        // to one showing.
        _triggeredPowerTimeEffects = true;
        TriggerAtAim(_def.PowerTimeEffects);
    }

    public override void End()
    {
        base.End();
        ClearSignpost();
        // Tests for existence rather than IsUsable, so that a member who died during the act also
        // loses his changed priority.
        foreach (var member in _characters)
            if (IsServer && member.Exists()) member.ClearTargetingPriority(CharacterGo.PriorityChanger.Acts);
        foreach (var (member, ticket) in _remoteControlTickets)
            if (member.Exists()) member.RemoteControl.CompleteRemoteControl(ticket);
        // Emptied so that a second call of End doesn't complete the same tickets again.
        _remoteControlTickets.Clear();
    }
}
