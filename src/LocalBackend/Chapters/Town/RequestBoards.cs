/*
 * Keeps the request boards of the city filled. Settle, which Town.Settle runs for elements that
 * are already built, restarts the board's totalizer when its cycle is over, adds missing slots and
 * draws a new request for those that are neither open nor waiting. Workshops closes a slot and
 * starts its timer once a request is fulfilled or dropped, and the next Settle after that timer
 * draws again. The state lies in the CityElement; this class holds only the timers.
 */
using Proto;
using Proto.GameData.HomeBase;
using Proto.Player.PlayerHomeBase;
using ResourceConfig = Proto.GameData.HomeBase.RequestBoard.Types.ResourceConfig;

namespace LocalBackend;

/// What people ask of the city, and offer for it.
internal sealed class RequestBoards : Chapter
{
    /// <summary>
    /// A currency that isn't stored is asked for at no less than a quarter of the balance: with
    /// 1000 held, at least 250.
    /// </summary>
    private const int ShareAsked = 4;

    private readonly Timers _timers;

    public RequestBoards(Session session, Timers timers) : base(session) => _timers = timers;

    public void Settle(CityElement element)
    {
        // Elements whose level or object has no board are left alone, so it may be called for
        // buildings of other kinds.
        if (Records.LevelOf(element)?.RequestBoard is not { } level || Records.ObjectOf(element) is not { RequestBoard: { } board } record) return;
        if (record.TotalizerId != 0)
        {
            element.Totalizer ??= new();
            if (Calendar.Advance(element.TotalizerTimer ??= new(), record.TotalizerTiming ?? new()).Cycles > 0)
                Session.Restart(element.Totalizer, record.TotalizerId);
        }
        while (element.Requests.Count < level.AvailableRequests) element.Requests.Add(new CityElement.Types.RequestProgress());
        foreach (var request in element.Requests)
        {
            // A slot is open (CanFulfill), waiting (timer running) or due. Only a due one goes on;
            // an open request stays as it is until the player deals with it.
            if (request.CanFulfill || _timers.IsRunning(request.Timer)) continue;
            // The timer is removed by its reference, so this must come before the reference is
            // cleared, or the entry would stay in the inventory.
            _timers.Remove(request.Timer);
            request.Timer = null;
            DrawRequest(request, board, element.UpgradeLevel);
        }
    }

    /// For something that the player has or can make.
    private void DrawRequest(CityElement.Types.RequestProgress request, RequestBoard board, int level)
    {
        // Candidates come in three steps: configs within reach, else the fallback config, else all
        // configs even if out of reach. With none at all the slot stays closed without a timer,
        // and the next Settle tries again.
        var possible = board.ResourcesConfig.Where(config => IsWithinReach(config.CurrencyEnumId)).ToList();
        if (board.ResourceConfigFallback is { } fallback && possible.Count == 0) possible.Add(ForBaseResources(fallback, board));
        if (possible.Count == 0) possible.AddRange(board.ResourcesConfig);
        if (possible.Count == 0) return;

        var wanted = Chance.Pick(possible);
        // Grows by a tenth per level and is cut to a whole number, at least 1: a draw of 20 at
        // level 5 asks for 30.
        int count = Math.Max(1, (int)(Chance.Draw(wanted.CountRange?.Min ?? 1, wanted.CountRange?.Max ?? 1) * (1 + level / 10f)));
        if (!Records.IsStored(wanted.CurrencyEnumId)) count = Math.Max(count, Session.BalanceOf(wanted.CurrencyEnumId) / ShareAsked);      // no heap lies there for nothing
        request.InputResources = new Prize { GameCurrencies = { new GameCurrencyStack { CurrencyEnumId = wanted.CurrencyEnumId, Count = count } } };
        request.OutputResources = new Prize();
        if (wanted.Conversions.Count > 0 && Chance.Pick(wanted.Conversions) is var conversion)
        {
            var (low, high) = (board.OutputRandomModifier?.Min ?? 1, board.OutputRandomModifier?.Max ?? 1);
            // Spreads the draw evenly between low and high in thousandths; without a modifier both
            // are 1 and luck changes nothing.
            float luck = low + (high - low) * Chance.Draw(0, 1000) / 1000f;
            // Cut down, but never below 1: 30 asked at a rate of 0.5 and a luck of 1.5 pay 22.
            request.OutputResources.AddCurrency(conversion.CurrencyEnumId, Math.Max(1, (int)(count * conversion.ConversionRate * luck)));
        }
        request.CanFulfill = true;
    }

    private bool IsWithinReach(ulong currency) => Session.BalanceOf(currency) > 0 || Session.Opened.Any(element => Makes(element, currency));

    /// A young town is asked for the first thing that it has, and paid in one currency.
    private ResourceConfig ForBaseResources(ResourceConfig fallback, RequestBoard board)
    {
        // Works on a clone, because the fallback belongs to the shared game data and is changed
        // below.
        var asked = fallback.Clone();
        // FirstOrDefault gives 0 when nothing in the order is within reach; the fallback then
        // keeps its own currency.
        if (board.BaseResourcesFallbackOrderEnumIds.FirstOrDefault(IsWithinReach) is not 0 and var currency) asked.CurrencyEnumId = currency;
        var paid = asked.Conversions.Where(conversion => conversion.CurrencyEnumId == board.BaseResourceCostCurrencyEnumId).ToList();
        if (paid.Count == 0) return asked;
        asked.Conversions.Clear();
        asked.Conversions.Add(paid);
        return asked;
    }

    /// <summary>
    /// Looks at both ways to make a currency at the element's current level: a mine's yields and
    /// the outputs of a factory's recipes.
    /// </summary>
    private bool Makes(CityElement element, ulong currency) => Records.LevelOf(element) is { } level
        && ((level.Mine?.Yields.Any(yield => Gives(yield.Yield, currency)) ?? false)
            || (level.Factory?.AvailableRecipesIds.Any(recipe => Gives(Records.Find<Recipe>(recipe)?.ResourcesExchange?.OutputResources, currency)) ?? false));

    private static bool Gives(Prize? prize, ulong currency) => prize?.GameCurrencies.Any(stack => stack.CurrencyEnumId == currency) == true;
}
