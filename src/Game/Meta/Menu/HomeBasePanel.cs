using Engine.Ui;
using Proto.ClientStateSnapshot;

namespace Game.Meta;

/// The player's own town: an island that is dragged and zoomed, with what was built on it.
public sealed class HomeBasePanel : MainMenuPanelBase
{
    /// A cell of the grid in units of the land, and how much of its depth one sees from above.
    public const float Cell = 60, Flat = 0.7071f;

    private static readonly Vector2 LandSize = new(2560, 2000);
    private const long RefreshTime = 20;      // seconds

    private readonly HomeBaseRepository _repository = new();
    private readonly Dictionary<uint, CityBuilding> _buildings = [];
    private UiRect _land = null!;
    private LocalizedTextLabel _name = null!;
    private long _refreshAt;

    public override MenuPanel TutorialPanelId => MenuPanel.HomeBase;

    /// The middle of a footprint on the land.
    public static Vector2 PlaceOf(Proto.Math.Vec2Int? cell, Proto.Math.Vec2Int? size) =>
        new(((cell?.X ?? 0) + (size?.X ?? 1) / 2f) * Cell, ((cell?.Y ?? 0) + (size?.Y ?? 1) / 2f) * Cell * Flat);

    protected override void OnCreated()
    {
        base.OnCreated();
        var view = Rect.AddRect("Town").Fill();
        view.Object.Add<HitArea>();
        _land = view.AddRect("Land").Center(new Vector2(0.5f, 0.5f), new Vector2(0, -120), LandSize);
        _land.Object.Add<Image>(image => (image.TakesHits, image.Sprite) = (false, Engine.Assets.LoadNow<Sprite>("Menu/Town/island").Result));
        view.Object.Add<ScrollAndPinch>(scroll => scroll.Land = _land);

        var plank = Kit.Frame(Rect, "plank");
        plank.Rect.Place(new Vector2(0.5f, 1), new Vector2(0, -TopBarHeight - 8), new Vector2(370, 76));
        _name = GameKit.Print(plank.Transform, 34);
        _name.Wraps = false;
        var build = GameKit.Button(Rect, "go", MenuTexts.Build, () => AddBuildingModal.Open().Setup(_repository), 52);
        build.Rect.Place(new Vector2(0.5f, 0), new Vector2(0, NavigationHeight + 24), new Vector2(360, 126));

        if (Rozaru.Player.Get() is { } player) player.HomeBaseChangedEvent += ShowCity;
    }

    protected override void OnDestroyed()
    {
        if (Rozaru.Player.Get() is { } player) player.HomeBaseChangedEvent -= ShowCity;
        base.OnDestroyed();
    }

    public override void OnVisibilityChanged(bool isVisible)
    {
        base.OnVisibilityChanged(isVisible);
        if (!isVisible) return;
        ShowCity();
        _refreshAt = 0;
    }

    /// What time has done to the city is known to the backend only.
    protected override void Update()
    {
        if (!IsVisible || _repository.IsAsking || Rozaru.Player.Get() is not { } player || player.ServerTimeRaw < _refreshAt) return;
        long next = player.ServerTimeRaw + RefreshTime;
        foreach (var element in _repository.MetaData?.ElementsMetadata.Values ?? [])
            if (element.Timer is { } timer && timer.FinishAt > player.ServerTimeRaw) next = Math.Min(next, timer.FinishAt + 1);
        _refreshAt = next;
        player.ForceSubsystemSnapshotRefresh(Subsystem.HomeBaseMetaData, null);
    }

    private void ShowCity()
    {
        if (!IsVisible || _repository.City is not { } city) return;
        _name.SetNonLocalizedText(city.Name);
        foreach (uint gone in _buildings.Keys.Except(city.CityElements.Select(element => element.Uid)).ToList())
        {
            _buildings[gone].Object.Destroy();
            _buildings.Remove(gone);
        }
        // Who stands farther away is covered by the others.
        foreach (var element in city.CityElements.OrderByDescending(element => element.Position?.Y ?? 0))
        {
            if (!_buildings.TryGetValue(element.Uid, out var building))
                _buildings[element.Uid] = building = _land.AddRect($"Element {element.Uid}").Object.Add<CityBuilding>(made => made.Repository = _repository);
            building.Show(element);
            building.Transform.SiblingIndex = int.MaxValue;
        }
    }
}
