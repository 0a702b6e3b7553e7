using Game.Floor;
using Proto;

namespace Game.Meta;

/// A banner whose view brings most of what it shows.
public sealed class GenericBannerController : ProductUiTemplateControllerTyped<GenericBannerTemplate>
{
    [Authored] private LocalizedTextLabel? _titleText, _descriptionTextHeadline, _descriptionTextBody;
    [Authored] private bool _titleIsNotPlaceholder, _descriptionIsNotPlaceholder, _description2IsNotPlaceholder;

    protected override void Build()
    {
        var board = BuildBanner("garden");
        (_titleText, _descriptionTextBody) = (board.Title, board.Description);
        (_descriptionTextHeadline, _fallbackContentArea) = (board.Second, board.Cards);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        foreach (var text in new[] { _titleText, _descriptionTextHeadline, _descriptionTextBody }) text?.SetArguments(SmartTextArgsFake);
    }

    public override void MatchTemplate()
    {
        base.MatchTemplate();
        SetupTextEx(_titleText, _template.Title, _titleIsNotPlaceholder);
        SetupTextEx(_descriptionTextHeadline, _template.DescriptionHeadline, _descriptionIsNotPlaceholder);
        SetupTextEx(_descriptionTextBody, _template.DescriptionBody, _description2IsNotPlaceholder);
        SetupProductAnchors(_template.ProductAnchors);
        MatchChanges();
    }
}
