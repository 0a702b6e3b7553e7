/*
 * Simulates days of visits to a town, with a player whose level and income follow the table Way
 * instead of real dungeons. Each visit waits, sets the level, pays out a share of the gold earned
 * since the last one, and then fills orders before it begins new work. Gold is measured before and
 * after either step, which keeps earnings and spending apart. Run prints a line for chosen days
 * and the remaining goods at the end.
 */
using Proto.GameData.HomeBase;

namespace Balance;

/// Somebody looks after their town several times a day: is there always something to do, and is it worth it?
internal sealed class TownLife(int visitsADay, float goldShare)
{
    private const ulong Gold = 122041453678029, HeroExperience = 144417406319969;

    // Of a regular player: what they have earned by a day, and their level then.
    private static readonly (int Day, int Gold, int Level)[] Way = [(0, 0, 4), (1, 3200, 7), (7, 23_000, 12), (30, 124_000, 22), (90, 498_000, 36)];

    private readonly BackendPlayer _player = new();

    public int Run(int days)
    {
        var town = new Town(_player);
        // Starts from nothing, so that everything spent later comes from Give or from the town.
        foreach (var held in _player.Inventory.GameCurrencies) held.Count = 0;
        int idle = 0, orders = 0, longestIdle = 0, idleNow = 0, paid = 0, earned = 0;
        Console.WriteLine("day level  gold spent  gold from orders  orders  visits without anything to begin  shelves  town");
        for (int visit = 1; visit <= days * visitsADay; visit++)
        {
            // A day's waits add up to 24: with 4 visits 3, 3 and 3, then 15 before the last. That
            // last wait is above zero only up to 8 visits a day.
            _player.Wait(visit % visitsADay == 0 ? 24 - 3 * (visitsADay - 1) : 3);
            float day = (float)visit / visitsADay;
            _player.Inventory.Player.Level = (int)At(day, way => way.Level);
            // On day 1 with 4 visits and a share of 0.2: (3200 - 2400) * 0.2 = 160 gold.
            Give((int)((At(day, way => way.Gold) - At(day - 1f / visitsADay, way => way.Gold)) * goldShare));
            town.Visit();

            // Orders come first, so their gold can already pay for what Begin starts.
            int before = _player[Gold], filled = town.FillOrders(TownKeeper.KeptOf);
            (orders, earned) = (orders + filled, earned + _player[Gold] - before);
            before = _player[Gold];
            int begun = TownKeeper.Begin(town);
            paid += before - _player[Gold];
            // A visit is idle if it neither filled an order nor began anything; any other ends the
            // row.
            idleNow = begun + filled == 0 ? idleNow + 1 : 0;
            (idle, longestIdle) = (idle + (idleNow > 0 ? 1 : 0), Math.Max(longestIdle, idleNow));
            // Prints only after the last visit of days 1 and 3 and of every seventh day.
            if (visit % visitsADay != 0 || !(visit / visitsADay is 1 or 3 || visit / visitsADay % 7 == 0)) continue;
            var store = _player.Inventory.GameCurrencyStorages[0];
            Console.WriteLine($"{day,3} {_player.Inventory.Player.Level,5} {paid,11} {earned,17} {orders,7} {idle,10} of {visit,4}, {longestIdle,3} in a row {store.Cells.Count,10}/{store.CellsMaxCount}  {string.Join(", ", town.Elements.Where(element => Town.KindOf(element).Type is not (HomeBaseObjectType.Obstacle or HomeBaseObjectType.Clan)).Select(Town.Describe))}");
        }
        Console.WriteLine("goods: "
            + string.Join(", ", _player.Inventory.GameCurrencies.Where(held => held.Count > 0)
                .Select(held => $"{Path.GetFileNameWithoutExtension(BackendPlayer.Records.FindByValue<Proto.GameData.Currency.Currency>(held.CurrencyEnumId)!.Header.Source)} {held.Count}")) + $", gold {_player[Gold]}, lessons {_player[HeroExperience]}");
        return 0;
    }

    private void Give(int gold) => _player.Inventory.GameCurrencies.First(held => held.CurrencyEnumId == Gold).Count += gold;

    /// <summary>
    /// Draws a straight line between the two entries around the day: day 4 lies halfway from 1 to
    /// 7, so the level is 7 + 5 * 0.5 = 9.5. Day 0 finds the first entry, and Max moves on to the
    /// second so that there is one before it.
    /// </summary>
    private static float At(float day, Func<(int Day, int Gold, int Level), float> what)
    {
        int next = Math.Max(1, Array.FindIndex(Way, way => way.Day >= day));
        var (from, to) = (Way[next - 1], Way[next]);
        return what(from) + (what(to) - what(from)) * Math.Clamp((day - from.Day) / (to.Day - from.Day), 0, 1);
    }
}
