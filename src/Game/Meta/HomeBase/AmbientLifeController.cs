using Engine.Ui;
using Proto.GameData.HomeBase;

namespace Game.Meta;

/// People live in the city, more of them the larger its workshop is. While something is moved about, they wait indoors.
public sealed class AmbientLifeController : Component
{
    private static readonly string[] Kinds = ["odo", "minna", "gustel", "rolf", "hulda", "ilka", "ambrose", "gesa"];

    private readonly List<Villager> _characters = [];
    private HomeBase _homeBase = null!;

    public void Setup(HomeBase homeBase) => _homeBase = homeBase;

    protected override void OnCreated()
    {
        if (Rozaru.HomeBase.Get() is not { } service) return;
        service.CityInitialized += SpawnVillagers;
        service.EditModeStateChanged += OnEditModeStateChanged;
        service.CityElementUpgraded += OnCityElementUpgraded;
    }

    protected override void OnDestroyed()
    {
        if (Rozaru.HomeBase.Get() is not { } service) return;
        service.CityInitialized -= SpawnVillagers;
        service.EditModeStateChanged -= OnEditModeStateChanged;
        service.CityElementUpgraded -= OnCityElementUpgraded;
    }

    private void OnCityElementUpgraded(HomeBaseBuilding building)
    {
        if (building.Config?.Type == HomeBaseObjectType.Base) SpawnVillagers();
    }

    private void OnEditModeStateChanged(bool enter)
    {
        foreach (var villager in _characters) villager.Object.ActiveSelf = !enter;
    }

    private void SpawnVillagers()
    {
        var counts = Rozaru.GameData.Get()?.HomeBaseSettings?.Data?.VillagerCount;
        int level = _homeBase.Repository.GetFirstElementByType(HomeBaseObjectType.Base)?.UpgradeLevel ?? 0;
        int wanted = counts?.ElementAtOrDefault(Math.Min(level, counts.Count - 1)) ?? 0;
        var places = _homeBase.Grid.GetAllAvailableSpawnPoints().Where(cell => Math.Abs(cell.X) < 7 && Math.Abs(cell.Y) < 7).ToList();
        while (_characters.Count < wanted && places.Count > 0)
        {
            var place = places[Random.Shared.Next(places.Count)];
            places.Remove(place);
            var villager = _homeBase.Land.AddRect("Villager").Object.Add<Villager>();
            villager.Setup(_homeBase, Kinds[_characters.Count % Kinds.Length], place);
            _characters.Add(villager);
            _homeBase.AddLively(villager);
        }
    }
}
