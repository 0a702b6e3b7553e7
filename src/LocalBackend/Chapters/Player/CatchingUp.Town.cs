using Economy;
using Proto;
using Proto.GameData.HomeBase;
using Proto.Player.PlayerHomeBase;

namespace LocalBackend;

internal sealed partial class CatchingUp
{
    private void RenewTown()
    {
        foreach (var element in State.HomeBase.Cities.SelectMany(city => city.CityElements))
            if (Records.ObjectOf(element) is { } kind) Renew(element, Math.Max(0, kind.Upgrades.Count - 1));
    }

    private void Renew(CityElement element, int highest)
    {
        // Whoever was raising it too high gets that later.
        bool isRaised = element.State is CityElementState.Upgrading or CityElementState.UpgradeReady && element.UpgradeLevel >= highest;
        element.UpgradeLevel = Within($"building {element.Uid} of {element.ObjectId}", element.UpgradeLevel + (isRaised ? 1 : 0), highest);
        if (isRaised)
        {
            _timers.Remove(element.Timer);
            (element.Timer, element.State) = (null, CityElementState.Idle);
            _town.StartMine(element);
        }

        if (element.Queue.FirstOrDefault() is { Timer: null } next)
            next.Timer = _timers.Start(Records.Find<Recipe>(next.RecipeId)?.ResourcesExchange?.Duration ?? 0);

        if (Records.LevelOf(element)?.Mine is null)
        {
            _timers.Remove(element.ProducingTimer);
            element.ProducingTimer = null;
        }
        else if (element.ProducingTimer is null && element.State is not (CityElementState.Constructing or CityElementState.ConstructionReady))
            _town.StartMine(element);

        foreach (var request in element.Requests.Where(request => request.CanFulfill && (IsGone(request.InputResources) || IsGone(request.OutputResources))))
            (request.CanFulfill, request.InputResources, request.OutputResources) = (false, null, null);      // another one comes at once

        bool IsGone(Prize? prize) => prize?.GameCurrencies.Any(stack => !Records.Knows(stack.CurrencyEnumId)) == true;
    }
}
