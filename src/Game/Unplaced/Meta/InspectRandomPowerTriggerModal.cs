/*
 * Shows a random power's name and a scrolling list of stats for the powers it aims. Build creates
 * the title, list and close button; Setup then fills them from a definition, so it must come after
 * Open.
 */
using Game.Battle;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto.GameData.Perks;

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
        // The stat rows live inside the scroll content, so a long list scrolls within the fixed
        // height.
        _textContentParent = StatList.Create(scroll.Content!);
        frame.AddButton<ScalingButton>("go", 1, LocalizationEntries.UI_CLOSE).OnClick.AddListener(OnClosePressed);
    }

    public InspectRandomPowerTriggerModal Setup(RandomPowerTriggerDef def)
    {
        _nameText.SetLocalizationReference(LocalizationGlobals.MetaGame(def.LocalizedName ?? ""));
        // A definition without an aimed power gives an empty list and just the title. Rows are
        // added to those already there.
        foreach (var power in def.AimedPowerDef?.Powers ?? [])
            _textContentParent.Add(StatsOutputTools.CreateStatsOutput(power, 1, 1, 1, false, false, null), false);
        return this;
    }
}
