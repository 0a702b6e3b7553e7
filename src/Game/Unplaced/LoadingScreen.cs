/*
 * Takes a hint picked by _hints and passes it to ShowHint.
 */
namespace Game.Ui;

public sealed partial class LoadingScreen
{
    public void ShowRandomHint() => ShowHint(_hints.PickHint());
}
