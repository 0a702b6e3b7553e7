using Engine.Ui;
using Proto.ClientStateSnapshot;
using Proto.GameData.HomeBase;

namespace Game.Meta;

/// What can be built next, with its price: buildings, and what makes the city pretty. Whoever opened it looks for a place.
public sealed class AddBuildingModal : Modal
{
    private const float CellDelay = 0.03f;      // seconds

    public enum EAddBuildingTabs { Building, Decors }

    private readonly Dictionary<EAddBuildingTabs, List<BuildingInfoForAddBuildingClient>> _buildingsByTabs = [];
    private readonly Dictionary<EAddBuildingTabs, ScalingButton> _tabs = [];
    private Action<ulong>? _onSelected;
    private ulong _suggested;
    private UiRect _list = null!;

    public static AddBuildingModal Open() => UIModalService.Open<AddBuildingModal>("HomeBase/AddBuildingModal");

    protected override void Build()
    {
        var screen = Transform.AddRect("Screen").Fill();
        var wood = Kit.Frame(screen, "dialog").Rect.Center(new Vector2(0.5f, 0.5f), Vector2.Zero, new Vector2(720, 1060));
        var (cloth, _) = GameKit.Ribbon(wood, 56, 112, MenuTexts.Build);
        cloth.Center(new Vector2(0.5f, 1), new Vector2(0, -16), new Vector2(480, 116));
        Tab(wood, EAddBuildingTabs.Building, LocalizationEntries.UI_BUILDINGS_TAB, 0.28f);
        Tab(wood, EAddBuildingTabs.Decors, LocalizationEntries.UI_DECORS_TAB, 0.72f);
        var scroll = Kit.Scroll(wood, 14);
        scroll.Rect.Fill(44, 50, 44, 176);
        _list = scroll.Content!;
        var close = GameKit.Icon(wood, "close");
        close.Rect.Center(Vector2.One, new Vector2(-32, -22), close.Rect.Size);
        CloseButton = close;
    }

    private void Tab(UiRect wood, EAddBuildingTabs tab, LocalizedKey name, float at)
    {
        var button = _tabs[tab] = GameKit.Button(wood, "neutral", name, () => OnTabChanged(tab), 38);
        button.Rect.Center(new Vector2(at, 1), new Vector2(0, -122), new Vector2(340, 120));
        button.Transform.LocalScale = new Vector3(0.78f, 0.78f, 1);
    }

    public void Setup(HomeBaseServerRepository repository, ulong suggestedBuildingId, Action<ulong> onSelectCallback)
    {
        (_onSelected, _suggested) = (onSelectCallback, suggestedBuildingId);
        foreach (var tab in Enum.GetValues<EAddBuildingTabs>()) _buildingsByTabs[tab] = [];
        var first = EAddBuildingTabs.Building;
        foreach (var entry in repository.GetAvailableObjectsToBuild())
        {
            if (HomeBaseServerRepository.GetHomeBaseObjectConfig(entry.ObjectId) is not { Type: not HomeBaseObjectType.Base } config) continue;
            var tab = config.Type == HomeBaseObjectType.Decoration ? EAddBuildingTabs.Decors : EAddBuildingTabs.Building;
            bool isSuggested = entry.ObjectId == suggestedBuildingId;
            _buildingsByTabs[tab].Insert(isSuggested ? 0 : _buildingsByTabs[tab].Count, entry);
            if (isSuggested) first = tab;
        }
        if (_buildingsByTabs.Values.All(entries => entries.Count == 0)) Close();
        else OnTabChanged(first);
    }

    private void OnTabChanged(EAddBuildingTabs tab)
    {
        foreach (var (name, button) in _tabs) button.SetDimmed(name != tab);
        foreach (var old in _list.Children.ToList()) old.Object.Destroy();
        foreach (var (i, entry) in _buildingsByTabs[tab].Index()) AddCell(entry, i);
    }

    private void AddCell(BuildingInfoForAddBuildingClient entry, int order)
    {
        var config = HomeBaseServerRepository.GetHomeBaseObjectConfig(entry.ObjectId)!;
        var row = BuildingDetailModal.Row(_list, 150);
        row.Object.Name = $"build-{HomeBaseBuilding.NameOf(config)}";
        if (entry.ObjectId == _suggested)
        {
            var frame = row.AddRect("Suggested").Fill(4, 8, 4, 4).Object.Add<Image>(image => (image.Color, image.CornerRadius, image.TakesHits) = (Color.Parse("#FFD34D").WithAlpha(0.5f), 20, false));
            frame.FadeTo(0.2f, 0.6f).SetLoops(-1, TweenLoop.BackAndForth);
        }
        var picture = BuildingDetailModal.PictureIn(row, HomeBaseBuilding.IconOf(config), 112, 16);
        var name = BuildingDetailModal.LineIn(row, 30, 142, 280, entry.MaxOwned > 0 ? 62 : 10, 12);
        name.SetLocalizationReference(LocalizedKey.FromTextRef(config.Name));
        if (entry.MaxOwned > 0) BuildingDetailModal.LineIn(row, 26, 142, 290, 18, 80, isSecond: true).SetNonLocalizedText($"{entry.Owned}/{entry.MaxOwned}");
        row.LocalScale = new Vector3(0.9f, 0, 1);
        row.ScaleTo(1, 0.25f).SetEase(Ease.OutBack).SetDelay(CellDelay * order);

        if (!entry.CanBuild)
        {
            picture.Color = Color.White.WithAlpha(0.5f);
            var why = GameKit.Print(row, 24, isSecond: true);
            why.Rect.Fill(400, 10, 16, 6);
            if (entry.RequirementId != 0) why.SetLocalizationReference(LocalizationGlobals.GetRequirementText(entry.RequirementId));
            return;
        }
        var work = config.Upgrades.FirstOrDefault()?.CostAndTime;
        var button = CurrencyPaymentButton.Create(row, "go", 28);
        button.Object.Name = $"buy-{HomeBaseBuilding.NameOf(config)}";
        button.Rect.Place(new Vector2(1, 0.5f), new Vector2(-14, 2), new Vector2(272, 112));
        button.ButtonText.Object.ActiveSelf = false;
        button.Setup(work?.Cost + work?.InputResources, false);
        button.OnPurchase = _ =>
        {
            Close();
            _onSelected?.Invoke(entry.ObjectId);
        };
    }
}
