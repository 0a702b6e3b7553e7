using Game.Ui;

namespace Game.Meta;

/// Ruins that only show themselves. Those that can be repaired open the dialog of the main building.
[Dialog("HomeBase/RuinsDetailModal", TapOutsideToClose = true)]
public sealed class RuinsDetailModal : BuildingDetailModal
{
    public static RuinsDetailModal Open() => UIModalService.Open<RuinsDetailModal>();

    private protected override void BuildBody() { }
}
