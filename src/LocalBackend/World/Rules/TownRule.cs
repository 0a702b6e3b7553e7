using Economy;
using Proto.GameData.HomeBase;
using Proto.GameData.PlayerSettings;
using Proto.GameData.Requirement;

namespace LocalBackend;

/// Buildings can be had in some order, at prices that grow, and the first town has room for its own.
internal sealed class TownRule : WorldRule
{
    protected override IEnumerable<string> FindFaults(AuthoredWorld world) => [.. Prices(world), .. Order(world)];

    private static IEnumerable<string> Prices(AuthoredWorld world)
    {
        foreach (var (at, building) in world.All<HomeBaseObject>())
            for (int level = 1; level < building.Upgrades.Count; level++)
            {
                var (before, now) = (PriceOf(building.Upgrades[level - 1]), PriceOf(building.Upgrades[level]));
                foreach (var (currency, count) in before)
                    if (now.GetValueOrDefault(currency) is var asked && asked < count)
                        yield return $"{at} upgrades[{level}] costs {asked} of {world.Records.NameOf(currency)}, less than the {count} of the level before.";
            }

        static Dictionary<ulong, int> PriceOf(HomeBaseObjectUpgrade level) =>
            Prizes.SumOf(level.CostAndTime?.Cost + level.CostAndTime?.InputResources).ToDictionary(price => price.Currency, price => price.Count);
    }

    /// Whatever can be built by waiting for other buildings is built; the rest never will.
    private static IEnumerable<string> Order(AuthoredWorld world)
    {
        var levels = world.World.HomeBaseObjects.ToDictionary(static building => building, static _ => 0);
        bool grows;
        do
        {
            grows = false;
            foreach (var (building, level) in levels.ToArray())
                if (level < building.Upgrades.Count && building.Upgrades[level].RequirementIds.All(IsMet)) (levels[building], grows) = (level + 1, true);
        }
        while (grows);
        return from building in levels
               where building.Value < building.Key.Upgrades.Count
               let asked = building.Key.Upgrades[building.Value].RequirementIds.First(id => !IsMet(id))
               select $"{world.FileOf(building.Key.Header.Id)}: upgrades[{building.Value}].requirements: {world.NameOf(asked)} can never be met before.";

        bool IsMet(ulong id) => world.Records.Find<Requirement>(id) is not { BuildingAtLevel: { } asked }
            || world.Records.FindByValue<HomeBaseObject>(asked.ObjectId) is not { } building
            || levels[building] >= asked.MinLevel && (building.MaxOwned == 0 || building.MaxOwned >= asked.Count);
    }

    protected override IEnumerable<string> FindLost(AuthoredWorld world)
    {
        foreach (var (at, start) in world.All<PlayerStartingSettings>())
        {
            var elements = start.StartingCity?.CityElements ?? [];
            var cells = elements.Select(element => Footprint.Of(element, world.World.HomeBaseObjects.FirstOrDefault(record => record.Header.Id == element.ObjectId)))
                .ToList();
            for (int i = 0; i < elements.Count; i++)
                for (int j = 0; j < i; j++)
                    if (cells[i].Overlaps(cells[j])) yield return $"{at} elements {elements[j].Uid} and {elements[i].Uid} of the city stand on one cell.";
        }
    }
}
