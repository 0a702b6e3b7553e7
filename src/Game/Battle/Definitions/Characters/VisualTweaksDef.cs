namespace Game.Battle;

/// Effects that replace a character's own when the set is switched on.
public sealed class VisualTweaksDef
{
    public string? tweakId;
    public VisualTweakEntryDef[]? entries;
}

public sealed class VisualTweakEntryDef
{
    public enum Type { ReplaceVfxRef, ReplaceVfxSetup }

    public Type tweakType;
    public string? vfxUsageReference;
    public VfxRefDef vfxRef;
    public VfxSetupDef? vfxSetup;
}
