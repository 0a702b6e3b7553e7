/*
 * Builds the documents of a new player, and brings documents up to what the world's data now
 * holds. NewPlayer puts together inventory and teams, makes them the current documents, then runs
 * CatchUp, the inbox and the starting resources in that order. CatchUp can be run on documents
 * that are already filled: currencies, storage, seed, name and city are each added only if they
 * are missing.
 */
using System.Security.Cryptography;
using Economy;
using Proto;
using Proto.ClientStateSnapshot;
using Proto.GameData;
using Proto.GameData.Currency;
using Proto.Player;
using Proto.Player.PlayerHomeBase;
using Kind = Proto.InventoryTransaction.InventoryTransactionType;

namespace LocalBackend;

public sealed partial class Backend
{
    private const int TeamSlots = 8;

    /// What a player begins with.
    private Documents NewPlayer(int utcOffset)
    {
        var start = _world.World.PlayerStartingSettings.FirstOrDefault() ?? new();
        var heroes = start.StartingHeroes.FirstOrDefault() ?? new();
        // A starting hero without a record still gets in, at level 1 with one star.
        var inventory = new Inventory
        {
            Player = new() { Level = 1, CurrentIconV2 = start.StartingPlayerIcons.FirstOrDefault(), CurrentIconFrameV2 = start.StartingPlayerIconFrames.FirstOrDefault() },
            Customizations = new() { PlayerIconsV2 = { start.StartingPlayerIcons }, PlayerIconFramesV2 = { start.StartingPlayerIconFrames } },
            Heroes = { heroes.Heroes.Select(id => RecordOf(id) is { } record ? NewHero(record) : new Inventory.Types.Hero { Id = id, Level = 1, StarRank = 1 }) }, HeroesNotOwned = { heroes.HeroesNotOwned },
            Teams = new() { ActiveSlot = SavedLoadout.Types.SavedLoadoutSlot.One },
        };
        // Slots count from one; the first entry is never used.
        var teams = new LoadoutInfo { SavedLoadouts = { new SavedLoadout() } };
        // Teams beyond TeamSlots are left out, and the first hero leads. Three teams give one
        // unused entry, three filled and five empty ones, nine in all.
        foreach (var team in heroes.Teams.Take(TeamSlots))
            teams.SavedLoadouts.Add(new SavedLoadout { Heroes = { team.Heroes.Select(id => new SavedLoadout.Types.SavedLoadoutHero { HeroId = id }) }, HeroLeader = team.Heroes.FirstOrDefault() });
        while (teams.SavedLoadouts.Count <= TeamSlots) teams.SavedLoadouts.Add(new SavedLoadout());

        // Set before the steps below, which all work on the current documents. FirstUtcOffset is
        // what the people's hours are reckoned by.
        _documents = new Documents { State = { SnapshotUpdate = new SnapshotUpdate { Inventory = inventory, LoadoutInfo = teams } }, Local = { UtcOffset = utcOffset, FirstUtcOffset = utcOffset } };
        _documents.State.Fill(depth: 3);
        // Comes before Grant, so that the currencies have their entries and caps by then.
        CatchUp(_documents);
        Account.Inbox.Add(_world.NewAccount.Inbox.Select(letter => letter.Clone()));
        // Post numbers a letter with the counter plus one, so it has to start at the highest id in
        // use: after 1, 2 and 5 comes 6. Without letters it is 0.
        Local.InboxCounter = Account.Inbox.Select(letter => letter.Id).DefaultIfEmpty().Max();
        // The people's first days are counted back from this moment.
        Account.TamperLog = new() { CreatedTime = Now };
        Grant(start.CommonStartingResources, Kind.Init);
        // Emptied after the grant, so that nothing from the setup stays marked as new.
        Inventory.NewItems = new();
        return _documents;
    }

    /// What later versions of the game have brought: currencies, the city, trips.
    private void CatchUp(Documents documents)
    {
        _documents = documents;
        if (Local.Today == 0) KnowOffersByDate();
        // Zero means not chosen yet. Generator moves on with each draw, while Seed has to stay:
        // HashOf starts from it, and another one would change all people and clans.
        if (Local.Seed == 0) Local.Generator = Local.Seed = Seed ?? BitConverter.ToUInt64(RandomNumberGenerator.GetBytes(sizeof(ulong)));
        if (Local.DisplayName.Length == 0) Local.DisplayName = "Hero";
        // A currency that the player already holds keeps its amount and cap.
        foreach (var value in _world.ValuesOf(GameDataEnums.Types.EnumType.Currency))
            if (FindHeld(value.Id) is null && _world.Find<Currency>(value.AssetId) is { } currency)
                Inventory.GameCurrencies.Add(new Inventory.Types.GameCurrency { CurrencyEnumId = value.Id, Cap = currency.InitialCap, BaseCap = currency.InitialCap, RefillTimer = Now });
        // Starts with the lowest upgrade level. Uid 1 is the one that NewCity links the city to.
        if (Storage is null && Rules.GameCurrencyStorageUpgrades.MinBy(upgrade => upgrade.UpgradeLevel) is { } storage)
            Inventory.GameCurrencyStorages.Add(new Proto.Player.GameCurrencyStorage.GameCurrencyStorage { Uid = 1, UpgradeLevel = storage.UpgradeLevel, CellsMaxCount = storage.CellsMaxCount });
        ShelveOldGoods();
        var start = _world.World.PlayerStartingSettings.FirstOrDefault() ?? new();
        if (State.HomeBase.Cities.Count == 0) State.HomeBase.Cities.Add(NewCity(start.StartingCity, start.DefaultCityName));
        OfferTrips();
    }

    private City NewCity(City? authored, string name)
    {
        // Cloned, because the lines below write to it and the authored city belongs to the world's
        // data.
        var city = authored?.Clone() ?? new City();
        (city.Uid, city.GameCurrencyStorageUid, city.ChangeNameProgress) = (0, 1, null);
        if (name.Length > 0) city.Name = name;
        foreach (var element in city.CityElements) element.ObjectId = _world.ValueOf(GameDataEnums.Types.EnumType.HomeBaseObject, element.ObjectId);
        // Raised to the highest Uid in the city, so that counting on from it meets none in use: a
        // counter of 3 with elements up to 7 becomes 7.
        city.ElementUidCounter = Math.Max(city.ElementUidCounter, city.CityElements.Select(element => element.Uid).DefaultIfEmpty().Max());
        return city;
    }
}
