/*
 * Names the kinds of UI owner, attitude and damage text, the last as uint.
 */
namespace Game.Battle;

/// A character in a battle.
public partial class CharacterGo
{
    public enum UiOwnerTypes { Normal, Boss, Hero }
    public enum UiOwnerAttitude { Friendly, Hostile }
    public enum DamageTextType : uint { Damage, Healing, CritDamage, CritHeal, PassiveBonusHealing }
}
