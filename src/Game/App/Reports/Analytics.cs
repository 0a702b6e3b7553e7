/*
 * Sends game events to the publisher through one shared GameAnalytics, and milestones to a second
 * service that may still be starting. Work for the second service is queued as actions, which
 * Update runs once CrashReportInit has left its initializing state, or discards if it failed. Game
 * events don't wait in that queue. The save game remembers the last reported version and the free
 * chest, so that neither is reported again.
 */
using Game.Backend.Sdk;
using Game.Floor;
using Google.Protobuf;
using Proto.Analytics;
using Proto.Tutorial;
using SdkAnalytics = Game.Backend.Sdk.Analytics;
using Player = Game.Backend.Player;

namespace Game.App;

/// Tells the publisher what happens in the game, and a milestone now and then to the crash reporter's service.
/// All objects of this class share what they know.
public sealed partial class Analytics : AnalyticsBase
{
    /// <summary>
    /// There is no lock, so Queue and Update have to be called on the same thread.
    /// </summary>
    private static readonly List<Action> _pendingAnalyticsServiceCalls = [];
    private static GameAnalytics? _gameAnalytics;

    public Analytics()
    {
        CrashReporter.ReportUncaughtExceptionsAsFatal = true;
        CrashReporter.SetCustomKey("rev", MirethalBuildInfo.BuildTag);
        CrashReporter.SetCustomKey("with_cheats", MirethalBuildInfo.Cheats.ToString());
        CrashReporter.SetCustomKey("build_date", MirethalBuildInfo.Date);
        CrashReporter.SetCustomKey("in_focus", "true");
        CrashReporter.SetCustomKey("pod_id", "");
        CrashReporter.SetCustomKey("session_id", "");
        CrashReporter.SetCustomKey("level_load_counter", "0");
        CrashReporter.SetCustomKey("last_focus_loss_duration", "");
        CrashReporter.SetCustomKey("last_dungeon_id", "unknown");
        // A further object keeps the existing GameAnalytics, and with it the server's values and
        // the notification id.
        _gameAnalytics ??= new GameAnalytics();
    }

    /// <summary>
    /// Needs the constructor to have run once, as that creates the shared object.
    /// </summary>
    public override string NotificationId { get => _gameAnalytics!.NotificationId; set => _gameAnalytics!.NotificationId = value; }

    /// Milestones wait until it is known whether their service runs.
    public override void Update()
    {
        if (_pendingAnalyticsServiceCalls.Count == 0 || CrashReportInit.State == CrashReportInit.InitState.Initializing) return;
        // The list is copied and emptied before the calls run: a call that queues another would
        // otherwise change the list during the loop. The new one waits for the next Update.
        var calls = _pendingAnalyticsServiceCalls.ToArray();
        _pendingAnalyticsServiceCalls.Clear();
        // The list is already empty here, so after a failure the milestones are dropped and don't
        // pile up.
        if (CrashReportInit.State == CrashReportInit.InitState.Failed) return;
        foreach (var call in calls) call();
    }

    private static void Queue(Action call) => _pendingAnalyticsServiceCalls.Add(call);
    private static void LogMilestone(string name, params (string Name, object Value)[] parameters) => Queue(() => Milestones.Log(name, parameters));

    /// For both.
    private static void LogPostInstallEvent(string name)
    {
        SdkAnalytics.LogPostInstallEventStatic(name);
        LogMilestone(name);
    }

    public override void SetValues(AnalyticsS2C? respAnalyticsValues, bool playerIsDeveloper)
    {
        // Null is passed on as well; GameAnalytics then drops events until new values come.
        _gameAnalytics!.SetValues(respAnalyticsValues);
        if (respAnalyticsValues is { } values)
        {
            // Read now and not inside the queued action, which may run much later, when another
            // server could be in use.
            string server = Player.EffectiveServerUrl;
            // Queued ahead of the login milestone, so that the user is set by the time it is
            // logged.
            Queue(() => (Milestones.UserId, Milestones.UserProperties["displayname"]) = (values.UserId, values.DisplayName));
            LogMilestone(Milestones.Login);
            Queue(() =>
            {
                CrashReporter.UserId = values.CrashLoggingId;
                CrashReporter.SetCustomKey("server", server);
            });
        }
        ReportUpdate();
    }

    /// A new installation has no last version, and keeps none.
    private static void ReportUpdate()
    {
        // With "1.0" saved and "1.1" running, the update is reported and "1.1" saved; at the next
        // start both are equal and nothing happens.
        if (Rozaru.SaveGame.Get() is not { } savegame || savegame.Load().Analytics is not { LastGameVersion.Length: > 0 } known
            || known.LastGameVersion == Game.App.Init.GetLongVersion())
            return;
        LogPostInstallEvent("update");
        known.LastGameVersion = Game.App.Init.GetLongVersion();
        savegame.Save();
    }

    public override void SetSessionId(string newSessionId) => _gameAnalytics!.SetSessionId(newSessionId);

    /// <summary>
    /// Does nothing while there is no support wrapper.
    /// </summary>
    public override void HelpDeskSetupLoginCustomFields(string orrishPlayerId, string shortVersion, string buildRev, string orrishAccessToken,
        string orrishEncodedAppEnv) =>
        SupportSDKWrapper.Instance?.SetupLoginCustomFields(orrishPlayerId, shortVersion, buildRev, orrishAccessToken, orrishEncodedAppEnv);

    public override void SendGameEvent(string type, Dictionary<string, object> evnt) => _gameAnalytics!.SendEvent(type, evnt);

    /// The message's type says what the event is called.
    public override void SendGameEvent(IMessage analyticsMessage)
    {
        // The name is an option on the message's descriptor. A message without one, or with an
        // empty one, is logged as an error and not sent.
        if (analyticsMessage.Descriptor.GetOptions()?.GetExtension(AnalyticsEventOptionsExtensions.EventName) is not { Length: > 0 } name)
        {
            EngineConsole.Error("Analytics event data structure does not define the event name");
            return;
        }
        var fields = new Dictionary<string, object>();
        // The keys are the field names from the proto definition, and ValueOf turns lists and
        // enums into text.
        foreach (var field in analyticsMessage.Descriptor.Fields.InFieldNumberOrder())
            fields[field.Name] = GameAnalytics.ValueOf(field, field.Accessor.GetValue(analyticsMessage));
        SendGameEvent(name, fields);
    }

    public override void LogIAP(string productName, double priceInUSD) =>
        LogMilestone("purchase_completed", ("product_id", productName), (Milestones.Value, priceInUSD), (Milestones.Currency, "USD"));

    public override void TutorialCompleted(TutorialId tutorialId)
    {
        // Only this one tutorial counts as the milestone for completion, and it is also reported
        // under its own name like the others.
        if (tutorialId == TutorialId.LevelFirstHero) LogMilestone(Milestones.TutorialComplete);
        LogPostInstallEvent("tutorial_completion_" + tutorialId);
    }

    public override void PlayerLevelUp(int newLevel)
    {
        // Doesn't use LogPostInstallEvent, because the two services get different forms: level 7
        // is the name "level_up_7" for one, and a level-up with the parameter 7 for the other.
        SdkAnalytics.LogPostInstallEventStatic($"level_up_{newLevel}");
        LogMilestone(Milestones.LevelUp, (Milestones.Level, newLevel));
    }

    public override void BoughtFreeChest()
    {
        // Goes on only if the save game has analytics data with the flag still false; the flag is
        // set below, so later chests end here.
        if (Rozaru.SaveGame.Get() is not { } savegame || savegame.Load().Analytics is not { BoughtFreeChest: false } known) return;
        LogPostInstallEvent("open_free_storechest");
        known.BoughtFreeChest = true;
        savegame.Save();
    }

    public override void ScreenOpened(string screenClassName) => SendGameEvent("screen_opened", new() { ["screen_class_name"] = screenClassName });
}
