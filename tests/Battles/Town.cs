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
    private City City => player.Documents.State.SnapshotUpdate.HomeBase.Cities[0];
    private static HomeBaseObject KindOf(CityElement element) => Records.FindByValue<HomeBaseObject>(element.ObjectId)!;
    private static string NameOf(HomeBaseObject kind) => Path.GetFileNameWithoutExtension(kind.Header.Source);

    public CityElement? Find(string name) => City.CityElements.FirstOrDefault(element => NameOf(KindOf(element)) == name);

    /// On the first free place from the middle on. Nothing when it is refused.
    public CityElement? Build(string name)
    {
        var value = Records.ValuesOf(EnumType.HomeBaseObject).First(value => NameOf(Records.Find<HomeBaseObject>(value.AssetId)!) == name);
        var size = Records.Find<HomeBaseObject>(value.AssetId)!.Size;
        if (FreePlace(size.X, size.Y) is not { } place) return null;
        var reply = player.Ask<HomeBaseObjectBuyResponse>("home_base/object/buy", new HomeBaseObjectBuyRequest { ObjectId = value.Id, Position = new() { X = place.X, Y = place.Y } });
        return reply.Error is null ? City.CityElements.First(element => element.Uid == reply.ElementUid) : null;
    }

    private (int X, int Y)? FreePlace(int width, int height)
    {
        bool IsFree(int x, int y) => City.CityElements.All(other => KindOf(other).Size is var taken
            && (x >= other.Position.X + taken.X + 1 || other.Position.X >= x + width + 1 || y >= other.Position.Y + taken.Y + 1 || other.Position.Y >= y + height + 1));
        return (from x in Enumerable.Range(-HalfGrid, 2 * HalfGrid - width)
                from y in Enumerable.Range(-HalfGrid, 2 * HalfGrid - height)
                where IsFree(x, y)
                orderby x * x + y * y
                select ((int, int)?)(x, y)).FirstOrDefault();
    }

    public bool Upgrade(CityElement element) => player.Ask<HomeBaseObjectUpgradeResponse>("home_base/object/upgrade", new HomeBaseObjectUpgradeRequest { ElementUid = element.Uid }).Error is null;

    /// Looks after everything that has become ready.
    public void Visit()
    {
        player.Login();
        foreach (var element in City.CityElements.ToList())
        {
            if (element.State is CityElementState.ConstructionReady or CityElementState.UpgradeReady or CityElementState.ClearReady)
                player.Ask<HomeBaseObjectReadyToOpenResponse>("home_base/object/ready_to_open", new HomeBaseObjectReadyToOpenRequest { ElementUid = element.Uid });
            if (element.Storage?.GameCurrencies.Count > 0) player.Ask<HomeBaseObjectCollectResponse>("home_base/object/collect", new HomeBaseObjectCollectRequest { ElementUid = element.Uid });
        }
    }

    public bool Make(string recipe) => Find("Workbench") is { } bench && player.Ask<HomeBaseObjectProductionStartResponse>("home_base/object/start", new HomeBaseObjectProductionStartRequest
    {
        ElementUid = bench.Uid, RecipeId = Records.World.Recipes.First(record => Path.GetFileNameWithoutExtension(record.Header.Source) == recipe).Header.Id,
    }).Error is null;

    /// Everything that the player may have, some of it at work.
    public void Grow(int levels)
    {
        foreach (string name in new[] { "WoodPile", "ScrapHeap", "Beehives", "Workbench", "NoticeBoard", "TrainingYard", "Smithy", "FlowerBed", "Lantern", "Lantern", "Bench" }) Build(name);
        for (int level = 0; level <= levels; level++)
        {
            player.Wait(12);
            Visit();
            if (level < levels)
                foreach (var element in City.CityElements.OrderBy(element => KindOf(element).Type == HomeBaseObjectType.Base ? 0 : 1).ToList()) Upgrade(element);
        }
        if (Find("Smithy") is { } smithy) Upgrade(smithy);
        foreach (string recipe in new[] { "Nails", "Varnish" }) Make(recipe);
        player.Wait(0.1);
        player.Login();
    }

    public override string ToString() => string.Join('\n', City.CityElements.Select(element => $"Element {element.Uid}: {NameOf(KindOf(element))}, level {element.UpgradeLevel + 1}, {element.State}, at {element.Position.X}, {element.Position.Y}"));
}
