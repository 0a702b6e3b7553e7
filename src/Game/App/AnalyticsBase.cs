/*
 * Gives the game one set of reporting calls whose bodies are empty, so callers need not ask
 * whether anything is being sent. A derived class overrides the calls that it supports. The
 * service signals ready as soon as it starts, as there is nothing to wait for.
 */
using Proto.Analytics;

namespace Game.App;

/// What the game reports about itself. Nothing happens unless a derived class sends it.
public partial class AnalyticsBase : Service
{
    public override void OnInitService() => SignalReady();
    public override void OnDestroyService() { }

    public virtual string NotificationId => "";
    public virtual void Update() { }
    public virtual void ScreenOpened(string screenName) { }
    public virtual void SetSessionId(string sessionId) { }
    public virtual void OnLogin(AnalyticsS2C? values, bool isDeveloper) { }
    public virtual void SetHelpDeskLogin(string playerId, string version, string buildTag, string accessToken, string appEnv) { }
    public virtual void BoughtFreeChest() { }
    public virtual void SetLimitedDataUseMode(bool isLimited) { }
}
