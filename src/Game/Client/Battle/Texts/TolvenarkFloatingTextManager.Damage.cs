using Game.Battle;

namespace Game.Ui;

/// What a blow took or a spell gave.
public sealed partial class TolvenarkFloatingTextManager
{
    public void ShowDamageText(Vector3 position, int value, CharacterGo.UiOwnerAttitude uiOwnerAttitude, CharacterGo.DamageTextType dtt,
        bool useNormalizedOffset, TolvenarkFTSettings.DisplayOverride? displayOverride = null)
    {
        var presetId = (dtt, useNormalizedOffset) switch
        {
            (CharacterGo.DamageTextType.Damage, false) => uiOwnerAttitude == CharacterGo.UiOwnerAttitude.Hostile ? "damage_enemy_normal" : "damage_hero_normal",
            (CharacterGo.DamageTextType.Damage, true) =>
                uiOwnerAttitude == CharacterGo.UiOwnerAttitude.Hostile ? "damage_enemy_normalized" : "damage_hero_normalized",
            (CharacterGo.DamageTextType.Healing, false) => "healing",
            (CharacterGo.DamageTextType.Healing, true) => "healing_normalized",
            (CharacterGo.DamageTextType.CritDamage, false) => "critical_damage",
            (CharacterGo.DamageTextType.CritDamage, true) => "critical_damage_normalized",
            (CharacterGo.DamageTextType.CritHeal, false) => "critical_heal",
            (CharacterGo.DamageTextType.CritHeal, true) => "critical_heal_normalized",
            (_, false) => "passive_bonus_healing",
            (_, true) => "passive_bonus_healing_normalized",
        };
        ShowText(presetId, position, $"{value}", null, displayOverride);
    }
}
