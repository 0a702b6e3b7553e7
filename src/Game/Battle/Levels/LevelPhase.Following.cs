/*
 * Carries the phase and its timer from server to client. A received phase first goes to a shadow
 * field; it becomes the current one in OnClientReady or, after that, with each update that
 * differs.
 */
namespace Game.Battle;

/// A client learns the server's phase from the first message on, and takes it over when its level is ready.
public sealed partial class LevelPhase
{
    public void PackSpawn(TypedBinaryWriter w)
    {
        w.WriteByte((byte)_currentPhase);
        w.WriteFloat(_serverTimer);
    }

    public void UnpackSpawn(TypedBinaryReader r)
    {
        // The current phase stays as it is, since the level may not be ready to react to a change.
        _clientsShadowedServerPhase = (Phase)r.ReadByte();
        _serverTimer = r.ReadFloat();
        StartClientTimer(_serverTimer);
    }

    public void PackUpdate(TypedBinaryWriter w)
    {
        w.WriteByte((byte)Known(_currentPhase));
        // The timer follows the phase byte in Preparing only; UnpackUpdate tests for the same
        // phase, and both must change together.
        if (_currentPhase == Phase.Preparing) w.WriteFloat(_serverTimer);
    }

    public void UnpackUpdate(TypedBinaryReader r)
    {
        var received = Known((Phase)r.ReadByte());
        _clientsShadowedServerPhase = received;
        if (received == Phase.Preparing)
        {
            _serverTimer = r.ReadFloat();
            _clientTimer!.SetRabbitValue(_serverTimer);
        }
        if (_hasReceivedReady && received != _currentPhase) SetPhase(received);
    }

    public void OnClientReady()
    {
        _levelGo.AssertIsClient();
        _hasReceivedReady = true;
        // Catches up in one step: if the server is in Running by now, the client goes from
        // Starting straight to Running.
        if (_currentPhase == Phase.Starting && _clientsShadowedServerPhase != Phase.Starting) SetPhase(_clientsShadowedServerPhase);
    }
}
