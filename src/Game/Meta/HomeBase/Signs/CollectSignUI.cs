namespace Game.Meta;

/// There is something to fetch: the first of the goods.
public sealed class CollectSignUI : BuildingSignUI
{
    private protected override void Build(UiRect sign, HomeBaseBuilding building, HomeBaseServerRepository repository) =>
        AddBubble(sign, building, BuildingDetailModal.GoodOf(repository.GetCityElement(building)?.Storage)?.DisplayedSprite?.Address);
}
