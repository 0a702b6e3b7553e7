using Engine.Ui;
using Game.Floor;
using Game.Ui;
using Proto;
using ShopBanner = Proto.LiveOps.AdBanner.Types.ShopInfo.Types.ShopBanner;

namespace Game.Meta;

/// The shop of an event, open until the event is over.
[Dialog("Shop/GenericProductScrollModal", TapOutsideToClose = true)]
public sealed partial class GenericProductScrollModal : Modal
{
    private ShopProductScrollView _productScrollView = null!;
    private ClockTimer _shopEndClockTimer = null!;
    private LocalizedTextLabel _titleText = null!, _descriptionText = null!, _titleBannerText = null!, _descriptionBannerText = null!;
    private AsyncImageLoader _titleBannerImage = null!, _descriptionBannerImage = null!;
    private Func<IEnumerable<ShopProductV2>>? _productsFetchFunc;
    private long _endsAtTime;      // unix seconds; below 1 for ever
    private string _eventId = "";

    public static GenericProductScrollModal Open() => UIModalService.Open<GenericProductScrollModal>();

    protected override void Build()
    {
        var content = Transform.AddRect("Content").Fill();
        var wood = Kit.Frame(content, "dialog").Rect;
        wood.SizeDelta = new Vector2(740, 1080);
        wood.Object.Add<FitsWindow>();
        var (cloth, title) = GameKit.Ribbon(wood, 52, 112);
        cloth.Center(new Vector2(0.5f, 1), new Vector2(0, 6), new Vector2(560, 116));
        title.Wraps = false;
        _titleText = title;
        (_titleBannerImage, _titleBannerText) = AddBannerImage(wood, new Vector2(0, 10), new Vector2(600, 130), 50);
        _descriptionText = GameKit.Print(wood, 28);
        _descriptionText.Rect.Top(70, 66, 60);
        _descriptionText.SmallestSize = 18;
        (_descriptionBannerImage, _descriptionBannerText) = AddBannerImage(wood, new Vector2(0, -104), new Vector2(640, 90), 28);
        _shopEndClockTimer = ClockTimer.Print(wood.AddRect("Ends").Top(44, 140, 60), new Vector2(0.5f, 0.5f));
        _productScrollView = ShopProductScrollView.Create(wood.AddRect("Products").Fill(32, 44, 32, 190));
        var close = GameKit.Icon(wood, "close");
        close.Rect.Center(Vector2.One, new Vector2(-32, -22), close.Rect.Size);
        CloseButton = close;
    }

    private static (AsyncImageLoader, LocalizedTextLabel) AddBannerImage(UiRect wood, Vector2 offset, Vector2 size, float textSize)
    {
        var image = wood.AddRect("Banner").Center(new Vector2(0.5f, 1), offset, size)
            .Object.Add<Image>(made => (made.KeepsAspect, made.TakesHits) = (true, false));
        return (image.Object.Add<AsyncImageLoader>(), GameKit.Text(image.Transform, textSize));
    }

    public void SetupBanner(ShopBanner titleBanner, ShopBanner descriptionBanner, Func<IEnumerable<ShopProductV2>> productsFetchFunc, string eventId,
        long endTime)
    {
        _productsFetchFunc = productsFetchFunc;
        _eventId = eventId;
        if (!FetchProductsAndSetup())
        {
            Close();
            return;
        }
        SetupShared(eventId, endTime);
        SetTitleTextEnabled(titleBanner.Image.Length == 0);
        Show(titleBanner, _titleText, _titleBannerText, _titleBannerImage);
        SetDescriptionTextEnabled(descriptionBanner.Image.Length == 0);
        Show(descriptionBanner, _descriptionText, _descriptionBannerText, _descriptionBannerImage);
    }

    private static void Show(ShopBanner banner, LocalizedTextLabel plain, LocalizedTextLabel painted, AsyncImageLoader picture)
    {
        (banner.Image.Length == 0 ? plain : painted).SetLocalizationReference(LocalizationGlobals.MetaGame(banner.Text));
        if (banner.Image.Length > 0) picture.LoadSpriteFromAddress(Globals.GetShopBannerImageAddress(banner.Image), true);
    }

    public void SetupShared(string eventId, long endTime)
    {
        (_eventId, _endsAtTime) = (eventId, endTime);
        if (endTime < 1) _shopEndClockTimer.Hide(false, false);
        else _shopEndClockTimer.Show(false, LocalizationEntries.UI_ENDS_IN);
    }

    public bool FetchProductsAndSetup()
    {
        if (_productsFetchFunc?.Invoke().ToList() is not { Count: > 0 } products) return false;
        _productScrollView.Setup(products, (_, _) =>
        {
            if (!FetchProductsAndSetup()) Close();
        }, _eventId);
        return true;
    }

    public void SetTitleTextEnabled(bool standardIsEnabled)
    {
        _titleText.Object.ActiveSelf = standardIsEnabled;
        _titleBannerImage.Object.ActiveSelf = !standardIsEnabled;
    }

    public void SetDescriptionTextEnabled(bool standardIsEnabled)
    {
        _descriptionText.Object.ActiveSelf = standardIsEnabled;
        _descriptionBannerImage.Object.ActiveSelf = !standardIsEnabled;
    }

    protected override void Update()
    {
        base.Update();
        if (IsClosing || !IsInputEnabled || _endsAtTime < 1 || Rozaru.Player.Get() is not { } player) return;
        long left = _endsAtTime - player.ServerTimeRaw;
        if (left < 0) Close();
        else _shopEndClockTimer.UpdateTimer(left);
    }
}
