using Game.Floor;
using Game.Ui;

namespace Game.Meta;

/// Explains a power that goes off by chance.
[Dialog("Hero/InspectRandomPowerTriggerModal", TapOutsideToClose = true)]
public sealed partial class InspectRandomPowerTriggerModal : Modal
{
    private const float ListHeight = 420;

    private LocalizedTextLabel _nameText = null!;
    private StatList _textContentParent = null!;

    public static InspectRandomPowerTriggerModal Open() => UIModalService.Open<InspectRandomPowerTriggerModal>();

    protected override void Build()
    {
        var frame = DialogFrame.Build(this, hasCloseButton: true);
        _nameText = frame.Title;
        var scroll = Engine.Ui.Kit.Scroll(frame.AddRoom("List", ListHeight));
        _textContentParent = StatList.Create(scroll.Content!);
        frame.AddButton<ScalingButton>("go", 1, LocalizationEntries.UI_CLOSE).OnClick.AddListener(OnClosePressed);
    }
}
