/*
 * Shows a character's death once, with its effect and a flash, when the act's timer reaches the
 * authored delay.
 */
using Game.Client;
using Game.Floor;

namespace Game.Battle;

public sealed partial class DeathAct
{
    private void ShowDeath()
    {
        // Returning early leaves the flag unset, so a later call tries again: with a delay of 0.5,
        // 0.4 returns and 0.5 shows.
        if (_hasShownEfect || _timer < _character.Def.DeathEffectDelay || _character.Def.HideDeathEffect) return;
        _hasShownEfect = true;

        VfxRefDef effect = Tweaked(_character.Def.DeathEffect);
        if (effect.IsSet && !DebugGlobals.RecordingModeHideCharacterDeathVfx)
        {
            var shown = Effects?.TriggerEffect(effect, _character.SceneNode.LocalPosition, _character.SizeComponent.GetCharacterAreaRadius(),
                EffectPool.TrackingCategory.None);
            shown?.SetEmitterMeshes(_character.Renderer?.Surface);
            _vfx = shown;
        }
        _character.TriggerDeathFlash();
    }
}
