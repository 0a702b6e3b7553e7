/*
 * Answers the client's requests to build, move, demolish, clean, upgrade and rename in a city.
 * Longer work runs in two steps: Build, Clean or Upgrade takes the payment, sets a working stage
 * and starts a timer, and OpenReady later finishes the element once it has reached a ready stage,
 * which isn't set in this class. Each handler makes its checks before it pays or changes anything,
 * because a refusal is an exception and undoes nothing. Elements refer to their timers, so the two
 * have to be changed together.
 */
using Economy;
using Engine;
using Proto;
using Proto.Api.Game;
using Proto.GameData.HomeBase;
using Proto.Player.PlayerHomeBase;
using static LocalBackend.Refusal;
using Kind = Proto.InventoryTransaction.InventoryTransactionType;
using Stage = Proto.Player.PlayerHomeBase.CityElementState;
using Vec2Int = Proto.Math.Vec2Int;

namespace LocalBackend;

/// Building, moving, raising and clearing away.
internal sealed class Builders : Chapter
{
    private readonly Timers _timers;
    private readonly Town _town;
    private readonly BuildingPlans _plans;

    public Builders(Session session, Timers timers, Town town, BuildingPlans plans) : base(session)
    {
        (_timers, _town, _plans) = (timers, town, plans);
        On(Operations.HomeBaseObjectBuy, Build);
        On(Operations.HomeBaseObjectUpdate, Move);
        On(Operations.HomeBaseObjectDelete, Demolish);
        On(Operations.HomeBaseObjectClean, Clean);
        On(Operations.HomeBaseObjectUpgrade, Upgrade);
        On(Operations.HomeBaseObjectReadyToOpen, OpenReady);
        On(Operations.HomeBaseNameUpdate, RenameCity);
    }

    /// It lies on free cells of the grid.
    private void RequireRoom(City city, HomeBaseObject kind, Vec2Int? at, float yaw, uint except)
    {
        // NaN or infinity would pass into the footprint and be stored as the element's yaw, so it
        // is refused first. A missing position counts as 0, 0.
        Require(float.IsFinite(yaw), Error.InvalidData, "It is turned by no number.");
        var cells = new RectInt(new Vector2Int(at?.X ?? 0, at?.Y ?? 0), Footprint.SizeOf(kind, yaw));
        Require(_town.IsInCity(cells), Error.InvalidData, $"{cells.Position} lies outside of the city.");
        // The element with the uid in except doesn't stand in its own way. A new building passes
        // 0, which no element gets from a counter that is raised before use.
        var inTheWay = _town.FindOn(city, cells, except);
        Require(inTheWay is null, Error.InvalidData, $"Element {inTheWay?.Uid} stands there.");
    }

    /// <summary>
    /// Rounds to the nearest quarter turn and brings it into the range from 0 up to, but not
    /// including, 360. So -90 becomes 270, 350 becomes 0 and 450 becomes 90. Exact halves go to the
    /// even quarter: 45 gives 0 and 135 gives 180.
    /// </summary>
    private static float Quarter(float yaw) => (MathF.Round(yaw / 90) * 90 % 360 + 360) % 360;

    private HomeBaseObjectBuyResponse Build(HomeBaseObjectBuyRequest request)
    {
        var city = _town.CityOf(request.CityUid);
        ulong value = Records.ValueOf(Proto.GameData.GameDataEnums.Types.EnumType.HomeBaseObject, request.ObjectId);
        var kind = Records.FindByValue<HomeBaseObject>(value) ?? throw new Refusal(Error.InvalidData, $"There is no building {request.ObjectId}.");
        // Buildable decides what can be built at all; an entry may still be barred by a
        // requirement or by the number owned, which the next check tells apart.
        if (_plans.Buildable(city).FirstOrDefault(entry => entry.ObjectId == value) is not { } entry)
            throw new Refusal(Error.InvalidItem, "Nobody builds this.");
        Require(entry.CanBuild, Error.NotUnlocked,
            entry.RequirementId != 0 ? $"Requirement {entry.RequirementId} isn't met." : $"The city has {entry.Owned} of {entry.MaxOwned}.");
        RequireRoom(city, kind, request.Position, request.Yaw, 0);
        var construction = kind.Upgrades.FirstOrDefault()?.CostAndTime;
        // Cost and time come from the building's first level. Whoever edits the map pays nothing,
        // but the timer below runs all the same.
        if (!Session.EditsMap()) Session.PayFor(construction);

        var element = new CityElement { Uid = ++city.ElementUidCounter, ObjectId = value,
            Position = new() { X = request.Position?.X ?? 0, Y = request.Position?.Y ?? 0 }, Yaw = Quarter(request.Yaw), State = Stage.Constructing };
        // The element joins the city before its timer starts, since work without a timer is opened
        // at once and OpenBuilding settles the town, which has to find it there.
        city.CityElements.Add(element);
        element.Timer = _timers.Start(construction?.Duration ?? 0);
        if (element.Timer is null) OpenBuilding(element);
        return new() { ElementUid = element.Uid };
    }

    private HomeBaseObjectUpdateResponse Move(HomeBaseObjectUpdateRequest request)
    {
        var (city, element) = (_town.CityOf(request.CityUid), _town.ElementAt(request.CityUid, request.ElementUid));
        if (Records.ObjectOf(element) is not { CanBeMoved: true } kind) throw new Refusal(Error.InvalidItem, "It stands where it stands.");
        // Its own uid is passed, so a building may move by one cell onto ground that it partly
        // covers already.
        RequireRoom(city, kind, request.Position, request.Yaw, element.Uid);
        element.Position = new() { X = request.Position?.X ?? 0, Y = request.Position?.Y ?? 0 };
        element.Yaw = Quarter(request.Yaw);
        return new();
    }

    private HomeBaseObjectDeleteResponse Demolish(HomeBaseObjectDeleteRequest request)
    {
        var element = _town.ElementAt(request.CityUid, request.ElementUid);
        Require(Records.ObjectOf(element) is { CanBeDeleted: true }, Error.InvalidItem, "It stays.");
        // What still lies in its storage goes to the player, and this has to happen before the
        // element is gone. The price of the building isn't paid back here.
        Session.Grant(element.Storage, Kind.Unspecified);
        Remove(_town.CityOf(request.CityUid), element);
        return new();
    }

    private void Remove(City city, CityElement element)
    {
        // Timers are kept apart from the element and would run on without it, so those of its
        // queue, requests, work and production go first. Some of them may be null, which Remove
        // has to accept.
        foreach (var timer in element.Queue.Select(entry => entry.Timer).Concat(element.Requests.Select(entry => entry.Timer)).Append(element.Timer)
            .Append(element.ProducingTimer))
            _timers.Remove(timer);
        city.CityElements.Remove(element);
    }

    private HomeBaseObjectCleanResponse Clean(HomeBaseObjectCleanRequest request)
    {
        var element = _town.ElementAt(request.CityUid, request.ElementUid);
        // An obstacle is cleared at the cost of its present level, while Upgrade looks at the next
        // one.
        if (Records.ObjectOf(element)?.Type != HomeBaseObjectType.Obstacle || element.State != Stage.Idle
            || Records.LevelOf(element)?.CostAndTime is not { } work)
            throw new Refusal(Error.InvalidItem, "There is nothing to clear away.");
        Require(Session.AreMet(Records.LevelOf(element)!.RequirementIds), Error.NotUnlocked, "Its requirements aren't met.");
        Session.PayFor(work);
        (element.State, element.Timer) = (Stage.Cleaning, _timers.Start(work.Duration));
        _town.Settle();
        return new();
    }

    private HomeBaseObjectUpgradeResponse Upgrade(HomeBaseObjectUpgradeRequest request)
    {
        var element = _town.ElementAt(request.CityUid, request.ElementUid);
        // Obstacles are left to Clean. A next level without cost and time, such as one won by
        // battle, can't be bought here.
        if (Records.ObjectOf(element)?.Type == HomeBaseObjectType.Obstacle
            || Records.UpgradeOf(element, element.UpgradeLevel + 1) is not { CostAndTime: not null } next)
            throw new Refusal(Error.InvalidItem, "It has no further level.");
        // A producing mine may be upgraded. Its production is paused below and taken up again in
        // OpenUpgrade.
        Require(element.State is Stage.Idle or Stage.Producing, Error.InvalidItem, "Somebody works on it already.");
        Require(_plans.CanUpgrade(element, next), Error.NotUnlocked, "Its requirements aren't met.");
        Session.PayFor(next.CostAndTime);
        // A mine stands still meanwhile.
        if (_timers.Find(element.ProducingTimer) is { } production) production.PausedAt = Now;
        (element.State, element.Timer) = (Stage.Upgrading, _timers.Start(next.CostAndTime.Duration));
        _town.Settle();
        return new();
    }

    private HomeBaseObjectReadyToOpenResponse OpenReady(HomeBaseObjectReadyToOpenRequest request)
    {
        var (city, element) = (_town.CityOf(request.CityUid), _town.ElementAt(request.CityUid, request.ElementUid));
        // Work that still runs gets an error of its own, so that it isn't taken for an element
        // with nothing to open.
        Require(element.State is not (Stage.Constructing or Stage.Upgrading or Stage.Cleaning), Error.TimerNotReady, "The work isn't done yet.");
        switch (element.State)
        {
            case Stage.ConstructionReady: return new() { Payout = OpenBuilding(element) };
            case Stage.UpgradeReady: return new() { Payout = OpenUpgrade(element) };
            case Stage.ClearReady:
                // The reward is read before the element is removed, and granted after that.
                var reward = RewardOf(Records.LevelOf(element));
                Remove(city, element);
                Session.Count(new Deed.Cleared(element));
                return new() { Payout = Session.Grant(reward) };
            default: throw new Refusal(Error.InvalidItem, "There is nothing to open.");
        }
    }

    /// <summary>
    /// The output of paid work comes before the reward of a battle. Null means that the level
    /// brings nothing.
    /// </summary>
    private static Prize? RewardOf(HomeBaseObjectUpgrade? level) => level?.CostAndTime?.OutputResources ?? level?.UpgradeByBattle?.UpgradeReward;

    /// <summary>
    /// EndWork sets the stage to Idle, so it has to run before StartMine, or it would overwrite a
    /// stage set there.
    /// </summary>
    private Payout OpenBuilding(CityElement element)
    {
        EndWork(element);
        Session.Count(new Deed.Built(element));
        _town.StartMine(element);
        _town.Settle();
        return Session.Grant(RewardOf(Records.LevelOf(element)));
    }

    private void EndWork(CityElement element)
    {
        _timers.Remove(element.Timer);
        (element.Timer, element.State) = (null, Stage.Idle);
    }

    /// Ruins at their last stage become the building that they were.
    private Payout OpenUpgrade(CityElement element)
    {
        EndWork(element);
        element.UpgradeLevel++;
        // Read before ruins turn into another building: from then on the level would be the first
        // one of the replacement, with a different reward.
        var reward = RewardOf(Records.LevelOf(element));
        // With 4 stages the last level is 3, and reaching it swaps the object and starts again at
        // level 0.
        if (Records.ObjectOf(element) is { Ruins: { } ruins, Upgrades: var stages } && element.UpgradeLevel >= stages.Count - 1)
        {
            (element.ObjectId, element.UpgradeLevel) = (ruins.ReplacementObjectEnumId, 0);
            Session.Count(new Deed.Built(element));
            _town.StartMine(element);
        }
        else if (_timers.Find(element.ProducingTimer) is { PausedAt: > 0 } production && Records.LevelOf(element)?.Mine is { } mine)
        {
            // The production is moved by the length of the pause, so the time worked before still
            // counts. Started at 1000, paused at 1500 and resumed at 2100, it now starts at 1600,
            // with 500 seconds done as before.
            long rest = Now - production.PausedAt;
            production.StartTime += rest;
            production.LastUpdate += rest;
            // The new level may take a different time, so the end is worked out afresh. Where no
            // longest time is set, the slowest yield decides: a start of 1600 and yields of 600
            // and 1800 seconds end at 3400.
            production.FinishAt = production.StartTime + (mine.MaxProductionTime > 0 ? mine.MaxProductionTime : mine.Yields.Max(yield => yield.Duration));
            production.PausedAt = 0;
        }
        _town.Settle();
        return Session.Grant(reward);
    }

    private HomeBaseNameUpdateResponse RenameCity(HomeBaseNameUpdateRequest request)
    {
        var city = _town.CityOf(request.CityUid);
        // City names needn't be unique. Rename gets the rules and hands the new progress back
        // through the callback; the name itself is set only after it returns, so a refused one
        // leaves the old name.
        Session.Rename(request.NewName, request.IsFree, Records.World.HomeBaseSettings.FirstOrDefault()?.CityNameRules, city.ChangeNameProgress,
            progress => city.ChangeNameProgress = progress, isUnique: false);
        city.Name = request.NewName;
        return new() { NewName = city.Name };
    }
}
