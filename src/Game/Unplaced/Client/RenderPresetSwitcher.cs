namespace Game.Client;

/// Picks the level of quality that its scene is drawn with.
public sealed class RenderPresetSwitcher : Component
{
    public enum PipelinePresetSuffix { Game, HomeBase }

    // Authored
    public PipelinePresetSuffix PipelinePreset { get; set; }

    protected override void OnCreated()
    {
        string name = $"{PipelinePreset}-Medium";
        if (QualityLevels.Names.Contains(name)) QualityLevels.Current = name;
        else EngineConsole.Warning($"Couldn't find Quality Setting with name : '{name}' will keep current quality");
    }
}

/// The levels of quality that this build can draw with.
public static class QualityLevels
{
    public static IReadOnlyList<string> Names { get; } = ["Game-Medium"];
    public static string Current { get; set; } = Names[0];
}
