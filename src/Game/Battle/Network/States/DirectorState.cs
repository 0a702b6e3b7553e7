/*
 * Sends the wanted game speed in steps of 0.01; the delta form stays silent while the value still
 * equals the last one written at that step.
 */
namespace Game.Battle.States;

public class DirectorState : Msg<DirectorState>
{
    public float DesiredGameSpeedTimeScale;

    public override MsgType MsgType => MsgType.DirectorState;

    protected override void Walk(ref MsgFields fields, DirectorState prev) =>
        fields.Float(ref DesiredGameSpeedTimeScale, ref prev.DesiredGameSpeedTimeScale, 0.01f);
}

public sealed class DeltaDirectorState : DirectorState, IDeltaMsg
{
    /// <summary>
    /// Null until the first delta `Pack`, which compares with default values.
    /// </summary>
    private DirectorState? _prev;
    public bool Pack(TypedBinaryWriter? writer, bool ignorePrev) => PackDelta(writer, ignorePrev, ref _prev);
}
