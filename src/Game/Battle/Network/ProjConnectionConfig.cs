namespace Game.Battle;

/// The settings and numbers that both ends of a battle connection agree on.
public static partial class ProjConnectionConfig
{
    public const byte NotCompressedPrefix = 255;      // no compressed message starts with it

    /// Set in the numbers of messages about the connection itself.
    public const uint SyscmdNoqueue = 64;

    public const uint SysCmdLogin = 65, SysCmdLoginResp = 66, SysCmdFin = 67, SysCmdPing = 68;
    public const uint ObjCmdSpawn = 20, ObjCmdObjDespawn = 21, ObjCmdRPC = 23, ObjCmdUpdate = 24, ObjCmdRPCWithTimestamp = 25;

    public const int ConnectTimeout = 1000;      // milliseconds between attempts
    public const int MaxConnectionAttempt = 30;
    public const int DisconnectTimeout = 15000;      // milliseconds
    public const int PacketSize = 1400;      // bytes
    public const byte ReliableChannel = 0;      // the only one: every message arrives, once and in order
}
