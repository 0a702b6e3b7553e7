using Game.Backend;
using Game.Client;
using Game.Floor;
using Proto.ClientStateSnapshot;
using Proto.Extensions;
using Proto.GameData;
using Proto.GameData.HomeBase;
using Proto.Player.PlayerHomeBase;

namespace Game.Meta;

/// The player's city as the backend keeps it, and everything that can be asked of it.
public sealed partial class HomeBaseServerRepository
{
    private static Player Player => Rozaru.Player.Get()!;
    public static HomeBaseConfig HomeBaseConfig => GlobalAssets.Instance.HomeBaseConfig;

    public City? GetCity() => Player.HomeBase?.Cities.FirstOrDefault();
    public IEnumerable<CityElement> LoadCity() => GetCity()?.CityElements ?? Enumerable.Empty<CityElement>();
    public CityMetaData? MetaData => GetCity() is { } city ? Player.HomeBaseMetadata?.CitiesMetadata.GetValueOrDefault(city.Uid) : null;

    public CityElement? GetCityElement(uint uid) => LoadCity().FirstOrDefault(element => element.Uid == uid);
    public CityElement? GetCityElement(HomeBaseBuilding building) => building.IsLocalObject ? building.LocalData : GetCityElement(building.Uid);
    public CityElementMetaData? GetCityElementMeta(HomeBaseBuilding building) => MetaData?.ElementsMetadata.GetValueOrDefault(building.Uid);
    public IReadOnlyList<BuildingInfoForAddBuildingClient> GetAvailableObjectsToBuild() => MetaData is { } data ? data.AvailableObjectsToBuild : [];

    public static HomeBaseObject? GetHomeBaseObjectConfig(ulong objectId) =>
        Rozaru.GameData.Get() is { } data && data.GetAssetRaw<HomeBaseObject>(GameDataEnums.Types.EnumType.HomeBaseObject, objectId, out var found)
            ? found : null;

    public CityElement? GetFirstElementByType(HomeBaseObjectType type) =>
        LoadCity().FirstOrDefault(element => GetHomeBaseObjectConfig(element.ObjectId)?.Type == type);
    public CityElement? GetFirstClearableElement() =>
        MetaData?.ElementsMetadata.Where(entry => entry.Value.CanBeCleared).Select(entry => GetCityElement(entry.Key)).FirstOrDefault();

    /// Of any currency, unless one is named.
    public CityElement? GetFirstElementWithCurrencyInStorage(ulong currencyEnumId = 0) =>
        LoadCity().FirstOrDefault(element => !element.Storage.IsEmpty() && (currencyEnumId == 0 || element.Storage.HasCurrencyType(currencyEnumId)));

    public List<CityElement> GetElementsByEnumId(ulong id) => [.. LoadCity().Where(element => element.ObjectId == id)];
    public List<CityElement> GetRuinsElementsByReplacementEnumId(ulong id) =>
        [.. LoadCity().Where(element => GetHomeBaseObjectConfig(element.ObjectId)?.Ruins?.ReplacementObjectEnumId == id)];

    /// Ruins stand for what they are to become.
    public CityElement? GetFirstElementByEnumId(ulong id) =>
        GetElementsByEnumId(id).FirstOrDefault() ?? GetRuinsElementsByReplacementEnumId(id).FirstOrDefault();

    public bool HasBattleUpgradeRequirement(HomeBaseBuilding? building) =>
        building is not null && GetCityElement(building) is { } element
            && building.Config?.Upgrades.ElementAtOrDefault(element.UpgradeLevel)?.UpgradeByBattle?.DungeonsToClear?.GameModeSlotEnumId is > 0;

    public static long SecondsLeft(Proto.DurationTimer.Client? timer) => timer is null ? 0 : Math.Max(0, timer.FinishAt - Player.ServerTimeRaw);
}
