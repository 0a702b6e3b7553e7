using Engine.Ui;
using Proto.GameData.HomeBase;

namespace Game.Meta;

/// There is something to fetch: the first of the goods. A mine that has stopped calls out.
public sealed class CollectSignUI : BuildingSignUI
{
    private protected override AssetReference TemplateFor(HomeBaseBuilding building, HomeBaseServerRepository repository) => HomeBaseConfig.CollectSignTemplate;

    private protected override void Prepare(UiRect sign, HomeBaseBuilding building, HomeBaseServerRepository repository)
    {
        base.Prepare(sign, building, repository);
        string? picture = building.Config?.Type == HomeBaseObjectType.Mine
            ? "Kit[exclamation]" : BuildingDetailModal.GoodOf(repository.GetCityElement(building)?.Storage)?.DisplayedSprite?.Address;
        if (!string.IsNullOrEmpty(picture)) sign.Find("Room/Drop/Icon")?.Object.Get<Image>()?.Sprite = Engine.Assets.LoadNow<Sprite>(picture).Result;
    }
}
