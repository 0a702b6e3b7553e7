namespace Game.Ui;

/// Flies rewards to where they belong.
public sealed partial class DooberService : ComponentService
{
    public override void OnInitService() => SignalReady();

    public override void OnDestroyService() { }
}
