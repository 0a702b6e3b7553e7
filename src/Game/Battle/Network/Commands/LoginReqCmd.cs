namespace Game.Battle;

/// The first message of every connection.
public struct LoginReqCmd(byte[] authCookie, int prevStreamIndex) : ICmd
{
    public byte[] AuthCookie = authCookie;
    public int PrevStreamIndex = prevStreamIndex;      // object messages that the client already has

    public readonly uint CommandId => ProjConnectionConfig.SysCmdLogin;

    public readonly void Pack(TypedBinaryWriter writer)
    {
        writer.WriteBytes(AuthCookie);
        writer.WriteUInt(PrevStreamIndex);
    }

    public void Unpack(TypedBinaryReader reader) => (AuthCookie, PrevStreamIndex) = (reader.ReadBytes(), (int)reader.ReadUInt());
}
