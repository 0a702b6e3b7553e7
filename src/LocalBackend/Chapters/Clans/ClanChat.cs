/*
 * Serves the chat of the player's clan. Answer takes the chat's operations by name, and ShareTeam
 * is reached as a game operation. Only the player's posts and the clan's news are stored;
 * ChatLines derives the rest at each reading from sessions and hashes, then merges and orders it
 * all by id. Say appends a post, and callers then reach it as the last of Local.Posts.
 */
using System.Text;
using System.Text.Json.Nodes;
using Google.Protobuf;
using Proto;
using Proto.Api.Game;
using static LocalBackend.People;
using static LocalBackend.Refusal;

namespace LocalBackend;

/// The clan's chat: what people say follows from their sessions, what the player says is stored, and somebody answers.
internal sealed class ClanChat : Chapter
{
    /// <summary>
    /// LinesServed cuts the merged list, while DaysServed limits only small talk: today and the
    /// seven days before it.
    /// </summary>
    private const int LinesServed = 100, DaysServed = 7;
    /// <summary>
    /// ClanActivity caps and divides by this too, so a change moves both the chat and the clans'
    /// scores.
    /// </summary>
    public const int LinesADay = 12;

    /// <summary>
    /// The first kind with a matching sign wins, so the order matters: "hello, who plays?" is a
    /// question, not a greeting. Signs match inside words as well, "tsch" in "tschüss".
    /// </summary>
    private static readonly (string Kind, string[] Signs)[] KindsOfLines =
    [
        ("thanks", ["thank", "thx", "danke"]), ("bye", ["bye", "good night", "see you", "gute nacht", "tsch", "bis dann"]),
        ("cheer", ["i won", "we won", "got a", "gewonnen", "geschafft"]),
        ("comfort", ["i lost", "beaten", "verloren"]), ("question", ["?"]), ("hello", ["hello", "hey", "hallo", "moin", "morning", "morgen"]),
    ];

    private readonly OtherPeople _people;
    private readonly Clans _clans;
    private readonly Teams _teams;

    public ClanChat(Session session, OtherPeople people, Clans clans, Teams teams) : base(session)
    {
        (_people, _clans, _teams) = (people, clans, teams);
        On(Operations.ShareLoadout, ShareTeam);
    }

    /// <summary>
    /// Id gives the order and is what a reader passes back as "after". Author and Name are empty
    /// for events that nobody tells.
    /// </summary>
    private sealed record ChatLine(long Id, long At, string Author, string Name, string Text, ulong Icon = 0, ulong Frame = 0, string Heroes = "",
        MatchViewResult? Match = null)
    {
        public JsonNode ToJson() =>
            new JsonObject { ["id"] = Id.ToString(), ["at"] = At, ["author"] = Author, ["name"] = Name, ["text"] = Text, ["properties"] = Properties };

        /// What the publisher's chat carries without knowing it: the game reads these again.
        private JsonObject Properties =>
            new() { ["icon"] = Icon.ToString(), ["frame"] = Frame.ToString(), ["heroes"] = Heroes,
                ["match"] = Match is null ? "" : Convert.ToBase64String(Match.ToByteArray()) };
    }

    /// <summary>
    /// Empty without a clan. With an empty prefix, the clan "own-clan" gives "clan/_own-clan".
    /// </summary>
    private string ClanChannel => Local.Clan is { } clan ? $"clan/{Session.Documents.State.ChatConfig?.NamespacePrefix ?? ""}_{clan.Key}" : "";

    public JsonObject Answer(string operation, JsonObject request)
    {
        string channel = (string?)request["channel"] ?? "";
        // The length counts too: without a clan, a request that names no channel would otherwise
        // match, both being empty.
        if (operation != "channels") Require(channel == ClanChannel && channel.Length > 0, Error.InvalidData, "The player has no such channel.");
        switch (operation)
        {
            case "channels":
                return new() { ["channels"] = new JsonArray([.. ClanChannel.Length > 0
                    ? [new JsonObject { ["id"] = ClanChannel, ["readMarker"] = Local.ChatRead }] : Array.Empty<JsonNode>()]) };
            case "messages":
                // Exclusive, so passing the last id seen brings only newer lines; a missing value
                // counts as 0 and brings all that are served.
                long after = (long?)request["after"] ?? 0;
                return new() { ["messages"] = new JsonArray([.. ChatLines().Where(line => line.Id > after).Select(line => line.ToJson())]) };
            case "post":
                string text = ((string?)request["text"] ?? "").Trim();
                Require(NameRule.HasVisibleSign(text), Error.InvalidData, "There is nothing to say.");
                Say(text);
                // Say appends at the end and drops old posts from the front, so the last one is
                // what was just said.
                return new() { ["id"] = IdOf(Local.Posts[^1]).ToString() };
            case "mark":
                // The marker only moves forward and not past Now. Math.Clamp throws when its lower
                // bound exceeds the upper, so ChatRead must not lie after Now.
                Local.ChatRead = Math.Clamp((long?)request["at"] ?? 0, Local.ChatRead, Now);
                return [];
            case "marker": return new() { ["at"] = Local.ChatRead };
            case "report":
                // An unknown key, or one of 64 characters or more, is passed over without a
                // refusal; the reply is the number of reports either way.
                if ((string?)request["player"] is { Length: < 64 } player && _people.Find(player) is not null) _people.Report(player);
                return new() { ["id"] = Local.Reports.Count.ToString() };
            default: throw new Refusal(Error.InvalidData, "There is no such operation.");
        }
    }

    // Ids grow with time: 1000 to a second, the second half for the player, who may have read already what others say in it.
    private static long IdOf(ChatPost post) => post.At * 1000 + 500 + post.Id % 500;

    /// <summary>
    /// An Index below 500 keeps to the first half of the second: at 100, index 7 gives 100007,
    /// while a post with Id 3 gives 100503.
    /// </summary>
    private static long IdOf(long at, Person person) => at * 1000 + person.Index;

    private IEnumerable<ChatLine> ChatLines()
    {
        var own = _clans.Own;
        // A day, not a moment: small talk from earlier on the day of joining shows as well.
        long first = Math.Max(Calendar.DayOf(own.JoinedAt), Calendar.DayOf(Now) - DaysServed);
        var mates = _clans.Mates.ToList();
        var lines = Events(own, mates).ToList();
        // Posts aren't stored by clan, so the time of joining keeps out what was said in an
        // earlier one.
        var posts = Local.Posts.Where(post => post.At >= own.JoinedAt).ToList();
        foreach (var post in posts)
            lines.Add(new(IdOf(post), post.At, Session.PlayerKey, Local.DisplayName, post.Text, Inventory.Player.CurrentIconV2,
                Inventory.Player.CurrentIconFrameV2, string.Join(',', post.Heroes), post.Match));
        // Several lines at once are answered together: within an hour the answer would be the same.
        lines.AddRange(posts.Where(post => post is { Heroes.Count: 0, Match: null }).SelectMany(post => AnswersTo(post, mates))
            .DistinctBy(answer => (answer.At / 3600, answer.Text)));
        // Per day the 12 earliest sessions with something to say give a line each, 30 to 329
        // seconds after their start. The first session of a person tells of a new level if there
        // is one. Equal texts are dropped after the cut, so fewer than 12 may remain.
        for (long day = first; day <= Calendar.DayOf(Now); day++)
            lines.AddRange(mates.SelectMany(person => _people.SessionsOf(person, day).Where(session => session.Start >= own.Came.GetValueOrDefault(person.Key))
                .Select((session, i) => (person, session, i)))
                .Where(said => _people.SaysSomething(said.person, day, said.i))
                .OrderBy(said => said.session.Start).Take(LinesADay)
                .Select(said => Line(said.person, said.session.Start + 30 + (long)(Chance.HashOf((ulong)said.session.Start, Question.SaysItAfter) % 300),
                    said.i == 0 && RiseOf(said.person, said.session.Start) is { } rise ? rise : OccasionOf(said.person, said.session.Start, said.session.Wins)))
                .DistinctBy(line => line.Text));
        // News and answers can be dated ahead, and stay hidden until their time comes. An empty
        // text means that the occasion has no line.
        return lines.Where(line => line.At <= Now && line.Text.Length > 0).OrderBy(line => line.Id).TakeLast(LinesServed);
    }

    /// Who came and went, told by nobody, a welcome for the player, and what the clan talks about.
    private IEnumerable<ChatLine> Events(OwnClan own, List<Person> mates)
    {
        // Only arrivals since the player joined are told; earlier ones are no event for them.
        foreach (var (key, at) in own.Came.Where(came => came.Value >= own.JoinedAt)) yield return Told(key, at, "joined");
        foreach (var (key, at) in own.Gone.Where(gone => gone.Value >= own.JoinedAt)) yield return Told(key, at, "sent_away");
        // Whoever has just founded a clan gets no welcome. Clans.Leave sets FoundedAt, so a
        // founder who comes back does.
        if ((!_clans.IsFounded || own.FoundedAt > 0) && mates.Count > 0)
            yield return Line(mates[(int)(Chance.HashOf((ulong)own.JoinedAt, Question.WhoWelcomes) % (ulong)mates.Count)], own.JoinedAt + 5, "newcomer");
        // News of a speaker who is no longer in the clan falls away.
        foreach (var news in own.News)
            if (mates.Find(mate => mate.Key == news.Speaker) is { } speaker)
                yield return Line(speaker, news.At, news.Occasion, _people.Find(news.About)?.Name, news.Left, news.Turn);

        ChatLine Told(string key, long at, string what)
        {
            var person = _people.Find(key);
            // Takes the first line of the occasion only. For an unknown person the text stays
            // empty, and ChatLines drops it.
            string text = person is not null && Records.People.Lines.GetValueOrDefault(what) is { Count: > 0 } lines
                ? _people.InLanguage(lines[0]).Replace("{name}", person.Name, StringComparison.Ordinal) : "";
            return new(at * 1000 + 250 + (person?.Index ?? 0), at, "", "", text);
        }
    }

    /// Lines of an occasion come in turn: those of news by their number, others by the hour. Heroes are named by the game, in its language.
    private ChatLine Line(Person person, long at, string occasion, string? about = null, int left = 0, int turn = 0)
    {
        // Turns start at 1: with five lines, turn 4 takes the last and turn 5 the first. Without a
        // turn, people of the same cast clan say the same for one occasion within an hour, which
        // ChatLines thins out.
        ulong next = turn > 0 ? (ulong)turn : Chance.HashOf((ulong)person.Clan, Question.FirstLine) + (ulong)(at / 3600);
        var lines = Records.People.Lines.GetValueOrDefault(occasion) ?? [];
        string text = lines.Count == 0 ? "" : _people.InLanguage(lines[(int)(next % (ulong)lines.Count)]);
        // The number travels beside the text, where {hero} stays in place. First throws on an
        // empty sequence, so the speaker must have a hero.
        string hero = text.Contains("{hero}", StringComparison.Ordinal) ? ((int)_people.HeroesOf(person).First()).ToString() : "";
        text = text.Replace("{name}", about ?? Local.DisplayName, StringComparison.Ordinal).Replace("{left}", $"{left}", StringComparison.Ordinal);
        return new(IdOf(at, person), at, person.Key, person.Name, text, _people.PictureOf(person), _people.FrameOf(person), hero);
    }

    /// Their heroes get a star with every tenth level.
    private string? RiseOf(Person person, long today)
    {
        // From 19 to 20 the tens change, which is a star; from 20 to 21 it is only a level.
        int before = _people.LevelOf(person, today - Calendar.Day), now = _people.LevelOf(person, today);
        return now == before ? null : now / 10 > before / 10 ? "star" : "level";
    }

    /// <summary>
    /// The hash of person and time picks the occasion, so a session keeps its own at each reading.
    /// Somebody without a habit falls through to chatter on 0 or 1.
    /// </summary>
    private string OccasionOf(Person person, long at, int wins)
    {
        // The offset is in seconds and shifts the clock itself, so weekday, month and hour below
        // are local.
        var time = DateTimeOffset.FromUnixTimeSeconds(at + Local.FirstUtcOffset);
        return (Chance.HashOf((ulong)person.Index, (ulong)at, Question.Occasion) % 10) switch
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
        // 20 to 119 seconds, fixed by the post's Id so that the answer doesn't move between
        // readings.
        long wait = 20 + (long)(Chance.HashOf((ulong)post.Id, Question.AnswersAfter) % 100);
        // A session that is already running counts from the post on. For a post at 1000, one from
        // 900 to 1200 counts as 1000, ahead of one that starts at 1100. Without any,
        // FirstOrDefault gives a null person.
        var (person, start) = mates.SelectMany(mate => _people.SessionsOf(mate, Calendar.DayOf(post.At))
            .Concat(_people.SessionsOf(mate, Calendar.DayOf(post.At) + 1)).Where(session => session.End >= post.At)
            .Select(session => (mate, Start: Math.Max(session.Start, post.At))))
            .OrderBy(seen => seen.Start).FirstOrDefault();
        if (person is not null) yield return Line(person, start + wait, KindOf(post.Text));
    }

    /// <summary>
    /// Without a match Array.Find returns a default tuple, whose Kind is null. "hi" counts only at
    /// the start, since words like "this" contain it.
    /// </summary>
    private static string KindOf(string text) =>
        Array.Find(KindsOfLines, kind => Array.Exists(kind.Signs, sign => text.Contains(sign, StringComparison.OrdinalIgnoreCase))).Kind
            ?? (text.StartsWith("hi", StringComparison.OrdinalIgnoreCase) ? "hello" : "other");

    /// The one reply that needs an error of OK: without it nothing confirms.
    private ShareLoadoutResponse ShareTeam(ShareLoadoutRequest request)
    {
        Require(Local.Clan is not null, Error.ClanNotFound, "The player is in no clan.");
        Require(Teams.IsFull(_teams.At(request.SlotToShare)), Error.InvalidData, "There is no team to share.");
        // Comes after the checks, so that a refused share doesn't start the waiting time.
        WaitToShare();
        // Adds an empty post, which is then filled. Its heroes also keep AnswersTo from replying
        // to it.
        Say("");
        Local.Posts[^1].Text = "Team: {hero}";
        Local.Posts[^1].Heroes.AddRange(_teams.At(request.SlotToShare).Heroes.Select(hero => (int)hero.HeroId));
        return new() { Error = new() { Error = Error.Ok } };
    }

    /// <summary>
    /// Checks and starts the waiting time in one, so call it only when the sharing will follow.
    /// With a timeout of 30, a share at 100 blocks the next until 130.
    /// </summary>
    public void WaitToShare()
    {
        var chat = Account.ChatData ??= new();
        Require(Now - chat.LastShareAt >= (Records.Rules.Chat?.SecondsShareTimeout ?? 0), Error.TimerNotReady, "Something was shared just now.");
        chat.LastShareAt = Now;
    }

    /// The last of the player's own lines in the clan's chat, as they were typed: nobody reads them as markup.
    public void Say(string text)
    {
        const int kept = 50, longest = 200;
        // Counts runes, not chars, so the cut can't split a surrogate pair; control signs go first
        // and don't use up the 200.
        string said = string.Concat(text.EnumerateRunes().Where(static sign => !Rune.IsControl(sign)).Take(longest));
        // The counter runs on when old posts are dropped, so an Id isn't given twice.
        Local.Posts.Add(new ChatPost { Id = ++Local.PostCounter, At = Now, Text = said });
        while (Local.Posts.Count > kept) Local.Posts.RemoveAt(0);
    }
}
