/*
 * Numbers the effects in blocks, from 1000 for characters, 2000 for the interface and 3000 for
 * ability signposting, with None as zero. A member without a number takes the one before it plus
 * one, so a name inserted in the middle shifts those that follow.
 */
namespace Game.Battle;

/// Effects that belong to the battle itself instead of a character or spell.
public enum GlobalEffectId
{
    None = 0,
    CharacterDeath = 1000, CharacterDazed, CharacterVulnerable, CharacterHeal, CharacterFreeze, CharacterEnraged, CharacterInvincible,
    CharacterTaunted, CharacterAppear, CharacterFrightened, CharacterSlowed, CharacterRevenge, CharacterTeleport, CharacterPassiveBonusTrigger,
    CharacterAbilityReady, CharacterWeakened, CharacterStunned, CharacterChilled, CharacterHealingCurse, CharacterVampirism,
    CharacterInvincibleBuilding, CharacterFortitude, CharacterTrapped, CharacterHealDebuffs,
    /// <summary>
    /// The explicit 1025 leaves 1024 free, for CharacterHealDebuffs above counts up to 1023.
    /// </summary>
    CharacterGhostTargeted = 1025, CharacterSummonCurse, CharacterFrailty,

    UiDragSpell = 2000, UiSpecialAbilityTarget, UiSpecialAbilityTargetCone, UiSpecialAbilityTargetDirection, UiDragSpellRect, UiDragAxeSweep,
    UiSpecialAbilityTargetRect, UISpecialAbilityWideTarget, UiBossTargetIndicator, UISpecialAbilityBladedFans, UiSpecialAbilityPath,
    UiGoldLoot, UiManaLoot, UIHeroXpLoot, UiSpellPlace,

    UiAbilitySignpostingRect = 3000, UiAbilitySignpostingCircle, UiAbilitySignpostingCone, UiAbilitySignpostingCapsule,
}
