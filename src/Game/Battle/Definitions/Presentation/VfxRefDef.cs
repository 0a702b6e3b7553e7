namespace Game.Battle.Definitions;

/// Names a visual effect. Visual tweaks find it by the name of its use.
public struct VfxRefDef(string? path)
{
    public string? UsageReference = "";
    public string? Path = path;

    public readonly bool IsSet => !string.IsNullOrEmpty(Path);

    public static implicit operator string(VfxRefDef effect) => effect.ToString();
    public override readonly string ToString() => Path ?? "";
}
