/*
 * Holds a player's camera settings and shows them to the message base class one by one. `Walk`
 * pairs each field with the same field of the previous state, and the delta class keeps that state
 * for `PackDelta`.
 */
namespace Game.Battle.States;

/// Where the server wants a player to look.
public class CameraControllerState : Msg<CameraControllerState>
{
    public bool IsLocked;
    public Vector2 LockedPosition;
    public float ZoomValue;
    public float TimeToZoom;      // seconds
    public float LeadingDistOffset;      // world units

    public override MsgType MsgType => MsgType.CameraControllerState;

    protected override void Walk(ref MsgFields fields, CameraControllerState prev)
    {
        // A new field must be named here too, or `Walk` passes it over.
        fields.Bool(ref IsLocked, ref prev.IsLocked);
        fields.Vector2(ref LockedPosition, ref prev.LockedPosition, 1);
        fields.Float(ref ZoomValue, ref prev.ZoomValue, 0.1f);
        fields.Float(ref TimeToZoom, ref prev.TimeToZoom, 0.1f);
        fields.Float(ref LeadingDistOffset, ref prev.LeadingDistOffset, 1);
    }
}

public sealed class DeltaCameraControllerState : CameraControllerState, IDeltaMsg
{
    /// <summary>
    /// Null at first; handed over by reference, so that `PackDelta` can set it.
    /// </summary>
    private CameraControllerState? _prev;
    public bool Pack(TypedBinaryWriter? writer, bool ignorePrev) => PackDelta(writer, ignorePrev, ref _prev);
}
