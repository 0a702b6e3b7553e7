/*
 * Carries altitude between the copies. The spawn data holds the state with its running values, so
 * that a client can join in the middle of a fall. Updates hold just state and fundamental
 * altitude, and a client told of a fall works out the motion itself.
 */
namespace Game.Battle;

/// A client's copy learns where a character stands, and falls by itself.
public sealed partial class AltitudeComponent
{
    public void PackSpawn(TypedBinaryWriter writer)
    {
        writer.WriteInt(_fundamentalAltitude);
        writer.WriteInt((int)_currentState);
        if (_currentState == State.RemoteControlled)
        {
            writer.WriteFloat(_remoteControlAltitude);
            writer.WriteFloat(_remoteControlVelocity);
            writer.WriteFloat(_timeSinceLastRemoteControlInput);
        }
        else if (_currentState == State.Falling)
        {
            writer.WriteFloat(_fallAltitude);
            writer.WriteFloat(_fallSpeed);
        }
    }

    public void UnpackSpawn(TypedBinaryReader reader)
    {
        // The order is that of PackSpawn, with the altitude before the state. Updates have the two
        // the other way round.
        _fundamentalAltitude = reader.ReadInt();
        _currentState = (State)reader.ReadInt();
        if (_currentState == State.RemoteControlled)
            (_remoteControlAltitude, _remoteControlVelocity, _timeSinceLastRemoteControlInput) = (reader.ReadFloat(), reader.ReadFloat(), reader.ReadFloat());
        else if (_currentState == State.Falling)
            (_fallAltitude, _fallSpeed) = (reader.ReadFloat(), reader.ReadFloat());
        // Needed last, when the values for the height are all in place.
        UpdateRenderHeight();
    }

    public void PackUpdate(TypedBinaryWriter writer)
    {
        writer.WriteInt((int)_currentState);
        writer.WriteInt(_fundamentalAltitude);
    }

    public void UnpackUpdate(TypedBinaryReader reader)
    {
        // Kept before it is overwritten, because the fall starts from the former altitude: going
        // from 3 to 0, TriggerFall gets 3.
        int old = _fundamentalAltitude;
        var state = (State)reader.ReadInt();
        _fundamentalAltitude = reader.ReadInt();
        if (state == State.Falling) TriggerFall(old);
    }
}
