using Proto;
using Proto.Api.Game;
using Proto.GameData.HomeBase;
using Proto.GameData.Quests;
using Proto.GameData.Timer;
using Proto.Math;
using Proto.Player.PlayerHomeBase;
using Kind = Proto.InventoryTransaction.InventoryTransactionType;
using SpeedUp = Proto.Api.Game.TimerSpeedUpRequest.Types.SpeedUpType;
using Stage = Proto.Player.PlayerHomeBase.CityElementState;

namespace LocalBackend;

/// Building, working and trading in the city; its storage, and what hurries its timers.
public sealed partial class Backend
{
    private void DefineHomeBase()
    {
        On(Operations.HomeBaseObjectBuy, Build);
        On(Operations.HomeBaseObjectUpdate, Move);
        On(Operations.HomeBaseObjectDelete, Demolish);
        On(Operations.HomeBaseObjectClean, Clean);
        On(Operations.HomeBaseObjectUpgrade, Upgrade);
        On(Operations.HomeBaseObjectReadyToOpen, OpenReady);
        On(Operations.HomeBaseObjectCollect, CollectGoods);
        On(Operations.HomeBaseObjectStart, StartRecipe);
        On(Operations.HomeBaseObjectFulfill, Fulfill);
        On(Operations.HomeBaseObjectRefill, DropRequest);
        On(Operations.HomeBaseObjectTotalizerCollect, CollectBoardCheckpoint);
        On(Operations.HomeBaseNameUpdate, RenameCity);
        On(Operations.TimerSpeedUp, HurryTimer);
        On(Operations.BuyCurrency, BuyCurrency);
        On(Operations.GameCurrencyStorageUpgrade, UpgradeStorage);
        On(Operations.GameCurrencyStorageTryRemoveOverflow, EmptyOverflow);
    }

    private void PayFor(ResourcesExchange? exchange) => PayOrBuy(exchange?.Cost + exchange?.InputResources);

    /// The footprint, which never turns, lies on free cells of the grid.
    private void RequireRoom(City city, HomeBaseObject kind, Vec2Int? at, float yaw, uint except)
    {
        var settings = _world.World.HomeBaseSettings.FirstOrDefault();
        var (place, size) = (at ?? new(), kind.Size ?? new() { X = 1, Y = 1 });
        var (grid, middle) = (settings?.GridSize ?? new(), settings?.GridCenter ?? new());
        int left = middle.X - grid.X / 2, bottom = middle.Y - grid.Y / 2;
        Require(float.IsFinite(yaw), Error.InvalidData, "It is turned by no number.");
        Require(place.X >= left && place.Y >= bottom && (long)place.X + size.X <= left + grid.X && (long)place.Y + size.Y <= bottom + grid.Y, Error.InvalidData, $"{place.X}, {place.Y} lies outside of the city.");
        var inTheWay = city.CityElements.FirstOrDefault(other => other.Uid != except && ObjectOf(other)?.Size is { } taken && other.Position is var where
            && place.X < (where?.X ?? 0) + taken.X && (where?.X ?? 0) < place.X + size.X && place.Y < (where?.Y ?? 0) + taken.Y && (where?.Y ?? 0) < place.Y + size.Y);
        Require(inTheWay is null, Error.InvalidData, $"Element {inTheWay?.Uid} stands there.");
    }

    private static float Quarter(float yaw) => (MathF.Round(yaw / 90) * 90 % 360 + 360) % 360;

    private HomeBaseObjectBuyResponse Build(HomeBaseObjectBuyRequest request)
    {
        var city = CityOf(request.CityUid);
        ulong value = _world.ValueOf(Proto.GameData.GameDataEnums.Types.EnumType.HomeBaseObject, request.ObjectId);
        var kind = _world.FindByValue<HomeBaseObject>(value) ?? throw new Refusal(Error.InvalidData, $"There is no building {request.ObjectId}.");
        if (Buildable(city).FirstOrDefault(entry => entry.ObjectId == value) is not { } entry) throw new Refusal(Error.InvalidItem, "Nobody builds this.");
        Require(entry.CanBuild, Error.NotUnlocked, entry.RequirementId != 0 ? $"Requirement {entry.RequirementId} isn't met." : $"The city has {entry.Owned} of {entry.MaxOwned}.");
        RequireRoom(city, kind, request.Position, request.Yaw, 0);
        var construction = kind.Upgrades.FirstOrDefault()?.CostAndTime;
        PayFor(construction);

        var element = new CityElement { Uid = ++city.ElementUidCounter, ObjectId = value, Position = new() { X = request.Position?.X ?? 0, Y = request.Position?.Y ?? 0 }, Yaw = Quarter(request.Yaw), State = Stage.Constructing };
        city.CityElements.Add(element);
        element.Timer = StartTimer(construction?.Duration ?? 0);
        if (element.Timer is null) OpenBuilding(element);
        return new() { ElementUid = element.Uid };
    }

    private HomeBaseObjectUpdateResponse Move(HomeBaseObjectUpdateRequest request)
    {
        var (city, element) = (CityOf(request.CityUid), ElementAt(request.CityUid, request.ElementUid));
        if (!(ObjectOf(element) is { CanBeMoved: true } kind)) throw new Refusal(Error.InvalidItem, "It stands where it stands.");
        RequireRoom(city, kind, request.Position, request.Yaw, element.Uid);
        element.Position = new() { X = request.Position?.X ?? 0, Y = request.Position?.Y ?? 0 };
        element.Yaw = Quarter(request.Yaw);
        return new();
    }

    private HomeBaseObjectDeleteResponse Demolish(HomeBaseObjectDeleteRequest request)
    {
        var element = ElementAt(request.CityUid, request.ElementUid);
        Require(ObjectOf(element) is { CanBeDeleted: true }, Error.InvalidItem, "It stays.");
        Grant(element.Storage, Kind.Unspecified);
        Remove(CityOf(request.CityUid), element);
        return new();
    }

    private void Remove(City city, CityElement element)
    {
        foreach (var timer in element.Queue.Select(entry => entry.Timer).Concat(element.Requests.Select(entry => entry.Timer)).Append(element.Timer).Append(element.ProducingTimer)) Remove(timer);
        city.CityElements.Remove(element);
    }

    private HomeBaseObjectCleanResponse Clean(HomeBaseObjectCleanRequest request)
    {
        var element = ElementAt(request.CityUid, request.ElementUid);
        if (!(ObjectOf(element)?.Type == HomeBaseObjectType.Obstacle && element.State == Stage.Idle && LevelOf(element)?.CostAndTime is { } work)) throw new Refusal(Error.InvalidItem, "There is nothing to clear away.");
        Require(AreMet(LevelOf(element)!.RequirementIds), Error.NotUnlocked, "Its requirements aren't met.");
        PayFor(work);
        (element.State, element.Timer) = (Stage.Cleaning, StartTimer(work.Duration));
        SettleCity();
        return new();
    }

    private HomeBaseObjectUpgradeResponse Upgrade(HomeBaseObjectUpgradeRequest request)
    {
        var element = ElementAt(request.CityUid, request.ElementUid);
        if (!(ObjectOf(element)?.Type != HomeBaseObjectType.Obstacle && UpgradeOf(element, element.UpgradeLevel + 1) is { CostAndTime: not null } next)) throw new Refusal(Error.InvalidItem, "It has no further level.");
        Require(element.State is Stage.Idle or Stage.Producing, Error.InvalidItem, "Somebody works on it already.");
        Require(CanUpgrade(element, next), Error.NotUnlocked, "Its requirements aren't met.");
        PayFor(next.CostAndTime);
        // A mine stands still meanwhile.
        if (FindTimer(element.ProducingTimer) is { } production) production.PausedAt = Now;
        (element.State, element.Timer) = (Stage.Upgrading, StartTimer(next.CostAndTime.Duration));
        SettleCity();
        return new();
    }

    private HomeBaseObjectReadyToOpenResponse OpenReady(HomeBaseObjectReadyToOpenRequest request)
    {
        var (city, element) = (CityOf(request.CityUid), ElementAt(request.CityUid, request.ElementUid));
        Require(element.State is not (Stage.Constructing or Stage.Upgrading or Stage.Cleaning), Error.TimerNotReady, "The work isn't done yet.");
        switch (element.State)
        {
            case Stage.ConstructionReady: return new() { Payout = OpenBuilding(element) };
            case Stage.UpgradeReady: return new() { Payout = OpenUpgrade(element) };
            case Stage.ClearReady:
                var reward = RewardOf(LevelOf(element));
                Remove(city, element);
                CountBuilding(QuestType.ObstacleClear, element);
                CountBuilding(QuestType.SpecificObstacleClear, element);
                return new() { Payout = Grant(reward) };
            default: throw new Refusal(Error.InvalidItem, "There is nothing to open.");
        }
    }

    private static Prize? RewardOf(HomeBaseObjectUpgrade? level) => level?.CostAndTime?.OutputResources ?? level?.UpgradeByBattle?.UpgradeReward;

    private Payout OpenBuilding(CityElement element)
    {
        EndWork(element);
        CountBuilding(QuestType.BuildingBuild, element);
        StartMine(element);
        SettleCity();
        return Grant(RewardOf(LevelOf(element)));
    }

    private void EndWork(CityElement element)
    {
        Remove(element.Timer);
        (element.Timer, element.State) = (null, Stage.Idle);
    }

    /// Ruins at their last stage become the building that they were.
    private Payout OpenUpgrade(CityElement element)
    {
        EndWork(element);
        element.UpgradeLevel++;
        var reward = RewardOf(LevelOf(element));
        if (ObjectOf(element) is { Ruins: { } ruins, Upgrades: var stages } && element.UpgradeLevel >= stages.Count - 1)
        {
            (element.ObjectId, element.UpgradeLevel) = (ruins.ReplacementObjectEnumId, 0);
            CountBuilding(QuestType.BuildingBuild, element);
            StartMine(element);
        }
        else if (FindTimer(element.ProducingTimer) is { PausedAt: > 0 } production && LevelOf(element)?.Mine is { } mine)
        {
            long rest = Now - production.PausedAt;
            production.StartTime += rest;
            production.LastUpdate += rest;
            production.FinishAt = production.StartTime + (mine.MaxProductionTime > 0 ? mine.MaxProductionTime : mine.Yields.Max(yield => yield.Duration));
            production.PausedAt = 0;
        }
        SettleCity();
        return Grant(reward);
    }

    private HomeBaseObjectCollectResponse CollectGoods(HomeBaseObjectCollectRequest request)
    {
        var element = ElementAt(request.CityUid, request.ElementUid);
        if (!(element.Storage is { GameCurrencies.Count: > 0 } goods)) throw new Refusal(Error.InvalidItem, "There is nothing to fetch.");
        var (given, rest) = (new Prize(), new Prize());
        foreach (var (currency, count) in SumOf(goods).ToList())
        {
            int left = Add(currency, count, Kind.HomeBaseCollect, mayOverflow: false);
            if (count > left) given.AddCurrency(currency, count - left);
            if (left > 0) rest.AddCurrency(currency, left);
        }
        var answer = new HomeBaseObjectCollectResponse { Payout = new() { Prize = given }, NotStored = { rest.GameCurrencies } };
        if (given.GameCurrencies.Count == 0) return answer;      // all shelves are full
        element.Storage = rest.GameCurrencies.Count > 0 ? rest : null;
        CountBuilding(QuestType.CollectRewardFromBuilding, element);
        // The period that has begun goes on.
        if (LevelOf(element)?.Mine is { } mine && FindTimer(element.ProducingTimer) is { PausedAt: 0 } timer)
            StartMine(element, timer.FinishAt <= Now ? 0 : mine.Yields.Where(yield => yield.Duration > 0).Select(yield => (Now - timer.StartTime) % yield.Duration).DefaultIfEmpty().Min());
        return answer;
    }

    private HomeBaseObjectProductionStartResponse StartRecipe(HomeBaseObjectProductionStartRequest request)
    {
        var element = ElementAt(request.CityUid, request.ElementUid);
        if (!(LevelOf(element)?.Factory is { } factory && element.State is Stage.Idle or Stage.Producing)) throw new Refusal(Error.InvalidItem, "Nothing is made here now.");
        if (!(factory.AvailableRecipesIds.Contains(request.RecipeId) && _world.Find<Recipe>(request.RecipeId)?.ResourcesExchange is { } recipe)) throw new Refusal(Error.NotUnlocked, "This recipe isn't known here.");
        Require(element.Queue.Count < factory.MaxQueueDepth, Error.InvalidItem, "The queue is full.");
        PayFor(recipe);
        element.Queue.Add(new CityElement.Types.RecipeProgress { RecipeId = request.RecipeId, Timer = element.Queue.Count == 0 ? StartTimer(recipe.Duration) : null });
        int slot = element.Queue.Count - 1;
        SettleCity();
        return new() { UsedQueueSlotIndex = slot };
    }

    private (CityElement Element, CityElement.Types.RequestProgress Request) RequestAt(uint city, uint uid, int slot)
    {
        var element = ElementAt(city, uid);
        Require(slot >= 0 && slot < Math.Min(element.Requests.Count, LevelOf(element)?.RequestBoard?.AvailableRequests ?? 0), Error.InvalidData, $"The board has no place {slot}.");
        Require(element.Requests[slot].CanFulfill, Error.TimerNotReady, "Nobody asks for anything here yet.");
        return (element, element.Requests[slot]);
    }

    private void Wait(CityElement element, CityElement.Types.RequestProgress request)
    {
        (request.CanFulfill, request.InputResources, request.OutputResources) = (false, null, null);
        request.Timer = StartTimer(ObjectOf(element)?.SecondaryDuration ?? 0);
        SettleCity();
    }

    private HomeBaseObjectFulfillRequestResponse Fulfill(HomeBaseObjectFulfillRequestRequest request)
    {
        var (element, wanted) = RequestAt(request.CityUid, request.ElementUid, request.RequestSlotId);
        PayOrBuy(wanted.InputResources, Kind.TradePayment);
        foreach (var (currency, count) in SumOf(wanted.InputResources)) CountMoney(QuestType.TradeCurrencySpent, currency, count, Kind.TradePayment);
        var payout = Grant(wanted.OutputResources);
        if (element.Totalizer is { } totalizer) totalizer.Points++;
        CountBuilding(QuestType.TradeCompleted, element);
        Wait(element, wanted);
        return new() { Payout = payout };
    }

    /// Free: the button shows no price.
    private HomeBaseObjectRefillRequestResponse DropRequest(HomeBaseObjectRefillRequestRequest request)
    {
        var (element, unwanted) = RequestAt(request.CityUid, request.ElementUid, request.RequestSlotId);
        Wait(element, unwanted);
        return new();
    }

    private HomeBaseObjectCollectTotalizerCheckpointResponse CollectBoardCheckpoint(HomeBaseObjectCollectTotalizerCheckpointRequest request)
    {
        var element = ElementAt(request.CityUid, request.ElementUid);
        Require(element.Totalizer is not null, Error.InvalidItem, "It has no totalizer.");
        return new() { Payout = CollectCheckpoint(element.Totalizer, ObjectOf(element)!.TotalizerId, request.CheckpointPointer) };
    }

    private HomeBaseNameUpdateResponse RenameCity(HomeBaseNameUpdateRequest request)
    {
        var city = CityOf(request.CityUid);
        Rename(request.NewName, request.IsFree, _world.World.HomeBaseSettings.FirstOrDefault()?.CityNameRules, city.ChangeNameProgress, progress => city.ChangeNameProgress = progress, isUnique: false);
        city.Name = request.NewName;
        return new() { NewName = city.Name };
    }

    private TimerSpeedUpResponse HurryTimer(TimerSpeedUpRequest request)
    {
        if (!(Inventory.DurationTimers.Timers_.TryGetValue(request.TimerUid, out var timer))) throw new Refusal(Error.InvalidData, $"There is no timer {request.TimerUid}.");
        long left = timer.FinishAt - Now;
        if (left <= 0) return new();
        if (request.SpeedUpType == SpeedUp.FreeTicket) Require(timer.CanSkipForFree, Error.NotUnlocked, "This takes too long to be free.");
        else
        {
            var option = _world.World.TimersSettings.FirstOrDefault()?.SkipWaitingTime?.SkipWaitingTime;
            Require(request.SpeedUpType == SpeedUp.ForCurrency && option is { SkipTime: > 0 }, Error.MisconfiguredProductError, "Nobody hurries timers.");
            PayOrBuy(option.Cost * ((float)left / option.SkipTime));
        }
        // As if it had begun earlier: a mine has made all that it would have.
        timer.StartTime -= left;
        timer.LastUpdate -= left;
        timer.FinishAt = Now;
        SettleCity();
        return new();
    }

    private BuyCurrencyResponse BuyCurrency(BuyCurrencyRequest request)
    {
        const int mostItems = 5, mostUnits = 1_000_000;
        var items = request.RequestedCurrencies?.Items;
        Require(items?.Count is >= 1 and <= mostItems && items.All(item => item.Amount is >= 1 and <= mostUnits), Error.InvalidData, $"1 to {mostItems} currencies can be bought at once, up to {mostUnits} each.");
        foreach (var item in items)
        {
            if (!(RecordOf(item.CurrencyEnumId)?.DirectBuyCost is { GameCurrencies.Count: > 0 } cost)) throw new Refusal(Error.InvalidItem, $"{NameOf(item.CurrencyEnumId)} isn't sold.");
            Require(RoomFor(item.CurrencyEnumId) >= item.Amount, Error.CurrencyNotStored, $"There is no room for {item.Amount} {NameOf(item.CurrencyEnumId)}.");
            Pay(cost * item.Amount);
            Add(item.CurrencyEnumId, item.Amount, Kind.ShopV2);
        }
        return new();
    }

    private GameCurrencyStorageUpgradeResponse UpgradeStorage(GameCurrencyStorageUpgradeRequest request)
    {
        if (!(Storage is { } storage && storage.Uid == request.StorageUid)) throw new Refusal(Error.InvalidData, $"There is no storage {request.StorageUid}.");
        if (Rules.GameCurrencyStorageUpgrades.FirstOrDefault(upgrade => upgrade.UpgradeLevel == storage.UpgradeLevel + 1) is not { } next) throw new Refusal(Error.InvalidItem, "The storage has its highest level.");
        PayOrBuy(next.Price);
        (storage.UpgradeLevel, storage.CellsMaxCount) = (next.UpgradeLevel, next.CellsMaxCount);
        return new();
    }

    private GameCurrencyStorageTryRemoveOverflowResponse EmptyOverflow(GameCurrencyStorageTryRemoveOverflowRequest request)
    {
        if (!(Storage is { } storage && storage.Uid == request.StorageUid)) throw new Refusal(Error.InvalidData, $"There is no storage {request.StorageUid}.");
        foreach (var entry in storage.Overflows.ToList())
        {
            int rest = Store(entry.CurrencyEnumId, entry.Count);
            FindHeld(entry.CurrencyEnumId)!.Count += entry.Count - rest;
            if (rest == 0) storage.Overflows.Remove(entry);
            else entry.Count = rest;
        }
        return new();
    }
}
