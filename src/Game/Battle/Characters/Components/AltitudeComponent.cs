/*
 * Keeps two heights: the whole level that a character belongs to, and the one that is drawn, which
 * lags behind it in a fall and may leave it in a flight. SetAltitude changes the first at once and
 * on a way down starts a fall, in which Tick lowers the drawn height until it meets the new level.
 * StartRemoteControl, PerformRemoteControl and EndRemoteControl belong in that order, and
 * SetAltitude is refused in between. Tick also enters the top of a scaffold in the level's
 * altitude map and hands the drawn height to the render offsets.
 */
using Game.Client;

namespace Game.Battle;

/// The level on which a character stands: 0 is the ground. It falls to a lower one, and the slingshot carries it through the air.
public sealed partial class AltitudeComponent(CharacterGo character, int initialFundamentalAltitude) : CharacterComponentBase(character)
{
    public enum State { ConstantAltitude, Falling, RemoteControlled }

    public const uint INVALID_REMOTE_CONTROL_TICKET = 0;
    public const float TERMINAL_FALL_SPEED = 10;            // levels a second
    /// <summary>
    /// The share of the gap to the terminal speed that is closed in a second, applied tick by tick:
    /// with short ticks a fall from rest reaches about 3.9 levels a second after one second.
    /// </summary>
    public const float FALL_SPEED_LERP_RATE = 0.5f;         // a second
    private const float WorldUnitsPerLevel = 100;

    private int _fundamentalAltitude = initialFundamentalAltitude;
    private State _currentState;
    private float _fallAltitude, _fallSpeed;
    private float _remoteControlAltitude, _remoteControlVelocity, _timeSinceLastRemoteControlInput;
    /// <summary>
    /// Tickets count up from 1, so that the first one differs from INVALID_REMOTE_CONTROL_TICKET.
    /// </summary>
    private uint _currentRemoteControlTicket, _nextRemoteControlTicket = 1;
    private int _altitudeMapValue;
    private uint _altitudeMapHandle;

    public bool IsFalling => _currentState == State.Falling;
    public int FundamentalAltitude => _fundamentalAltitude;

    /// With the way it still has to fall or fly.
    public float SecondaryAltitude => _currentState switch
    {
        State.RemoteControlled => _remoteControlAltitude,
        State.Falling => _fallAltitude,
        _ => _fundamentalAltitude,
    };

    public float CurrentWorldVelocity => _currentState switch
    {
        State.RemoteControlled => _remoteControlVelocity,
        State.Falling => _fallSpeed * WorldUnitsPerLevel,
        _ => 0,
    };

    public bool FundamentalIsBetweenAltitudes(int minInclusive, int maxInclusive) =>
        _fundamentalAltitude >= minInclusive && _fundamentalAltitude <= maxInclusive;

    public void Tick()
    {
        // A hard pause stops the fall and the input clock, while the map and the offset are still
        // updated. Without a level nothing counts as paused.
        if (_character.LevelGo?.CurrentPauseMode != LevelGo.PauseMode.HardPause)
        {
            if (_currentState == State.RemoteControlled) _timeSinceLastRemoteControlInput += Dt.Fixed;
            if (_currentState == State.Falling) Fall();
        }
        UpdateAltitudeMap();
        UpdateRenderHeight();
    }

    private void Fall()
    {
        _fallAltitude -= _fallSpeed * Dt.Fixed;
        _fallSpeed = Maths.Lerp(_fallSpeed, TERMINAL_FALL_SPEED, FALL_SPEED_LERP_RATE * Dt.Fixed);
        // The target is read anew in each tick, so a level lowered during the fall just prolongs
        // it. Whoever is dead or inactive lands at once.
        if (_fallAltitude <= _fundamentalAltitude || _character.IsInactiveOrDead()) Land();
    }

    private void Land() => (_fallAltitude, _fallSpeed, _currentState) = (0, 0, State.ConstantAltitude);

    /// False when nothing changes. Only a way down takes time.
    public bool SetAltitude(int newAltitude, bool immediate, string debugReason)
    {
        if (_currentState == State.RemoteControlled || newAltitude == _fundamentalAltitude) return false;

        int old = _fundamentalAltitude;
        _fundamentalAltitude = newAltitude;
        // From 3 to 1 the fall starts at 3 and ends at 1. A rise or an immediate change breaks off
        // a fall under way, and the drawn height jumps to the new level.
        if (newAltitude < old && !immediate && !_character.IsInactiveOrDead()) TriggerFall(old);
        else if (IsFalling) Land();
        return true;
    }

    public void TriggerFall(int oldAltitude)
    {
        // A second drop keeps the height and speed already reached. Starting over would make the
        // character jump to oldAltitude, a level that it hasn't fallen to yet.
        if (IsFalling) return;
        (_fallAltitude, _fallSpeed, _currentState) = (oldAltitude, 0, State.Falling);
        if (_character.IsServer) _character.ReevaluateCurrentBrain("triggering_fall");
    }

    public bool StartRemoteControl(out uint ticket)
    {
        ticket = INVALID_REMOTE_CONTROL_TICKET;
        // The server refuses a second holder, while a client starts over with a new ticket. A fall
        // under way gives way to the flight, which begins at the fundamental level.
        if (_character.IsServer && _currentState == State.RemoteControlled) return false;

        ticket = _currentRemoteControlTicket = _nextRemoteControlTicket++;
        _currentState = State.RemoteControlled;
        (_remoteControlAltitude, _remoteControlVelocity, _timeSinceLastRemoteControlInput) = (_fundamentalAltitude, 0, 0);
        return true;
    }

    public bool PerformRemoteControl(uint ticket, int fundamentalAltitude, float secondaryAltitude)
    {
        if (!MayControl(ticket)) return false;
        _fundamentalAltitude = fundamentalAltitude;
        // Several inputs within one tick would leave a time of zero, so at least one tick is
        // counted. Going from 1 to 1.5 in 0.25 seconds gives 2.
        float time = MathF.Max(_timeSinceLastRemoteControlInput, Dt.Fixed);
        _remoteControlVelocity = time > 0 ? (secondaryAltitude - _remoteControlAltitude) / time : 0;
        (_remoteControlAltitude, _timeSinceLastRemoteControlInput) = (secondaryAltitude, 0);
        return true;
    }

    public void EndRemoteControl(uint ticket)
    {
        if (!MayControl(ticket)) return;
        // No fall follows: the drawn height goes straight to the fundamental level that was handed
        // in last.
        _currentState = State.ConstantAltitude;
        (_remoteControlAltitude, _remoteControlVelocity, _timeSinceLastRemoteControlInput) = (_fundamentalAltitude, 0, 0);
    }

    // A client's copy follows whatever its own slingshot act does.
    private bool MayControl(uint ticket) => _currentState == State.RemoteControlled && (_character.IsClient || ticket == _currentRemoteControlTicket);

    public void OnCharacterDie()
    {
        // The cells would otherwise keep the height of the dead. UpdateAltitudeMap skips whoever
        // is dead, so it doesn't enter them again.
        if (_altitudeMapHandle != LevelGo.INVALID_ALTITUDE_MAP_HANDLE) _character.LevelGo?.AltitudeMap?.RemoveAllWithHandle(_altitudeMapHandle);
    }

    /// What others may stand on here.
    private void UpdateAltitudeMap()
    {
        if (!_character.IsActiveAndNotDead()) return;
        var scaffold = _character.ScaffoldComponent;
        // A scaffold of height 2 on level 1 gives 3.
        int value = scaffold.ActingAsScaffold ? _fundamentalAltitude + scaffold.Height : 0;
        // The value is remembered only once there is a map to write to, so an entry that wasn't
        // possible yet is tried again in the next tick.
        if (value == _altitudeMapValue || _character.LevelGo is not { AltitudeMap: { } map } level) return;

        _altitudeMapValue = value;
        // The handle is created once and then reused; what was written under it goes first, so
        // that no old height remains beside the new one.
        if (_altitudeMapHandle != LevelGo.INVALID_ALTITUDE_MAP_HANDLE) map.RemoveAllWithHandle(_altitudeMapHandle);
        else _altitudeMapHandle = level.CreateAltitudeHandle();
        foreach (var cell in _character.LocatedGridSpaceShape.AllPointsWithin) map.SetValue(cell, value, _altitudeMapHandle);
    }

    /// <summary>
    /// Up is negative here: level 2 gives an offset of -200.
    /// </summary>
    private void UpdateRenderHeight() => _character.Offsets?.SetOffset(new Vector3(0, 0, -WorldUnitsPerLevel * SecondaryAltitude),
        CharacterRenderOffsets.OffsetSource.Altitude, CharacterRenderOffsets.CombinationMode.Additive, CharacterRenderOffsets.OffsetSpace.CharacterSpace,
        CharacterRenderOffsets.ScalingMode.None, true);
}
