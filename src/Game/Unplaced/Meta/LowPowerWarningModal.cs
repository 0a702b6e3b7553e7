/*
 * Warns of low power with three hints, then offers to go back or play. Build makes the fixed
 * content and keeps the play button; Setup later attaches what playing means, so the caller runs
 * it after Open.
 */
using Engine.Ui;
using Game.Battle;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto.GameData.Perks;

namespace Game.Meta;

/// Warns before a battle that will be hard. Who plays all the same, plays.
[Dialog("Loadout/LowPowerWarningModal", TapOutsideToClose = true)]
public sealed partial class LowPowerWarningModal : Modal
{
    /// <summary>
    /// Has no listener until Setup runs.
    /// </summary>
    private ScalingButton _playButton = null!;

    public static LowPowerWarningModal Open() => UIModalService.Open<LowPowerWarningModal>();

    protected override void Build()
    {
        var frame = DialogFrame.Build(this);
        frame.Title.SetLocalizationReference(LocalizationEntries.MSG_LOW_POWER_TITLE);
        frame.AddMessage().SetLocalizationReference(LocalizationEntries.MSG_LOW_POWER_DESC);
        AddHint(frame, "up", LocalizationEntries.UI_LOW_POWER_INFO_ONE);
        AddHint(frame, "book", LocalizationEntries.UI_LOW_POWER_INFO_TWO);
        AddHint(frame, "page-battle", LocalizationEntries.UI_LOW_POWER_INFO_THREE);
        // Going back only closes the dialog; the play action is not called.
        frame.AddButton<ScalingButton>("neutral", 1, LocalizationEntries.UI_BACK).OnClick.AddListener(OnClosePressed);
        _playButton = frame.AddButton<ScalingButton>("go", 1, LocalizationEntries.UI_PLAY);
    }

    /// <summary>
    /// Lays out one hint: a framed row, a picture at the left and text beside it.
    /// </summary>
    private static void AddHint(DialogFrame frame, string icon, LocalizedKey text)
    {
        var row = frame.AddRoom("Hint", 96);
        Kit.Frame(row, "row").Rect.Fill(-8, 0, -8, 0);
        var sign = Kit.Picture(row, icon);
        // Centred 44 from the left edge and 62 wide, the picture spans 13 to 75, clear of the text
        // inset of 96.
        sign.Rect.Center(new Vector2(0, 0.5f), new Vector2(44, 2), new Vector2(62, 62));
        sign.KeepsAspect = true;
        var line = GameKit.Print(row, 32, text);
        line.Rect.Fill(96, 6, 10, 2);
        (line.Align, line.SmallestSize) = (TextAlign.Left, 22);
    }

    public void Setup(Action onClickPlay)
    {
        // Drops earlier listeners, so a second Setup replaces the play action instead of adding to
        // it.
        _playButton.OnClick.RemoveAllListeners();
        _playButton.OnClick.AddListener(onClickPlay);
        _playButton.OnClick.AddListener(Close);
    }
}
