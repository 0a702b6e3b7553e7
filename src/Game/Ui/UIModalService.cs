namespace Game.Ui;

/// Opens, stacks and closes dialogs.
public sealed partial class UIModalService : Service
{
    public override void OnInitService() => SignalReady();

    public override void OnDestroyService() { }
}
