namespace Game.Battle;

/// The server asks with its time, the client answers with both, the server returns the client's.
public struct PingCmd(ulong time1, ulong time2) : ICmd
{
    public ulong Time1 = time1;      // the server's, in milliseconds since it started
    public ulong Time2 = time2;      // the client's

    public readonly uint CommandId => ProjConnectionConfig.SysCmdPing;

    public readonly void Pack(TypedBinaryWriter writer)
    {
        writer.WriteULong(Time1);
        writer.WriteULong(Time2);
    }

    /// Only the low halves arrive.
    public void Unpack(TypedBinaryReader reader) => (Time1, Time2) = ((uint)reader.ReadULong(), (uint)reader.ReadULong());

    public static ulong Now => (ulong)(Host.Current.Clock.RealTime * 1000);

    /// Milliseconds since `time`, of which only the low half is known.
    public static int Since(ulong time) => (int)((uint)Now - (uint)time);
}
