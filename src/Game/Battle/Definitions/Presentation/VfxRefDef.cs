namespace Game.Battle;

/// Names a visual effect. Visual tweaks find it by the name of its use.
public struct VfxRefDef(string? path)
{
    public string? Path = path;

    [Authored] private string? _usageReference;

    /// Empty, not null, also where nothing was ever written.
    public string UsageReference { readonly get => _usageReference ?? ""; set => _usageReference = value; }

    public readonly bool IsSet => !string.IsNullOrEmpty(Path);

    public static implicit operator string(VfxRefDef effect) => effect.ToString();
    public override readonly string ToString() => Path ?? "";
}
