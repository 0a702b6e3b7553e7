/*
 * Controls the visibility and offset of health bars and times the highlight of the level's bar.
 * Health and armour have separate flags, and a change takes effect through PropagateVisibility.
 */
namespace Game.Client;

public sealed partial class HealthBar
{
    public void ShowActualHealthBar(bool visible)
    {
        _healthProgressVisibleFlag = visible;
        PropagateVisibility();
    }

    public void ShowArmorBar(bool visible)
    {
        _armorProgressVisibleFlag = visible;
        PropagateVisibility();
    }

    /// <summary>
    /// Keeps the present addition and replaces the multiplier alone.
    /// </summary>
    public void SetOffsetMultiplier(float multiplier) => SetOffsetMultiplierAndAddition(multiplier, _offsetAddition);

    public Vector3 CurrentOffset => _currentOffset;

    public Vector3 CurrentSizeBasedOffset => _currentSizeBasedOffset;
}

public sealed partial class LevelUiHealthBar
{
    private float _highLightMaxTime;

    /// <summary>
    /// Share of the highlight that is left: 0.5 remaining of 2 gives 0.25. DoHighlight sets both
    /// values, so it starts at 1.
    /// </summary>
    public float HighlightTimeNorm => _highlightTimer / _highLightMaxTime;

    public void DoHighlight(float time) => _highlightTimer = _highLightMaxTime = time;
}
