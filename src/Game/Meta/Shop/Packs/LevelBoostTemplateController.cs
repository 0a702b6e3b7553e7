/*
 * Shows a card, a glow in its rarity and three labels for the level before, the gain and the level
 * after. Build takes the shared banner board and keeps the parts it needs; MatchTemplate then
 * writes the template into them. The level texts depend on what the player owns, so OnCreated ties
 * MatchTemplate to the player's inventory event and OnDestroyed unties it. MatchTemplate reads
 * template, product and content, so these must be set before it runs.
 */
using Engine.Ui;
using Game.Battle;
using Game.Floor;
using Game.Ui;
using Proto;
using Card = Proto.LevelBoostBannerTemplate.CardOneofCase;

namespace Game.Meta;

/// Levels for a hero or a spell of the player. They change with what the player has.
public sealed class LevelBoostTemplateController : ProductUiTemplateControllerTyped<LevelBoostBannerTemplate>
{
    [Authored] private LocalizedTextLabel? _titleText, _descriptionText, _descriptionText2, _plusLevelText, _currentLevelText, _newLevelText;
    [Authored] private AsyncImageLoader? _backgroundImage, _cardGlowImage;
    [Authored] private Image? _cardImage;

    protected override void Build()
    {
        var board = BuildBanner("sky");
        (_titleText, _descriptionText, _cardImage, _backgroundImage) = (board.Title, board.Description, board.Portrait, board.Background);
        // The level row below goes to nearly the same spot, lower left in the face, so the two
        // would overlap if the cards stayed visible.
        board.Cards.Object.ActiveSelf = false;
        _descriptionText2 = board.Second;
        _cardGlowImage = AddPicture(board.Face, "Glow");
        _cardGlowImage.Image!.Rect.Place(new Vector2(1, 0), new Vector2(14, 0), new Vector2(330, 330));
        // Added last, the glow would lie over the portrait; taking the picture's sibling index
        // puts it just before the picture.
        _cardGlowImage.Transform.SiblingIndex = board.Picture.Transform.SiblingIndex;
        (_currentLevelText, _plusLevelText, _newLevelText) =
            BuildLevels(board.Face.AddRect("Levels").Place(Vector2.Zero, new Vector2(24, 24), new Vector2(440, 110)), isOnBirch: false);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (Rozaru.Player.Get() is { } player) player.InventoryChangedEvent += MatchTemplate;
    }

    protected override void OnDestroyed()
    {
        // Left subscribed, the event would go on calling a destroyed banner. With no Shell
        // instance the player is not asked for at all.
        if (Shell.Instance is not null && Rozaru.Player.Get() is { } player) player.InventoryChangedEvent -= MatchTemplate;
        base.OnDestroyed();
    }

    public override void MatchTemplate()
    {
        base.MatchTemplate();
        SetTitleKey(_titleText, _template.Title);
        SetupTextEx(_descriptionText, _template.Description, false);
        SetupTextEx(_descriptionText2, _template.Description2, false);
        LoadBackground(_backgroundImage, _template.Banner, _template.BannerImageMod, true);
        // Runs before the card is set up, as the setup below may hide the image again when it
        // finds no card to show.
        if (_cardImage is not null) _cardImage.Object.ActiveSelf = _template.CardCase != Card.None;
        if (_cardGlowImage is not null) _cardGlowImage.Object.ActiveSelf = _template.CardCase != Card.None;
        if (_template.CardCase == Card.SpellCard)
        {
            SetupSpellCardImage(_template.SpellCard, _cardImage, _template.CardImage);
            ShowGlow(World.GetSpellDef(_template.SpellCard)?.Rarity);
            SetSpellBoostText(_template.SpellCard, _currentLevelText, _newLevelText, _plusLevelText);
        }
        else if (_template.CardCase == Card.HeroCard)
        {
            SetupHeroCardImage(_template.HeroCard, _cardImage, _template.CardImage);
            ShowGlow(World.GetHeroDef(_template.HeroCard)?.Rarity);
            SetHeroBoostText(_template.HeroCard, _currentLevelText, _newLevelText, _plusLevelText);
        }
        MatchChanges();
    }

    private void ShowGlow(Rarity? rarity)
    {
        if (_cardGlowImage is not { } glow) return;
        if (GetSpriteAddress($"shop/glow_{(rarity ?? Rarity.Invalid).ToString().ToLowerInvariant()}") is { } address) glow.LoadSpriteFromAddress(address, true);
        else glow.SetFullAlpha();
    }
}
