using Proto;
using Proto.ClientStateSnapshot;
using Proto.GameData;
using Proto.GameData.HomeBase;
using Proto.GameData.Requirement;
using Proto.Player.PlayerHomeBase;
using ResourceConfig = Proto.GameData.HomeBase.RequestBoard.Types.ResourceConfig;

namespace LocalBackend;

/// The player's city: what stands where, what time does to it, and what can be built next.
public sealed partial class Backend
{
    private City CityOf(uint uid) => State.HomeBase.Cities.FirstOrDefault(city => city.Uid == uid) ?? throw new Refusal(Error.InvalidData, $"There is no city {uid}.");
    private CityElement ElementAt(uint city, uint uid) => CityOf(city).CityElements.FirstOrDefault(element => element.Uid == uid) ?? throw new Refusal(Error.InvalidData, $"The city has no element {uid}.");

    private HomeBaseObject? ObjectOf(CityElement element) => _world.FindByValue<HomeBaseObject>(element.ObjectId);
    private HomeBaseObjectUpgrade? UpgradeOf(CityElement element, int level) => ObjectOf(element)?.Upgrades.ElementAtOrDefault(level);
    private HomeBaseObjectUpgrade? LevelOf(CityElement element) => UpgradeOf(element, element.UpgradeLevel);

    private void SettleCity()
    {
        foreach (var element in State.HomeBase.Cities.SelectMany(city => city.CityElements))
        {
            element.State = element.State switch
            {
                CityElementState.Constructing when !IsRunning(element.Timer) => CityElementState.ConstructionReady,
                CityElementState.Upgrading when !IsRunning(element.Timer) => CityElementState.UpgradeReady,
                CityElementState.Cleaning when !IsRunning(element.Timer) => CityElementState.ClearReady,
                var state => state,
            };
            if (element.State is CityElementState.Constructing or CityElementState.ConstructionReady) continue;
            SettleMine(element);
            SettleFactory(element);
            SettleBoard(element);
        }
    }

    /// Whole periods since the start; what was counted before is not counted again.
    private void SettleMine(CityElement element)
    {
        if (LevelOf(element)?.Mine is not { } mine || FindTimer(element.ProducingTimer) is not { PausedAt: 0 } timer) return;
        long until = Math.Min(Now, timer.FinishAt);
        if (until <= timer.LastUpdate) return;
        bool hasMoved = until == timer.FinishAt;
        foreach (var (i, yield) in mine.Yields.Index())
        {
            if (yield.Duration <= 0) continue;
            long first = (timer.LastUpdate - timer.StartTime) / yield.Duration, last = (until - timer.StartTime) / yield.Duration;
            if (last <= first) continue;
            hasMoved = true;
            if (yield.YieldType != MineYieldType.OneRandom) (element.Storage ??= new()).AddPrize(yield.Yield * (int)(last - first));
            else
                // Of those that are drawn, one comes each time: always the same for the same building and period.
                for (var drawn = mine.Yields.Index().Where(other => other.Item.YieldType == MineYieldType.OneRandom).ToList(); first < last; first++)
                    if (drawn[(int)(HashOf(element.Uid, (ulong)(timer.StartTime / yield.Duration + first)) % (ulong)drawn.Count)].Index == i) (element.Storage ??= new()).AddPrize(yield.Yield);
        }
        if (hasMoved) timer.LastUpdate = until;
    }

    private void StartMine(CityElement element, long keptSeconds = 0)
    {
        if (LevelOf(element)?.Mine is not { Yields.Count: > 0 } mine) return;
        Remove(element.ProducingTimer);
        long longest = mine.MaxProductionTime > 0 ? mine.MaxProductionTime : mine.Yields.Max(yield => yield.Duration);
        element.ProducingTimer = StartTimer(longest, Now - keptSeconds);
        if (FindTimer(element.ProducingTimer) is { } timer) timer.CanSkipForFree = false;
    }

    /// One recipe after the other, each from the moment the one before was done.
    private void SettleFactory(CityElement element)
    {
        while (element.Queue.Count > 0 && (FindTimer(element.Queue[0].Timer)?.FinishAt ?? Now) is var done && done <= Now)
        {
            (element.Storage ??= new()).AddPrize(_world.Find<Recipe>(element.Queue[0].RecipeId)?.ResourcesExchange?.OutputResources);
            Remove(element.Queue[0].Timer);
            element.Queue.RemoveAt(0);
            if (element.Queue.Count > 0) element.Queue[0].Timer = StartTimer(_world.Find<Recipe>(element.Queue[0].RecipeId)?.ResourcesExchange?.Duration ?? 0, done);
        }
        if (element.State is CityElementState.Idle or CityElementState.Producing) element.State = element.Queue.Count > 0 ? CityElementState.Producing : CityElementState.Idle;
    }

    private void SettleBoard(CityElement element)
    {
        if (LevelOf(element)?.RequestBoard is not { } level || ObjectOf(element) is not { RequestBoard: { } board } record) return;
        if (record.TotalizerId != 0)
        {
            element.Totalizer ??= new();
            if (Advance(element.TotalizerTimer ??= new(), record.TotalizerTiming ?? new()).Cycles > 0) Restart(element.Totalizer, record.TotalizerId);
        }
        while (element.Requests.Count < level.AvailableRequests) element.Requests.Add(new CityElement.Types.RequestProgress());
        foreach (var request in element.Requests)
        {
            if (request.CanFulfill || IsRunning(request.Timer)) continue;
            Remove(request.Timer);
            request.Timer = null;
            DrawRequest(request, board, element.UpgradeLevel);
        }
    }

    /// For something that the player has or can make.
    private void DrawRequest(CityElement.Types.RequestProgress request, RequestBoard board, int level)
    {
        var possible = board.ResourcesConfig.Where(config => IsWithinReach(config.CurrencyEnumId)).ToList();
        if (board.ResourceConfigFallback is { } fallback && possible.Count == 0) possible.Add(ForBaseResources(fallback, board));
        if (possible.Count == 0) possible.AddRange(board.ResourcesConfig);
        if (possible.Count == 0) return;

        var wanted = Pick(possible);
        int count = Math.Max(1, (int)(Draw(wanted.CountRange?.Min ?? 1, wanted.CountRange?.Max ?? 1) * (1 + level / 10f)));
        request.InputResources = new Prize { GameCurrencies = { new GameCurrencyStack { CurrencyEnumId = wanted.CurrencyEnumId, Count = count } } };
        request.OutputResources = new Prize();
        if (wanted.Conversions.Count > 0 && Pick(wanted.Conversions) is var conversion)
        {
            var (low, high) = (board.OutputRandomModifier?.Min ?? 1, board.OutputRandomModifier?.Max ?? 1);
            float luck = low + (high - low) * Draw(0, 1000) / 1000f;
            request.OutputResources.AddCurrency(conversion.CurrencyEnumId, Math.Max(1, (int)(count * conversion.ConversionRate * luck)));
        }
        request.CanFulfill = true;
    }

    private bool IsWithinReach(ulong currency) => BalanceOf(currency) > 0 || Opened.Any(element => Makes(element, currency));

    /// A young town is asked for the first thing that it has, and paid in one currency.
    private ResourceConfig ForBaseResources(ResourceConfig fallback, RequestBoard board)
    {
        var asked = fallback.Clone();
        if (board.BaseResourcesFallbackOrderEnumIds.FirstOrDefault(IsWithinReach) is not 0 and var currency) asked.CurrencyEnumId = currency;
        var paid = asked.Conversions.Where(conversion => conversion.CurrencyEnumId == board.BaseResourceCostCurrencyEnumId).ToList();
        if (paid.Count == 0) return asked;
        asked.Conversions.Clear();
        asked.Conversions.Add(paid);
        return asked;
    }

    private bool Makes(CityElement element, ulong currency) => LevelOf(element) is { } level
        && ((level.Mine?.Yields.Any(yield => Gives(yield.Yield, currency)) ?? false) || (level.Factory?.AvailableRecipesIds.Any(recipe => Gives(_world.Find<Recipe>(recipe)?.ResourcesExchange?.OutputResources, currency)) ?? false));

    private static bool Gives(Prize? prize, ulong currency) => prize?.GameCurrencies.Any(stack => stack.CurrencyEnumId == currency) == true;

    // What clients can't work out

    private HomeBaseMetaData DescribeCities()
    {
        var all = new HomeBaseMetaData();
        foreach (var city in State.HomeBase.Cities)
        {
            var described = all.CitiesMetadata[city.Uid] = new CityMetaData();
            foreach (var element in city.CityElements) described.ElementsMetadata[element.Uid] = Describe(element);
            described.AvailableObjectsToBuild.Add(Buildable(city).OrderBy(entry => entry.SortOrder));
        }
        return all;
    }

    private CityElementMetaData Describe(CityElement element)
    {
        var described = new CityElementMetaData { State = element.State, Timer = Running(element.Timer), ProductionTimer = Running(element.ProducingTimer) };
        described.Queue.Add(element.Queue.Select(entry => new RecipeProgressMetaData { RecipeId = entry.RecipeId, Timer = Running(entry.Timer) }));
        described.Requests.Add(element.Requests.Select(request => new RequestProgressClient { Timer = Running(request.Timer), CanFulfill = request.CanFulfill }));
        bool isObstacle = ObjectOf(element)?.Type == HomeBaseObjectType.Obstacle;
        described.CanBeCleared = isObstacle && element.State == CityElementState.Idle && LevelOf(element) is { } clearing && AreMet(clearing.RequirementIds);
        if (isObstacle || UpgradeOf(element, element.UpgradeLevel + 1) is not { } next) return described;

        described.CanLevelUp = CanUpgrade(element, next);
        foreach (ulong id in next.RequirementIds)
            if (_world.Find<Requirement>(id) is { } requirement)
            {
                var (progress, target) = Measure(requirement);
                described.LevelUpRequirementsProgress[id] = new RequirementProgressClient { Fulfilled = progress >= target, Progress = progress, Target = target };
            }
        return described;

        Proto.DurationTimer.Client? Running(Proto.DurationTimer.ProgressRef? timer) => IsRunning(timer) ? new() { FinishAt = FindTimer(timer)!.FinishAt } : null;
    }

    private bool CanUpgrade(CityElement element, HomeBaseObjectUpgrade next) =>
        next.CostAndTime is not null && element.State is CityElementState.Idle or CityElementState.Producing && AreMet(next.RequirementIds);

    private IEnumerable<BuildingInfoForAddBuildingClient> Buildable(City city)
    {
        foreach (var value in _world.ValuesOf(GameDataEnums.Types.EnumType.HomeBaseObject))
        {
            if (_world.Find<HomeBaseObject>(value.AssetId) is not { ExcludeFromShop: false, Type: not (HomeBaseObjectType.Base or HomeBaseObjectType.Obstacle or HomeBaseObjectType.Ruins) } record) continue;
            int owned = city.CityElements.Count(element => element.ObjectId == value.Id);
            ulong missing = record.Upgrades.FirstOrDefault()?.RequirementIds.FirstOrDefault(id => !IsMet(id)) ?? 0;
            yield return new BuildingInfoForAddBuildingClient
            {
                ObjectId = value.Id, Owned = owned, MaxOwned = record.MaxOwned, SortOrder = record.SortOrder, RequirementId = missing, CanBuild = missing == 0 && (record.MaxOwned == 0 || owned < record.MaxOwned),
            };
        }
    }
}
