/*
 * Builds a fixed dialog with a title, a message and an OK button. Nothing needs to be set after
 * Open, because all texts come from localization entries.
 */
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

/// Explains battles that run somewhere else.
[Dialog("System/CloudBattleInfoModal")]
public sealed class CloudBattleInfoModal : Modal
{
    public static CloudBattleInfoModal Open() => UIModalService.Open<CloudBattleInfoModal>();

    protected override void Build()
    {
        var frame = DialogFrame.Build(this, hasCloseButton: true);
        frame.Title.SetLocalizationReference(LocalizationEntries.MENU_CLOUD_BATTLE);
        frame.AddMessage().SetLocalizationReference(LocalizationEntries.MENU_CLOUD_BATTLE_MESSAGE);
        // OK uses the OnClosePressed handler, so it closes the dialog like a close press.
        frame.AddButton<ScalingButton>("go", key: LocalizationEntries.UI_OK).OnClick.AddListener(OnClosePressed);
    }
}
