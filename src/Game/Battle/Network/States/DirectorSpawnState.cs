/*
 * Carries what a joining client must know as two truth bits and two integers; the delta class
 * keeps the values last sent and lets `PackDelta` write only what differs from them.
 */
namespace Game.Battle.States;

/// How the battle stands when a client joins.
public class DirectorSpawnState : Msg<DirectorSpawnState>
{
    public bool Ready, IsLateJoin;
    public int JoinTimer;      // seconds
    public int NumCharacters;

    public override MsgType MsgType => MsgType.DirectorSpawnState;

    protected override void Walk(ref MsgFields fields, DirectorSpawnState prev)
    {
        // With Ready set, IsLateJoin clear and only JoinTimer changed, the flags are 1 | 1 << 2 =
        // 5.
        fields.Bool(ref Ready, ref prev.Ready);
        fields.Bool(ref IsLateJoin, ref prev.IsLateJoin);
        fields.Int(ref JoinTimer, ref prev.JoinTimer);
        fields.Int(ref NumCharacters, ref prev.NumCharacters);
    }
}

public sealed class DeltaDirectorSpawnState : DirectorSpawnState, IDeltaMsg
{
    private DirectorSpawnState? _prev;
    public bool Pack(TypedBinaryWriter? writer, bool ignorePrev) => PackDelta(writer, ignorePrev, ref _prev);
}
