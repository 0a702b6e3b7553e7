using Engine.Ui;
using Game.Floor;
using Game.Ui;
using Proto.GameData.HomeBase;
using Proto.Player.PlayerHomeBase;

namespace Game.Meta;

/// A building that makes a good, and the way to it.
public sealed class GoodsSourceUI : Component
{
    private HomeBaseServerRepository _repository = null!;
    private CityElement? _cityElement;
    private ulong _enumId;

    public bool OwnBuilding => _cityElement is not null;

    public static GoodsSourceUI Create(Transform parent, HomeBaseServerRepository repository, ulong enumId, HomeBaseObject homeBaseObject)
    {
        var row = BuildingDetailModal.Row(parent, 112);
        return row.Object.Add<GoodsSourceUI>(source =>
        {
            (source._repository, source._enumId, source._cityElement) = (repository, enumId, repository.GetFirstElementByEnumId(enumId));
            BuildingDetailModal.PictureIn(row, homeBaseObject.Icon?.Address, 86, 16);
            BuildingDetailModal.LineIn(row, 30, 120, 196, 50, 12).SetLocalizationReference(LocalizedKey.FromTextRef(homeBaseObject.Name));
            BuildingDetailModal.LineIn(row, 24, 120, 196, 14, 58, isSecond: true)
                .SetLocalizationReference(homeBaseObject.Type == HomeBaseObjectType.Factory
                    ? LocalizationEntries.UI_CREATED_AT : LocalizationEntries.UI_GATHER);
            var go = GameKit.Button<UIGenericButton>(row, "neutral", LocalizationEntries.MENU_HOME_GO_THERE, source.OnGoToButtonClick, 38);
            go.Rect.Center(new Vector2(1, 0.5f), new Vector2(-102, 2), new Vector2(250, 120));
            go.Transform.LocalScale = new Vector3(0.7f, 0.7f, 1);
            go.SetDimmed(!source.OwnBuilding);
        });
    }

    private void OnGoToButtonClick()
    {
        if (!OwnBuilding && _repository.GetAvailableObjectsToBuild().FirstOrDefault(entry => entry.ObjectId == _enumId)?.CanBuild != true)
        {
            TolvenarkFloatingTextManager.ShowToastText("info", LocalizationEntries.MSG_MISSING_BUILDING);
            return;
        }
        var (id, element) = (_enumId, _cityElement);
        Rozaru.Modals.Get()?.CloseAllModal(true, true);
        Shell.Instance!.AddDelayedAction(5, () =>
        {
            if (MainMenuScene.Instance is not { } menu || !menu.CanGoToPanelWithToastText(MenuPanel.HomeBase)) return;
            menu.GoToPanel(MenuPanel.HomeBase);
            (menu.GetCurrentPanel() as HomeBasePanel)?.TryToSelectCityElementWithFallbacks(id, element);
        });
    }
}
