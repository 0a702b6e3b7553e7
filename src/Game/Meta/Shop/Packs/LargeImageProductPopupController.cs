using Game.Floor;
using Game.Ui;
using Proto;

namespace Game.Meta;

/// An offer that is mostly its picture.
public sealed class LargeImageProductPopupController : ProductUiTemplateControllerTyped<LargeImageProductPackPopupTemplate>
{
    [Authored] private LocalizedTextLabel? _titleText, _descriptionText;
    [Authored] private AsyncImageLoader? _modalImage;

    protected override void Build()
    {
        var board = BuildPopUp("sky");
        (_titleText, _descriptionText, _modalImage, _fallbackContentArea) = (board.Title, board.Description, board.Picture, board.Cards);
    }

    public override void MatchTemplate()
    {
        base.MatchTemplate();
        SetTitleKey(_titleText, _template.Title);
        SetTitleKey(_descriptionText, _template.Description);
        SetupImage(_modalImage, _template.ModalImage, false);
        MatchChanges();
    }
}
