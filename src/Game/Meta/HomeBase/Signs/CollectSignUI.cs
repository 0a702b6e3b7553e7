using Proto.GameData.HomeBase;

namespace Game.Meta;

/// There is something to fetch: the first of the goods. A mine that has stopped calls out.
public sealed class CollectSignUI : BuildingSignUI
{
    private protected override void Build(UiRect sign, HomeBaseBuilding building, HomeBaseServerRepository repository) =>
        AddBubble(sign, building, building.Config?.Type == HomeBaseObjectType.Mine
            ? "Kit[exclamation]" : BuildingDetailModal.GoodOf(repository.GetCityElement(building)?.Storage)?.DisplayedSprite?.Address);
}
