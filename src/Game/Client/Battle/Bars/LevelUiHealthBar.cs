/*
 * Shows a value on an interface bar and can flash it white. OnCreated wraps the front image in a
 * ProgressBar and notes its colour, so it has to run before the other calls. DoFlash only sets the
 * timers; Update then fades the colour back.
 */
using Engine.Ui;
using Game.Floor;

namespace Game.Client;

/// A health bar of the interface, perhaps with a title.
public sealed partial class LevelUiHealthBar : Component
{
    [Authored] private Image _healthBarFront = null!;
    [Authored] private LocalizedTextLabel? _titleText;

    private ProgressBar _progress = null!;
    private Image _healthImage = null!;
    private Color _originalColor;
    private float _flashTimer, _flashMaxTime, _highlightTimer;      // seconds
    public float FlashTimeNorm => _flashTimer / _flashMaxTime;

    protected override void OnCreated()
    {
        // A filled image runs from 0 to 1, so its margins are fractions too. Otherwise the
        // rectangle's width at this moment counts as full.
        _progress = _healthBarFront.Kind == ImageKind.Filled ? new ProgressBar(_healthBarFront, 0.01f, 0.01f) : new ProgressBar(_healthBarFront.Rect, null);
        (_healthImage, _originalColor) = (_healthBarFront, _healthBarFront.Color);
    }

    public void SetTitle(LocalizedKey title)
    {
        if (_titleText is not { } label) return;
        label.Object.ActiveSelf = title.IsValid();
        if (title.IsValid()) label.SetLocalizationReference(title, null);
    }

    /// A total below 0 keeps the last one.
    public void SetProgress(float value, float total)
    {
        // The range goes first, because SetValue places the value within it: 30 of 120 is a
        // quarter.
        if (total >= 0) _progress.SetRange(0, total);
        _progress.SetValue(value);
    }

    public void DoFlash(float time) => _flashTimer = _flashMaxTime = time;

    protected override void Update()
    {
        if (_highlightTimer > 0) _highlightTimer = MathF.Max(_highlightTimer - Clock.Delta, 0);
        if (_flashTimer <= 0) return;
        _flashTimer -= Clock.Delta;
        // The last step writes the exact original colour, as Update returns early from then on.
        _healthImage.Color = _flashTimer <= 0 ? _originalColor
            : Color.Lerp(Color.White, _originalColor, Maths.Clamp01(Easing.QuadEaseOut(1 - Maths.Clamp01(FlashTimeNorm))));
    }
}
