/*
 * Builds a tappable picture: Create makes a neutral button, lays an icon over it and stores both
 * on a new component, through which the opener sets the picture and listens for clicks.
 */
using Engine.Ui;

namespace Game.Ui;

/// One choice of the dialog that offers several: a picture that is tapped.
public sealed class MultiButtonSelectItem : Component
{
    [Authored] private Image? _bg;
    [Authored] private Image _icon = null!;
    [Authored] private ScalingButton _button = null!;

    public Image Icon => _icon;
    public ScalingButton Button => _button;

    public static MultiButtonSelectItem Create(Transform parent)
    {
        var button = GameKit.Button(parent, "neutral");
        // The icon covers much of the button, so it must not take hits, or taps would land on it
        // instead.
        var icon = button.Transform.AddRect("Icon").Fill(24, 30, 24, 18).Object.Add<Image>(image => image.TakesHits = false);
        return button.Object.Add<MultiButtonSelectItem>(made => (made._bg, made._icon, made._button) = (button.Face?.Image, icon, button));
    }
}
