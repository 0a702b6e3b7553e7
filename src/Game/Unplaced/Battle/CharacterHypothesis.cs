/*
 * Describes an assumed character through overrides stored by property, so that combat questions
 * can be asked about one that does not exist or is in another state. The setters return a
 * hypothesis, which lets calls be chained. Getters look for an override first and then ask the
 * real character, if there is one. Health is handled as a fraction of the maximum, so the
 * remaining hitpoints move whenever the maximum does.
 */
using Proto;
using static Game.Battle.CombatMaths;
using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Battle;

public sealed partial class CharacterHypothesis
{
    public static CharacterHypothesis TakeAnEnemyLayoutEntry(EnemyLayout.Types.Entry enemyEntry, EnemyTypeResolver enemyTypeResolver) =>
        new(DataSource.EnemyEntryAndTypeResolver, null, enemyEntry, enemyTypeResolver);

    public static CharacterHypothesis ImagineACharacter(CharacterTypeId type) => new CharacterHypothesis().SetCharacterType(type);
    public CharacterHypothesis SetCharacterType(CharacterTypeId type) => Set(PropertyType.CharacterType, type);
    public CharacterHypothesis SetTeam(TeamId team) => Set(PropertyType.Team, team);
    public CharacterHypothesis SetActiveState(bool active) => Set(PropertyType.IsActive, active);
    public CharacterHypothesis SetActive() => SetActiveState(true);
    public CharacterHypothesis SetInactive() => SetActiveState(false);
    /// <summary>
    /// Divides by the maximum known now, so type, level, star rank and maximum health have to be
    /// set first. 300 of 1200 is stored as 0.25, and raising the maximum to 2000 afterwards turns
    /// it into 500.
    /// </summary>
    public CharacterHypothesis SetRemainingHealth(float health) => SetNormalizedHealth(health / GetMaxHealth());
    public CharacterHypothesis SetFullHealth() => SetNormalizedHealth(1);
    public CharacterHypothesis SetDead() => SetNormalizedHealth(0);
    /// <summary>
    /// Looks like a plain read, but getting this property sets both the active and the health
    /// override.
    /// </summary>
    public CharacterHypothesis SetActiveAndFullHealth => SetActive().SetFullHealth();
    public CharacterHypothesis SetMaxHealth(float maxHealth) => Set(PropertyType.MaxHealth, maxHealth);
    public CharacterHypothesis SetRemainingArmor(float armor) => Set(PropertyType.RemainingArmor, armor);
    public CharacterHypothesis SetFullyCharged() => SetCharge(1);
    public CharacterHypothesis SetChargeDepleted() => SetCharge(0);
    public CharacterHypothesis SetActiveSideEffects(SideEffectId mask) => Set(PropertyType.ActiveSideEffects, mask);
    public CharacterHypothesis SetLevel(float level) => Set(PropertyType.Level, level);
    public CharacterHypothesis SetSpecialAbilityLevel(int level) => Set(PropertyType.SpecialAbilityLevel, level);
    public CharacterHypothesis SetStarRank(int starRank) => Set(PropertyType.StarRank, starRank);
    /// <summary>
    /// With neither an override nor a real character, the hypothesis counts as active.
    /// </summary>
    public bool GetIsActive() => GetBoolOverride(PropertyType.IsActive, out bool active) ? active : _character?.IsActive() ?? true;

    /// <summary>
    /// Without an override or a real character, the hitpoints are scaled from the definition by
    /// level and star rank; without a definition the result is 0.
    /// </summary>
    public float GetMaxHealth() => GetFloatOverride(PropertyType.MaxHealth, out float health) ? health
        : _character?.MaxHitpoints ?? (GetCharacterDef() is { } def ? CalculateScaledHitpoints(def, GetLevel(), GetStarRank(), null) : 0);

    public bool GetIsAlive() => GetNormalizedHealth() > 0;
    public bool GetIsActiveAndAlive() => GetIsActive() && GetIsAlive();
    public float GetRemainingHealth() => GetMaxHealth() * GetNormalizedHealth();
    public bool GetBoolOverride(PropertyType property, out bool value) => Get(property, out value);
}
