namespace Game.Backend;

/// Stands in for the publisher's services where there are none: one player a device, no shop, no ads.
public sealed partial class OfflineOrrish : Service<TimeService>, IOrrishBase
{
    private const string PlayerKey = "offlinePlayer";

    public override void OnInitService(ServiceRef<TimeService> time) => SignalReady();
    public override void OnDestroyService() { }

    public bool Ready { get; private set; }
    public bool HasRestorableSession => true;

    public void Configure(string version, string buildId, IdentitySessionParameters templateParams) { }

    public Task<InitResult> InitAsync()
    {
        Ready = true;
        return Task.FromResult(InitResult.Ok);
    }

    public void Update() { }
    public void OnApplicationFocus(bool focused) { }

    public string GetPlayerId()
    {
        if (!Preferences.Has(PlayerKey)) Preferences.Set(PlayerKey, Guid.NewGuid().ToString("N"));
        return Preferences.Get(PlayerKey);
    }

    public string GetCustomerId() => GetPlayerId()[..8];
    public string GetAccessToken() => GetPlayerId();
    public string GetAppEnv() => "";
    public string GetEncodedAppEnv() => "";

    public string GetLocalizedPrice(string catalogTag) => "";
    public (ulong Micros, string Text) GetProductPrice(string catalogTag) => (0, "");

    public void RegisterAdPlacement(string placement) { }
    public void InitAds() { }
    public bool AnyAdIsShowing() => false;
}
