/*
 * Shows a number over a place in battle: picks a preset, rents a text from the pool, displays the
 * value and lifts it above the numbers that can still be read.
 */
using Game.Battle;

namespace Game.Ui;

/// What a blow took or a spell gave.
public sealed partial class TolvenarkFloatingTextManager
{
    private readonly List<TolvenarkFloatingText> _numbers = [];      // the last of them, oldest first

    public void ShowDamageText(Vector3 position, int value, CharacterGo.UiOwnerAttitude uiOwnerAttitude, CharacterGo.DamageTextType dtt,
        bool useNormalizedOffset, TolvenarkFTSettings.DisplayOverride? displayOverride = null, bool isFling = false)
    {
        bool isHostile = uiOwnerAttitude == CharacterGo.UiOwnerAttitude.Hostile;
        // Only damage looks at the attitude: whatever isn't Hostile takes the hero preset, and
        // isFling counts just for hostile damage with the normalized offset. Types without a case
        // of their own end as passive bonus healing.
        var presetId = (dtt, useNormalizedOffset) switch
        {
            (CharacterGo.DamageTextType.Damage, false) => isHostile ? "damage_enemy_normal" : "damage_hero_normal",
            (CharacterGo.DamageTextType.Damage, true) => !isHostile ? "damage_hero_normalized" : isFling ? "damage_fling_normalized" : "damage_enemy_normalized",
            (CharacterGo.DamageTextType.Healing, false) => "healing",
            (CharacterGo.DamageTextType.Healing, true) => "healing_normalized",
            (CharacterGo.DamageTextType.CritDamage, false) => "critical_damage",
            (CharacterGo.DamageTextType.CritDamage, true) => "critical_damage_normalized",
            (CharacterGo.DamageTextType.CritHeal, false) => "critical_heal",
            (CharacterGo.DamageTextType.CritHeal, true) => "critical_heal_normalized",
            (_, false) => "passive_bonus_healing",
            (_, true) => "passive_bonus_healing_normalized",
        };
        // Unreadable numbers go first, or the new one would rise above texts that nobody sees.
        _numbers.RemoveAll(static shown => !shown.CanBeRead);
        if (Find(presetId) is not { } preset || RentObjectFromPool(preset) is not { } number) return;
        number.Display(preset, position, $"{value}", null, displayOverride);
        // Has to come before Add, so that the number isn't measured against itself.
        number.RiseAbove(_numbers);
        _numbers.Add(number);
    }
}
