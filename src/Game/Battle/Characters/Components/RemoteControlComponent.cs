/*
 * Hands out tickets to whatever moves the character from outside, such as impacts and pulls, and
 * does the moving for them. RequestRemoteControl gives a ticket, RemoteControl takes it with each
 * step, and CompleteRemoteControl strikes it off the list that IsRemoteControlled looks at. On a
 * client Tick also follows the gap to the server's position, by which
 * CompensateClientPositionError shortens the steps that ask for it.
 */
namespace Game.Battle;

/// Moves a character that doesn't walk by itself. While anybody holds a ticket, it can't walk.
public sealed class RemoteControlComponent(CharacterGo character) : CharacterComponentBase(character)
{
    /// A client moves its copy from what the server announced under one ticket, which nobody completes.
    public const uint INVALID_RC_TICKET = 0, CLIENT_SIDE_IMPACT_TICKET = 1, CLIENT_SIDE_PULL_TICKET = 1, FIRST_RC_TICKET = 2;
    public const float SMOOTHED_CLIENT_POS_ERROR_LERP_RATE = 5;                                             // a second
    public const float CLIENT_POS_ERROR_START_RAMP_DOWN = 10, CLIENT_POS_ERROR_END_RAMP_DOWN = 40;          // world units

    private Vector2 _smoothedClientPosError;
    private uint _nextRemoteControlTicket = FIRST_RC_TICKET;
    private readonly List<uint> _remoteControlRequests = [];

    public bool IsRemoteControlled => _remoteControlRequests.Count > 0;

    public uint RequestRemoteControl(string debugReason)
    {
        // Callers have to test for the invalid ticket, because RemoteControl itself would move the
        // character with it.
        if (_character.CollisionObject.CollisionSort == CollisionCategory.Immovable) return INVALID_RC_TICKET;

        uint ticket = _nextRemoteControlTicket++;
        _remoteControlRequests.Add(ticket);
        if (_character.IsServer) _character.ReevaluateCurrentBrain("Remote control requested");
        return ticket;
    }

    /// Says whether the ticket still counts; the character moves all the same.
    public bool RemoteControl(uint ticket, Vector2 direction, float distance, bool traceCollision, bool clientErrorCompensation)
    {
        if (clientErrorCompensation) CompensateClientPositionError(direction, ref distance);
        var level = _character.LevelGo!;
        var target = _character.Position + direction * distance;
        if (traceCollision) level.TraceCollision(_character.Position, target, false, out target);
        // The play area comes after the trace, so it has the last word on where the character
        // ends.
        _character.Position = level.GameMode.LimitPositionToPlayArea(target);
        _character.Blackboard.HasMovedFromInitialPosition = true;
        // A client's pulls pass here too, because both client tickets have the same number.
        return ticket == CLIENT_SIDE_IMPACT_TICKET || _remoteControlRequests.Contains(ticket);
    }

    public void CompleteRemoteControl(uint ticket)
    {
        if (ticket == CLIENT_SIDE_IMPACT_TICKET)
            Log.Characters?.Error("Somehow the client tried to complete character remote control with a server cmd ticket.", _character);
        else _remoteControlRequests.Remove(ticket);
    }

    /// <summary>
    /// Holders aren't told. Their steps still move the character, but RemoteControl returns false
    /// for them, and completing such a ticket changes nothing.
    /// </summary>
    public void Clear() => _remoteControlRequests.Clear();

    public void Tick()
    {
        if (_character.IsServer) return;
        // Points from the copy to the server's position, so a step against it runs further ahead.
        var error = _character.AuthPosition - _character.Position;
        _smoothedClientPosError = Vector2.Lerp(_smoothedClientPosError, error, SMOOTHED_CLIENT_POS_ERROR_LERP_RATE * Dt.Fixed);
    }

    /// Slows a client's copy that has run ahead of the server's.
    public void CompensateClientPositionError(Vector2 direction, ref float distance)
    {
        if (_character.IsServer) return;
        float error = _smoothedClientPosError.Length;
        if (error < CLIENT_POS_ERROR_START_RAMP_DOWN) return;

        float ramp = MathTools.RemapClamped(error, CLIENT_POS_ERROR_START_RAMP_DOWN, CLIENT_POS_ERROR_END_RAMP_DOWN, 0, 1);
        // With an error of 25 the ramp is 0.5, and a step straight away from the server's position
        // is halved; from 40 on nothing is left of it. Steps to the side or back towards that
        // position keep their length.
        float against = Maths.Clamp01(-Vector2.Dot(direction, _smoothedClientPosError / error));
        distance *= 1 - against * ramp;
    }
}
