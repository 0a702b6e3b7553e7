/*
 * Keeps the city populated and its walking areas up to date. Service events drive it: they refresh
 * the navigation, set how many villagers are wanted and hide everybody during edit mode. Update
 * does the slow work, bringing out one villager at a time until the wanted number is there and
 * sending free ones to building sites. Setup has to come before the first event or Update, since
 * both use the home base and the navigation it stores.
 */
using Game.Floor;
using Proto.GameData.HomeBase;
using EnumType = Proto.GameData.GameDataEnums.Types.EnumType;

namespace Game.Meta;

/// People live in the city, more of them the larger its workshop is, and a boat sails round it. While something is moved about, everybody waits indoors.
public sealed class AmbientLifeController : Component
{
    private const float Pause = 0.25f, TimeBetweenCalls = 1;      // seconds between two who come out, and between looks for work

    /// <summary>
    /// Villagers are added and not taken out here, so the count only grows, even if the wanted
    /// number gets lower.
    /// </summary>
    private readonly List<VillagerController> _characters = [];
    /// <summary>
    /// A target, not a count of those present; Update works towards it.
    /// </summary>
    private int _wanted;
    /// <summary>
    /// The first villager waits half a second, and the first look for work comes with the first
    /// active Update.
    /// </summary>
    private float _nextIn = 0.5f, _handsIn;
    private HomeBase _homeBase = null!;

    public NavigationController Navigation { get; private set; } = null!;

    public void Setup(HomeBase homeBase) => (_homeBase, Navigation) = (homeBase, new NavigationController(homeBase.Grid));

    protected override void OnCreated()
    {
        if (Rozaru.HomeBase.Get() is not { } service) return;
        service.CityInitialized += OnCityInitialized;
        service.EditModeStateChanged += OnEditModeStateChanged;
        service.CityElementAdded += OnCityElementUpdated;
        service.CityElementUpdated += OnCityElementUpdated;
        service.CityElementRemoved += OnCityElementRemoved;
        service.CityElementUpgraded += OnCityElementUpgraded;
    }

    /// <summary>
    /// Mirrors OnCreated line by line. A handler added there and not removed here would be called
    /// on a destroyed component.
    /// </summary>
    protected override void OnDestroyed()
    {
        if (Rozaru.HomeBase.Get() is not { } service) return;
        service.CityInitialized -= OnCityInitialized;
        service.EditModeStateChanged -= OnEditModeStateChanged;
        service.CityElementAdded -= OnCityElementUpdated;
        service.CityElementUpdated -= OnCityElementUpdated;
        service.CityElementRemoved -= OnCityElementRemoved;
        service.CityElementUpgraded -= OnCityElementUpgraded;
    }

    private void OnCityInitialized()
    {
        // The walking areas are made first, so they are ready before Update brings anybody out.
        Navigation.Regenerate();
        SpawnVillagers();
        _homeBase.AddLively<SailingBoat>("Boat").Setup(_homeBase);
    }

    private void OnCityElementUpdated(HomeBaseBuilding building) => Navigation.AddOrUpdateArea(building);
    private void OnCityElementRemoved(HomeBaseBuilding building) => Navigation.RemoveArea(building);

    private void OnCityElementUpgraded(HomeBaseBuilding building)
    {
        // Only the base sets the number of villagers, so other upgrades change nothing here.
        if (building.Config?.Type == HomeBaseObjectType.Base) SpawnVillagers();
    }

    private void OnEditModeStateChanged(bool enter)
    {
        if (!enter)
        {
            // On leaving edit mode every building is entered again and the whole map is made anew
            // before the villagers are switched on, so that they don't walk by the old layout.
            foreach (var building in _homeBase.HomeBaseObjects) Navigation.AddOrUpdateArea(building);
            Navigation.Regenerate();
        }
        foreach (var villager in _characters) villager.Object.ActiveSelf = !enter;
    }

    /// <summary>
    /// Sets the target only; the villagers themselves are made in Update.
    /// </summary>
    private void SpawnVillagers()
    {
        var counts = Rozaru.GameData.Get()?.HomeBaseSettings?.Data?.VillagerCount;
        int level = _homeBase.Repository.GetFirstElementByType(HomeBaseObjectType.Base)?.UpgradeLevel ?? 0;
        // Levels beyond the list use its last number: with counts 2, 4, 6 and level 5 the index is
        // 2, so 6 are wanted. An empty or missing list gives 0.
        _wanted = counts?.ElementAtOrDefault(Math.Min(level, counts.Count - 1)) ?? 0;
    }

    /// Every building site has somebody who works there: the nearest comes.
    private void SendHands()
    {
        foreach (var site in _homeBase.HomeBaseObjects)
            if (site.IsUnderConstruction && !site.Worker.Exists()) SendHand(site);
    }

    /// <summary>
    /// Any stops at the first villager who accepts, so if the nearest refuses, the next nearest is
    /// asked. With nobody free the site waits for the next call.
    /// </summary>
    private void SendHand(HomeBaseBuilding site) =>
        _ = _characters.Where(villager => villager.CanWork).OrderBy(villager => villager.WayTo(site)).Any(villager => villager.GoToWork(site));

    /// They come out one by one.
    protected override void Update()
    {
        // Both timers stand still while the city sleeps or is edited.
        if (_homeBase.IsSleeping || _homeBase.IsInEditMode) return;
        if ((_handsIn -= Clock.UnscaledDelta) <= 0)
        {
            _handsIn = TimeBetweenCalls;
            SendHands();
        }
        // The order matters: once enough villagers are out, the timer isn't counted down any more.
        if (_characters.Count >= _wanted || (_nextIn -= Clock.UnscaledDelta) > 0) return;
        _nextIn = Pause;
        var places = _homeBase.Grid.GetAllAvailableSpawnPoints();
        if (places.Count == 0)
        {
            // Lowers the target to those present, with one warning for each who is missing: 5
            // wanted and 3 present gives two warnings. Otherwise the search would be repeated
            // after each pause; it starts again when SpawnVillagers sets a new target.
            for (; _wanted > _characters.Count; _wanted--) Log.HomeBase?.Warning("Couldn't find free cell in city for villager. Did NOT spawn villager!");
            return;
        }
        // The pause was already set, so a failed pick is simply tried again after it.
        if (NextKind() is not { } kind) return;
        var villager = _homeBase.AddLively<VillagerController>("Villager");
        villager.Setup(_homeBase, Navigation, InSomeClothes(kind.Model.Address),
            HomeBaseGridController.TranslateGridToWorld(places[Random.Shared.Next(places.Count)], Vector2Int.One));
        _characters.Add(villager);
    }

    /// <summary>
    /// Picks a kind at random; null when the data, the list of kinds or the picked asset isn't
    /// there.
    /// </summary>
    private static Villager? NextKind() =>
        Rozaru.GameData.Get() is { } data && data.Enums.GetEnumDefinition(EnumType.Villager, out var kinds) && kinds.Entries.Count > 0
            && data.GetAssetRaw<Villager>(EnumType.Villager, kinds.Entries[Random.Shared.Next(kinds.Entries.Count)].Id, out var kind) ? kind : null;

    /// Some have more than one coat: "odo-palace" is Odo, too.
    private static string InSomeClothes(string figure)
    {
        // The plain figure is in the list too, so there is something to pick even without
        // variants. The hyphen keeps out other figures whose names merely begin alike.
        List<string> looks = [figure, .. Host.Current.Part<AssetStore>().Index.Files.Where(file => file.StartsWith(figure + "-", StringComparison.Ordinal))
            .Select(file => Path.ChangeExtension(file, null))];
        return looks[Random.Shared.Next(looks.Count)];
    }
}
