using Engine.Ui;

namespace Game.Client;

/// One colour over the whole battle, between two rooms for example.
public sealed partial class GameplayFadeOverlay : LevelUiBase
{
    private const float LeastSeen = 0.001f;

    [Authored] private Image? _fader;

    protected override void OnCreated() => _fader ??= Object.GetInChildren<Image>(inactiveToo: true);

    public override void PropagateVisibilityFromMaster(bool visible) => Object.ActiveSelf = visible;

    public void SetFadeValue(float value, Color baseColor)
    {
        if (_fader is not { } fader) return;
        value = Maths.Clamp01(value);
        fader.Enabled = value > LeastSeen;
        if (fader.Enabled) fader.Color = baseColor.WithAlpha(value);
    }
}
