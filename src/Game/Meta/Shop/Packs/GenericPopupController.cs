using Game.Floor;
using Game.Ui;
using Proto;

namespace Game.Meta;

/// A dialog whose view brings most of what it shows.
public sealed class GenericPopupController : ProductUiTemplateControllerTyped<GenericPopupTemplate>
{
    [Authored] private LocalizedTextLabel? _titleText, _descriptionText, _descriptionText2;
    [Authored] private AsyncImageLoader? _modalImage;
    [Authored] private bool _titleIsNotPlaceholder, _descriptionIsNotPlaceholder, _description2IsNotPlaceholder, _modalBackgroundIsNotPlaceholder = true;

    protected override void Build()
    {
        var board = BuildPopUp("garden");
        (_titleText, _descriptionText, _modalImage, _fallbackContentArea) = (board.Title, board.Description, board.Background, board.Cards);
        _descriptionText2 = board.Second;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        foreach (var text in new[] { _titleText, _descriptionText, _descriptionText2 }) text?.SetArguments(SmartTextArgsFake);
    }

    public override void MatchTemplate()
    {
        base.MatchTemplate();
        SetupTextEx(_titleText, _template.Title, _titleIsNotPlaceholder);
        SetupTextEx(_descriptionText, _template.Description, _descriptionIsNotPlaceholder);
        SetupTextEx(_descriptionText2, _template.Description2, _description2IsNotPlaceholder);
        SetupImage(_modalImage, _template.Background, _modalBackgroundIsNotPlaceholder);
        if (_template.CloseButtonPos is { } place && modalCloseButtonPos is { } marker) marker.AnchoredPosition = new Vector2(place.X, place.Y);
        SetupProductAnchors(_template.ProductAnchors);
        MatchChanges();
    }
}
