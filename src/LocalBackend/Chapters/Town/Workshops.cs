/*
 * Handles the player's dealings with buildings: fetching goods, queueing recipes, and fulfilling
 * or dropping requests on a board, along with the board's checkpoints. The constructor registers
 * the handlers; they find the element through Town, and refuse before anything is paid. Recipes
 * and requests end in Town.Settle, which moves queues and boards on, so what follows from a change
 * is in the state when the answer leaves.
 */
using Proto;
using Proto.Api.Game;
using Proto.GameData.HomeBase;
using Proto.Player.PlayerHomeBase;
using static LocalBackend.Refusal;
using Kind = Proto.InventoryTransaction.InventoryTransactionType;
using Stage = Proto.Player.PlayerHomeBase.CityElementState;

namespace LocalBackend;

/// What the city's buildings make, and whom it is traded with.
internal sealed class Workshops : Chapter
{
    private readonly Timers _timers;
    private readonly Town _town;

    public Workshops(Session session, Timers timers, Town town) : base(session)
    {
        (_timers, _town) = (timers, town);
        On(Operations.HomeBaseObjectCollect, CollectGoods);
        On(Operations.HomeBaseObjectStart, StartRecipe);
        On(Operations.HomeBaseObjectFulfill, Fulfill);
        On(Operations.HomeBaseObjectRefill, DropRequest);
        On(Operations.HomeBaseObjectTotalizerCollect, CollectBoardCheckpoint);
    }

    /// <summary>
    /// Brings as much of the goods as there is room for and leaves the rest in the building. A mine
    /// is then started again with a full running time. It keeps the seconds of the period under
    /// way, the smallest among its yields: 130 seconds after the start, periods of 60 and 300 give
    /// 10 and 130, so 10 are kept. If the timer had run out, it starts from nothing.
    /// </summary>
    private HomeBaseObjectCollectResponse CollectGoods(HomeBaseObjectCollectRequest request)
    {
        var element = _town.ElementAt(request.CityUid, request.ElementUid);
        if (element.Storage is not { GameCurrencies.Count: > 0 } goods) throw new Refusal(Error.InvalidItem, "There is nothing to fetch.");
        var (given, rest) = (new Prize(), new Prize());
        foreach (var (currency, count) in Prizes.SumOf(goods).ToList())
        {
            // More may come of it on the way out; what stays is as much as it was.
            float factor = Session.MultiplierOf(currency, Kind.HomeBaseCollect);
            long room = Session.RoomFor(currency);
            // The multiplier applies to what arrives, so room is divided by it. For 100 goods, a
            // factor of 1.5 and room for 90, 60 are taken, 90 arrive and 40 stay behind.
            int taken = Session.Times(count, factor) <= room ? count : (int)(room / factor), brought = Session.Times(taken, factor);
            Session.Add(currency, brought, Kind.HomeBaseCollect, mayOverflow: false);
            if (brought > 0) given.AddCurrency(currency, brought);
            if (taken < count) rest.AddCurrency(currency, count - taken);
        }
        var answer = new HomeBaseObjectCollectResponse { Payout = new() { Prize = given }, NotStored = { rest.GameCurrencies } };
        // Returns before the storage, the deed and the mine's timer are touched, so a vain attempt
        // changes nothing.
        if (given.GameCurrencies.Count == 0) return answer;      // all shelves are full
        // Null rather than an empty prize once all is fetched.
        element.Storage = rest.GameCurrencies.Count > 0 ? rest : null;
        Session.Count(new Deed.Fetched(element));
        // The period that has begun goes on.
        if (Records.LevelOf(element)?.Mine is { } mine && _timers.Find(element.ProducingTimer) is { PausedAt: 0 } timer)
            _town.StartMine(element, timer.FinishAt <= Now
                ? 0 : mine.Yields.Where(yield => yield.Duration > 0).Select(yield => (Now - timer.StartTime) % yield.Duration).DefaultIfEmpty().Min());
        return answer;
    }

    private HomeBaseObjectProductionStartResponse StartRecipe(HomeBaseObjectProductionStartRequest request)
    {
        var element = _town.ElementAt(request.CityUid, request.ElementUid);
        if (Records.LevelOf(element)?.Factory is not { } factory || element.State is not (Stage.Idle or Stage.Producing))
            throw new Refusal(Error.InvalidItem, "Nothing is made here now.");
        // Recipes of lower levels stay usable: at level 2, entries 0, 1 and 2 are searched. This
        // relies on Upgrades being in level order, starting at 0.
        bool isKnown = Records.ObjectOf(element)!.Upgrades.Take(element.UpgradeLevel + 1)
            .Any(level => level.Factory?.AvailableRecipesIds.Contains(request.RecipeId) == true);
        if (!isKnown || Records.Find<Recipe>(request.RecipeId)?.ResourcesExchange is not { } recipe)
            throw new Refusal(Error.NotUnlocked, "This recipe isn't known here.");
        // The last check before payment; below it nothing refuses for reasons of the building.
        Require(element.Queue.Count < factory.MaxQueueDepth, Error.InvalidItem, "The queue is full.");
        Session.PayFor(recipe);
        // Only the head of the queue has a timer. Those behind it get theirs in Town.SettleFactory
        // when their turn comes.
        element.Queue.Add(new CityElement.Types.RecipeProgress { RecipeId = request.RecipeId,
            Timer = element.Queue.Count == 0 ? _timers.Start(recipe.Duration) : null });
        // Read before settling, because a recipe that takes no time is finished and removed there,
        // which would shift the index.
        int slot = element.Queue.Count - 1;
        _town.Settle();
        return new() { UsedQueueSlotIndex = slot };
    }

    /// <summary>
    /// Shared entry check of Fulfill and DropRequest. The slot must exist in the list and also be
    /// granted by the current level, and its request must be open, so a slot that is still waiting
    /// can be neither paid nor dropped.
    /// </summary>
    private (CityElement Element, CityElement.Types.RequestProgress Request) RequestAt(uint city, uint uid, int slot)
    {
        var element = _town.ElementAt(city, uid);
        Require(slot >= 0 && slot < Math.Min(element.Requests.Count, Records.LevelOf(element)?.RequestBoard?.AvailableRequests ?? 0), Error.InvalidData,
            $"The board has no place {slot}.");
        Require(element.Requests[slot].CanFulfill, Error.TimerNotReady, "Nobody asks for anything here yet.");
        return (element, element.Requests[slot]);
    }

    /// <summary>
    /// Closes the slot until SecondaryDuration has passed. With a duration of 0 no timer is made,
    /// and the settling at the end draws the next request at once.
    /// </summary>
    private void Wait(CityElement element, CityElement.Types.RequestProgress request)
    {
        (request.CanFulfill, request.InputResources, request.OutputResources) = (false, null, null);
        request.Timer = _timers.Start(Records.ObjectOf(element)?.SecondaryDuration ?? 0);
        _town.Settle();
    }

    private HomeBaseObjectFulfillRequestResponse Fulfill(HomeBaseObjectFulfillRequestRequest request)
    {
        var (element, wanted) = RequestAt(request.CityUid, request.ElementUid, request.RequestSlotId);
        // Payment comes first, so a refusal there leaves the request open and nothing granted.
        Session.PayOrBuy(wanted.InputResources, Kind.TradePayment);
        Session.Count(new Deed.Traded(element, wanted.InputResources));
        var payout = Session.Grant(wanted.OutputResources);
        if (element.Totalizer is { } totalizer) totalizer.Points++;
        // Has to be last: it clears the input and output resources that the steps above read.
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
        var element = _town.ElementAt(request.CityUid, request.ElementUid);
        // The totalizer is created when RequestBoards settles a board whose object names one;
        // other elements are refused here.
        Require(element.Totalizer is not null, Error.InvalidItem, "It has no totalizer.");
        return new() { Payout = Session.CollectCheckpoint(element.Totalizer, Records.ObjectOf(element)!.TotalizerId, request.CheckpointPointer) };
    }
}
