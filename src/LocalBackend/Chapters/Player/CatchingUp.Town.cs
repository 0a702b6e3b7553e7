/*
 * Fits buildings to the present game. FindNewPlaces brings back those that lie aside, if the game
 * knows them and the city has room. RenewTown then goes through the buildings of all cities, and
 * Renew settles level, upgrade, timers and requests of each. Levels that are too high wait in
 * LevelsAside until the limit rises.
 */
using Economy;
using Proto;
using Proto.GameData.HomeBase;
using Proto.Player.PlayerHomeBase;

namespace LocalBackend;

internal sealed partial class CatchingUp
{
    /// For what has come back and finds something else where it stood.
    private void FindNewPlaces(City city)
    {
        // ToList makes a copy, because Move changes the list that is walked.
        foreach (var element in Local.BuildingsAside.ToList())
        {
            if (Records.ObjectOf(element) is null || _town.FindRoom(city, element) is not { } cells) continue;
            element.Position = new() { X = cells.X, Y = cells.Y };
            LostAndFound.Move(element, Local.BuildingsAside, city.CityElements);
        }
    }

    private void RenewTown()
    {
        // Levels count from 0, so 4 upgrades make 3 the highest.
        foreach (var element in State.HomeBase.Cities.SelectMany(city => city.CityElements))
            if (Records.ObjectOf(element) is { } kind) Renew(element, Math.Max(0, kind.Upgrades.Count - 1));
    }

    private void Renew(CityElement element, int highest)
    {
        // Two keys for one building: the first is for a level above the limit, the second for an
        // upgrade that was broken off.
        string building = $"building {element.Uid} of {element.ObjectId}", raising = $"{building}, raised";
        // Whoever was raising it too high opens the next level later.
        if (element.State is CityElementState.Upgrading or CityElementState.UpgradeReady && element.UpgradeLevel >= highest)
        {
            // Noted before the level is cut. A building being raised from 3 when 3 becomes the
            // highest goes idle with 3 noted; once 4 is allowed, it finds 3 again below and is
            // ready to open.
            Local.LevelsAside[raising] = element.UpgradeLevel;
            _timers.Remove(element.Timer);
            (element.Timer, element.State) = (null, CityElementState.Idle);
            _town.StartMine(element);
        }
        element.UpgradeLevel = Within(building, element.UpgradeLevel, highest);
        // The levels must be the same: the note holds only for a building that again stands where
        // its upgrade was broken off.
        if (element.UpgradeLevel < highest && Local.LevelsAside.TryGetValue(raising, out int level) && level == element.UpgradeLevel)
        {
            Local.LevelsAside.Remove(raising);
            element.State = CityElementState.UpgradeReady;
            if (_timers.Find(element.ProducingTimer) is { } production) production.PausedAt = Now;
        }

        // Only the first in the queue runs. A recipe that isn't found gets a duration of 0.
        if (element.Queue.FirstOrDefault() is { Timer: null } next)
            next.Timer = _timers.Start(Records.Find<Recipe>(next.RecipeId)?.ResourcesExchange?.Duration ?? 0);

        // Asked after the level is settled, as it depends on the level whether there is a mine.
        if (Records.LevelOf(element)?.Mine is null)
        {
            _timers.Remove(element.ProducingTimer);
            element.ProducingTimer = null;
        }
        else if (element.ProducingTimer is null && element.State is not (CityElementState.Constructing or CityElementState.ConstructionReady))
            _town.StartMine(element);

        foreach (var request in element.Requests.Where(request => request.CanFulfill && (IsGone(request.InputResources) || IsGone(request.OutputResources))))
            (request.CanFulfill, request.InputResources, request.OutputResources) = (false, null, null);      // another one comes at once

        // Without a prize nothing is gone, for null == true is false.
        bool IsGone(Prize? prize) => prize?.GameCurrencies.Any(stack => !Records.Knows(stack.CurrencyEnumId)) == true;
    }
}
