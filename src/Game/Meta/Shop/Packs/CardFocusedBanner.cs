using Engine.Ui;
using Game.Floor;
using Game.Ui;
using Proto;

namespace Game.Meta;

/// One hero or spell, large, and what else comes along.
public sealed class CardFocusedBanner : ProductUiTemplateControllerTyped<CardFocusedBannerTemplate>
{
    [Authored] private LocalizedTextLabel? _titleText, _descriptionText;
    [Authored] private Image? _cardImage, _abilityImage;
    [Authored] private ProductContentArea? _productContentArea;
    [Authored] private AsyncImageLoader? _backgroundImage;

    protected override void Build()
    {
        var board = BuildBanner("night");
        (_titleText, _descriptionText, _cardImage, _backgroundImage, _productContentArea) =
            (board.Title, board.Description, board.Portrait, board.Background, board.Cards);
        board.Second.Object.ActiveSelf = false;
        board.Title.Rect.Fill(24, 208, 310, 8);
        _abilityImage = AddImage(board.Face, "Ability");
        _abilityImage.Rect.Place(Vector2.One, new Vector2(-214, -14), new Vector2(84, 84));
    }

    public override void MatchTemplate()
    {
        base.MatchTemplate();
        AddSmartTag(_template.HeroCard);
        SetTitleKey(_titleText, _template.Title);
        SetupTextEx(_descriptionText, _template.Description, false);
        LoadBackground(_backgroundImage, _template.Banner, _template.BannerImageMod, true);
        ColourPackCount(_template.PackCountColor);
        if (!SetupHeroCardImageAndAbility(_template.HeroCard, _cardImage, _template.CardImage, _abilityImage, _template.AbilityImage))
            SetupSpellCardImage(_template.SpellCard, _cardImage, _template.CardImage);
        FillProductContentArea(_productContentArea, _template.GridLayout, false);
        SetSticker(_template.StickerInfo);
        MatchChanges();
    }
}
