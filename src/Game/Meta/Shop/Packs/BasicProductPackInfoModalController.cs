using Game.Floor;
using Game.Ui;
using Proto;

namespace Game.Meta;

/// All that a pack holds, to be looked at before it is bought.
public sealed class BasicProductPackInfoModalController : ProductUiTemplateControllerTyped<BasicProductPackInfoModalTemplate>
{
    [Authored] private LocalizedTextLabel? _titleText, _descriptionText;
    [Authored] private AsyncImageLoader? _titleImage;
    [Authored] private ProductContentArea? _productContentArea;

    protected override void Build()
    {
        var board = BuildPopUp("ember");
        (_titleText, _descriptionText, _titleImage, _productContentArea) = (board.Title, board.Description, board.Picture, board.Cards);
    }

    public override void MatchTemplate()
    {
        base.MatchTemplate();
        SetTitleKey(_titleText, _template.Title);
        SetupTextEx(_descriptionText, _template.Description2, false);
        SetupImage(_titleImage, _template.TitleImage, false);
        FillProductContentArea(_productContentArea, _template.GridLayout, true);
        MatchChanges();
    }
}
