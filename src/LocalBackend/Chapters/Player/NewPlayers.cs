using System.Security.Cryptography;
using Economy;
using Proto;
using Proto.ClientStateSnapshot;
using Proto.GameData;
using Proto.GameData.Currency;
using Proto.Player;
using Kind = Proto.InventoryTransaction.InventoryTransactionType;

namespace LocalBackend;

/// What a player begins with, and what later versions of the game have brought.
internal sealed class NewPlayers : Chapter
{
    private const int TeamSlots = 8;

    private readonly Town _town;
    private readonly Offers _offers;
    private readonly Trips _trips;
    private readonly Seen _seen;

    public NewPlayers(Session session, Town town, Offers offers, Trips trips, Seen seen) : base(session) =>
        (_town, _offers, _trips, _seen) = (town, offers, trips, seen);

    /// What a player begins with.
    public Documents Make(int utcOffset)
    {
        var start = Records.World.PlayerStartingSettings.FirstOrDefault() ?? new();
        var heroes = start.StartingHeroes.FirstOrDefault() ?? new();
        var inventory = new Inventory
        {
            Player = new() { Level = 1, CurrentIconV2 = start.StartingPlayerIcons.FirstOrDefault(),
                CurrentIconFrameV2 = start.StartingPlayerIconFrames.FirstOrDefault() },
            Customizations = new() { PlayerIconsV2 = { start.StartingPlayerIcons }, PlayerIconFramesV2 = { start.StartingPlayerIconFrames } },
            Heroes = { heroes.Heroes.Select(id =>
                Records.RecordOf(id) is { } record ? Session.NewHero(record) : new Inventory.Types.Hero { Id = id, Level = 1, StarRank = 1 }) },
                HeroesNotOwned = { heroes.HeroesNotOwned },
            Teams = new() { ActiveSlot = SavedLoadout.Types.SavedLoadoutSlot.One },
        };
        // Slots count from one; the first entry is never used.
        var teams = new LoadoutInfo { SavedLoadouts = { new SavedLoadout() } };
        foreach (var team in heroes.Teams.Take(TeamSlots))
            teams.SavedLoadouts.Add(new SavedLoadout { Heroes = { team.Heroes.Select(id => new SavedLoadout.Types.SavedLoadoutHero { HeroId = id }) },
                HeroLeader = team.Heroes.FirstOrDefault() });
        while (teams.SavedLoadouts.Count <= TeamSlots) teams.SavedLoadouts.Add(new SavedLoadout());

        var documents = new Documents { State = { SnapshotUpdate = new SnapshotUpdate { Inventory = inventory, LoadoutInfo = teams } },
            Local = { UtcOffset = utcOffset, FirstUtcOffset = utcOffset } };
        documents.State.Fill(depth: 3);
        CatchUp(documents);
        Account.Inbox.Add(Records.NewAccount.Inbox.Select(letter => letter.Clone()));
        Local.InboxCounter = Account.Inbox.Select(letter => letter.Id).DefaultIfEmpty().Max();
        Account.TamperLog = new() { CreatedTime = Now };
        Session.Grant(start.CommonStartingResources, Kind.Init);
        Inventory.NewItems = new();
        return documents;
    }

    /// What later versions of the game have brought: currencies, the city, trips.
    public void CatchUp(Documents documents)
    {
        Session.Use(documents);
        if (Local.Today == 0) _offers.KnowByDate();
        if (Local.Seed == 0) Local.Generator = Local.Seed = Session.Seed ?? BitConverter.ToUInt64(RandomNumberGenerator.GetBytes(sizeof(ulong)));
        if (Local.DisplayName.Length == 0) Local.DisplayName = "Hero";
        foreach (var value in Records.ValuesOf(GameDataEnums.Types.EnumType.Currency))
            if (Session.FindHeld(value.Id) is null && Records.Find<Currency>(value.AssetId) is { } currency)
                Inventory.GameCurrencies.Add(new Inventory.Types.GameCurrency { CurrencyEnumId = value.Id, Cap = currency.InitialCap,
                    BaseCap = currency.InitialCap, RefillTimer = Now });
        if (Session.Storage is null && Records.Rules.GameCurrencyStorageUpgrades.MinBy(upgrade => upgrade.UpgradeLevel) is { } storage)
            Inventory.GameCurrencyStorages.Add(new Proto.Player.GameCurrencyStorage.GameCurrencyStorage { Uid = 1, UpgradeLevel = storage.UpgradeLevel,
                CellsMaxCount = storage.CellsMaxCount });
        Session.ShelveOldGoods();
        var start = Records.World.PlayerStartingSettings.FirstOrDefault() ?? new();
        if (State.HomeBase.Cities.Count == 0) State.HomeBase.Cities.Add(_town.NewCity(start.StartingCity, start.DefaultCityName));
        _town.TurnBackWithoutRoom();
        _trips.Offer();
        _seen.PassOverOldTalks();
    }
}
