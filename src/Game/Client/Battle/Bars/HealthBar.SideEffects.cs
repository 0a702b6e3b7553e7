/*
 * Shows the icons for the present side effects. UpdateSideEffect notes the new effects, empties
 * the icons and starts a load for each address; LoadIcon fills in the picture later, unless the
 * effects have changed or the icon is gone by then.
 */
using Game.Battle;
using Game.Floor;

namespace Game.Client;

/// The icons of what ails or helps a hero.
public sealed partial class HealthBar
{
    /// Icons change only when the effects do.
    public void UpdateSideEffect(CombatMaths.SideEffectId sideEffect)
    {
        if (!_hasBeenSetup || sideEffect == _shownSideEffects || !_config.enableSideEffectIndicator || HidesSideEffects) return;
        _shownSideEffects = sideEffect;
        Globals.GetSideEffectIcons(sideEffect, _sideEffectAddresses, true);
        for (int i = 0; i < _sideEffectIcons.Count; i++)
        {
            var icon = _sideEffectIcons[i];
            // Emptied at once, so no old picture stays while the new one loads or where there are
            // fewer addresses than icons.
            icon.Sprite = null;
            if (i < _sideEffectAddresses.Count) LoadIcon(icon, sideEffect, _sideEffectAddresses[i]);
        }
    }

    private void LoadIcon(SpriteRenderer icon, CombatMaths.SideEffectId sideEffect, string address)
    {
        var load = Engine.Assets.Load<Sprite>(address);
        load.Completed += _ =>
        {
            if (icon.Exists() && _shownSideEffects == sideEffect) icon.Sprite = load.Result;
        };
    }
}
