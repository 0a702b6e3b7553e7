using Engine.Ui;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

/// All banners to choose from.
[Dialog("Clan/SelectBannerModal")]
public sealed class SelectBannerModal : Modal
{
    private UiRect bannerIconsRoot = null!;
    private AssetGroup<Sprite>? _sprites;

    public static SelectBannerModal Open() => UIModalService.Open<SelectBannerModal>();

    protected override void Build()
    {
        var frame = ClanScreens.Frame(this, 760, out _, LocalizationEntries.UI_SELECT_CLAN_BANNER);
        bannerIconsRoot = Kit.Scroll(frame.AddRect("Banners").Fill(46, 76, 46, 100)).Content!.AddRect("Grid");
        bannerIconsRoot.Object.Add<Grid>(grid =>
            (grid.Cell, grid.Spacing, grid.Columns, grid.FitsHeight) = (new Vector2(140, 160), new Vector2(16, 16), 4, true));
    }

    public void Setup(string currentlySelected, Action<string, Sprite> callback)
    {
        var names = Engine.Assets.Labelled("clan_banners").Where(address => !address.Contains("no_clan_banner", StringComparison.Ordinal)).ToList();
        _sprites = Engine.Assets.LoadAll<Sprite>(names);
        _sprites.Completed += _ =>
        {
            if (!this.Exists()) return;
            foreach (string address in names)
                if (Engine.Assets.LoadNow<Sprite>(address).Result is { } sprite) Add(Path.GetFileNameWithoutExtension(address), sprite, callback);
        };
    }

    private void Add(string name, Sprite sprite, Action<string, Sprite> callback)
    {
        var place = bannerIconsRoot.AddRect(name);
        place.Object.Add<HitArea>();
        place.AddRect("Picture").Fill(8, 8, 8, 8).Object.Add<Image>(image => (image.Sprite, image.KeepsAspect, image.TakesHits) = (sprite, true, false));
        place.Object.Add<ScalingButton>(button => button.DownScale = 0.94f).OnClick.AddListener(() =>
        {
            callback(name, sprite);
            Close();
        });
    }

    protected override void OnDestroyed()
    {
        _sprites?.Release();
        base.OnDestroyed();
    }

    public override void OnBackPressed() => OnClosePressed();
}
