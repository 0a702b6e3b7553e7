/*
 * Lets code go straight from a hero, spell, role or element id to its data. Inventory lookups ask
 * the current player, asset lookups ask NewCharacterAssets, and GetWorldSpellDef asks World. The
 * last methods make English names for developers.
 */
using Game.Backend;
using Game.Battle;
using Game.Floor;
using Proto;
using Proto.Config;
using Proto.Player;

namespace Game.Client;

public static partial class EnumExtensions
{
    /// <summary>
    /// Null if there is no player or no inventory yet, so null doesn't prove that the hero is not
    /// owned.
    /// </summary>
    public static Inventory.Types.Hero? GetInventoryHero(this CharacterTypeId id) => Rozaru.Player.Get()?.Inventory?.FindHero(id);

    public static Inventory.Types.HeroCards? GetInventoryHeroCards(this CharacterTypeId id) => Rozaru.Player.Get()?.Inventory?.FindHeroCards(id);

    public static Spell? GetWorldSpellDef(this SpellTypeId id) => World.GetSpellDef(id);

    /// <summary>
    /// Reads the definition from the spell asset, where GetWorldSpellDef reads it from World.
    /// </summary>
    public static SpellDef? GetSpellAssetDef(this SpellTypeId id) => id.GetSpellAsset()?.Def;

    public static Inventory.Types.Spell? GetInventorySpell(this SpellTypeId id) => Rozaru.Player.Get()?.Inventory?.FindSpell(id);

    public static CharacterDef? GetCharacterDef(this CharacterTypeId id) => id.GetHeroCharacterAsset()?.Def;
    public static NewSpellAsset? GetSpellAsset(this SpellTypeId id) => NewCharacterAssets.Instance?.GetSpellAsset(id);

    /// For developers.
    public static string CreateNonLocalizedString(this HeroRoleType role) => role switch
    {
        HeroRoleType.RoleTank => "Tank",
        HeroRoleType.RoleSupport => "Support",
        HeroRoleType.RoleDamage => "Damage",
        HeroRoleType.RoleHealer => "Healer",
        _ => "Invalid role",
    };

    /// <summary>
    /// Aether is shown as "Light"; other defined elements use their enum name, and a number without
    /// a name gives "Invalid ElementalType".
    /// </summary>
    public static string CreateNonLocalizedString(this ElementalType element) =>
        element == ElementalType.Aether ? "Light" : Enum.IsDefined(element) ? element.ToString() : "Invalid ElementalType";
}
