/*
 * Schedules reminders when the game leaves the front, and on its return hands the analytics the
 * data of the notification last responded to. ScheduleNotifications builds the trigger table
 * first, since ScheduleNotification takes its times from there, and then renews the daily-bonus
 * reminders. Both kinds end in Schedule, which derives a fixed id from the key, so a new reminder
 * takes the place of an older one with the same key.
 */
using System.Buffers.Binary;
using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using Game.Backend;
using Game.Floor;
using Proto;
using TimeTrigger = Proto.LocalNotification.Types.TimeTrigger;

namespace Game.App;

/// Leaves reminders with the system whenever the player turns away, and says which one brought them back.
public sealed partial class VendrelNotificationManager : Component
{
    private const string Group = "default", SmallIcon = "ic_notification", DailyKey = "daily";
    private const int MostDailyReminders = 3;
    private static readonly TimeSpan _shortestNotice = TimeSpan.FromSeconds(5);

    /// When each trigger happens, in local time. None: it won't. Triggers that aren't in here happen now.
    private readonly Dictionary<TimeTrigger, List<DateTime>?> _timeTriggers = [];

    private static Player? Player => Rozaru.Player.Get();

    /// <summary>
    /// Asked on the first frame as well, so that a start from a notification is noted without a
    /// change of focus.
    /// </summary>
    protected override void OnFirstFrame() => SetAnalyticsNotification();
    protected override void OnEnabled() => Host.FrontChanged += OnFocusChanged;
    protected override void OnDisabled() => Host.FrontChanged -= OnFocusChanged;

    private void OnFocusChanged(bool hasFocus)
    {
        if (hasFocus) SetAnalyticsNotification();
        else if (Init.Instance is not null && DeviceNotifications.Active.Initialized) ScheduleNotifications();
    }

    private static void SetAnalyticsNotification()
    {
        if (Rozaru.Analytics.Get() is { } analytics) analytics.NotificationId = DeviceNotifications.Active.LastRespondedNotification?.Data ?? "";
    }

    public void ScheduleNotifications()
    {
        // Without a logged-in player and an inventory there are no timers or rewards to reckon
        // with, and what was scheduled before stays.
        if (Player is not { IsLoggedIn: true, Inventory: not null } player) return;
        BuildTimeTriggersTable();
        foreach (var notification in player.GameConfiguration.World?.LocalNotifications?.Notifications ?? []) ScheduleNotification(notification);
        ScheduleDailyBonusNotifications();
    }

    private void ScheduleNotification(LocalNotification notification)
    {
        if (!notification.Enabled) return;
        // A missing trigger becomes now, so its offset alone decides. A null list is kept, and the
        // loop below then doesn't run.
        if (!_timeTriggers.TryGetValue(notification.TimeTrigger, out var times)) times = [DateTime.Now];
        for (int i = 0; i < times?.Count; i++)
        {
            // The first time keeps the bare id and later ones get a number: "x", "x_1", "x_2".
            string key = i == 0 ? notification.Id : $"{notification.Id}_{i}";
            if (Shift(times[i], notification.Offset) is not { } time)
            {
                Log.Notifications?.Error($"{notification.Id}: \"{notification.Offset}\" is no offset");
                return;
            }
            Log.Notifications?.Log($"Scheduled notification [{key}] {time.ToLocalTime()} - {time}");
            // Times already past, or less than five seconds away, are not scheduled.
            if (time - DateTime.Now >= _shortestNotice) Schedule(key, time, TextOf(notification.Title), TextOf(notification.Body) ?? "", key);
        }
    }

    /// "2|18:00" is two days later, at six in the evening where the player lives.
    private static DateTime? Shift(DateTime time, string offset)
    {
        // For "2|18:00" and Monday 09:30, "2" reads as two days and gives Wednesday 09:30; the
        // time of day then replaces 09:30 with 18:00. Without a second part the result stays
        // Wednesday 09:30.
        if (offset.Length == 0) return time;
        var parts = offset.Split('|');
        if (ReadSpan(parts[0]) is not { } later) return null;
        time += later;
        if (parts.Length != 2) return time;
        if (ReadSpan(parts[1]) is not { } timeOfDay) return null;
        // The kind has to be unspecified, because ConvertTimeToUtc throws for a local time when
        // the zone given isn't the device's own.
        var inPlayerTime = DateTime.SpecifyKind(time.Date + timeOfDay, DateTimeKind.Unspecified);
        return TimeZoneInfo.ConvertTimeToUtc(inPlayerTime, Player!.PlayerTimeZone).ToLocalTime();
    }

    /// <summary>
    /// A bare number means days and "18:30" means hours and minutes. The invariant culture keeps
    /// the device's language out of it.
    /// </summary>
    internal static TimeSpan? ReadSpan(string text) => TimeSpan.TryParse(text, CultureInfo.InvariantCulture, out var span) ? span : null;

    private static void ScheduleDailyBonusNotifications()
    {
        // Old reminders go before the early return below, so none is left over when no bonus
        // remains or the next day has fewer of them.
        for (int i = 0; i < MostDailyReminders; i++) DeviceNotifications.Active.CancelNotification(IdOf($"{DailyKey}_{i}"));
        var (player, rewards) = (Player!, Player!.Inventory.Rewards);
        var days = player.MetaGameSetup?.DailyLoginBonus?.Bonus;
        if (days is null || rewards is null || rewards.DailyBonusCollectIndex >= days.Count) return;

        var today = DateTimeOffset.FromUnixTimeSeconds(player.ServerPlayerTimeRaw).UtcDateTime.Date;      // the player's own day
        // While the current bonus can't be collected yet, the reminders are meant for the day
        // after.
        if (player.ServerTimeRaw < rewards.DailyBonusCanCollectAt) today = today.AddDays(1);
        var reminders = days[rewards.DailyBonusCollectIndex].Notifications;
        for (int i = 0; i < Math.Min(reminders.Count, MostDailyReminders); i++)
        {
            string key = $"{DailyKey}_{i}";
            if (ReadSpan(reminders[i].TimeOfDay) is not { } timeOfDay)
            {
                Log.Notifications?.Error($"{key}: \"{reminders[i].TimeOfDay}\" is no time of day");
                // One unreadable time costs only its own reminder; the others are still scheduled.
                continue;
            }
            var time = DateTime.SpecifyKind(today + timeOfDay, DateTimeKind.Local);
            if (time <= DateTime.Now) continue;
            string text = TextOf(reminders[i].Text) ?? "";
            Log.Notifications?.Log($"Scheduled notification [{key}] {time}: {text}");
            // The numbered key keeps the ids apart, while the data is "daily" for all of them, so
            // the analytics see one name.
            Schedule(key, time, null, text, DailyKey);
        }
    }

    private static void Schedule(string key, DateTime time, string? title, string body, string data)
    {
        var system = DeviceNotifications.Active;
        if (system.CreateNotification() is not { } made) return;
        // A hash of the key's bytes, unlike string.GetHashCode, doesn't change between runs, so a
        // reminder left by an earlier run can be cancelled here.
        int id = IdOf(key);
        system.CancelNotification(id);
        (made.Id, made.DeliveryTime, made.Title, made.Body, made.Data) = (id, time, title, body, data);
        (made.Group, made.BadgeNumber, made.SmallIcon) = (Group, 1, SmallIcon);
        system.ScheduleNotification(made);
    }

    private static string? TextOf(Proto.L10n.Text? text) => text?.Ref is { } words ? new LocalizedKey(words).GetLocalizedString() : null;

    /// The same in every run.
    internal static int IdOf(string key) => BinaryPrimitives.ReadInt32LittleEndian(SHA256.HashData(Encoding.UTF8.GetBytes(key)));
}
