namespace Game.App;

/// What the game reports about itself. Nothing happens unless a derived class sends it.
public abstract partial class AnalyticsBase : Service
{
    public override void OnInitService() => SignalReady();
    public override void OnDestroyService() { }
}
