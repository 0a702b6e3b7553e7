namespace Game.Battle;

/// The battle is over; the server closes.
public struct FinCmd : ICmd
{
    public readonly uint CommandId => ProjConnectionConfig.SysCmdFin;
    public readonly void Pack(TypedBinaryWriter writer) { }
    public readonly void Unpack(TypedBinaryReader reader) { }
}
