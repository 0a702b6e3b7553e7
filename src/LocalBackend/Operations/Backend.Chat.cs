using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Google.Protobuf;
using Proto;
using static LocalBackend.People;

namespace LocalBackend;

/// The clan's chat: what people say follows from their sessions, what the player says is stored, and somebody answers.
public sealed partial class Backend
{
    private const int LinesServed = 100, DaysServed = 7, LinesADay = 12;

    private sealed record ChatLine(long Id, long At, string Author, string Name, string Text, ulong Icon = 0, ulong Frame = 0, string Heroes = "", MatchViewResult? Match = null)
    {
        /// What the publisher's chat carries without knowing it: the game reads these again.
        public JsonObject Properties => new() { ["icon"] = Icon.ToString(), ["frame"] = Frame.ToString(), ["heroes"] = Heroes, ["match"] = Match is null ? "" : Convert.ToBase64String(Match.ToByteArray()) };
    }

    private string ClanChannel => Local.Clan is { } clan ? $"clan/{_documents.State.ChatConfig?.NamespacePrefix ?? ""}_{clan.Key}" : "";

    /// That of the last login, and no empty one.
    public bool IsToken(string token) => _token.Length > 0 && CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(token), Encoding.UTF8.GetBytes(_token));

    /// For the publisher's SDK, which doesn't speak the game's messages: `channels`, `messages`, `post`, `mark`, `marker` and `report`. `token` is that of the last login.
    public (int Status, byte[] Reply) Chat(string operation, byte[] body, string token)
    {
        lock (_gate)
        {
            if (_held is null || !IsToken(token)) return (401, []);
            try
            {
                var request = body.Length > 0 ? JsonNode.Parse(body, documentOptions: new() { AllowDuplicateProperties = false }) as JsonObject ?? [] : [];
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
                return new() { ["messages"] = new JsonArray([.. ChatLines().Where(line => line.Id > after).Select(line => (JsonNode)new JsonObject { ["id"] = line.Id.ToString(), ["at"] = line.At, ["author"] = line.Author, ["name"] = line.Name, ["text"] = line.Text, ["properties"] = line.Properties })]) };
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
        var lines = Events(own, mates).ToList();
        foreach (var post in Local.Posts.Where(post => post.At >= own.JoinedAt))
        {
            lines.Add(new(IdOf(post), post.At, PlayerKey, Local.DisplayName, post.Text, Inventory.Player.CurrentIconV2, Inventory.Player.CurrentIconFrameV2, string.Join(',', post.Heroes), post.Match));
            if (post is { Heroes.Count: 0, Match: null }) lines.AddRange(AnswersTo(post, mates));
        }
        for (long day = first; day <= DayOf(Now); day++)
            lines.AddRange(mates.SelectMany(person => SessionsOf(person, day).Where(session => session.Start >= own.Came.GetValueOrDefault(person.Key)).Select((session, i) => (person, session, i)))
                .Where(said => HashOf((ulong)said.person.Index, (ulong)day, 51, (ulong)said.i) % 100 < 60 * (said.person.Talk ?? Luck(said.person, 7)))
                .OrderBy(said => said.session.Start).Take(LinesADay)
                .Select(said => Line(said.person, said.session.Start + 30 + (long)(HashOf((ulong)said.session.Start, 52) % 300), OccasionOf(said.person, said.session.Start, said.session.Wins)))
                .DistinctBy(line => line.Text));
        return lines.Where(line => line.At <= Now && line.Text.Length > 0).OrderBy(line => line.Id).TakeLast(LinesServed);
    }

    /// Who came and went, told by nobody, and a welcome for the player.
    private IEnumerable<ChatLine> Events(OwnClan own, List<Person> mates)
    {
        foreach (var (key, at) in own.Came) yield return Told(key, at, "joined");
        foreach (var (key, at) in own.Gone) yield return Told(key, at, "sent_away");
        if (!IsFounded && mates.Count > 0) yield return Line(mates[(int)(HashOf((ulong)own.JoinedAt, 56) % (ulong)mates.Count)], own.JoinedAt + 5, "newcomer");

        ChatLine Told(string key, long at, string what)
        {
            var person = FindPerson(key);
            string text = person is not null && People.Lines.GetValueOrDefault(what) is { Count: > 0 } lines ? InLanguage(lines[0]).Replace("{name}", person.Name, StringComparison.Ordinal) : "";
            return new(at * 1000 + 750 + (person?.Index ?? 0), at, "", "", text);
        }
    }

    /// Lines of an occasion come in turn, from a start of the clan's own: nothing is said twice in a row. Heroes are named by the game, in its language.
    private ChatLine Line(Person person, long at, string occasion)
    {
        var lines = People.Lines.GetValueOrDefault(occasion) ?? [];
        string text = lines.Count == 0 ? "" : InLanguage(lines[(int)((HashOf((ulong)person.Clan, 53) + (ulong)(at / 3600)) % (ulong)lines.Count)]);
        return new(IdOf(at, person), at, person.Key, person.Name, text.Replace("{name}", Local.DisplayName, StringComparison.Ordinal), PictureOf(person), FrameOf(person), text.Contains("{hero}", StringComparison.Ordinal) ? ((int)HeroesOf(person).First()).ToString() : "");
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

    /// Somebody who plays just then answers after a while, by the kind of the line; when nobody is there, whoever comes next.
    private IEnumerable<ChatLine> AnswersTo(ChatPost post, List<Person> mates)
    {
        long wait = 20 + (long)(HashOf((ulong)post.Id, 55) % 100);
        var (person, start) = mates.SelectMany(mate => SessionsOf(mate, DayOf(post.At)).Concat(SessionsOf(mate, DayOf(post.At) + 1)).Where(session => session.End >= post.At).Select(session => (mate, Start: Math.Max(session.Start, post.At))))
            .OrderBy(seen => seen.Start).FirstOrDefault();
        if (person is not null) yield return Line(person, start + wait, KindOf(post.Text));
    }

    private static readonly (string Kind, string[] Signs)[] KindsOfLines =
    [
        ("thanks", ["thank", "thx", "danke"]), ("bye", ["bye", "good night", "see you", "gute nacht", "tsch", "bis dann"]), ("cheer", ["i won", "we won", "got a", "gewonnen", "geschafft"]),
        ("comfort", ["i lost", "beaten", "verloren"]), ("question", ["?"]), ("hello", ["hello", "hey", "hallo", "moin", "morning", "morgen"]),
    ];

    private static string KindOf(string text) =>
        Array.Find(KindsOfLines, kind => Array.Exists(kind.Signs, sign => text.Contains(sign, StringComparison.OrdinalIgnoreCase))).Kind ?? (text.StartsWith("hi", StringComparison.OrdinalIgnoreCase) ? "hello" : "other");
}
