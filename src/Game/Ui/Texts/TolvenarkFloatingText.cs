/*
 * Plays one floating text from its start to its return to the pool. Display or LocalizedDisplay
 * fills the label, then Start works out colour, place, countdown and speed. Update moves the text
 * along the preset's curves and hands it to the manager when the countdown ends. The text has to
 * be under its canvas before it is displayed, because its place is kept in the parent's
 * coordinates.
 */
using Engine.Ui;
using Game.Floor;

namespace Game.Ui;

/// One text that rises, fades and goes back to its pool.
public sealed class TolvenarkFloatingText : Component
{
    private const float NoColor = 1e-10f;      // squared length of a colour that says nothing
    private const float ScreenMargin = 12;

    [Authored] private Label _text = null!;
    [Authored] private CanvasGroup? _alphaGroup;
    [Authored] private bool _fitsText;      // as large as its text, and never beyond the screen's edge

    private TolvenarkFTSettings.Preset? _preset;
    private Color _usedColor;
    /// <summary>
    /// The timer runs down from delay plus duration: above Duration the text still waits, below it
    /// the curves play.
    /// </summary>
    private float _displayTimer, _speed = 1;
    /// <summary>
    /// Local place before the curves' offsets, which Move adds afresh each frame so that they don't
    /// add up.
    /// </summary>
    private Vector3 _position;

    /// That it was given for this time.
    internal Canvas? RentedCanvas;

    public void Display(TolvenarkFTSettings.Preset preset, Vector3 position, string text, TolvenarkFTSettings.PresetOverride? presetOverride,
        TolvenarkFTSettings.DisplayOverride? displayOverride)
    {
        if (_text is LocalizedTextLabel localized) localized.SetNonLocalizedText(text);
        else _text.Text = text;
        // Comes after the text is set, because Start measures it and counts its letters.
        Start(preset, position, presetOverride, displayOverride);
    }

    public void LocalizedDisplay(TolvenarkFTSettings.Preset preset, Vector3 position, LocalizedKey textKey, TolvenarkFTSettings.PresetOverride? presetOverride,
        TolvenarkFTSettings.DisplayOverride? displayOverride, params object?[] arguments)
    {
        var text = arguments.Length > 0 ? textKey.CopyWithArguments(arguments) : textKey;      // which may have its own
        if (_text is LocalizedTextLabel localized) localized.SetLocalizationReference(text);
        else _text.Text = text.GetLocalizedString();
        Start(preset, position, presetOverride, displayOverride);
    }

    private void Start(TolvenarkFTSettings.Preset preset, Vector3 position, TolvenarkFTSettings.PresetOverride? presetOverride,
        TolvenarkFTSettings.DisplayOverride? displayOverride)
    {
        var animation = preset.Animation;
        _preset = preset;
        // An override of (0, 0, 0, 0) falls back to the preset's colour, while opaque black, with
        // a squared length of 1, counts.
        _usedColor = presetOverride?.Color is { } color && color.R * color.R + color.G * color.G + color.B * color.B + color.A * color.A >= NoColor
            ? color : preset.Color;

        // Set in world space and read back in the parent's, where all offsets are added.
        Transform.Position = new Vector3(position.X, position.Y, 0);
        var local = Transform.LocalPosition;
        var scale = displayOverride is null ? Vector2.One : new Vector2(displayOverride.OffsetScaleX, displayOverride.OffsetScaleY);
        var extra = displayOverride?.AdditionalOffset ?? Vector2.Zero;
        var chance = Rng.InsideUnitCircle * animation.ExtraRandomOffset * scale;
        // With scale (2, 1), extra (0, 10) and offset (5, 20) the text moves by (10, 30). The
        // random part is rounded down to whole units.
        var offset = scale * (extra + animation.Offset) + new Vector2(MathF.Floor(chance.X), MathF.Floor(chance.Y));
        _position = new Vector3(local.X + offset.X, local.Y + offset.Y, 0);
        if (_fitsText) FitText(preset);

        _displayTimer = animation.Duration + animation.Delay.RandomValue();
        _speed = animation.Speed.RandomValue();
        // With a duration of 1 and 0.05 a letter, 20 letters give 1 / (1 + 1), so the text runs at
        // half speed and lasts twice as long.
        if (animation.SecondsALetter > 0) _speed *= animation.Duration / (animation.Duration + _text.Text.Length * animation.SecondsALetter);
        _text.Color = _usedColor;
        _text.Enabled = false;      // until the delay is over
        SetAlpha(animation.AlphaAnim.Evaluate(0));
        Object.ActiveSelf = true;
    }

    /// Until it fades.
    internal bool CanBeRead => Object.ActiveSelf && _alphaGroup is { Alpha: >= 1 };

    /// Two numbers on one another read as a third one, so it takes its place above those that it would cover.
    internal void RiseAbove(List<TolvenarkFloatingText> others)
    {
        while (others.Find(Covers) is { } other) _position.Y = other.PlaceNow.Y + (Reach.Y + other.Reach.Y) / 2 + 1;
    }

    /// <summary>
    /// With heights 40 and 20 the centres must be 30 apart. A text 10 above another is covered, and
    /// RiseAbove puts it 31 above. It only ever goes up, so its search ends, provided that the list
    /// doesn't hold the text itself.
    /// </summary>
    private bool Covers(TolvenarkFloatingText other)
    {
        var (room, way) = ((Reach + other.Reach) / 2, (Vector2)_position - other.PlaceNow);
        return MathF.Abs(way.X) < room.X && MathF.Abs(way.Y) < room.Y;
    }

    private Vector2 Reach => _text.PreferredSize * _preset!.Animation.Scale;
    private Vector2 PlaceNow => new(_position.X, _position.Y + _preset!.Animation.PositionY.Evaluate(1 - _displayTimer / _preset.Animation.Duration));

    private void FitText(TolvenarkFTSettings.Preset preset)
    {
        var text = _text.MeasureFor(preset.WidestLine);
        // Subtracting the negative margin adds it: a text of 100.3 by 30 with a margin of (-40,
        // -20) gives 143 by 50.
        Rect.SizeDelta = new Vector2(MathF.Ceiling(text.X) + 2, MathF.Ceiling(text.Y)) - _text.Rect.SizeDelta;      // the text's own is its margin, below zero
        if (Transform.Parent is not UiRect screen) return;
        var room = screen.Area;
        var half = Rect.Size / 2 + new Vector2(ScreenMargin, ScreenMargin);
        float rise = preset.Animation.PositionY.Evaluate(1);
        // The upper bound is never below the lower one, or Math.Clamp would throw for a text wider
        // than the screen. Such a text keeps to the lower bound.
        _position.X = Math.Clamp(_position.X, room.X + half.X, MathF.Max(room.X + half.X, room.XMax - half.X));
        // Leaves room for the rise: with the edge at 500, a half height of 25, the margin of 12
        // and a rise of 100, it starts at 363 at most and ends at 463.
        _position.Y = Math.Clamp(_position.Y, room.Y + half.Y, MathF.Max(room.Y + half.Y, room.YMax - half.Y - rise));
    }

    protected override void Update()
    {
        if (_preset is not { } preset) return;
        if (_displayTimer <= preset.Animation.Duration) Move(preset.Animation);
        // Counted down after the move, so the frame that reaches zero returns the text instead of
        // playing past the curves' end.
        _displayTimer -= (preset.UnscaleTimeMode ? Clock.UnscaledDelta : Clock.Delta) * _speed;
        if (_displayTimer <= 0) TolvenarkFloatingTextManager.Instance?.ReturnObjectToPool(this);
    }

    private void Move(TolvenarkFTAnim animation)
    {
        _text.Enabled = true;
        float t = (animation.Duration - _displayTimer) / animation.Duration;
        Transform.LocalPosition = _position + new Vector3(animation.PositionX.Evaluate(t), animation.PositionY.Evaluate(t), 0);
        Transform.LocalAngles = new Vector3(0, animation.RotationY.Evaluate(t), 0);
        // A curve that is switched off counts as 1 here and for the scale, so the text stays
        // visible at its normal size.
        SetAlpha(animation.AlphaAnim.Enabled ? animation.AlphaAnim.Evaluate(t) : 1);
        _text.Color = Color.Lerp(_usedColor, Color.White, animation.ColorLerp.Evaluate(t));
        float scale = animation.Scale * (animation.ScaleAnim.Enabled ? animation.ScaleAnim.Evaluate(t) : 1);
        Transform.LocalScale = new Vector3(scale, scale, scale);
    }

    private void SetAlpha(float alpha) => (_alphaGroup ??= Object.Get<CanvasGroup>() ?? Object.Add<CanvasGroup>()).Alpha = alpha;
}
