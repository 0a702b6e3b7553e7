/*
 * Draws the charge of a player's hero as a disc inside an outline. UpdateBars calls
 * UpdateChargeIndicator, which makes the sprites when they are first to be shown, scales the disc
 * by the charge and either holds its alpha or lets PulseWhenReady swing it. _chargeReadyFX links
 * the two states: while it is set, the ready effect has already been played for this full charge.
 */
using Game.Client;
using Game.Floor;

namespace Game.Battle;

/// The disc below a hero that grows with its charge, and pulses when it is full.
public sealed partial class CharacterClientGo
{
    /// <summary>
    /// The alpha is the sine of the phase. It is about 0.48 at both ends and 1 between them, so the
    /// wrap from end to start doesn't show; a round takes about 1.07 seconds.
    /// </summary>
    private const float PulseSpeed = 2, PulseEnd = 2.64f, PulseStart = 0.5f;        // radians

    private const float FillingAlpha = 0.6f;
    private const string PowerEffect = "effects/moments/power";

    private void UpdateChargeIndicator()
    {
        bool shows = _isPlayerControlled && !_hideChargeIndicator && _charRender?.Visible == true
            && LevelGo?.GameMode?.BattleRules.HeroSpecialAbilities?.ShowHeroChargeIndicator == true
            && !DebugGlobals.RecordingModeHideInWorldUI && !DebugGlobals.DisableHeroSpecialAbilities;
        if (shows && !_chargeIndicator.Exists()) MakeChargeIndicator();
        if (!_chargeIndicator.Exists()) return;
        _chargeIndicator.Enabled = shows;
        if (_chargeIndicatorOutline.Exists()) _chargeIndicatorOutline.Enabled = shows;
        if (!shows) return;

        float charge = GetSpecialCharger().ChargeNormalized, size = _def.ChargeIndicatorSize;
        _chargeIndicator.Transform.LocalPosition = Vector3.Zero;
        // At half charge and size 80 the disc measures 40 inside an outline of 80.
        _chargeIndicator.Transform.LocalScale = new Vector3(charge * size, charge * size, 1);
        if (_chargeIndicatorOutline.Exists())
        {
            _chargeIndicatorOutline.Transform.LocalPosition = Vector3.Zero;
            _chargeIndicatorOutline.Transform.LocalScale = new Vector3(size, size, 1);
            _chargeIndicatorOutline.Enabled = charge < 1;
        }
        if (charge < 1)
        {
            // An effect still held here means that the charge has just dropped from full. The
            // burst plays only if the ability is running, and clearing the field keeps it to one
            // and lets the next full charge announce itself.
            if (_chargeReadyFX is not null && IsSpecialAbilityRunning())
                Effects?.TriggerEffect(PowerEffect, Transform, Vector3.Zero, Vector3.Zero, -1, EffectPool.TrackingCategory.None);
            _chargeReadyFX = null;
            _chargeIndicator.Color = _chargeIndicator.Color with { A = FillingAlpha };
        }
        else PulseWhenReady();
    }

    /// Nothing where nobody can see it.
    private void MakeChargeIndicator()
    {
        // If nothing is made, the fields stay empty and the next update that wants to show it
        // tries again.
        if (!Object.Host.TryPart<IPictureDecoder>(out _)
            || Engine.Assets.LoadNow<Template>("Battle/ChargeIndicator").Result?.Instantiate(Transform) is not { } made)
            return;
        // The template must hold the outline as its first sprite and the disc as its second.
        var sprites = made.GetAllInChildren<SpriteRenderer>();
        (_chargeIndicatorOutline, _chargeIndicator) = (sprites[0], sprites[1]);
        Effects?.AddPredictedUsage(PowerEffect, -1);
    }

    private void PulseWhenReady()
    {
        flash += PulseSpeed * Clock.Delta;
        if (flash > PulseEnd) flash = PulseStart;
        _chargeIndicator!.Color = _chargeIndicator.Color with { A = MathF.Sin(flash) };

        // Effect and sound come once for each full charge. If no effect can be borrowed, the sound
        // waits too, and the next frame tries again.
        if (_chargeReadyFX is not null || Effects?.BorrowEffect(GlobalEffectId.CharacterAbilityReady) is not { } effect) return;
        effect.Transform.SetParent(Transform, false);
        effect.SetEnabled(true);
        effect.Play(Vector3.Zero);
        _chargeReadyFX = effect;
        AudioWrapper.Instance?.PostEvent("play_ui_game_power_ready");
    }
}
