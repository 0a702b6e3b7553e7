namespace Game.Ui;

/// How each kind of floating text looks and moves, and how many are made ahead.
[Authored]
public sealed class TolvenarkFTSettings
{
    public List<Preset> Presets = [];
    public List<TemplateSettings> PoolSettings = [];

    [Authored]
    public sealed class Preset
    {
        public string Id = "";
        public Template? Template;
        public TolvenarkFTAnim Animation = new();
        public Color Color;
        public float WidestLine = 560;      // logical units, of texts that fit themselves
        public bool UnscaleTimeMode;
        public UiSortingOrder UiSortOrder = UiSortingOrder.FloatingTextNormal;
    }

    /// The colour counts unless it is clear.
    public sealed class PresetOverride
    {
        public Color Color;
    }

    public sealed class DisplayOverride
    {
        public float OffsetScaleX = 1, OffsetScaleY = 1;
        public Vector2 AdditionalOffset;
    }

    [Authored]
    public sealed class TemplateSettings
    {
        public Template? Template;
        public int PoolPreloadedCount = 5;
    }

    public Preset? GetPresetById(string presetId) => Presets.Find(preset => preset.Id == presetId);
}
