/*
 * Translates battle effect ids into the addresses that the pool lends by. A global id is looked up
 * directly in one fixed table, while a side effect id goes first through SideEffectVfxMap to a
 * global id and then through the same table. A side effect missing from that map falls back to the
 * template of its SideEffectKind, but only if the kind names no Effect. Where nothing is found the
 * answer is an empty string rather than null, which callers test by its length before they play
 * anything.
 */
using System.Collections.Frozen;
using Game.Battle;
using static Game.Battle.GlobalEffectId;

namespace Game.Client;

/// The effects that belong to the battle itself, by the address of their template, which is also the name of their pool.
public sealed partial class EffectPool
{
    /// <summary>
    /// Built once and read-only afterwards. The borrowing and triggering methods read it, and
    /// PreloadGlobalEffects walks its values, so a new line here is also preloaded if its pool
    /// exists. An address needs both a template with a RootVfx at the top and an entry in the
    /// pools; EffectRule reports ids without a line and addresses that lack either. None of the
    /// addresses contains a dot, so GetPoolId leaves them as they are.
    /// </summary>
    private static readonly FrozenDictionary<GlobalEffectId, string> _mapGlobalEffectIdToPoolId = new Dictionary<GlobalEffectId, string>
    {
        [CharacterDeath] = "GlobalCharacterEffects/Generic_DeathEffect",
        [CharacterDazed] = "GlobalCharacterEffects/SlowSpeed_Effect",
        [CharacterVulnerable] = "GlobalCharacterEffects/Vulnerable_Effect",
        [CharacterHeal] = "SpellEffects/Heal/Heal_Character_Effect",
        [CharacterFreeze] = "GlobalCharacterEffects/Freeze_Effect",
        [CharacterEnraged] = "GlobalCharacterEffects/ExtraDamage_Effect",
        [CharacterInvincible] = "GlobalCharacterEffects/Invincible_Effect",
        [CharacterTaunted] = "GlobalCharacterEffects/Taunted_Debuff",
        [CharacterAppear] = "GlobalFX/CharacterAppear",
        [CharacterFrightened] = "GlobalCharacterEffects/Frightened_Enemy_FX",
        [CharacterSlowed] = "GlobalCharacterEffects/Sludge_Spell_Char_FX",
        [CharacterRevenge] = "GlobalCharacterEffects/Revenge_Spell_FX",
        [CharacterTeleport] = "GlobalCharacterEffects/Teleport_Effect",
        [CharacterPassiveBonusTrigger] = "GlobalCharacterEffects/Reactive_Ability_FX",
        [CharacterAbilityReady] = "GlobalCharacterEffects/Ability_Ready_FX",
        [CharacterWeakened] = "GlobalCharacterEffects/Weakened_Effect",
        [CharacterStunned] = "GlobalCharacterEffects/Stunned_Effect",
        [CharacterChilled] = "GlobalCharacterEffects/Chilled_Char_FX",
        [CharacterHealingCurse] = "GlobalCharacterEffects/Cursed_Character_Effect",
        [CharacterVampirism] = "GlobalCharacterEffects/Vampirism_CharacterBuff_FX",
        [CharacterInvincibleBuilding] = "GlobalCharacterEffects/Invincible_Building_Effect",
        [CharacterFortitude] = "Fortitude_Character_FX",
        [CharacterTrapped] = "Trapped_Character_FX",
        [CharacterHealDebuffs] = "HealDebuffs_FX",
        [CharacterGhostTargeted] = "Cursed_Char_FX",
        [CharacterSummonCurse] = "BoneCurse_Character_Effect",
        [CharacterFrailty] = "Frailty_Character_FX",

        [UiDragSpell] = "UIEffects/UI_DragSpellUiEffect",
        [UiSpecialAbilityTarget] = "UIEffects/UI_DragAbilityEffect",
        [UiSpecialAbilityTargetCone] = "UIEffects/UI_DragAbilityEffect_Cone",
        [UiSpecialAbilityTargetDirection] = "UIEffects/UI_DragAbilityEffect_Direction",
        [UiDragSpellRect] = "UIEffects/UI_DragSpellRectUiEffect",
        [UiDragAxeSweep] = "UIEffects/UI_DragAxeSweepAbility",
        [UiSpecialAbilityTargetRect] = "UIEffects/UI_DragAbilityEffect_Rect",
        [UISpecialAbilityWideTarget] = "UIEffects/UI_DragAbilityEffectWide",
        [UiBossTargetIndicator] = "GlobalCharacterEffects/BossTarget_FX",
        [UISpecialAbilityBladedFans] = "UIEffects/UI_DragBladedFansAbility",
        [UiSpecialAbilityPath] = "UIEffects/UI_DragPathEffect",
        [UiGoldLoot] = "UIEffects/UI_Gold_FX",
        [UiManaLoot] = "UIEffects/UI_Mana_FX",
        [UIHeroXpLoot] = "UIEffects/UI_HeroXp_FX",
        [UiSpellPlace] = "UIEffects/UI_SpellPlace",

        [UiAbilitySignpostingRect] = "UIEffects/UI_AbilitySignpostingEffect_Rect",
        [UiAbilitySignpostingCircle] = "UIEffects/UI_AbilitySignpostingEffect_Circle",
        [UiAbilitySignpostingCone] = "UIEffects/UI_AbilitySignpostingEffect_Cone",
        [UiAbilitySignpostingCapsule] = "UIEffects/UI_AbilitySignpostingEffect_Capsule",
    }.ToFrozenDictionary();

    /// <summary>
    /// Finds the address without borrowing or playing anything, so it can be used where no pool is
    /// running, as EffectRule does.
    /// </summary>
    public static string GetVfxPath(GlobalEffectId id)
    {
        if (_mapGlobalEffectIdToPoolId.TryGetValue(id, out var address)) return address;
        Log.EffectPool?.Warning($"Unable to find GlobalEffect with id {id}");
        // Empty stands for no effect: StartVisuals then skips the effect but still switches the
        // character's look, and EffectRule takes it as a missing line.
        return "";
    }

    /// None for those that aren't shown by an effect.
    public static string GetVfxPath(CombatMaths.SideEffectId id) =>
        CombatMaths.SideEffectVfxMap.TryGetValue(id, out var effect)
            ? GetVfxPath(effect) : SideEffectKind.All.GetValueOrDefault(id) is { Effect: null } kind ? kind.Template : "";
}
