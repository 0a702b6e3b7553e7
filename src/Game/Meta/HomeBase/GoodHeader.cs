using Engine.Ui;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

/// The head of a dialog about one good: its name on the ribbon, its picture in the sun, and how much of it the player has.
internal sealed class GoodHeader
{
    private const float Height = 250, PictureSize = 150;

    private readonly LocalizedTextLabel _currencyName, _balanceText;
    private readonly Image _currencyImage;

    public GoodHeader(DialogFrame frame)
    {
        _currencyName = frame.Title;
        var room = frame.AddRoom("Good", Height);
        var light = room.AddRect("Light").Fill(-10, 28, -10, -30);
        light.Object.Add<Image>(image => (image.Color, image.CornerRadius, image.TakesHits) = (Color.Parse("#FBCF8A"), 26, false));
        light.Object.Add<ClipArea>();
        var rays = Kit.Picture(light, "rays");
        (rays.Color, rays.Rect.SizeDelta) = (Color.White.WithAlpha(0.4f), new Vector2(720, 720));
        _currencyImage = light.AddRect("Picture").Center(new Vector2(0.5f, 0.5f), new Vector2(0, 4), new Vector2(PictureSize, PictureSize))
            .Object.Add<Image>(image => (image.TakesHits, image.KeepsAspect) = (false, true));
        var pill = Kit.Picture(room, "pill");
        pill.Kind = ImageKind.Sliced;
        pill.Rect.Center(new Vector2(0.5f, 0), new Vector2(0, 30), new Vector2(240, 64));
        _balanceText = GameKit.Text(pill.Transform, 40);
        _balanceText.Rect.Fill(16, 4, 16, 0);
        (_balanceText.Wraps, _balanceText.SmallestSize) = (false, 24);
    }

    /// What is owned, and of how much when something was asked for.
    public void Show(CurrencyEnum currency, int requiredAmount)
    {
        var currencies = Rozaru.Currency.Get()!;
        var record = currencies.GetGameCurrencyDef(currency);
        if (!string.IsNullOrEmpty(record?.DisplayedSprite?.Address))
            _currencyImage.Sprite = Engine.Assets.LoadNow<Sprite>(record.DisplayedSprite.Address).Result;
        _currencyName.SetLocalizationReference(LocalizedKey.FromTextRef(record?.DisplayedNameV2));
        _balanceText.SetNonLocalizedText(currencies.GetGameCurrencyStringFormat(currency, requiredAmount, true, requiredAmount > 0 ? "{2}/{1}" : "{2}"));
    }
}
