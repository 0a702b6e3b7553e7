/*
 * Finds and places elements in the player's cities and applies the passing of time to them. Settle
 * is the centre: it moves finished building work to its ready state, then credits mines, factories
 * and request boards with what is due up to now. It works from the stored timers, so it can be
 * called after any length of time, and the operations of Storehouse and Workshops call it after
 * they change a timer or queue. Moments lists when settling again could matter. The rest answers
 * questions of space on the grid.
 */
using Economy;
using Engine;
using Proto;
using Proto.GameData;
using Proto.GameData.HomeBase;
using Proto.Player.PlayerHomeBase;

namespace LocalBackend;

/// The player's city: what stands where, and what time does to it.
internal sealed class Town : Chapter
{
    private readonly Timers _timers;
    private readonly RequestBoards _requests;

    public Town(Session session, Timers timers, RequestBoards requests) : base(session) => (_timers, _requests) = (timers, requests);

    /// <summary>
    /// Candidate times at which something in a city changes. The list is unsorted, may hold times
    /// already past, and has 0 where there is no timer, so the reader has to filter it.
    /// </summary>
    public IEnumerable<long> Moments()
    {
        foreach (var element in State.HomeBase.Cities.SelectMany(city => city.CityElements))
        {
            yield return _timers.Find(element.Timer)?.FinishAt ?? 0;
            yield return _timers.Find(element.ProducingTimer)?.FinishAt ?? 0;
            // A mine also changes at the end of each yield's period, not just when its timer ends.
            // The next end is counted from the start: start 100, period 60 and now 230 give 280.
            if (Records.LevelOf(element)?.Mine is { } mine && _timers.Find(element.ProducingTimer) is { PausedAt: 0 } work)
                foreach (long period in mine.Yields.Select(yield => yield.Duration).Where(period => period > 0))
                    yield return work.StartTime + ((Now - work.StartTime) / period + 1) * period;
            foreach (var entry in element.Queue) yield return _timers.Find(entry.Timer)?.FinishAt ?? 0;
            foreach (var request in element.Requests) yield return _timers.Find(request.Timer)?.FinishAt ?? 0;
            yield return element.TotalizerTimer?.NextCycleAt ?? 0;
        }
    }

    public City CityOf(uint uid) =>
        State.HomeBase.Cities.FirstOrDefault(city => city.Uid == uid) ?? throw new Refusal(Error.InvalidData, $"There is no city {uid}.");
    public CityElement ElementAt(uint city, uint uid) =>
        CityOf(city).CityElements.FirstOrDefault(element => element.Uid == uid) ?? throw new Refusal(Error.InvalidData, $"The city has no element {uid}.");

    public bool IsInCity(RectInt cells)
    {
        if (Records.World.HomeBaseSettings.FirstOrDefault() is not { GridSize: { } size } settings) return true;      // nobody knows where it ends
        var middle = settings.GridCenter ?? new();
        int left = middle.X - size.X / 2, bottom = middle.Y - size.Y / 2;
        // Left and bottom edges belong to the city, right and top ones don't: a size of 10 around
        // 0 covers cells -5 to 4. The casts to long keep a huge coordinate plus the width from
        // wrapping round into the valid range.
        return cells.X >= left && cells.Y >= bottom && (long)cells.X + cells.Width <= left + size.X && (long)cells.Y + cells.Height <= bottom + size.Y;
    }

    /// <summary>
    /// An element that is being moved passes its own uid as `except`, or it would collide with
    /// itself.
    /// </summary>
    public CityElement? FindOn(City city, RectInt cells, uint except) =>
        city.CityElements.FirstOrDefault(other => other.Uid != except && Footprint.Of(other, Records.ObjectOf(other)).Overlaps(cells));

    /// The nearest to where it stands; none in a full city.
    public Vector2Int? FindRoom(City city, CityElement element)
    {
        const int farthest = 100;
        var cells = Footprint.Of(element, Records.ObjectOf(element));
        // Candidates are sorted by steps along both axes, and the overlap test runs only until the
        // first free place. The cast to a nullable matters: without it, "no room" would come out
        // as the cell (0, 0).
        return (from x in Enumerable.Range(cells.X - farthest, 2 * farthest) from y in Enumerable.Range(cells.Y - farthest, 2 * farthest)
                where IsInCity(new RectInt(new Vector2Int(x, y), cells.Size))
                orderby Math.Abs(x - cells.X) + Math.Abs(y - cells.Y)
                select (Vector2Int?)new Vector2Int(x, y))
            .FirstOrDefault(place => FindOn(city, new RectInt(place!.Value, cells.Size), element.Uid) is null);
    }

    /// In towns from before, what was turned stood on the same cells as ever. Where it has no room now it turns back, and that may take another one's.
    public void TurnBackWithoutRoom()
    {
        // The search starts afresh after each turn, since turning one back can take another's
        // cells. It ends because an element with Yaw 0 no longer counts as lacking room, so each
        // is turned at most once.
        foreach (var city in State.HomeBase.Cities)
            while (city.CityElements.FirstOrDefault(element => LacksRoom(city, element)) is { } element) element.Yaw = 0;
    }

    private bool LacksRoom(City city, CityElement element)
    {
        var (kind, cells) = (Records.ObjectOf(element), Footprint.Of(element, Records.ObjectOf(element)));
        // Only an element whose turned footprint differs in size from the unturned one can lack
        // room; for a square one, turning back would gain nothing.
        return cells.Size != Footprint.SizeOf(kind, 0) && (!IsInCity(cells) || FindOn(city, cells, element.Uid) is not null);
    }

    public void Settle()
    {
        foreach (var element in State.HomeBase.Cities.SelectMany(city => city.CityElements))
        {
            // Ready states are only reached here, not left: the switch passes them through
            // unchanged.
            element.State = element.State switch
            {
                CityElementState.Constructing when !_timers.IsRunning(element.Timer) => CityElementState.ConstructionReady,
                CityElementState.Upgrading when !_timers.IsRunning(element.Timer) => CityElementState.UpgradeReady,
                CityElementState.Cleaning when !_timers.IsRunning(element.Timer) => CityElementState.ClearReady,
                var state => state,
            };
            // What isn't built yet makes nothing. Elements being upgraded do go on to the steps
            // below.
            if (element.State is CityElementState.Constructing or CityElementState.ConstructionReady) continue;
            SettleMine(element);
            SettleFactory(element);
            _requests.Settle(element);
        }
    }

    /// Whole periods since the start; what was counted before is not counted again.
    private void SettleMine(CityElement element)
    {
        if (Records.LevelOf(element)?.Mine is not { } mine || _timers.Find(element.ProducingTimer) is not { PausedAt: 0 } timer) return;
        // Time after the timer's end earns nothing: a mine stands still until it is started again.
        long until = Math.Min(Now, timer.FinishAt);
        if (until <= timer.LastUpdate) return;
        // Reaching the end moves LastUpdate even if no period was completed, so later calls return
        // early at the check above.
        bool hasMoved = until == timer.FinishAt;
        foreach (var (i, yield) in mine.Yields.Index())
        {
            if (yield.Duration <= 0) continue;
            // Whole periods are counted from StartTime, and the difference is what is new. With a
            // period of 60, start 0, last update 130 and now 250, first is 2 and last is 4: two
            // more periods.
            long first = (timer.LastUpdate - timer.StartTime) / yield.Duration, last = (until - timer.StartTime) / yield.Duration;
            if (last <= first) continue;
            hasMoved = true;
            // Each OneRandom yield runs through its own periods and repeats the same draw, taking
            // the prize only if its own index comes up. With equal durations exactly one of them
            // wins a period. The hash uses no stored random state, so settling often or seldom
            // gives the same goods.
            if (yield.YieldType != MineYieldType.OneRandom) (element.Storage ??= new()).AddPrize(yield.Yield * (int)(last - first));
            else
                // Of those that are drawn, one comes each time: always the same for the same building and period.
                for (var drawn = mine.Yields.Index().Where(other => other.Item.YieldType == MineYieldType.OneRandom).ToList(); first < last; first++)
                    if (drawn[(int)(Chance.HashOf(element.Uid, (ulong)(timer.StartTime / yield.Duration + first)) % (ulong)drawn.Count)].Index == i)
                        (element.Storage ??= new()).AddPrize(yield.Yield);
        }
        // Left alone when nothing was completed. Fractions of a period aren't lost either way,
        // because counting starts from StartTime.
        if (hasMoved) timer.LastUpdate = until;
    }

    /// <summary>
    /// Replaces the production timer. keptSeconds moves the start into the past, so a period
    /// already begun carries on: with 20 kept of 60, the first yield comes after 40 seconds. Goods
    /// still due must be settled before, as the old timer is gone.
    /// </summary>
    public void StartMine(CityElement element, long keptSeconds = 0)
    {
        if (Records.LevelOf(element)?.Mine is not { Yields.Count: > 0 } mine) return;
        _timers.Remove(element.ProducingTimer);
        // Without a limit of its own, the mine runs for its longest period, so that every yield
        // comes at least once.
        long longest = mine.MaxProductionTime > 0 ? mine.MaxProductionTime : mine.Yields.Max(yield => yield.Duration);
        element.ProducingTimer = _timers.Start(longest, Now - keptSeconds);
        if (_timers.Find(element.ProducingTimer) is { } timer) timer.CanSkipForFree = false;
    }

    /// One recipe after the other, each from the moment the one before was done. Where one can't be read, all wait: nobody knows what it makes.
    private void SettleFactory(CityElement element)
    {
        if (!Records.IsWhole && element.Queue.Any(entry => Records.Find<Recipe>(entry.RecipeId) is null)) return;
        // An entry without a timer counts as done now. The next recipe starts at `done` rather
        // than now, so time away isn't lost: two recipes of 60 seconds, begun at 0 and settled at
        // 130, are both finished.
        while (element.Queue.Count > 0 && (_timers.Find(element.Queue[0].Timer)?.FinishAt ?? Now) is var done && done <= Now)
        {
            (element.Storage ??= new()).AddPrize(Records.Find<Recipe>(element.Queue[0].RecipeId)?.ResourcesExchange?.OutputResources);
            _timers.Remove(element.Queue[0].Timer);
            element.Queue.RemoveAt(0);
            if (element.Queue.Count > 0)
                element.Queue[0].Timer = _timers.Start(Records.Find<Recipe>(element.Queue[0].RecipeId)?.ResourcesExchange?.Duration ?? 0, done);
        }
        // Other states, such as Upgrading, are kept; the queue decides only between Idle and
        // Producing.
        if (element.State is CityElementState.Idle or CityElementState.Producing)
            element.State = element.Queue.Count > 0 ? CityElementState.Producing : CityElementState.Idle;
    }

    public City NewCity(City? authored, string name)
    {
        var city = authored?.Clone() ?? new City();
        (city.Uid, city.GameCurrencyStorageUid, city.ChangeNameProgress) = (0, 1, null);
        if (name.Length > 0) city.Name = name;
        // ObjectId must hold the enum value, as BuildingPlans counts owned buildings by comparing
        // it with value.Id.
        foreach (var element in city.CityElements) element.ObjectId = Records.ValueOf(GameDataEnums.Types.EnumType.HomeBaseObject, element.ObjectId);
        // Raised to the highest uid in use, so that numbers above the counter are free; a city
        // without elements gives 0 here.
        city.ElementUidCounter = Math.Max(city.ElementUidCounter, city.CityElements.Select(element => element.Uid).DefaultIfEmpty().Max());
        return city;
    }
}
