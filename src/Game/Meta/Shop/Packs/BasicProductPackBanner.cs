using Engine.Ui;
using Game.Floor;
using Game.Ui;
using Proto;

namespace Game.Meta;

/// A pack on its board: what is in it, who brings it, what it costs.
public sealed class BasicProductPackBanner : ProductUiTemplateControllerTyped<BasicProductPackBannerTemplate>
{
    [Authored] private LocalizedTextLabel? _titleText, _descriptionLarge, _descriptionLarge2;
    [Authored] private AsyncImageLoader? _leftImage, _backgroundImage;
    [Authored] private ProductContentArea? _productContentArea;
    [Authored] private ImageHost? _ribbonImage;

    protected override void Build()
    {
        var board = BuildBanner("ember");
        (_titleText, _descriptionLarge, _leftImage, _backgroundImage, _productContentArea) =
            (board.Title, board.Description, board.Picture, board.Background, board.Cards);
        _descriptionLarge2 = board.Second;
        var ribbon = board.Face.AddRect("Ribbon").Place(new Vector2(0, 1), new Vector2(-10, -2), new Vector2(500, 70));
        ribbon.SiblingIndex = board.Title.Transform.SiblingIndex;
        var band = Engine.Assets.LoadNow<Sprite>("Shop/Templates/pack_ribbon").Result!;
        ribbon.Object.Add<Image>(image =>
            (image.Kind, image.Color, image.TakesHits) = (ImageKind.Sliced, Color.Clear, false));      // seen once it has a colour
        _ribbonImage = ribbon.Object.Add<ImageHost>(host => host.Sprites = [band, band]);
    }

    public override void MatchTemplate()
    {
        base.MatchTemplate();
        LoadBackground(_backgroundImage, _template.Banner, _template.BannerImageMod, false);
        SetTitleKey(_titleText, _template.Title);
        if (_ribbonImage is { } ribbon)
        {
            bool isColoured = Color.TryParse(_template.RibbonColor, out var color);
            ribbon.SelectSpriteByIndex(isColoured ? 1 : 0, false, false);
            if (isColoured) ribbon.Image.Color = color;
        }
        SetupTextEx(_descriptionLarge, _template.Description, false);
        SetupTextEx(_descriptionLarge2, _template.Description2, false);
        SetSticker(_template.StickerInfo);
        SetupImage(_leftImage, _template.TitleImage, false);
        if (_productContentArea is { } area)
        {
            if (!_template.DisableProductGrid) FillProductContentArea(area, _template.GridLayout, false);
            area.Object.ActiveSelf = !_template.DisableProductGrid;
        }
        ColourPackCount(_template.PackCountColor);
        SetupProductAnchors(_template.ProductAnchors);
        MatchChanges();
    }
}
