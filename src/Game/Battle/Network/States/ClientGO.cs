/*
 * Carries the name of a character's act, which `Walk` pairs with the previous one; the delta class
 * keeps that previous state for `PackDelta`.
 */
namespace Game.Battle.States;

/// What a character is doing.
public class ClientGO : Msg<ClientGO>
{
    public string ActName = "";

    public override MsgType MsgType => MsgType.ClientGO;

    protected override void Walk(ref MsgFields fields, ClientGO prev) => fields.String(ref ActName, ref prev.ActName);
}

public sealed class DeltaClientGO : ClientGO, IDeltaMsg
{
    private ClientGO? _prev;
    public bool Pack(TypedBinaryWriter? writer, bool ignorePrev) => PackDelta(writer, ignorePrev, ref _prev);
}
