namespace Game.Ui;

/// Shows the bar of currencies above the screens that want it.
public sealed partial class TopBarService : ComponentService
{
    public override void OnInitService() => SignalReady();

    public override void OnDestroyService() { }
}
