/*
 * Drives a player's town by sending the requests a client would send and judging each by its
 * reply, where a null Error means success. It holds no town state of its own: City is read from
 * the player's documents on each access, so later steps see what earlier requests changed. A
 * refusal comes back as null or false, while an unknown building or recipe name throws, except in
 * Find. Grow shows the order of play: build, let time pass, Visit to open and collect, then
 * upgrade, since work has to be opened once it is ready.
 */
using LocalBackend;
using Proto;
using Proto.Api.Game;
using Proto.GameData.HomeBase;
using Proto.Player.PlayerHomeBase;
using EnumType = Proto.GameData.GameDataEnums.Types.EnumType;

/// Builds, collects, makes and trades in the town as its player would, through the backend.
public sealed class Town(BackendPlayer player)
{
    private const int HalfGrid = 12;

    private static GameRecords Records => BackendPlayer.Records;
    /// <summary>
    /// Read anew on each access, because a list or element taken before a request may no longer
    /// show the town as it is after it.
    /// </summary>
    private City City => player.Documents.State.SnapshotUpdate.HomeBase.Cities[0];
    public static HomeBaseObject KindOf(CityElement element) => Records.FindByValue<HomeBaseObject>(element.ObjectId)!;
    /// <summary>
    /// Records are known here by the file they were authored in: a source ending in "Smithy.json"
    /// would give "Smithy".
    /// </summary>
    private static string NameOf(HomeBaseObject kind) => Path.GetFileNameWithoutExtension(kind.Header.Source);

    /// <summary>
    /// With two of a kind, such as the lanterns from Grow, the first in the list is found.
    /// </summary>
    public CityElement? Find(string name) => City.CityElements.FirstOrDefault(element => NameOf(KindOf(element)) == name);

    /// On the first free place from the middle on. Nothing when it is refused.
    public CityElement? Build(string name)
    {
        // First throws on a name that no record has, so null from here on means only no room or a
        // refusal.
        var value = Records.ValuesOf(EnumType.HomeBaseObject).First(value => NameOf(Records.Find<HomeBaseObject>(value.AssetId)!) == name);
        var size = Records.Find<HomeBaseObject>(value.AssetId)!.Size;
        if (FreePlace(size.X, size.Y) is not { } place) return null;
        var reply = player.Ask<HomeBaseObjectBuyResponse>("home_base/object/buy",
            new HomeBaseObjectBuyRequest { ObjectId = value.Id, Position = new() { X = place.X, Y = place.Y } });
        // The reply carries just the uid. The element itself is looked up in the documents, which
        // must hold it by the time Ask returns.
        return reply.Error is null ? City.CityElements.First(element => element.Uid == reply.ElementUid) : null;
    }

    /// <summary>
    /// Tries each corner position on the grid and takes the free one nearest to 0, 0. A width of 2
    /// lets x run from -12 to 9. Among equal distances the smallest x wins, then the smallest y, as
    /// the sort is stable.
    /// </summary>
    private (int X, int Y)? FreePlace(int width, int height)
    {
        // Two buildings are apart if one lies beyond the other on either axis with a cell between
        // them. Next to a 2 by 2 building at 0, 0 another of that size fits from x = 3 on or up to
        // x = -3.
        bool IsFree(int x, int y) => City.CityElements.All(other => KindOf(other).Size is var taken
            && (x >= other.Position.X + taken.X + 1 || other.Position.X >= x + width + 1 || y >= other.Position.Y + taken.Y + 1
                || other.Position.Y >= y + height + 1));
        // The cast to a nullable pair makes FirstOrDefault give null when nothing is free. Without
        // it the answer would be 0, 0, which is a real place.
        return (from x in Enumerable.Range(-HalfGrid, 2 * HalfGrid - width)
                from y in Enumerable.Range(-HalfGrid, 2 * HalfGrid - height)
                where IsFree(x, y)
                orderby x * x + y * y
                select ((int, int)?)(x, y)).FirstOrDefault();
    }

    public IEnumerable<CityElement> Elements => City.CityElements;
    /// <summary>
    /// UpgradeLevel counts from 0 and Upgrades[0] is the building itself, so the next step is at
    /// UpgradeLevel + 1. Null at the highest level.
    /// </summary>
    public static HomeBaseObjectUpgrade? NextOf(CityElement element) => KindOf(element).Upgrades.ElementAtOrDefault(element.UpgradeLevel + 1);
    public static string Describe(CityElement element) => $"{NameOf(KindOf(element))} {element.UpgradeLevel + 1}";

    /// Without buying anything for it.
    public bool CanPay(Prize? price) =>
        price?.GameCurrencies.GroupBy(stack => stack.CurrencyEnumId).All(stacks => player[stacks.Key] >= stacks.Sum(stack => stack.Count)) ?? true;

    /// <summary>
    /// The price of putting it up, inputs included. Null when the first level has no cost entry,
    /// which CanPay takes as affordable.
    /// </summary>
    public static Prize? PriceOf(string name) =>
        Records.World.HomeBaseObjects.First(kind => NameOf(kind) == name).Upgrades[0].CostAndTime is { } work ? work.Cost + work.InputResources : null;

    /// Hands over what others ask for, as long as enough is left for the town itself. What can't be had is declined.
    public int FillOrders(Func<ulong, int> kept)
    {
        int filled = 0;
        // Copied with ToList, as the requests sent inside the loop may change the list that is
        // being walked.
        foreach (var board in City.CityElements.Where(element => element.Requests.Count > 0).ToList())
            for (int slot = 0; slot < board.Requests.Count; slot++)
                if (City.CityElements.First(element => element.Uid == board.Uid).Requests[slot] is { CanFulfill: true } request
                    && request.InputResources.GameCurrencies.All(wanted => player[wanted.CurrencyEnumId] >= wanted.Count + kept(wanted.CurrencyEnumId))
                    && player.Ask<HomeBaseObjectFulfillRequestResponse>("home_base/object/fulfill",
                        new HomeBaseObjectFulfillRequestRequest { ElementUid = board.Uid, RequestSlotId = slot }).Error is null)
                    filled++;
                else
                    player.Ask<HomeBaseObjectRefillRequestResponse>("home_base/object/refill",
                        new HomeBaseObjectRefillRequestRequest { ElementUid = board.Uid, RequestSlotId = slot });
        return filled;
    }

    public bool Upgrade(CityElement element) =>
        player.Ask<HomeBaseObjectUpgradeResponse>("home_base/object/upgrade", new HomeBaseObjectUpgradeRequest { ElementUid = element.Uid }).Error is null;

    public bool Clear(CityElement element) =>
        player.Ask<HomeBaseObjectCleanResponse>("home_base/object/clean", new HomeBaseObjectCleanRequest { ElementUid = element.Uid }).Error is null;

    /// Looks after everything that has become ready.
    public void Visit()
    {
        player.Login();
        // A copy, because opening and collecting can change the elements during the walk.
        foreach (var element in City.CityElements.ToList())
        {
            if (element.State is CityElementState.ConstructionReady or CityElementState.UpgradeReady or CityElementState.ClearReady)
                player.Ask<HomeBaseObjectReadyToOpenResponse>("home_base/object/ready_to_open",
                    new HomeBaseObjectReadyToOpenRequest { ElementUid = element.Uid });
            // Without a storage the comparison with null is false, so such elements are passed
            // over.
            if (element.Storage?.GameCurrencies.Count > 0)
                player.Ask<HomeBaseObjectCollectResponse>("home_base/object/collect", new HomeBaseObjectCollectRequest { ElementUid = element.Uid });
        }
    }

    /// More shelves, when most are taken.
    public bool GrowStore()
    {
        var store = player.Inventory.GameCurrencyStorages[0];
        var next = Records.World.MetaGame.Shared.GameCurrencyStorageUpgrades.FirstOrDefault(upgrade => upgrade.UpgradeLevel == store.UpgradeLevel + 1);
        // True only when an upgrade was bought. With room for 10, it takes 9 or more used cells;
        // at the top level `next` is null and nothing is asked.
        return store.Cells.Count > store.CellsMaxCount - 2 && next is not null && CanPay(next.Price)
            && player.Ask<GameCurrencyStorageUpgradeResponse>("storage_upgrade",
                new GameCurrencyStorageUpgradeRequest { StorageUid = store.Uid }).Error is null;
    }

    public bool Make(string recipe) => Make(Records.World.Recipes.First(record => Path.GetFileNameWithoutExtension(record.Header.Source) == recipe));

    /// <summary>
    /// False without a workbench as well as on a refusal, so callers can't tell the two apart.
    /// </summary>
    private bool Make(Recipe recipe) => Find("Workbench") is { } bench && player.Ask<HomeBaseObjectProductionStartResponse>("home_base/object/start",
        new HomeBaseObjectProductionStartRequest { ElementUid = bench.Uid, RecipeId = recipe.Header.Id }).Error is null;

    /// Of what can be made now, that which lies there least.
    public bool MakeScarcest() => Records.World.Recipes.Where(recipe => CanPay(recipe.ResourcesExchange.InputResources))
        .OrderBy(recipe => player[recipe.ResourcesExchange.OutputResources.GameCurrencies[0].CurrencyEnumId]).Any(Make);

    /// Everything that the player may have, some of it at work.
    public void Grow(int levels)
    {
        foreach (string name in new[] { "WoodPile", "ScrapHeap", "Beehives", "Workbench", "NoticeBoard", "TrainingYard", "Smithy", "FlowerBed", "Lantern",
            "Lantern", "Bench" })
            Build(name);
        // Runs levels + 1 times. The last round only visits, so that the upgrades ordered in the
        // round before are opened too: 2 levels mean three visits and two rounds of upgrades.
        for (int level = 0; level <= levels; level++)
        {
            player.Wait(12);
            Visit();
            if (level < levels)
                foreach (var element in City.CityElements.OrderBy(element => KindOf(element).Type == HomeBaseObjectType.Base ? 0 : 1).ToList())
                    Upgrade(element);
        }
        player.Wait(5);
        player.Login();
        // Ordered after the last visit, so that the town is left with an upgrade under way.
        if (Find("Smithy") is { } smithy) Upgrade(smithy);
        foreach (string recipe in new[] { "Nails", "Varnish" }) Make(recipe);
        player.Wait(0.4);      // one thing is made, the next in the works
        player.Login();
    }

    public override string ToString() =>
        string.Join('\n', City.CityElements.Select(element =>
            $"Element {element.Uid}: {NameOf(KindOf(element))}, level {element.UpgradeLevel + 1}, {element.State}, at {element.Position.X}, {element.Position.Y}"));
}
