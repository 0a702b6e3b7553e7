/*
 * Carries the answer to a login; the client id and the compression flag travel only with Success,
 * and both directions must keep to that.
 */
namespace Game.Battle;

public struct LoginRespCmd(LoginRespCmd.ErrorCode error, ClientId clientId = ClientId.Nobody, bool useDeflate = false) : ICmd
{
    public enum ErrorCode
    {
        Success,
        AuthFailed,
        /// The login asked to go on with an earlier stream.
        FailedQuickConnect,
    }

    public ErrorCode Error = error;
    public ClientId ClientId = clientId;
    public bool UseDeflate = useDeflate;

    public readonly uint CommandId => ProjConnectionConfig.SysCmdLoginResp;

    public readonly void Pack(TypedBinaryWriter writer)
    {
        writer.WriteUInt((uint)Error);
        if (Error != ErrorCode.Success) return;
        writer.WriteUInt((uint)ClientId);
        writer.WriteBool(UseDeflate);
    }

    public void Unpack(TypedBinaryReader reader)
    {
        Error = (ErrorCode)reader.ReadUInt();
        // After a refusal nothing more is read: a command from UnpackCmd then has ClientId 0, not
        // Nobody, so look at Error first.
        if (Error == ErrorCode.Success) (ClientId, UseDeflate) = ((ClientId)reader.ReadUInt(), reader.ReadBool());
    }
}
