/*
 * Offers the calls by which the game reports events, with empty bodies, so that callers needn't
 * ask whether anybody listens. A derived class overrides those it wants to send.
 * SendOnboardingEvent is built on top of them: it packs its values into a dictionary and hands
 * that to SendGameEvent.
 */
using Google.Protobuf;
using Proto.Analytics;
using Proto.Tutorial;

namespace Game.Floor;

/// What the game reports about itself. Nothing happens unless a derived class sends it.
public partial class AnalyticsBase : Service
{
    /// <summary>
    /// There is nothing to wait for, so the service is ready at once.
    /// </summary>
    public override void OnInitService() => SignalReady();
    public override void OnDestroyService() { }

    public virtual string NotificationId { get; set; } = "";

    public virtual void Init() { }
    public virtual void Update() { }
    public virtual void SetValues(AnalyticsS2C? respAnalyticsValues, bool playerIsDeveloper) { }
    public virtual void SetSessionId(string newSessionId) { }
    public virtual void HelpDeskSetupLoginCustomFields(string orrishPlayerId, string shortVersion, string buildRev, string orrishAccessToken,
        string orrishEncodedAppEnv) { }
    public virtual void SetLimitedDataUseMode(bool enable) { }

    /// <summary>
    /// The two forms don't call each other; a sender that wants both kinds of event overrides both.
    /// </summary>
    public virtual void SendGameEvent(string type, Dictionary<string, object> evnt) { }
    public virtual void SendGameEvent(IMessage analyticsMessage) { }
    public virtual void LogIAP(string productName, double priceInUSD) { }
    public virtual void TutorialCompleted(TutorialId tutorialId) { }
    public virtual void PlayerLevelUp(int newLevel) { }
    public virtual void BoughtFreeChest() { }
    public virtual void SceneChanged(string newSceneName) { }
    public virtual void ScreenOpened(string screenClassName) { }

    /// <summary>
    /// Not virtual: it reaches a derived class through the dictionary form of SendGameEvent.
    /// </summary>
    public void SendOnboardingEvent(int sequence, string reason) =>
        SendGameEvent("onboarding_step", new Dictionary<string, object> { ["sequence"] = sequence, ["reason"] = reason });
}
