using Game.Ui;

namespace Game.Meta;

/// What has no dialog of its own only shows itself.
[Dialog("HomeBase/DefaultBuildingDetailModal", TapOutsideToClose = true)]
public sealed class HomeBaseObjectInfoModal : BuildingDetailModal
{
    public static HomeBaseObjectInfoModal Open() => UIModalService.Open<HomeBaseObjectInfoModal>();

    private protected override void BuildBody() { }
}
