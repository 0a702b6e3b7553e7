/*
 * Reads the news file from the content folder and turns the entries that are on today into feed
 * messages. Read parses the file anew on each call, filters by day and marks what the preferences
 * list as read; MarkAsRead extends that list. PlayerComm calls both and asks Fault before it does.
 */
using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Game.Backend.Sdk;

/// Stands in for the publisher's feed: the news that come with the game, each on its days of the year.
public static class LocalNews
{
    internal const string Address = "world/backend/news.json";
    private const string ReadKey = "Orrish.readNews";

    internal sealed record Entry(string Name, string From, string Until, string Picture, Dictionary<string, string>? Properties,
        Dictionary<string, string>? Texts);

    /// <summary>
    /// A misspelt property throws a JsonException instead of being ignored; Read then returns no
    /// news, and NewsRule reports it.
    /// </summary>
    private static readonly JsonSerializerOptions _format = new() { PropertyNameCaseInsensitive = true,
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow };

    /// None, or why nobody answers.
    public static (PlayerComm.ErrorCode Error, string Message)? Fault { get; set; }

    public static bool HasAsset(string address) => ContentIndex.Default.Find(address) is not null;

    /// What is new today, the oldest first.
    public static FeedMessage[] Read(string feed, DateTime today)
    {
        if (feed != OrrishIntegration.newsFeedName || ContentIndex.Default.Folder is not { } folder) return [];
        // Two digits each for month and day make the order of the text the order of the days:
        // "03-09" sorts before "10-01".
        string path = Path.Combine(folder, Address), day = today.ToString("MM-dd", CultureInfo.InvariantCulture);
        try
        {
            var entries = Parse(File.ReadAllBytes(path));
            string[] read = ReadIds;
            // Positions are counted after the filter, in the order of the file, so the first entry
            // that is on today has 0.
            return [.. entries.Where(entry => IsOn(entry, day)).Select((entry, position) => ToMessage(entry, position, day, today.Year, read))];
        }
        catch (Exception error) when (error is IOException or JsonException)
        {
            EngineConsole.Error(error, path);
            return [];
        }
    }

    internal static List<Entry> Parse(byte[] json) => JsonSerializer.Deserialize<List<Entry>>(json, _format) ?? [];

    private static bool IsOn(Entry entry, string day) => MathTools.IsWithinYear(day, entry.From, entry.Until);

    /// <summary>
    /// An entry from "12-20" named "gift" is "gift-2024" on 24 December 2024 and still on 3 January
    /// 2025, since "01-03" sorts before "12-20". Thus it stays read over the turn of the year.
    /// </summary>
    private static FeedMessage ToMessage(Entry entry, int position, string day, int year, string[] read)
    {
        // What comes back every year is new every year, in which it begins.
        string id = string.IsNullOrEmpty(entry.From) ? entry.Name : $"{entry.Name}-{(string.CompareOrdinal(day, entry.From) < 0 ? year - 1 : year)}";
        return new FeedMessage
        {
            Id = id, Name = entry.Name, FeedId = OrrishIntegration.newsFeedName, FeedPosition = position, IsFeedIndexRead = read.Contains(id),
            IsMessageRead = read.Contains(id),
            Properties = entry.Properties ?? [],
            ContentElements =
            [
                new AssetContentElement { Name = "picture", Type = ContentElementType.Asset, Id = entry.Picture, CdnUrl = entry.Picture,
                    MimeType = "image/jpeg" },
                .. (entry.Texts ?? []).Select(text => new TextContentElement { Name = text.Key, Type = ContentElementType.Text, Value = text.Value }),
            ],
        };
    }

    /// <summary>
    /// The ids are stored in one string with commas between them, so the name of an entry must not
    /// contain one.
    /// </summary>
    private static string[] ReadIds => Preferences.Get(ReadKey).Split(',', StringSplitOptions.RemoveEmptyEntries);

    public static void MarkAsRead(IEnumerable<string> ids) => Preferences.Set(ReadKey, string.Join(',', ReadIds.Union(ids)));
}
