namespace Game.Ui;

/// Shows the bar of currencies above the screens that want it.
public sealed partial class TopBarService : ComponentService
{
    public override void OnInitService() => SignalReady();

    public override void OnDestroyService() { }

    public void SetSceneLayoutConfig(bool visible, TopBarLayoutConfig? layoutConfig) { }
    public void PushLayoutConfig(bool visible, TopBarLayoutConfig? layoutConfig, ref int ticket) { }
    public void PopLayoutConfig(ref int ticket) => ticket = 0;
    public void SetOrderLayerOverModal(Modal modal) { }
}

/// What the top bar shows, line by line.
[Authored]
public sealed class TopBarLayoutConfig;
