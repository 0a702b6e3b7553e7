using Economy;
using Proto;
using Proto.GameData.HomeBase;
using Proto.Player.PlayerHomeBase;

namespace LocalBackend;

internal sealed partial class CatchingUp
{
    private void RenewTown()
    {
        foreach (var city in State.HomeBase.Cities)
        {
            Move(city.CityElements, Local.BuildingsAside, element => Records.ObjectOf(element) is null);
            // Who has built on its place since keeps that.
            Move(Local.BuildingsAside, city.CityElements,
                element => Records.ObjectOf(element) is { } kind && _town.FindOn(city, Footprint.Of(element, kind), element.Uid) is null);
            foreach (var element in city.CityElements) Renew(element);
        }
    }

    private void Renew(CityElement element)
    {
        int highest = Math.Max(0, Records.ObjectOf(element)!.Upgrades.Count - 1);
        bool isRaised = element.State is CityElementState.Upgrading or CityElementState.UpgradeReady;
        element.UpgradeLevel = Math.Min(element.UpgradeLevel, highest);
        if (isRaised && element.UpgradeLevel == highest)
        {
            _timers.Remove(element.Timer);
            (element.Timer, element.State) = (null, CityElementState.Idle);
            _town.StartMine(element);
        }

        foreach (var work in element.Queue.Where(work => Records.Find<Recipe>(work.RecipeId) is null).ToList())
        {
            _timers.Remove(work.Timer);
            element.Queue.Remove(work);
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
            request.CanFulfill = false;      // another one comes at once

        bool IsGone(Prize? prize) => prize?.GameCurrencies.Any(stack => !IsCurrency(stack.CurrencyEnumId)) == true;
    }
}
