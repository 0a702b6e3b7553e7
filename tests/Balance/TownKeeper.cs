using Battles;
using Proto.GameData.HomeBase;
using Proto.Player.PlayerHomeBase;

namespace Balance;

/// What somebody who looks after their town does there.
internal static class TownKeeper
{
    private static readonly string[] Wishes = ["WoodPile", "ScrapHeap", "Workbench", "NoticeBoard", "Beehives", "TrainingYard", "Smithy"];

    /// Of each good, so much stays for the town itself.
    public static int KeptOf(ulong good) =>
        BackendPlayer.Records.FindByValue<Proto.GameData.Currency.Currency>(good)!.GameCurrencyStorageStackMaxSize > 0 ? 10 : 300;

    /// New buildings first, then the workshop, then what is cheapest; the workbench makes what there is least of. Answers how much was begun.
    public static int Begin(Town town)
    {
        int begun = Wishes.Count(name => town.Find(name) is null && town.CanPay(Town.PriceOf(name)) && town.Build(name) is not null);
        foreach (var element in town.Elements.Where(element =>
            element.State is CityElementState.Idle or CityElementState.Producing && Town.KindOf(element).Type != HomeBaseObjectType.Obstacle)
            .OrderBy(element => Town.KindOf(element).Type == HomeBaseObjectType.Base ? 0 : 1).ThenBy(element => element.UpgradeLevel).ToList())
            if (Town.NextOf(element)?.CostAndTime is { } work && town.CanPay(work.Cost + work.InputResources) && town.Upgrade(element)) begun++;
        while (town.MakeScarcest()) begun++;
        begun += town.Elements.Where(element =>
            element.State == CityElementState.Idle && Town.KindOf(element) is { Type: HomeBaseObjectType.Obstacle } kind
                && kind.Upgrades[0].CostAndTime is { } work && town.CanPay(work.Cost)).ToList().Count(town.Clear);
        return begun + (town.GrowStore() ? 1 : 0);
    }
}
