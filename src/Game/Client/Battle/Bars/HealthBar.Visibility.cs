/*
 * Decides which parts of the health bar are seen, and places it over the character. The setters
 * store a wish and PropagateVisibility combines it with the configuration and the global flag,
 * which can hide everything. Both work on what Setup has stored.
 */
using Game.Floor;

namespace Game.Client;

/// What of the bar is seen, and where.
public sealed partial class HealthBar
{
    /// <summary>
    /// Without a save game or options the icons are not hidden.
    /// </summary>
    private static bool HidesSideEffects => Rozaru.SaveGame.Get()?.Load().Options?.HideSideEffectIconOnHeroHealthBar == true;

    public void SetVisible(bool visible)
    {
        if (!_hasBeenSetup || visible == _globalVisibleFlag) return;
        _globalVisibleFlag = visible;
        PropagateVisibility();
    }

    public void SetSpecialReadyGlowVisible(bool visible)
    {
        if (!_hasBeenSetup || visible == _readyGlowVisibleFlag) return;
        _readyGlowVisibleFlag = visible;
        PropagateVisibility();
    }

    private void PropagateVisibility()
    {
        if (_bossCrownRenderer is { } crown) crown.Enabled = _config.enableCrown && _globalVisibleFlag;
        if (_specialReadyGlow is { } glow) glow.Object.ActiveSelf = _config.enableReadyGlow && _readyGlowVisibleFlag && _globalVisibleFlag;
        if (_sideEffectsParent is { } icons) icons.ActiveSelf = _config.enableSideEffectIndicator && _globalVisibleFlag && !HidesSideEffects;
        _healthProgress.PropagateVisibility(_healthProgressVisibleFlag && _globalVisibleFlag);
        _armorProgress.PropagateVisibility(_armorProgressVisibleFlag && _globalVisibleFlag);
        // Comes after the armour bar, whose IsVisible is only now up to date. That also covers a
        // configuration with no armour bar.
        _specialProgress.PropagateVisibility(!_armorProgress.IsVisible && _globalVisibleFlag);      // they share one place
    }

    public void SetOffsetAddition(Vector3 addition) => SetOffsetMultiplierAndAddition(_offsetMultiplier, addition);

    public void SetOffsetMultiplierAndAddition(float multiplier, Vector3 addition)
    {
        (_offsetMultiplier, _offsetAddition) = (multiplier, addition);
        // Reckoned from `_baseOffset` each time, so calls do not pile up. A base height of 10,
        // multiplier 1.5 and addition 2 give 17.
        _currentSizeBasedOffset = _baseOffset * multiplier;
        _currentOffset = _currentSizeBasedOffset + addition;
        Transform.LocalPosition = _currentOffset;
    }
}
