/*
 * Shows an advert from the backend as a timed banner and acts on a click. Setup keeps the advert
 * and translates it into the parameters of the base class. OnClick goes back to the kept advert,
 * checks its period against the server's time and opens a link or a shop. Before Setup has run, a
 * click does nothing.
 */
using Game.Floor;
using Proto;
using Proto.LiveOps;
using Action = Proto.LiveOps.AdBanner.Types.ActionType;

namespace Game.Meta;

/// An advert of the backend: leads to a page of the web, or to a shop of its own.
public sealed class AdTimedBanner : BaseTimedBanner
{
    private const long Forever = 32503680000;      // the first second of the year 3000

    private AdBanner? _shownBanner;

    /// <summary>
    /// Server time, so the device's clock has no say. Without a player it is 0, and an end later
    /// than that does not count as passed.
    /// </summary>
    private static long Now => Rozaru.Player.Get()?.ServerTimeRaw ?? 0;

    public void Setup(AdBanner banner)
    {
        _shownBanner = banner;
        var (look, time) = (banner.Banner ?? new(), banner.TimeValidity);
        // Missing limits become 0 and Forever, so an advert without dates is open throughout.
        // Empty titles and descriptions are passed as null instead of as an empty text.
        SetupInternal(new ModeParams
        {
            Subtitle = LocalizationGlobals.MetaGame(look.SubTitle),
            Description = look.Description.Length > 0 ? LocalizationGlobals.MetaGame(look.Description) : null,
            Title = look.Title.Length > 0 ? LocalizationGlobals.MetaGame(look.Title) : null,
            BannerOffsets = look.Offsets,
            FloatingTexts = [.. look.FloatingTexts],
            Stickers = [.. look.Stickers],
            BannerImageAddress = Globals.GetEventBannerImageAddress(look.Image),
            StartTime = time?.From?.Seconds ?? 0,
            EndTime = time?.To?.Seconds ?? Forever,
            Interactable = banner.ActionType != Action.None,
            EndsInTimerText = LocalizationEntries.UI_ENDS_IN,
        });
    }

    protected override void OnClick()
    {
        if (_shownBanner is not { } banner) return;
        // An advert without a period skips this check and can be clicked at any time.
        if (banner.TimeValidity is { } time && !time.IsInRange(Now))
        {
            // With Now at 500, an end of 400 switches the button off. An advert without an end
            // compares as false and keeps its button.
            if (BannerButton is { } button && time.To?.Seconds <= Now) button.Interactable = false;      // one that has yet to begin stays alive
            return;
        }
        // Other action types fall through both branches and do nothing; Setup has already made a
        // banner of type None not interactable.
        if (banner.ActionType == Action.UrlLink) Links.Open(banner.ActionValue);      // web pages only
        else if (banner.ActionType == Action.Shop)
            GenericProductScrollModal.Open()
                .SetupBanner(banner.ShopInfo?.Title ?? new(), banner.ShopInfo?.Description ?? new(), () => ProductsOf(banner), "", CurrentModeParams.EndTime);
    }

    /// <summary>
    /// Handed to the shop as a function, so the products come from the player's progress at the
    /// moment they are asked for. An unknown advert or a missing player gives an empty list.
    /// </summary>
    private static IEnumerable<ShopProductV2> ProductsOf(AdBanner banner) =>
        Rozaru.Player.Get()?.MetaGame?.GetAdBannerProgressById(banner.Id)?.Products ?? Enumerable.Empty<ShopProductV2>();
}

