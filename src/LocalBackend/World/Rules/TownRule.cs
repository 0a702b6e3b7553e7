/*
 * Checks the buildings of the town: size and figure, what they make, what their levels cost, and
 * whether their requirements can be met in some order. `FindFaults` joins these four checks, each
 * a method of its own that reads the world and yields messages. `FindLost` lays out the starting
 * cities and looks for elements that overlap. `LandOf` gives both the size of the land; where it
 * is null, comparisons with it are false and nothing is found too large.
 */
using Economy;
using Engine;
using Proto;
using Proto.GameData.HomeBase;
using Proto.GameData.PlayerSettings;
using Proto.GameData.Requirement;

namespace LocalBackend;

/// Buildings can be had in some order, at prices that grow, and the first town has room for its own.
internal sealed class TownRule : WorldRule
{
    private const string Figures = "figures/city/";

    protected override IEnumerable<string> FindFaults(AuthoredWorld world) => [.. Looks(world), .. Goods(world), .. Prices(world), .. Order(world)];

    private static Proto.Math.Vec2Int? LandOf(AuthoredWorld world) => world.World.HomeBaseSettings.FirstOrDefault()?.GridSize;

    /// It has its place and its figure.
    private static IEnumerable<string> Looks(AuthoredWorld world)
    {
        var land = LandOf(world);
        var drawn = world.Index.Files.Where(static file => file.StartsWith(Figures, StringComparison.Ordinal)).Select(static file => Path.GetFileNameWithoutExtension(file));
        foreach (var (at, building) in world.All<HomeBaseObject>())
        {
            if (building.Size is not { X: > 0, Y: > 0 } size) yield return $"{at} size should be one cell at least, each way.";
            else if (size.X > land?.X || size.Y > land?.Y) yield return $"{at} size is {size.X} x {size.Y} cells; the land has {land.X} x {land.Y}.";
            // A building named honey_cake needs honey-cake-1.json, unless its first upgrade names
            // a model.
            string figure = $"{world.NameOf(building.Header.Id).Replace('_', '-')}-1";
            if (building.Upgrades.FirstOrDefault()?.Model is null && world.Index.Find($"{Figures}{figure}.json") is null)
                yield return $"{at} has no figure; expected content/{Figures}{figure}.json{Spelling.DidYouMean(Spelling.Nearest(figure, drawn))}";
        }
    }

    /// What is made waits in the building until somebody fetches it, which only currencies can be.
    private static IEnumerable<string> Goods(AuthoredWorld world)
    {
        foreach (var (at, mine) in world.All<MineObjectUpgrade>())
            if (mine.Yields.Count == 0) yield return $"{at}.yields is missing: the building never makes anything.";
        foreach (var (at, yield) in world.All<ResourcesYield>())
        {
            if (yield.Duration <= 0) yield return $"{at} has no duration, in seconds: it never yields anything.";
            if (HoldsMore(yield.Yield)) yield return $"{at}.yield holds more than game_currencies, which can never be fetched from the building.";
        }
        foreach (var (at, recipe) in world.All<Recipe>())
            if (HoldsMore(recipe.ResourcesExchange?.OutputResources))
                yield return $"{at} output_resources holds more than game_currencies, which can never be fetched from the building.";

        // The prize is measured against a copy that has only its currencies. Any other field that
        // is set adds bytes to the message, so new kinds of prizes are noticed without a list of
        // them here.
        static bool HoldsMore(Prize? made) => made is not null && made.CalculateSize() > new Prize { GameCurrencies = { made.GameCurrencies } }.CalculateSize();
    }

    private static IEnumerable<string> Prices(AuthoredWorld world)
    {
        foreach (var (at, building) in world.All<HomeBaseObject>())
            for (int level = 1; level < building.Upgrades.Count; level++)
            {
                var (before, now) = (PriceOf(building.Upgrades[level - 1]), PriceOf(building.Upgrades[level]));
                // A currency that the next level no longer asks for counts as 0: going from 100
                // wood to none is reported. Equal prices pass, and so does a currency that is new
                // at this level.
                foreach (var (currency, count) in before)
                    if (now.GetValueOrDefault(currency) is var asked && asked < count)
                        yield return $"{at} upgrades[{level}] costs {asked} of {world.Records.NameOf(currency)}, less than the {count} of the level before.";
            }

        // `ToDictionary` throws on a key that comes twice, so this relies on `SumOf` giving one
        // entry per currency.
        static Dictionary<ulong, int> PriceOf(HomeBaseObjectUpgrade level) =>
            Prizes.SumOf(level.CostAndTime?.Cost + level.CostAndTime?.InputResources).ToDictionary(price => price.Currency, price => price.Count);
    }

    /// Whatever can be built by waiting for other buildings is built; the rest never will.
    private static IEnumerable<string> Order(AuthoredWorld world)
    {
        // The number is how many upgrades a building has had so far, and thus also the index of
        // its next one.
        var levels = world.World.HomeBaseObjects.ToDictionary(static building => building, static _ => 0);
        bool grows;
        do
        {
            // Levels only rise and end at the count of upgrades, so the loop ends. If A needs B at
            // level 1, B needs nothing and A comes first, the first pass raises B, the second A,
            // and one that raises nothing is the last.
            grows = false;
            foreach (var (building, level) in levels.ToArray())
                if (level < building.Upgrades.Count && building.Upgrades[level].RequirementIds.All(IsMet)) (levels[building], grows) = (level + 1, true);
        }
        while (grows);
        // The last pass raised nothing, so a building that isn't finished has at least one
        // requirement that isn't met, and `First` finds it.
        return from building in levels
               where building.Value < building.Key.Upgrades.Count
               let asked = building.Key.Upgrades[building.Value].RequirementIds.First(id => !IsMet(id))
               select $"{world.FileOf(building.Key.Header.Id)}: upgrades[{building.Value}].requirements: {world.NameOf(asked)} can never be met before.";

        // Only requirements for a building at a level can block. Other kinds, and ids that lead to
        // no requirement or building, count as met here. A `MaxOwned` of 0 sets no limit to how
        // many can be had.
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
            // With `j` below `i` each pair comes up once, and no element is compared with itself.
            for (int i = 0; i < elements.Count; i++)
                for (int j = 0; j < i; j++)
                    if (cells[i].Overlaps(cells[j]) && IsOnLand(cells[i]) && IsOnLand(cells[j])) yield return $"{at} elements {elements[j].Uid} and {elements[i].Uid} of the city stand on one cell.";
        }

        // Only width and height are compared, not the position.
        bool IsOnLand(RectInt place) => !(place.Width > LandOf(world)?.X || place.Height > LandOf(world)?.Y);      // else that is told already
    }
}
