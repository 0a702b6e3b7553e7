using Engine.Ui;
using Proto.GameData.HomeBase;

namespace Game.Meta;

/// Says what a building's next level costs and how long it takes, or what an obstacle wants to be cleared away.
public sealed class UpgradeBuildingModal : Modal
{
    private LocalizedTextLabel _title = null!, _level = null!, _needs = null!;
    private CurrencyPaymentButton _button = null!;
    private Image _picture = null!;

    public static UpgradeBuildingModal Open() => UIModalService.Open<UpgradeBuildingModal>("HomeBase/UpgradeBuildingModal");

    protected override void Build()
    {
        var screen = Transform.AddRect("Screen").Fill();
        var wood = Kit.Frame(screen, "dialog").Rect.Center(new Vector2(0.5f, 0.5f), Vector2.Zero, new Vector2(700, 800));
        var (cloth, title) = GameKit.Ribbon(wood, 50, 112);
        cloth.Center(new Vector2(0.5f, 1), new Vector2(0, -16), new Vector2(560, 116));
        (_title, title.Wraps) = (title, false);
        _picture = wood.AddRect("Building").Top(300, 90, 60).Object.Add<Image>(image => (image.TakesHits, image.KeepsAspect) = (false, true));
        _level = GameKit.Print(wood, 38);
        _level.Rect.Top(60, 400, 60);
        _needs = GameKit.Print(wood, 30, isSecond: true);
        _needs.Rect.Top(130, 464, 60);
        _button = CurrencyPaymentButton.Create(wood, "go", 40);
        _button.Rect.Place(new Vector2(0.5f, 0), new Vector2(0, 56), new Vector2(580, 136));
        var close = GameKit.Icon(wood, "close");
        close.Rect.Center(Vector2.One, new Vector2(-32, -22), close.Rect.Size);
        CloseButton = close;
    }

    public void Setup(HomeBaseRepository repository, CityBuilding building)
    {
        var (element, kind) = (building.Element, building.Kind!);
        bool isObstacle = kind.Type == HomeBaseObjectType.Obstacle;
        _title.SetLocalizationReference(LocalizedKey.FromTextRef(kind.Name));
        _picture.Sprite = building.Picture;
        _level.Object.ActiveSelf = !isObstacle;
        _level.SetLocalizationReference(LocalizationEntries.UI_LEVEL_NUMBER.CopyWithArguments(element.UpgradeLevel + 1));

        var next = kind.Upgrades.ElementAtOrDefault(isObstacle ? element.UpgradeLevel : element.UpgradeLevel + 1);
        var work = next?.CostAndTime;
        _button.Object.ActiveSelf = work is not null;
        if (work is null) return;
        var data = repository.MetaDataOf(element);
        bool canStart = isObstacle ? data?.CanBeCleared == true : data?.CanLevelUp == true;
        if (canStart) _needs.SetLocalizationReference(LocalizationGlobals.ToLocalizedTimeFormat(work.Duration, out var parts).CopyWithArguments(parts));
        else _needs.SetNonLocalizedText(string.Join("\n", LocalizationGlobals.GetRequirementsTexts(next!.RequirementIds).Select(text => text.GetLocalizedString())));
        _button.ButtonText.SetLocalizationReference(isObstacle ? MenuTexts.Clear : LocalizationEntries.UI_UPGRADE);
        _button.Setup(work.Cost + work.InputResources, false);
        _button.Button.Interactable = canStart;
        _button.OnPurchase = _ =>
        {
            if (repository.IsAsking) return;
            if (isObstacle) repository.Clean(element, Close);
            else repository.Upgrade(element, Close);
        };
    }
}
