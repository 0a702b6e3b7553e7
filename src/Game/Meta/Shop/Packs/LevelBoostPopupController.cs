using Engine.Ui;
using Game.Floor;
using Game.Ui;
using Proto;
using Card = Proto.LevelBoostPopupTemplate.CardOneofCase;

namespace Game.Meta;

/// Levels for one of the player's heroes or spells, as a dialog.
public sealed class LevelBoostPopupController : ProductUiTemplateControllerTyped<LevelBoostPopupTemplate>
{
    [Authored] private LocalizedTextLabel? _titleText, _descriptionText, _descriptionText2, _plusLevelText, _currentLevelText, _newLevelText;
    [Authored] private AsyncImageLoader? _modalImage;
    [Authored] private Image? _cardImage;

    protected override void Build()
    {
        var board = BuildPopUp("sky");
        (_titleText, _descriptionText, _modalImage, _cardImage) = (board.Title, board.Description, board.Background, board.Portrait);
        board.Cards.Object.ActiveSelf = false;
        _descriptionText2 = board.Second;
        (_currentLevelText, _plusLevelText, _newLevelText) = BuildLevels(board.Face.AddRect("Levels").Top(120, 456, 40), isOnBirch: true);
    }

    public override void MatchTemplate()
    {
        base.MatchTemplate();
        SetupTextEx(_titleText, _template.Title, false);
        SetupTextEx(_descriptionText, _template.Description, false);
        SetupTextEx(_descriptionText2, _template.Description2, false);
        SetupImage(_modalImage, _template.Background, false);
        if (_cardImage is not null) _cardImage.Object.ActiveSelf = _template.CardCase != Card.None;
        if (_template.CardCase == Card.SpellCard)
        {
            SetupSpellCardImage(_template.SpellCard, _cardImage, _template.CardImage);
            SetSpellBoostText(_template.SpellCard, _currentLevelText, _newLevelText, _plusLevelText);
        }
        else if (_template.CardCase == Card.HeroCard)
        {
            SetupHeroCardImage(_template.HeroCard, _cardImage, _template.CardImage);
            SetHeroBoostText(_template.HeroCard, _currentLevelText, _newLevelText, _plusLevelText);
        }
        MatchChanges();
    }
}
