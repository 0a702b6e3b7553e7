/*
 * Writes a catch area as a plain run of values and reads it back. No names are stored, so both
 * methods must list the same fields in the same order and with the same types.
 */
namespace Game.Battle;

public sealed partial class CatchAreaDef
{
    public void Serialize(TypedBinaryWriter writer)
    {
        writer.WriteBool(AimTarget);
        writer.WriteFloat(CircleRadius);
        writer.WriteFloat(LineWidth);
        writer.WriteFloat(LineLength);
        writer.WriteFloat(ConeAngle);
        writer.WriteFloat(ConeMinWidth);
        writer.WriteFloat(ConeLength);
        writer.WriteInt(MinRelativeAltitude);
        writer.WriteInt(MaxRelativeAltitude);
    }

    /// <summary>
    /// Initialisers run from top to bottom, so moving a line here changes which value it receives.
    /// </summary>
    public static CatchAreaDef Deserialize(TypedBinaryReader reader) => new()
    {
        AimTarget = reader.ReadBool(),
        CircleRadius = reader.ReadFloat(),
        LineWidth = reader.ReadFloat(),
        LineLength = reader.ReadFloat(),
        ConeAngle = reader.ReadFloat(),
        ConeMinWidth = reader.ReadFloat(),
        ConeLength = reader.ReadFloat(),
        MinRelativeAltitude = reader.ReadInt(),
        MaxRelativeAltitude = reader.ReadInt(),
    };
}
