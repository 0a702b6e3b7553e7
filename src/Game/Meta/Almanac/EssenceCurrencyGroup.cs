using Engine.Ui;
using Game.Floor;
using Game.Ui;
using Proto;

namespace Game.Meta;

/// One element's essences: plain, pure and primal.
public sealed partial class EssenceCurrencyGroup : Component
{
    private const float Height = 124, PictureSize = 84;      // logical units

    public Image EssenceImage = null!, EssencePureImage = null!, EssencePrimalImage = null!;
    public LocalizedTextLabel Title = null!;
    public Label EssenceCountText = null!, EssencePureCountText = null!, EssencePrimalCountText = null!;

    public static EssenceCurrencyGroup Create(Transform parent)
    {
        var row = Kit.Frame(parent, "row");
        row.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(-1, Height));
        var title = GameKit.Print(row.Transform, 34);
        title.Rect.Place(new Vector2(0, 0.5f), new Vector2(28, 4), new Vector2(150, 60));
        (title.Align, title.Wraps, title.SmallestSize) = (TextAlign.Left, false, 22);
        (Image, Label) Kind(int index)
        {
            var place = row.Transform.AddRect("Kind").Place(new Vector2(0, 0.5f), new Vector2(184 + index * 156, 3), new Vector2(150, 100));
            var picture = place.AddRect("Picture").Place(new Vector2(0, 0.5f), Vector2.Zero, new Vector2(PictureSize, PictureSize))
                .Object.Add<Image>(image => (image.TakesHits, image.KeepsAspect) = (false, true));
            var count = Kit.Print(place, "0", 34);
            count.Rect.Fill(PictureSize - 2, 0, 0, 0);
            (count.Align, count.Wraps, count.SmallestSize) = (TextAlign.Left, false, 20);
            return (picture, count);
        }
        return row.Object.Add<EssenceCurrencyGroup>(made =>
        {
            made.Title = title;
            (made.EssenceImage, made.EssenceCountText) = Kind(0);
            (made.EssencePureImage, made.EssencePureCountText) = Kind(1);
            (made.EssencePrimalImage, made.EssencePrimalCountText) = Kind(2);
        });
    }

    public void Setup(ElementalType element)
    {
        Title.SetLocalizationReference(LocalizationGlobals.GetLocalizedKey(element));
        foreach (var (image, kind) in new[] { (EssenceImage, TokenType.Essence), (EssencePureImage, TokenType.PureEssence),
            (EssencePrimalImage, TokenType.PrimalEssence) })
            Shell.Instance?.LoadSpriteFromAddress(image, Globals.GetElementSpriteAddressByType(element, kind), null, true);
    }
}
