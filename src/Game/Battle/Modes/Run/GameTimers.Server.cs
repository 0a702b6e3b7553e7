/*
 * Sets, pauses and resets the battle timer on the server and carries it to clients. A change of
 * start, target or play state raises _syncStateChangeToClient, and the next PackUpdate adds that
 * state to the times it sends anyway. On the client, UnpackUpdate passes the new value to the
 * smooth timer or, after a state change, makes it jump. Pack and unpack methods must keep the same
 * field order.
 */
using Game.Floor;

namespace Game.Battle;

/// The server's hand on the clock, and what clients hear of it.
public sealed partial class GameTimers
{
    public void SetServerStartAndTargetTime(float startTime, float targetTime, bool resetTimer, string debugReason)
    {
        _levelGo.AssertIsServer();
        Log.GameTime?.Log(FormattableString.Invariant(
            $"Setting game timer because '{debugReason}', startTime={startTime}, targetTime={targetTime}, resetTimer={resetTimer}"));
        (_startTime, _targetTime) = (startTime, targetTime);
        // Without a reset the running value stays and just the range changes. The direction
        // follows from the two times: 90 and 0 count down, 0 and 90 count up.
        if (resetTimer) _serverGameModeTimer = startTime;
        _syncStateChangeToClient = true;
    }

    public void PauseServerTimer(string debugReason)
    {
        _levelGo.AssertIsServer();
        Log.GameTime?.Log($"Pausing game timer because '{debugReason}'");
        SetGameModeTimerState(PlayState.Paused);
    }

    public void ResumeServerTimer(string debugReason)
    {
        _levelGo.AssertIsServer();
        Log.GameTime?.Log($"Resuming game timer because '{debugReason}'");
        SetGameModeTimerState(PlayState.Playing);
    }

    /// <summary>
    /// Simulated running time is left alone here; the change from Preparing to Running is what
    /// zeroes it.
    /// </summary>
    public void ResetServerTimer(string debugReason)
    {
        _levelGo.AssertIsServer();
        Log.GameTime?.Log($"Resetting game timer because '{debugReason}'");
        (_gameModeRealTime, _serverGameModeTimer) = (0, _startTime);
        _syncStateChangeToClient = true;
    }

    public void SetGameModeTimerState(PlayState newState)
    {
        if (newState == _gameModeTimerState) return;
        _gameModeTimerState = newState;
        _syncStateChangeToClient = true;
    }

    public void DebugSetTimersToTarget()
    {
        // Raises no state flag, as the timer value goes out with each update anyway.
        // CheckTimerReachedTarget is true at the target itself, in either direction.
        if (Defines.ALLOW_CHEATS) _serverGameModeTimer = _targetTime;
    }

    public override void PackSpawn(TypedBinaryWriter writer)
    {
        writer.WriteFloat(_serverGameModeTimer);
        writer.WriteFloat(_gameModeRunningTime);
        writer.WriteFloat(_gameModeRealTime);
        PackState(writer);
    }

    public override void UnpackSpawn(TypedBinaryReader reader)
    {
        (_serverGameModeTimer, _gameModeRunningTime, _gameModeRealTime) = (reader.ReadFloat(), reader.ReadFloat(), reader.ReadFloat());
        UnpackState(reader);
        if (_clientGameModeTimer is null)
        {
            _clientGameModeTimer = new ReplicatedTimer(ClientThreshold, _startTime, _targetTime);
            return;
        }
        _clientGameModeTimer.Reset(_startTime, _targetTime);
        _clientGameModeTimer.SkipTo(_serverGameModeTimer);
    }

    public override void PackUpdate(TypedBinaryWriter writer)
    {
        writer.WriteFloat(_serverGameModeTimer);
        // Sent as an amount to add, so it is zeroed below once written; a client would otherwise
        // add it again with the next update.
        writer.WriteFloat(_serverGameModeTimeBonus);
        writer.WriteFloat(_gameModeRunningTime);
        writer.WriteFloat(_gameModeRealTime);
        writer.WriteBool(_syncStateChangeToClient);
        if (_syncStateChangeToClient) PackState(writer);
        (_serverGameModeTimeBonus, _syncStateChangeToClient) = (0, false);
    }

    public override void UnpackUpdate(TypedBinaryReader reader)
    {
        _serverGameModeTimer = reader.ReadFloat();
        float bonus = reader.ReadFloat();
        (_gameModeRunningTime, _gameModeRealTime) = (reader.ReadFloat(), reader.ReadFloat());
        // Without a state change the smooth timer is handed the server's value and the bonus. With
        // one, it takes the new range and jumps to the server's value, and the bonus is not
        // applied.
        if (!reader.ReadBool())
        {
            _clientGameModeTimer?.SetRabbitValue(_serverGameModeTimer);
            _clientGameModeTimer?.AddTime(bonus);
            return;
        }
        UnpackState(reader);
        _clientGameModeTimer?.Reset(_startTime, _targetTime);
        _clientGameModeTimer?.SkipTo(_serverGameModeTimer);
        _clientPrevTimerValue = _serverGameModeTimer;       // a jump is no reason for a warning
    }

    private void PackState(TypedBinaryWriter writer)
    {
        writer.WriteFloat(_startTime);
        writer.WriteFloat(_targetTime);
        writer.WriteUInt((uint)_gameModeTimerState);
    }

    /// <summary>
    /// A tuple's parts are evaluated from left to right, so the reads come in the order in which
    /// PackState wrote.
    /// </summary>
    private void UnpackState(TypedBinaryReader reader) =>
        (_startTime, _targetTime, _gameModeTimerState) = (reader.ReadFloat(), reader.ReadFloat(), (PlayState)reader.ReadUInt());
}
