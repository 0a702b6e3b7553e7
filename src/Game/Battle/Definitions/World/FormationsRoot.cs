namespace Game.Battle;

/// The authored formations of heroes.
public sealed class FormationsRoot
{
    public ConfigurationDef[]? Configurations;
    public PatternDef[]? Patterns;
}

/// Gives every position of a pattern to a row and a place in it.
public sealed class ConfigurationDef
{
    public string? Name, Pattern;
    public BriefSlotType[]? Slots;
}

public sealed class PatternDef
{
    public string? Name;
    public float[][]? Offsets;          // x and y of each position
}

/// Front, middle and back, and the place in the row.
public enum BriefSlotType
{
    Unknown = 0,
    F = 100, F1, F2, F3, F4, F5,
    M = 200, M1, M2, M3, M4, M5,
    B = 300, B1, B2, B3, B4, B5,
}
