/*
 * Adds members to several services: hooks for analytics, the steps and requests of game speed, the
 * modals and hints a client must be able to show, and settings read by name. The parts don't
 * depend on one another.
 */
using System.Globalization;
using Game.Client;
using Game.Ui;
using Proto;

namespace Game.Floor;

public partial class AnalyticsBase
{
    /// <summary>
    /// Does nothing unless a subclass overrides it, so an analytics backend takes up just the
    /// events it wants.
    /// </summary>
    public virtual void StartedPlayingLevel(string levelRef, int difficulty) { }
    public virtual void FinishedPlayingLevel(string levelRef, int difficulty, bool success, bool first) { }
}

public sealed partial class GameTimeService
{
    /// <summary>
    /// Sorted from slow to fast, so moving the index by one changes the speed by one step. Index 5
    /// is normal speed; TIME_SCALE_LOW and TIME_SCALE_HIGH are the entries at 1 and 11.
    /// </summary>
    public static readonly float[] TIME_SCALES = [0.01f, 0.1f, 0.3f, 0.5f, 0.7f, 1, 1.2f, 1.5f, 2, 2.5f, 3, 5, 8, 10, 20];
    public const int TIME_SCALE_CENTER_IDX = 5;
    public const float TIME_SCALE_LOW = 0.1f, TIME_SCALE_HIGH = 5;

    /// <summary>
    /// The wish of this one requester, not the speed in force; 1 if it has made none.
    /// </summary>
    public float GetTimeScale(Requester id) => _gate.GetValueOfOperator(id, out float wish) ? wish : 1;

    public string GetDebugString() =>
        string.Join('\n', _gate.GetOperatorsAndValues().Select(wish => string.Create(CultureInfo.InvariantCulture, $"{wish.Key} = {wish.Value}")));
}

public partial interface IClientInterface
{
    void ShowSettingsModal();
    /// <summary>
    /// A null result means that no modal was opened.
    /// </summary>
    Modal? ShowRateTheGameModal(ClientLevelFlow? flow, string matchId);
    Modal? ShowPrizeModal(Prize prize);
    bool GetSpotRect(UIElementId elementId, bool useParentRect, out Rect rect, out float squircleness);
    void AdvanceDialogue();
    void ShowHandDrag(Vector2 from, Vector2 to, float initDelay, float dragDuration, float repeatDelay);
    void ShowHandHold(Vector2 pos, float initDelay);
    Modal? ShowChestModal(ChestReward reward);
    void ShowSelectTeamModal(SavedLoadout.Types.SavedLoadoutSlot currentSlot, Action<SavedLoadout.Types.SavedLoadoutSlot> callback);
}

public sealed partial class Profiling
{
    /// Sends the report whatever it says.
    public void SelfReportBadExperience(string reason) => _report.SelfReported = reason;
}

public static partial class Settings
{
    /// <summary>
    /// Staging shares the client of development, so changing that one changes both.
    /// </summary>
    public static string OrrishStagingClientId => OrrishDevClientId;

    public static string OrrishStagingClientSecret => OrrishDevClientSecret;

    /// <summary>
    /// The property's name is also the key it is looked up by, so renaming it changes which setting
    /// is read.
    /// </summary>
    public static string ANDROID_PACKAGE_NAME => Get(nameof(ANDROID_PACKAGE_NAME));
    public static string STORE_PUBLIC_KEY => Get(nameof(STORE_PUBLIC_KEY));
    public static string HelpDeskAppId => Get(nameof(HelpDeskAppId));
    public static string HelpDeskClientId => Get(nameof(HelpDeskClientId));
}
