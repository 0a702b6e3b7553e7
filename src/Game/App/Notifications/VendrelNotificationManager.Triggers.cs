/*
 * Works out when the home base's time triggers will happen and leaves the moments in
 * _timeTriggers, where ScheduleNotification looks them up. The table is emptied and built anew for
 * each round of scheduling, because timers have moved on since the last one.
 */
using Game.Floor;
using Game.Meta;
using Proto.DurationTimer;
using Proto.GameData.HomeBase;
using Proto.Player.PlayerHomeBase;
using TimeTrigger = Proto.LocalNotification.Types.TimeTrigger;

namespace Game.App;

public sealed partial class VendrelNotificationManager
{
    private void BuildTimeTriggersTable()
    {
        _timeTriggers.Clear();
        BuildTimeTriggersTableForHomeBase();
        _timeTriggers[TimeTrigger.UserCreated] = [Player!.CreateTimeInPlayerTime];
    }

    /// The first thing to be built or improved, and the last thing to be made.
    private void BuildTimeTriggersTableForHomeBase()
    {
        long? construction = null, buildingUpgrade = null, castleUpgrade = null, allProductionDone = null;
        foreach (var element in Player!.HomeBase?.Cities.SelectMany(city => city.CityElements) ?? [])
        {
            if (SecondsLeft(element.Timer) is { } left)
            {
                // A timer that has run out leaves nothing to remind of, and its element is passed
                // over whatever its state.
                if (left < 1) continue;
                bool isCastle = HomeBaseServerRepository.GetHomeBaseObjectConfig(element.ObjectId)?.Type == HomeBaseObjectType.Base;
                // The castle is tested first, because its state would also fit the general upgrade
                // branch below. The minimum keeps the earliest end: 600 and 90 seconds give 90.
                if (element.State == CityElementState.Upgrading && isCastle) castleUpgrade = Math.Min(castleUpgrade ?? left, left);
                else if (element.State == CityElementState.Constructing) construction = Math.Min(construction ?? left, left);
                else if (element.State == CityElementState.Upgrading) buildingUpgrade = Math.Min(buildingUpgrade ?? left, left);
            }
            // Zero is left out, so that with nothing in production the trigger stays null instead
            // of happening now.
            if (element.State == CityElementState.Producing && ProductionOf(element) is > 0 and var production)
                allProductionDone = Math.Max(allProductionDone ?? production, production);
        }
        Set(TimeTrigger.HomeBaseBuildingConstructionComplete, construction);
        Set(TimeTrigger.HomeBaseBuildingUpgradeComplete, buildingUpgrade);
        Set(TimeTrigger.HomeBaseCastleUpgradeComplete, castleUpgrade);
        Set(TimeTrigger.HomeBaseProductionAllDone, allProductionDone);
    }

    /// <summary>
    /// Null is stored too, and must be: a trigger without an entry would count as happening now.
    /// </summary>
    private void Set(TimeTrigger trigger, long? seconds) => _timeTriggers[trigger] = seconds is { } left ? [DateTime.Now.AddSeconds(left)] : null;

    /// Seconds until the queue is empty: what runs, and then what waits.
    private static long ProductionOf(CityElement element)
    {
        long running = 0, waiting = 0;
        foreach (var queued in element.Queue)
        {
            // An unknown recipe adds nothing, not even its running timer.
            if (!Rozaru.GameData.Get()!.GetAssetRaw<Recipe>(queued.RecipeId, out var recipe)) continue;
            // Running entries count side by side, waiting ones in a row: 40 seconds left and two
            // waiting recipes of 60 make 160. A finished timer's negative rest can't pull the sum
            // below zero.
            if (SecondsLeft(queued.Timer) is { } left) running = Math.Max(running, left);
            else waiting += recipe.ResourcesExchange?.Duration ?? 0;
        }
        return running + waiting;
    }

    /// None without a running timer.
    private static long? SecondsLeft(ProgressRef? timer) =>
        timer is not null && Player!.Inventory.DurationTimers?.Timers_.GetValueOrDefault(timer.Uid) is { } running
            ? running.FinishAt - Player.ServerTimeRaw : null;
}
