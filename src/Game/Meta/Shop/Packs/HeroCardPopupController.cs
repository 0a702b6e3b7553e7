using Engine.Ui;
using Game.Floor;
using Game.Ui;
using Proto;

namespace Game.Meta;

/// A hero who offers to come along.
public sealed class HeroCardPopupController : ProductUiTemplateControllerTyped<HeroCardPopupTemplate>
{
    [Authored] private LocalizedTextLabel? _titleText, _descriptionText, _descriptionText2;
    [Authored] private AsyncImageLoader? _modalImage;
    [Authored] private Image? _cardImage, _abilityImage;

    protected override void Build()
    {
        var board = BuildPopUp("night");
        (_titleText, _descriptionText, _modalImage, _cardImage, _fallbackContentArea) =
            (board.Title, board.Description, board.Background, board.Portrait, board.Cards);
        _descriptionText2 = board.Second;
        _abilityImage = AddImage(board.Face, "Ability");
        _abilityImage.Rect.Center(new Vector2(0.82f, 1), new Vector2(0, -280), new Vector2(120, 120));
    }

    public override void MatchTemplate()
    {
        base.MatchTemplate();
        AddSmartTag(_template.CharacterId);
        SetupTextEx(_titleText, _template.Title, false);
        SetupTextEx(_descriptionText, _template.Description, false);
        SetupTextEx(_descriptionText2, _template.Description2, false);
        SetupImage(_modalImage, _template.Background, false);
        SetupProductAnchors(_template.ProductAnchors);
        SetupHeroCardImageAndAbility(_template.CharacterId, _cardImage, _template.CardImage, _abilityImage, _template.AbilityImage);
        MatchChanges();
    }
}
