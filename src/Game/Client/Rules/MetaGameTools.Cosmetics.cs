/*
 * Checks a shop product's prize against the inventory, and looks up hero skins in the world
 * configuration. The product checks answer true as soon as one item in the prize is already owned
 * or maxed, and false when there is no prize. Skin lookups take the first matching entry.
 */
using Game.Backend;
using Proto;
using Proto.Config;
using Proto.Player;

namespace Game.Client;

/// Skins, and products that would give nothing new.
public sealed partial class MetaGameTools
{
    /// One that the player has is enough.
    public bool DoesPlayerAlreadyOwnCosmetics(ShopProductV2 productV2) =>
        productV2.Prize is { } prize
        && (prize.PlayerIconsV2.Any(icon => Inventory.OwnsPlayerIcon(icon))
            || prize.PlayerIconFramesV2.Any(frame => Inventory.OwnsPlayerIconFrame(frame))
            || prize.HeroSkins.Any(skin => Inventory.OwnsHeroSkin(skin.Id)));

    /// <summary>
    /// Cards for a hero or spell that the player does not own yet do not count.
    /// </summary>
    public bool DoesPlayerAlreadyOwnHeroOrSpellAtMaxLevel(ShopProductV2 productV2) =>
        productV2.Prize is { } prize
        && (prize.HeroCards.Any(cards => Inventory.FindHero(cards.Id) is { } hero && IsAtMaximum(hero))
            || prize.SpellCards.Any(cards => Inventory.FindSpell(cards.TypeId) is { } spell && IsAtMaximum(spell)));

    /// <summary>
    /// Both tracks must be exhausted: a hero with no levels left whose special ability can still
    /// rise is not at its maximum.
    /// </summary>
    private bool IsAtMaximum(Inventory.Types.Hero hero) => !HasLevelsLeft(hero) && IsMaxHeroSpecialAbilityLevel(hero.SpecialAbilityLevel, hero.Id, false);
    private bool IsAtMaximum(Inventory.Types.Spell spell) => IsMaxSpellLevel(spell.Level) && IsMaxSpellAspectLevel(spell.AspectLevel, spell.TypeId, false);

    /// <summary>
    /// The default skin counts as owned without a look at the inventory.
    /// </summary>
    public bool DoesPlayerOwnHeroSkin(HeroSkinId id) => id == HeroSkinId.Default || Inventory.OwnsHeroSkin(id);

    public HeroSkin? GetHeroSkinDef(HeroSkinId id) => WorldConfiguration.HeroSkins?.HeroSkins_.FirstOrDefault(skin => skin.Id == id);

    /// <summary>
    /// No variant name means the default skin; a name that matches no entry gives Invalid. Hero and
    /// name are compared together, so a name listed for another hero does not match.
    /// </summary>
    public HeroSkinId GetSkinId(CharacterTypeId characterTypeId, string visualVariantSkin) =>
        string.IsNullOrEmpty(visualVariantSkin) ? HeroSkinId.Default
        : WorldConfiguration.HeroSkins?.HeroSkins_.FirstOrDefault(skin => skin.HeroId == characterTypeId && skin.VisualVariantSkin == visualVariantSkin)?.Id
            ?? HeroSkinId.Invalid;
}
