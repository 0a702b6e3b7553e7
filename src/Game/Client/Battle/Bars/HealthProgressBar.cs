/*
 * Shows a value as the width of a front sprite over a background, with dividers. Setup stores the
 * configuration, PropagateVisibility derives from it what is seen, and UpdateProgress keeps the
 * values and draws them through Show if the bar is visible. Values given to a hidden bar are kept,
 * but the width follows only with the next update after it appears. Derived bars build on the same
 * values and on Show.
 */
using Game.Battle;

namespace Game.Client;

/// One bar over a character's head. It shrinks towards its left end, and keeps its round ends.
public class HealthProgressBar : Component
{
    public const float FrontRendererSize = 61;      // width of the full bar, in its own space
    public const float MinVisibleFraction = 0, MaxVisibleFraction = 1;

    [Authored] private SpriteRendererSelector _frontRenderer = null!, _backRenderer = null!;
    [Authored] private List<SpriteRenderer> _dividerRenderers = [];

    private HealthBarConfig _config = new();
    private protected HealthProgressBarConfig _progressBarConfig = new();
    private protected bool _visibleFlag;
    private protected float _currentValue, _previousValue, _maxValue;
    /// <summary>
    /// No clamped fraction is -1, so after Setup the next visible update draws for certain.
    /// </summary>
    private float _shownFraction = -1;

    public bool IsVisible => _visibleFlag;
    /// <summary>
    /// The total is 0 before the first update and after a reset, and the fraction is then 0 instead
    /// of a division by zero.
    /// </summary>
    public float CurrentFraction => _maxValue <= 0 ? 0 : _currentValue / _maxValue;
    public float PreviousFraction => _maxValue <= 0 ? 0 : _previousValue / _maxValue;

    public virtual void Setup(HealthProgressBarConfig progressBarConfig, HealthBarConfig config)
    {
        (_progressBarConfig, _config) = (progressBarConfig, config);
        _frontRenderer.SetSpriteByIndex(progressBarConfig.spriteIdx);
        _backRenderer.SetSpriteByIndex(progressBarConfig.spriteIdx);
        _shownFraction = -1;
        SetDividerScale();
    }

    /// <summary>
    /// The total is raised to at least 1, so 0 of 0 gives an empty bar.
    /// </summary>
    public virtual void UpdateProgress(float currentValue, float maxValue)
    {
        (_currentValue, _maxValue) = (currentValue, MathF.Max(maxValue, 1));
        // With no earlier value, or one that was used up, the comparison starts from full: a first
        // 60 of 100 counts as a loss of 40.
        if (_previousValue <= 0) _previousValue = _maxValue;
        if (!_visibleFlag) return;

        float fraction = Math.Clamp(_currentValue / _maxValue, MinVisibleFraction, MaxVisibleFraction);
        if (fraction == _shownFraction) return;
        _shownFraction = fraction;
        if (_frontRenderer.SpriteRenderer is { } front) Show(front, fraction);
    }

    private protected static void Show(SpriteRenderer bar, float fraction)
    {
        var place = bar.Transform;
        // The transform scales the size again, hence the division: half a bar at scale 0.5 needs
        // size 61 to look 30.5 wide.
        bar.Size = new Vector2(FrontRendererSize * fraction / place.LocalScale.X, bar.Size.Y);
        // Shifts the centre by half of the missing width, so the left end stays put. At one half
        // the centre is at -15.25 and the left end at -30.5, just as on a full bar.
        place.LocalPosition = place.LocalPosition with { X = (1 - fraction) * -FrontRendererSize * 0.5f };
    }

    public virtual void ResetProgress() => (_currentValue, _previousValue, _maxValue) = (0, 0, 0);

    public virtual void PropagateVisibility(bool visible)
    {
        // A bar that the configuration turns off stays hidden, whatever is asked.
        _visibleFlag = _progressBarConfig.enabled && visible;
        _frontRenderer.Enabled = _backRenderer.Enabled = _visibleFlag;
        SetDividersVisible(_progressBarConfig.enableDividers && _visibleFlag);
    }

    /// Where the dividers stand, by the kind of bar.
    public void SetDividerScale()
    {
        if (_dividerRenderers.Count == 0) return;
        // The places cut the 61 units into nearly equal parts: two for Short, three of about 20
        // for Normal, four of about 15 for Long. Large needs no places of its own, as its parent
        // is scaled up.
        ReadOnlySpan<float> places = _config.size switch
        {
            CharacterDef.HealthBarKind.Short => [0],
            CharacterDef.HealthBarKind.Normal or CharacterDef.HealthBarKind.Large => [-10, 10],
            CharacterDef.HealthBarKind.Long => [-15.5f, 0, 15.5f],
            _ => throw new ArgumentOutOfRangeException(nameof(_config.size), _config.size, "No such health bar."),
        };
        for (int i = 0; i < places.Length && i < _dividerRenderers.Count; i++)
            _dividerRenderers[i].Transform.LocalPosition = _dividerRenderers[i].Transform.LocalPosition with { X = places[i] };
    }

    public void SetDividersVisible(bool visible)
    {
        // These counts must match the number of places in SetDividerScale, or a divider would show
        // where none was placed. Dividers beyond the count are switched off.
        int shown = !visible ? 0 : _config.size switch
        {
            CharacterDef.HealthBarKind.Short => 1,
            CharacterDef.HealthBarKind.Normal or CharacterDef.HealthBarKind.Large => 2,
            CharacterDef.HealthBarKind.Long => 3,
            _ => throw new ArgumentOutOfRangeException(nameof(_config.size), _config.size, "No such health bar."),
        };
        for (int i = 0; i < _dividerRenderers.Count; i++) _dividerRenderers[i].Enabled = i < shown;
    }
}
