/*
 * Looks up the name of the button's sprite in a table and applies the caption offset, caption
 * inset and hitbox margins found there. This runs on the first frame, after the base class has
 * done its own hitbox pass, and SetDefaults can be called again once the sprite has changed. The
 * margins go through SetHitboxMargins, which adds them to the authored ones.
 */
using Engine.Ui;

namespace Game.Ui;

/// Lays out its caption and its touch area as its picture needs it.
public class SmartButton : ScalingButton
{
    /// `ImageSize` documents the picture; `TextRect` is offset and inset; `HitboxMargin` has left and top, then right and bottom.
    public readonly record struct DefaultButtonSetting(Vector2Int ImageSize, Rect TextRect, Vector4 HitboxMargin);

    private static readonly DefaultButtonSetting
        Blue = new(new Vector2Int(292, 65), new Rect(0, 4.5f, -20, -19), new Vector4(0, 0, 0, -8)),
        Green = new(new Vector2Int(352, 84), new Rect(0, 5, -20, -20), new Vector4(0, 0, 0, -8));

    public static readonly IReadOnlyDictionary<string, DefaultButtonSetting> DefaultButtonSettings = new Dictionary<string, DefaultButtonSetting>
    {
        ["BlueSmall"] = new(new Vector2Int(300, 100), new Rect(-5, 1.5f, -90, -53), new Vector4(-19, -14, -29, -18)),
        ["blue_button"] = Blue, ["buildin_blue_button"] = Blue, ["blue_large_button"] = Blue,
        ["green_button"] = Green, ["buildin_green_button"] = Green, ["green_button_down"] = Green,
    };

    private Image? _image;
    private Label? _text;

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        SetDefaults();
    }

    public void SetDefaults()
    {
        (_image, _text) = (Object.GetInChildren<Image>(), Object.GetInChildren<Label>());
        // Without a label nothing is applied, not even the hitbox margins.
        if (_text is null) return;
        (_text.Rect.AnchorMin, _text.Rect.AnchorMax) = (Vector2.Zero, Vector2.One);
        var name = Path.GetFileNameWithoutExtension(_image?.Sprite?.Name ?? "");
        // Names are compared with their case. An unknown one leaves the caption stretched over its
        // parent, with the offset and inset it had, and the hitbox untouched.
        if (!DefaultButtonSettings.TryGetValue(name, out var setting))
        {
            EngineConsole.Warning($"SmartButton is using unknown sprite: \"{name}\"");
            return;
        }
        _text.Rect.AnchoredPosition = setting.TextRect.Min;
        // The anchors span the parent, so this is a difference to its size: -20 makes the caption
        // 20 units narrower.
        _text.Rect.SizeDelta = new Vector2(setting.TextRect.Width, setting.TextRect.Height);
        var margin = setting.HitboxMargin;
        // For BlueSmall without authored margins the graphic gets a size difference of (-48, -32)
        // and a shift of (-5, 2).
        SetHitboxMargins(margin.X, margin.Y, margin.Z, margin.W);
    }
}
