/*
 * Sets up and feeds the health bar on a client's copy of a character. SetupHealthBar sorts the
 * character by owner, attitude and armour and configures the bar; from then on UpdateBars, called
 * by the base class in each update, refreshes the charge disc, the attack progress and the bar in
 * turn. The bar may be missing, so each use checks for it first.
 */
using Game.Client;

namespace Game.Battle;

/// The bar over a character's head, and the curse around it.
public sealed partial class CharacterClientGo
{
    private const float CurseSize = 100;

    private bool _wasFigureAwaited;     // a bar comes with its owner

    /// <summary>
    /// Boss is tested first, so a boss under a player's control still gets a boss's bar.
    /// </summary>
    public static UiOwnerTypes GetUiOwnerType(CharacterGo character) =>
        character.IsBoss ? UiOwnerTypes.Boss : character.IsPlayerControlled ? UiOwnerTypes.Hero : UiOwnerTypes.Normal;

    /// <summary>
    /// Without a local player or a game mode there is no side to compare, and the character counts
    /// as hostile.
    /// </summary>
    public static UiOwnerAttitude GetUiOwnerAttitude(CharacterGo character) =>
        character.ClientLevelScene?.LocalPlayer is { } player && character.LevelGo?.GameMode is { } mode
            ? mode.GetTeamUiAttitude(player.Team, character.Team) : UiOwnerAttitude.Hostile;

    public static UiSpecialGfx GetUiSpecialGfx(CharacterGo character) =>
        character.Def.EvolveOnDeath is { CharacterId: not 0 } ? UiSpecialGfx.Armored : UiSpecialGfx.None;

    public override void SetupHealthBar()
    {
        _uiOwnerType = GetUiOwnerType(this);
        _uiOwnerAttitude = GetUiOwnerAttitude(this);
        _uiSpecialGfx = GetUiSpecialGfx(this);
        // A second setup keeps the bar and only configures it again.
        if (!_healthbar.Exists()) _healthbar = HealthBar.CreateFor(Transform);
        if (!_healthbar.Exists()) return;

        // One of the two attacks is enough to ask for the charge display.
        bool showsCharge = SpecialAbility?.DisplayChargeProgress == true || _def.RegularAttack?.DisplayChargeProgress == true;
        SizeComponent.GetHealthBarOffsets(out float offsetY, out float positionScale);
        _healthbar.Setup(HealthBarConfig.Create(_characterLevel.HealthBarDisplayLevel, _uiOwnerType, _uiOwnerAttitude, _uiSpecialGfx,
            _def.GetHealthBarType(_curVariation), offsetY, positionScale, showsCharge, ClientLevelScene?.IsObserver == true));
    }

    private protected override void UpdateBars()
    {
        UpdateChargeIndicator();
        if (_healthbar.Exists() && _alive == AliveState.Alive && SpecialAbility?.DisplayChargeProgress == true)
            _healthbar.SetAttackProgressBar(GetSpecialCharger().ChargeNormalized);
        UpdateHealthBar();
    }

    private protected override void UpdateHealthBar()
    {
        if (!_healthbar.Exists()) return;
        // Without a renderer the comparison with false fails, so nothing is awaited.
        bool isFigureAwaited = _charRender?.IsDataLoaded() == false;
        // Visibility is touched only while the figure loads and once right after. Later frames
        // leave it alone, or they would undo what SetVisible has hidden.
        if (isFigureAwaited || _wasFigureAwaited) _healthbar.SetVisible(!isFigureAwaited && _showHealthBar);
        _wasFigureAwaited = isFigureAwaited;
        _healthbar.UpdateProgress(_health.Hitpoints, _health.Capacity, _armor.Hitpoints, _armor.Capacity);
        _healthbar.UpdateSideEffect(SideEffectComponent.DisplayedSideEffects);
        if (IsLocalPlayer) _healthbar.SetSpecialReadyGlowVisible(GetSpecialCharger().ChargeNormalized == 1);
    }

    public void SetGhostTargeted(bool isCursed)
    {
        // Repeated calls keep the one running effect instead of stacking more; if none could be
        // started, the next call tries again.
        if (isCursed)
            _cursedVfx ??= Effects?.TriggerEffect(GlobalEffectId.CharacterGhostTargeted, this, Vector3.Zero, CurseSize, EffectPool.TrackingCategory.None);
        else
        {
            _cursedVfx?.Stop();
            _cursedVfx = null;
        }
    }
}
