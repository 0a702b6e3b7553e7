/*
 * Fills the parts of a view that depend on the goods: card areas, resource counters, hero and
 * spell pictures, and level texts. Cards and pictures come from the content set on the controller,
 * while level boosts come from the product's own chest and are compared with the player's
 * inventory and level caps. Most methods accept missing labels or images, as not every view has
 * them, and hide a part that has nothing to show. They can be called again whenever the template
 * or inventory changes.
 */
using Engine.Ui;
using Game.Backend;
using Game.Battle;
using Game.Floor;
using Proto;
using Proto.Ui;
using Contents = Proto.ProductContent.ContentOneofCase;

namespace Game.Meta;

/// The cards and pictures of what an offer holds.
public abstract partial class ProductUiTemplateControllerBase
{
    protected void FillProductContentArea(ProductContentArea? area, GridLayoutSetup? layout, bool showToastOnClick)
    {
        // No area, no content and an empty content are all normal and leave the area untouched.
        if (area is null || _content is null || _content.ContentCase == Contents.None) return;
        var contents = _content.ContentCase switch
        {
            Contents.ChestContent => _content.ChestContent,
            Contents.ChestId => World.GetChestDef(_content.ChestId)?.Contents.FirstOrDefault(),
            _ => throw new ArgumentOutOfRangeException(nameof(area), _content.ContentCase, "A product has no other content."),
        };
        // Null means that the id is unknown or that the chest lists no contents.
        if (contents is null) Log.Shop?.Error("Product content contains unknown chest");
        else area.Fill(contents, layout, showToastOnClick ? CardCollection.CardSettingsWithToast : CardCollection.CardSettings);
    }

    private void FillCollection(InstantiatedCardCollection? collection)
    {
        if (collection is null) return;
        if (InlineContents is { } contents)
            collection.Fill(contents, collection.ClickableCards ? CardCollection.CardSettingsWithToast : CardCollection.CardSettings);
        // Set on both paths, so a collection hidden for one offer appears again for the next.
        collection.Object.ActiveSelf = InlineContents is not null;
    }

    protected void SetupProductAnchors(IList<ProductCounterAnchor>? anchors)
    {
        if (anchors is null || _content is null || _resourceCounters.Count == 0) return;
        // Further counters are copies of the first one under the same parent. With 1 counter and 3
        // anchors the loop adds 2.
        var model = _resourceCounters[0];
        while (_resourceCounters.Count < anchors.Count) _resourceCounters.Add(model.Object.Copy(model.Transform.Parent!).Get<ProductResourceCounter>()!);
        for (int i = 0; i < anchors.Count; i++)
        {
            _resourceCounters[i].SetupProduct(_content, anchors[i]);
            _resourceCounters[i].Object.ActiveSelf = true;
        }
    }

    /// <summary>
    /// An id of 0 means that the template names no hero; then the first hero card of the fixed
    /// reward is taken, and 0 remains if there is none.
    /// </summary>
    private CharacterTypeId HeroOrFirst(CharacterTypeId id) => id != 0 ? id : InlineContents?.FixedReward?.HeroCards.FirstOrDefault()?.Id ?? 0;

    protected bool SetupHeroCardImage(CharacterTypeId charId, Image? portraitImage, UiTemplateImage? portraitTemplate)
    {
        if (portraitImage is null) return false;
        charId = HeroOrFirst(charId);
        // The result tells whether a portrait was set up, which the ability variant below passes
        // on.
        if (charId != 0) return SetupImage(portraitImage, portraitTemplate, NewCharacterAssets.Instance?.GetCharacterAsset(charId, true)?.Portrait, false);
        portraitImage.Object.ActiveSelf = false;
        return false;
    }

    protected bool SetupHeroCardImageAndAbility(CharacterTypeId charId, Image? portraitImage, UiTemplateImage? portraitTemplate, Image? abilityImage,
        UiTemplateImage? abilityTemplate)
    {
        if (portraitImage is null && abilityImage is null) return false;
        // Resolved once, so that portrait and ability card show the same hero.
        charId = HeroOrFirst(charId);
        bool hasPortrait = SetupHeroCardImage(charId, portraitImage, portraitTemplate);
        if (abilityImage is null) return hasPortrait;
        // With a known hero and an ability image, the result speaks for the ability card and no
        // longer for the portrait.
        if (charId != 0) return SetupImage(abilityImage, abilityTemplate, AbilityCardOf(charId), false);
        abilityImage.Object.ActiveSelf = false;
        return hasPortrait;
    }

    private static Sprite? AbilityCardOf(CharacterTypeId hero) => NewCharacterAssets.Instance?.GetSpecialAbilityCard(hero);

    protected void SetupSpellCardImage(SpellTypeId spellId, Image? cardImage, UiTemplateImage? templateImage)
    {
        if (cardImage is null) return;
        // The same fallback as for heroes: 0 takes the first spell card of the fixed reward, and
        // the image is hidden if there is none.
        if (spellId == 0) spellId = InlineContents?.FixedReward?.SpellCards.FirstOrDefault()?.TypeId ?? 0;
        if (spellId != 0) SetupImage(cardImage, templateImage, NewCharacterAssets.Instance?.GetSpellAsset(spellId)?.cardFront, false);
        else cardImage.Object.ActiveSelf = false;
    }

    // Level boosts

    protected bool SetHeroBoostText(CharacterTypeId hero, LocalizedTextLabel? current, LocalizedTextLabel? reached, LocalizedTextLabel? plus) =>
        SetBoostText(Boosts?.HeroLevelBoosts.FirstOrDefault(boost => boost.HeroId == hero)?.LevelsToBoost, Inventory?.FindHero(hero)?.Level, Caps?.MaxHeroLevel,
            current, reached, plus);

    protected bool SetSpellBoostText(SpellTypeId spell, LocalizedTextLabel? current, LocalizedTextLabel? reached, LocalizedTextLabel? plus) =>
        SetBoostText(Boosts?.SpellLevelBoosts.FirstOrDefault(boost => boost.SpellId == spell)?.LevelsToBoost, Inventory?.FindSpell(spell)?.Level,
            Caps?.MaxSpellLevel, current, reached, plus);

    /// <summary>
    /// Read from the product and not from the content that fills the cards; without a chest there
    /// are no boosts and the level labels hide.
    /// </summary>
    private Prize? Boosts => _product.ChestContent?.FixedReward;
    private static Proto.Player.Inventory? Inventory => Rozaru.Player.Get()?.Inventory;
    private static DynamicMetaGameSetup.Types.LevelCaps? Caps => Rozaru.Player.Get()?.MetaGameSetup?.LevelCaps;

    /// <summary>
    /// Levels is null when the product does not boost this card, owned is null when the player
    /// lacks it, and a null cap means no limit. True only if all three labels were written.
    /// </summary>
    private static bool SetBoostText(int? levels, int? owned, int? cap, LocalizedTextLabel? current, LocalizedTextLabel? reached, LocalizedTextLabel? plus)
    {
        // The labels belong together, so if one is missing the others are left alone.
        if (current is null || reached is null || plus is null) return false;
        current.Object.ActiveSelf = reached.Object.ActiveSelf = plus.Object.ActiveSelf = levels is not null && owned is not null;
        if (levels is not { } more || owned is not { } level) return false;
        // The gain is counted after the cap: level 9 with 3 more and a cap of 11 gives 11, and the
        // plus label shows 2 instead of 3.
        int next = Math.Min(level + more, cap ?? int.MaxValue);
        current.SetArguments(level);
        reached.SetArguments(next);
        plus.SetArguments(next - level);
        return true;
    }
}
