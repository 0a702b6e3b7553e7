/*
 * Answers what a client may do next in the player's cities. Describe walks the cities and pairs
 * the elements with their running timers, whether they can be cleared or raised, and the progress
 * of the requirements for the next level. Buildable adds the shop entries of a city, with the
 * first unmet requirement and the number owned. Nothing here changes the state, so the answer
 * holds only for the moment at which it is computed.
 */
using Proto.ClientStateSnapshot;
using Proto.GameData;
using Proto.GameData.HomeBase;
using Proto.GameData.Requirement;
using Proto.Player.PlayerHomeBase;

namespace LocalBackend;

/// What can be built and raised next: clients can't work it out.
internal sealed class BuildingPlans : Chapter
{
    private readonly Timers _timers;

    public BuildingPlans(Session session, Timers timers) : base(session) => _timers = timers;

    public HomeBaseMetaData Describe()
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
        described.Requests.Add(element.Requests.Select(request => new RequestProgressClient { Timer = Running(request.Timer),
            CanFulfill = request.CanFulfill }));
        bool isObstacle = Records.ObjectOf(element)?.Type == HomeBaseObjectType.Obstacle;
        // Only an idle obstacle can be cleared, and the requirements are those of its current
        // level, not of a next one.
        described.CanBeCleared = isObstacle && element.State == CityElementState.Idle && Records.LevelOf(element) is { } clearing
            && Session.AreMet(clearing.RequirementIds);
        // Obstacles are cleared rather than raised, and at the highest level there is no next
        // upgrade; both leave CanLevelUp and the progress list at their defaults.
        if (isObstacle || Records.UpgradeOf(element, element.UpgradeLevel + 1) is not { } next) return described;

        described.CanLevelUp = CanUpgrade(element, next);
        foreach (ulong id in next.RequirementIds)
            if (Records.Find<Requirement>(id) is { } requirement)
            {
                var (progress, target) = Session.Measure(requirement);
                described.LevelUpRequirementsProgress[id] = new RequirementProgressClient { Fulfilled = progress >= target, Progress = progress,
                    Target = target };
            }
        return described;

        // Null for a timer that is missing, paused or over, so a client gets a finishing time only
        // while there is something to wait for.
        Proto.DurationTimer.Client? Running(Proto.DurationTimer.ProgressRef? timer) =>
            _timers.IsRunning(timer) ? new() { FinishAt = _timers.Find(timer)!.FinishAt } : null;
    }

    /// <summary>
    /// The pattern takes in both Idle and Producing before `&amp;&amp;` applies, so a busy factory
    /// can be raised too. An upgrade without CostAndTime can't be bought.
    /// </summary>
    public bool CanUpgrade(CityElement element, HomeBaseObjectUpgrade next) =>
        next.CostAndTime is not null && element.State is CityElementState.Idle or CityElementState.Producing && Session.AreMet(next.RequirementIds);

    /// <summary>
    /// Evaluated lazily: requirements and owned counts are read while the caller enumerates, so
    /// don't change the city in between.
    /// </summary>
    public IEnumerable<BuildingInfoForAddBuildingClient> Buildable(City city)
    {
        foreach (var value in Records.ValuesOf(GameDataEnums.Types.EnumType.HomeBaseObject))
        {
            if (Records.Find<HomeBaseObject>(value.AssetId) is not { ExcludeFromShop: false, Type: not (HomeBaseObjectType.Base or HomeBaseObjectType.Obstacle
                or HomeBaseObjectType.Ruins) } record)
                continue;
            int owned = city.CityElements.Count(element => element.ObjectId == value.Id);
            // Only the first upgrade entry decides whether the object can be built at all. 0 means
            // that nothing is missing, and the client is told just the first unmet id. MaxOwned 0
            // means no limit: with 2 owned, a maximum of 2 refuses and 0 allows.
            ulong missing = record.Upgrades.FirstOrDefault()?.RequirementIds.FirstOrDefault(id => !Session.IsMet(id)) ?? 0;
            yield return new BuildingInfoForAddBuildingClient
            {
                ObjectId = value.Id, Owned = owned, MaxOwned = record.MaxOwned, SortOrder = record.SortOrder, RequirementId = missing,
                CanBuild = missing == 0 && (record.MaxOwned == 0 || owned < record.MaxOwned),
            };
        }
    }
}
