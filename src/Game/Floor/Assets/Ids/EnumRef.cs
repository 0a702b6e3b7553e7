/*
 * Holds a chosen value as a plain mutable number and converts it on each read, so a later change
 * to the field shows at once.
 */
namespace Game.Floor;

/// A value of a data-defined enumeration, chosen in authored data.
[Authored]
public class EnumRef
{
    public ulong currentValue;

    public EnumId CurrentValue => currentValue;
    public bool IsValid => currentValue != VantorTools.InvalidEnumValueId;
    public bool IsInvalid => !IsValid;

    /// <summary>
    /// Throws on a null reference, as does the conversion below.
    /// </summary>
    public static implicit operator ulong(EnumRef reference) => reference.currentValue;
    public static implicit operator EnumId(EnumRef reference) => reference.currentValue;

    public override string ToString() => $"Enum Value Id '{currentValue}'";
}

