namespace Game.Battle;

/// One kind of message: its number goes first, then its fields.
public interface ICmd
{
    uint CommandId { get; }
    void Pack(TypedBinaryWriter writer);
    void Unpack(TypedBinaryReader reader);
}

public static class Cmds
{
    public static void PackCmd<T>(this TypedBinaryWriter writer, T cmd) where T : struct, ICmd
    {
        writer.WriteUInt(cmd.CommandId);
        cmd.Pack(writer);
    }

    /// For connections whose other messages are compressed.
    public static void PackPlainCmd<T>(this TypedBinaryWriter writer, T cmd) where T : struct, ICmd
    {
        writer.WriteUntaggedByte(ProjConnectionConfig.NotCompressedPrefix);
        writer.PackCmd(cmd);
    }

    /// The number was read before.
    public static T UnpackCmd<T>(this TypedBinaryReader reader) where T : struct, ICmd
    {
        var cmd = new T();
        cmd.Unpack(reader);
        return cmd;
    }
}
