using Engine.Ui;
using Game.Floor;
using Game.Ui;
using Proto;

namespace Game.Meta;

/// A pack that came by itself, as a dialog.
public sealed class BasicProductPackPopUpController : ProductUiTemplateControllerTyped<BasicProductPackPopUpTemplate>
{
    [Authored] private LocalizedTextLabel? _titleText, _descriptionTextUpper, _descriptionTextLower, _descriptionTextOnlyOne;
    [Authored] private AsyncImageLoader? _titleImage, _titleBackgroundImage;
    [Authored] private ProductContentArea? _productContentArea;

    protected override void Build()
    {
        var board = BuildPopUp("ember");
        (_titleText, _descriptionTextOnlyOne, _titleImage, _titleBackgroundImage, _productContentArea) =
            (board.Title, board.Description, board.Picture, board.Background, board.Cards);
        _descriptionTextUpper = GameKit.Print(board.Face, 28);
        _descriptionTextUpper.Rect.Top(34, 364, 24);
        _descriptionTextLower = GameKit.Print(board.Face, 26, isSecond: true);
        _descriptionTextLower.Rect.Top(34, 398, 24);
        _descriptionTextUpper.SmallestSize = _descriptionTextLower.SmallestSize = 18;
    }

    public override void MatchTemplate()
    {
        base.MatchTemplate();
        SetTitleKey(_titleText, _template.Title);
        var upper = _template.DescriptionUpper is { Text.Length: > 0 } above ? above : null;
        var lower = _template.DescriptionLower is { Text.Length: > 0 } below ? below : null;
        bool areBoth = upper is not null && lower is not null;
        SetupTextEx(_descriptionTextUpper, areBoth ? upper : null, false);
        SetupTextEx(_descriptionTextLower, areBoth ? lower : null, false);
        SetupTextEx(_descriptionTextOnlyOne, areBoth ? null : upper ?? lower, false);
        SetupImage(_titleImage, _template.TitleImage, false);
        SetupImage(_titleBackgroundImage, _template.TitleBackgroundImage, true);
        FillProductContentArea(_productContentArea, null, true);
        MatchChanges();
    }
}
