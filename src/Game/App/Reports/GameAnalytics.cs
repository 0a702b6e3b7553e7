/*
 * Completes an event's dictionary and passes it to the publisher. SendEvent adds device details
 * for two event types, then the general fields, then the player's, and the result of FillGame
 * decides whether the event goes out. Much of this comes from the values last given to SetValues,
 * so events sent before those arrive are dropped. The fields are written into the caller's own
 * dictionary and replace entries of the same name.
 */
using System.Collections;
using System.Runtime.InteropServices;
using Game.Floor;
using Google.Protobuf.Reflection;
using Proto.Analytics;
using Proto.GameData;

namespace Game.App;

/// Gives every event what the publisher expects of all of them: who plays, how far they are and what they have.
public sealed class GameAnalytics
{
    private AnalyticsS2C? _valuesFromServer;
    private readonly string _clientVersion = Init.GetLongVersion();

    /// Of the notification that the game was opened by.
    public string NotificationId { get; set; } = "";

    public void SetValues(AnalyticsS2C? values) => _valuesFromServer = values;

    public void SetSessionId(string newSessionId)
    {
        // The id is written into the server's message itself. Without one it is not kept, so
        // SetValues has to come first.
        if (_valuesFromServer is { } values) values.SessionId = newSessionId;
    }

    public void SendEvent(string type, Dictionary<string, object> evnt)
    {
        if (Rozaru.Orrish.Get()?.Analytics is not { } publisher)
        {
            EngineConsole.Error($"Orrish has not yet been initialized! Trying to send event {type}");
            return;
        }
        // Only these two types get device details, which take a read of the registry or of
        // /proc/cpuinfo each time.
        if (type is "performance" or "pool_exception") FillDevice(evnt);
        evnt["event_name"] = type;
        FillGlobals(evnt);
        if (FillGame(evnt)) publisher.Log(type, evnt);
    }

    private static void FillDevice(Dictionary<string, object> evnt)
    {
        evnt["cpu"] = $"{Environment.ProcessorCount} x {RuntimeInformation.ProcessArchitecture} @ {ProcessorSpeed()}MHz";
        evnt["gpu"] = Host.Current.TryPart<IGraphics>(out var graphics) && graphics.Device is { } device
            ? $"{device.Interface}: {device.Card} / {device.Maker} ({graphics.Memory}MB)" : "unknown";
        // Shifting by 20 bits turns bytes into megabytes: 8589934592 becomes 8192.
        evnt["ram"] = (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);
    }

    /// 0 where the system doesn't tell.
    private static int ProcessorSpeed()
    {
        if (OperatingSystem.IsWindows())
            return Microsoft.Win32.Registry.GetValue(@"HKEY_LOCAL_MACHINE\HARDWARE\DESCRIPTION\System\CentralProcessor\0", "~MHz", 0) as int? ?? 0;
        // Takes the first processor listed: "cpu MHz : 2400.5" is cut at the colon and gives 2400.
        // Without such a line the parse fails and the result is 0.
        string? line = OperatingSystem.IsLinux()
            ? File.ReadLines("/proc/cpuinfo").FirstOrDefault(line => line.StartsWith("cpu MHz", StringComparison.Ordinal)) : null;
        return float.TryParse(line?.Split(':')[1], System.Globalization.CultureInfo.InvariantCulture, out float speed) ? (int)speed : 0;
    }

    private void FillGlobals(Dictionary<string, object> evnt)
    {
        if (_valuesFromServer is { } values) evnt["session_id"] = values.SessionId;
        evnt["client_version"] = _clientVersion;
        evnt["notification_id"] = NotificationId;
        evnt["user_language"] = "en";
    }

    /// False for whoever isn't logged in: their events are dropped.
    private bool FillGame(Dictionary<string, object> evnt)
    {
        if (_valuesFromServer is not { } values || Rozaru.Player.Get() is not { IsLoggedIn: true } player) return false;
        evnt["user_level"] = player.Inventory.Player?.Level ?? 0;
        foreach (var held in player.Inventory.GameCurrencies)
        {
            // Currencies not marked for analytics, or without a name in the game data, are left
            // out.
            if (Rozaru.Currency.Get()?.GetGameCurrencyDef((CurrencyEnum)held.CurrencyEnumId) is not { SendAnalyticsEvent: true }
                || Rozaru.GameData.Get()?.Enums.GetEnumValueName(GameDataEnums.Types.EnumType.Currency, held.CurrencyEnumId, out string name) != true)
                continue;
            evnt[name + "_balance"] = held.Count;
            // For a currency named Gold this gives "Gold_balance" and, only with a cap of at least
            // 1, "Gold_max".
            if (held.Cap >= 1) evnt[name + "_max"] = held.Cap;
        }
        var stats = player.Snapshot.AnalyticsStats ?? new();
        // Puts two indexes into one number: dungeon 12 and room 7 give 1207. They stay distinct as
        // long as room indexes are below 100.
        evnt["max_campaign_reached"] = stats.MaxCampaignReachedGlobalDungeonIndex * 100 + stats.MaxCampaignReachedRoomIndex;
        evnt["castle_level"] = stats.CastleLevel;
        evnt["session_index"] = player.TotalNumLogins;
        evnt["user_is_spender"] = values.UserIsSpender;
        if (values.ClanId.Length > 0) evnt["clan_id"] = values.ClanId;
        evnt["user_name"] = values.DisplayName;
        evnt["server_version"] = values.ServerVersion;
        return true;
    }

    /// Lists are one text, and names stand for numbers.
    internal static object ValueOf(FieldDescriptor field, object value)
    {
        // Lists must be handled first: a repeated enum field also has the enum type, and its list
        // can't be cast to a number. An enum number without a name is sent as text.
        if (field.IsRepeated) return StringTools.ToCommaSeperatedString((IList)value);
        return field.FieldType == FieldType.Enum ? field.EnumType.FindValueByNumber((int)value)?.Name ?? value.ToString()! : value;
    }
}
