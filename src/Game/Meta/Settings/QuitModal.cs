using Game.Floor;
using Game.Ui;

namespace Game.Meta;

/// Asks before the game ends.
[Dialog("System/QuitModal", TapOutsideToClose = true)]
public sealed class QuitModal : Modal
{
    public static QuitModal Open() => UIModalService.Open<QuitModal>();

    protected override void Build()
    {
        var frame = DialogFrame.Build(this);
        frame.Title.SetLocalizationReference(LocalizationEntries.UI_QUIT_GAME);
        frame.AddMessage().SetLocalizationReference(LocalizationEntries.UI_WANT_TO_QUIT);
        frame.AddButton<ScalingButton>("stop", 1, LocalizationEntries.UI_QUIT).OnClick.AddListener(OnQuit);
        frame.AddButton<ScalingButton>("go", 1.4f, LocalizationEntries.UI_CANCEL).OnClick.AddListener(OnCancel);
    }

    public void OnCancel() => Close();
    public void OnQuit() => Host.Current.IsQuitting = true;
    public override void OnBackPressed() => Close();
}
