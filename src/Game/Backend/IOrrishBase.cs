namespace Game.Backend;

public enum InitResult { Ok, Banned, Retry }

/// The publisher's services as the game uses them: identity, purchases, ads, news and consents.
public partial interface IOrrishBase : IService<TimeService>
{
    void Configure(string version, string buildId, IdentitySessionParameters templateParams);
    Task<InitResult> InitAsync();
    void Update();
    void OnApplicationFocus(bool focused);
    bool Ready { get; }

    string GetPlayerId();
    string GetCustomerId();
    string GetAccessToken();
    string GetAppEnv();
    string GetEncodedAppEnv();
    bool HasRestorableSession { get; }

    string GetLocalizedPrice(string catalogTag);
    /// In millionths of the currency's unit, and as the store writes it; 0 for what it does not sell.
    (ulong Micros, string Text) GetProductPrice(string catalogTag);

    void RegisterAdPlacement(string placement);
    void InitAds();
    bool AnyAdIsShowing();
}
