using Engine.Ui;

namespace Game.Meta;

/// One choice of the dialog that offers several.
public sealed class MultiButtonSelectItem : Component
{
    [Authored] private Image? _bg;

    public Image Icon { get; set; } = null!;
    public ScalingButton Button { get; set; } = null!;
    public Image? Background => _bg;
}
