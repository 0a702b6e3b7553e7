using Engine.Ui;
using Proto.ClientStateSnapshot;

namespace Game.Meta;

/// What can be built next, with its price. It is put up where there is room.
public sealed class AddBuildingModal : Modal
{
    private UiRect _list = null!;

    public static AddBuildingModal Open() => UIModalService.Open<AddBuildingModal>("HomeBase/AddBuildingModal");

    protected override void Build()
    {
        var screen = Transform.AddRect("Screen").Fill();
        var wood = Kit.Frame(screen, "dialog").Rect.Center(new Vector2(0.5f, 0.5f), Vector2.Zero, new Vector2(720, 1060));
        var (cloth, _) = GameKit.Ribbon(wood, 56, 112, MenuTexts.Build);
        cloth.Center(new Vector2(0.5f, 1), new Vector2(0, -16), new Vector2(480, 116));
        var scroll = Kit.Scroll(wood, 14);
        scroll.Rect.Fill(44, 50, 44, 84);
        _list = scroll.Content!;
        var close = GameKit.Icon(wood, "close");
        close.Rect.Center(Vector2.One, new Vector2(-32, -22), close.Rect.Size);
        CloseButton = close;
    }

    public void Setup(HomeBaseRepository repository)
    {
        foreach (var entry in (repository.MetaData?.AvailableObjectsToBuild ?? []).OrderByDescending(entry => entry.CanBuild)) AddRow(repository, entry);
    }

    private void AddRow(HomeBaseRepository repository, BuildingInfoForAddBuildingClient entry)
    {
        if (HomeBaseRepository.ObjectOf(entry.ObjectId) is not { } kind || kind.Upgrades.FirstOrDefault()?.CostAndTime is not { } work) return;
        var row = Kit.Frame(_list, "row");
        row.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(-1, 150));
        var icon = row.Transform.AddRect("Icon").Place(new Vector2(0, 0.5f), new Vector2(18, 4), new Vector2(104, 104)).Object.Add<Image>(image => (image.TakesHits, image.KeepsAspect) = (false, true));
        icon.Sprite = Engine.Assets.LoadNow<Sprite>($"Kit[building-{CityBuilding.NameOf(kind)}]").Result;
        var name = GameKit.Print(row.Transform, 32, LocalizedKey.FromTextRef(kind.Name));
        name.Rect.Fill(136, 10, 290, 4);
        (name.Align, name.SmallestSize) = (TextAlign.Left, 24);
        if (!entry.CanBuild)
        {
            var why = GameKit.Print(row.Transform, 24, entry.RequirementId != 0 ? LocalizationGlobals.GetRequirementText(entry.RequirementId) : null, isSecond: true);
            why.Rect.Fill(370, 10, 20, 4);
            if (entry.RequirementId == 0) why.SetNonLocalizedText($"{entry.Owned}/{entry.MaxOwned}");
            return;
        }
        var button = CurrencyPaymentButton.Create(row.Transform, "go", 30);
        button.Rect.Place(new Vector2(1, 0.5f), new Vector2(-16, 2), new Vector2(264, 112));
        button.ButtonText.SetNonLocalizedText("");
        button.Setup(work.Cost + work.InputResources, false);
        button.OnPurchase = _ =>
        {
            if (repository.IsAsking) return;
            if (repository.FreePlaceFor(kind) is { } place) repository.Buy(kind, place, Close);
            else TolvenarkFloatingTextManager.ShowToastText("no_space", new LocalizedKey("MetaGameTexts", "home:no_space"));
        };
    }
}
