using System.Text.Json;
using System.Text.Json.Nodes;
using Proto;
using static LocalBackend.People;

namespace LocalBackend;

/// The clan's chat: what people say follows from their sessions, what the player says is stored, and somebody answers.
public sealed partial class Backend
{
    private const int LinesServed = 100, DaysServed = 7, LinesADay = 12;

    private sealed record ChatLine(long Id, long At, string Author, string Name, string Text);

    private string ClanChannel => Local.Clan is { } clan ? $"clan/{_documents.State.ChatConfig?.NamespacePrefix ?? ""}_{clan.Key}" : "";

    /// For the publisher's SDK, which doesn't speak the game's messages: `channels`, `messages`, `post`, `mark`, `marker` and `report`. `token` is that of the last login.
    public (int Status, byte[] Reply) Chat(string operation, byte[] body, string token)
    {
        lock (_gate)
        {
            if (_held is null || _token.Length == 0 || token != _token) return (401, []);
            try
            {
                var request = body.Length > 0 ? JsonNode.Parse(body) as JsonObject ?? [] : [];
                Begin();
                var reply = Chat(operation, request);
                Keep();
                return (200, JsonSerializer.SerializeToUtf8Bytes(reply));
            }
            catch (Exception error) when (error is JsonException or Refusal or InvalidOperationException or FormatException) { return (400, []); }
            catch (StoreException) { return (504, []); }
        }
    }

    private JsonObject Chat(string operation, JsonObject request)
    {
        string channel = (string?)request["channel"] ?? "";
        if (operation != "channels") Require(channel == ClanChannel && channel.Length > 0, Error.InvalidData, "The player has no such channel.");
        switch (operation)
        {
            case "channels": return new() { ["channels"] = new JsonArray([.. ClanChannel.Length > 0 ? [new JsonObject { ["id"] = ClanChannel, ["readMarker"] = Local.ChatRead }] : Array.Empty<JsonNode>()]) };
            case "messages":
                long after = (long?)request["after"] ?? 0;
                return new() { ["messages"] = new JsonArray([.. ChatLines().Where(line => line.Id > after).Select(line => (JsonNode)new JsonObject { ["id"] = line.Id.ToString(), ["at"] = line.At, ["author"] = line.Author, ["name"] = line.Name, ["text"] = line.Text })]) };
            case "post":
                string text = ((string?)request["text"] ?? "").Trim();
                Require(text.Length > 0, Error.InvalidData, "There is nothing to say.");
                Say(text);
                return new() { ["id"] = IdOf(Local.Posts[^1]).ToString() };
            case "mark":
                Local.ChatRead = Math.Clamp((long?)request["at"] ?? 0, Local.ChatRead, Now);
                return [];
            case "marker": return new() { ["at"] = Local.ChatRead };
            case "report":
                if ((string?)request["player"] is { Length: < 64 } player && FindPerson(player) is not null && Local.Reports.Count < MostReports && !Local.Reports.Contains(player)) Local.Reports.Add(player);
                return new() { ["id"] = Local.Reports.Count.ToString() };
            default: throw new Refusal(Error.InvalidData, "There is no such operation.");
        }
    }

    // Ids grow with time: 1000 to a second, the first half for the player.
    private static long IdOf(ChatPost post) => post.At * 1000 + post.Id % 500;
    private static long IdOf(long at, Person person) => at * 1000 + 500 + person.Index;

    private IEnumerable<ChatLine> ChatLines()
    {
        var own = OwnClan;
        long first = Math.Max(DayOf(own.JoinedAt), DayOf(Now) - DaysServed);
        var mates = ClanMates.ToList();
        var lines = Local.Posts.Where(post => post.At >= own.JoinedAt).Select(post => new ChatLine(IdOf(post), post.At, PlayerKey, Local.DisplayName, post.Text)).ToList();
        foreach (var post in Local.Posts.Where(post => post.At >= own.JoinedAt)) lines.AddRange(AnswersTo(post, mates));
        for (long day = first; day <= DayOf(Now); day++)
            lines.AddRange(mates.SelectMany(person => SessionsOf(person, day).Select((session, i) => (person, session, i)))
                .Where(said => HashOf((ulong)said.person.Index, (ulong)day, 51, (ulong)said.i) % 100 < 60 * (said.person.Talk ?? Luck(said.person, 7)))
                .OrderBy(said => said.session.Start).Take(LinesADay)
                .Select(said => Line(said.person, said.session.Start + 30 + (long)(HashOf((ulong)said.session.Start, 52) % 300), OccasionOf(said.person, said.session.Start, said.session.Wins))));
        return lines.Where(line => line.At <= Now && line.Text.Length > 0).OrderBy(line => line.Id).TakeLast(LinesServed);
    }

    /// Lines of an occasion come in turn, from a start of the clan's own: nothing is said twice in a row.
    private ChatLine Line(Person person, long at, string occasion)
    {
        var lines = People.Lines.GetValueOrDefault(occasion) ?? [];
        string text = lines.Count == 0 ? "" : InLanguage(lines[(int)((HashOf((ulong)person.Clan, 53) + (ulong)(at / 3600)) % (ulong)lines.Count)]);
        return new(IdOf(at, person), at, person.Key, person.Name, text);
    }

    private string OccasionOf(Person person, long at, int wins)
    {
        var time = DateTimeOffset.FromUnixTimeSeconds(at + Local.FirstUtcOffset);
        return (HashOf((ulong)person.Index, (ulong)at, 54) % 10) switch
        {
            0 or 1 when person.Habit.Length > 0 => "habit." + person.Habit,
            2 => time.DayOfWeek.ToString().ToLowerInvariant(),
            3 => time.Month switch { 12 or 1 or 2 => "winter", < 6 => "spring", < 9 => "summer", _ => "autumn" },
            4 or 5 => wins > 0 ? "won" : "lost",
            6 or 7 => time.Hour switch { < 5 => "night", < 11 => "morning", < 16 => "noon", < 22 => "evening", _ => "night" },
            _ => "chatter",
        };
    }

    /// Somebody who plays just then answers after a while, by the kind of the line.
    private IEnumerable<ChatLine> AnswersTo(ChatPost post, List<Person> mates)
    {
        long at = post.At + 20 + (long)(HashOf((ulong)post.Id, 55) % 100);
        if (mates.Find(person => SessionsOf(person, DayOf(post.At)).Any(session => session.Start <= post.At && post.At <= session.End)) is not { } person) yield break;
        string text = post.Text.ToLowerInvariant();
        string kind = text.Contains('?') ? "question" : new[] { "thank", "thx", "danke" }.Any(text.Contains) ? "thanks" : new[] { "hello", "hi", "hey", "hallo", "moin", "morning" }.Any(word => text.StartsWith(word, StringComparison.Ordinal)) ? "hello" : "other";
        yield return Line(person, at, kind);
    }
}
