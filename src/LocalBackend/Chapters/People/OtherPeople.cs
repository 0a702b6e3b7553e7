using Proto;
using Proto.GameData;
using static LocalBackend.People;

namespace LocalBackend;

/// What people did is derived, never stored: the same file and moment give the same world. Only + - x / and roots, which all machines agree about.
internal sealed class OtherPeople(Session session) : Chapter(session)
{
    public const int SessionsSearched = 14;      // days in which the last login is looked for
    private const int MostReports = 50;

    private (long Minute, ulong Seed, Dictionary<int, int> Trophies)? _trophies;      // the whole cast is walked at most once a minute

    public float Luck(Person person, ulong what) => (Chance.HashOf((ulong)person.Index, what) >> 40) / (float)(1 << 24);
    public float TalentOf(Person person) => person.Talent ?? Luck(person, Question.Talent);
    public float DiligenceOf(Person person) => person.Diligence ?? 0.3f + 0.65f * Luck(person, Question.Diligence);

    /// The player's.
    public long FirstDay => Calendar.DayOf(Account.TamperLog?.CreatedTime ?? Now);
    public long FirstDayOf(Person person) => FirstDay - (person.DaysHere ?? (int)(400 * Luck(person, Question.FirstDay)));

    /// Early, noon, evening or night, where the player was at first: a journey doesn't move the past.
    public int HourOf(Person person) =>
        person.Hours switch
        {
            "early" => 6, "noon" => 11, "evening" => 17, "night" => 21,
            _ => ((int[])[6, 11, 17, 21])[(int)(4 * Luck(person, Question.Hours)) & 3],
        };

    public int LevelOf(Person person, long moment) =>
        (int)Math.Clamp(1 + 6 * MathF.Sqrt(DiligenceOf(person) * Math.Max(0, Calendar.DayOf(moment) - FirstDayOf(person)) / 7f), 1,
            Math.Max(1, Records.Levels.LevelUpXpRequirements.Count));

    /// How long and how often somebody has played who has just reached a level.
    public static (int Days, float Diligence) PastOf(int level)
    {
        float steps = (level - 0.5f) / 6, effort = 7 * steps * steps;
        int days = 1 + (int)(effort / 0.8f);
        return (days, effort / days);
    }

    public ulong PictureOf(Person person)
    {
        var pictures = Records.ValuesOf(GameDataEnums.Types.EnumType.PlayerIcon).ToList();
        return pictures.FirstOrDefault(value => value.Name == person.Picture)?.Id
            ?? (pictures.Count > 0 ? pictures[(int)(Chance.HashOf((ulong)person.Index, Question.Picture) % (ulong)pictures.Count)].Id : 0);
    }

    public ulong FrameOf(Person person)
    {
        var frames = Records.ValuesOf(GameDataEnums.Types.EnumType.PlayerIconFrame).ToList();
        return frames.Count > 0 ? frames[(int)(Chance.HashOf((ulong)person.Index, Question.Frame) % (ulong)frames.Count)].Id : 0;
    }

    public IEnumerable<CharacterTypeId> HeroesOf(Person person, int count = 3) =>
        person.Heroes.Concat((Records.World.Heroes?.Heroes_ ?? []).Select(record => record.Id)
                .OrderBy(id => Chance.HashOf((ulong)person.Index, Question.Heroes, (ulong)id)))
            .Distinct().Take(count);

    /// What costs nothing first: opponents have no mana.
    public IEnumerable<SpellTypeId> SpellsOf(Person person, int count = 3) =>
        person.Spells.Concat(Records.World.PlayerSpells.OrderBy(record => record.Price is not null)
            .ThenBy(record => Chance.HashOf((ulong)person.Index, Question.Spells, (ulong)record.Spell)).Select(record => record.Spell)).Distinct().Take(count);

    /// Sessions of a day, each with its start, its end and the runs won in it. What hasn't happened yet isn't there.
    public IEnumerable<(long Start, long End, int Wins)> SessionsOf(Person person, long day)
    {
        if (day < FirstDayOf(person)) yield break;
        ulong luck = Chance.HashOf((ulong)person.Index, (ulong)day);
        if (luck % 1000 >= 1000 * DiligenceOf(person)) yield break;
        int sessions = 1 + (int)(luck / 1000 % 3);
        long noon = day * Calendar.Day - Local.FirstUtcOffset + HourOf(person) * 3600;
        for (int i = 0; i < sessions; i++)
        {
            ulong own = Chance.HashOf((ulong)person.Index, (ulong)day, (ulong)i + 1);
            long start = noon + i * 5400 + (long)(own % 3600), end = start + 600 + (long)(own / 3600 % 1800);
            if (start > Now) yield break;
            int wins = (int)Math.Min(4, own / 7_000_000 % 100 * (0.5f + TalentOf(person)) / 25);
            yield return (start, end, end <= Now ? wins : (int)(wins * (Now - start) / (end - start)));
        }
    }

    /// In the clan's chat.
    public bool SaysSomething(Person person, long day, int session) =>
        Chance.HashOf((ulong)person.Index, (ulong)day, Question.SaysSomething, (ulong)session) % 100 < 60 * (person.Talk ?? Luck(person, Question.Talk));

    public int WinsOf(Person person, long from, long to)
    {
        int wins = 0;
        for (long day = Math.Max(Calendar.DayOf(from) - 1, FirstDayOf(person)); day <= Calendar.DayOf(to); day++)
            foreach (var session in SessionsOf(person, day))
                if (session.Start >= from && session.Start < to) wins += session.Wins;
        return wins;
    }

    /// Who joined the player's clan was there to do so.
    public long LastLoginOf(Person person)
    {
        long joined = Local.Clan?.Came.GetValueOrDefault(person.Key) ?? 0;
        for (long day = Calendar.DayOf(Now); day > Calendar.DayOf(Now) - SessionsSearched; day--)
            if (SessionsOf(person, day).Select(session => session.Start).DefaultIfEmpty().Max() is > 0 and var last) return Math.Max(last, joined);
        return joined;
    }

    public int TrophiesAt(Person person, long seasonStart, long moment) =>
        (int)(25 * LevelOf(person, seasonStart) + 8 * (0.5f + TalentOf(person)) * WinsOf(person, seasonStart, moment));

    public int TrophiesOf(Person person)
    {
        if (person.Trophies is { } held) return held;
        long start = Session.Season?.Season?.StartTime?.Seconds ?? Now - 30 * Calendar.Day;
        if (_trophies is not var (minute, seed, known) || minute != Now / 60 || seed != Local.Seed) _trophies = (Now / 60, Local.Seed, known = []);
        return known.TryGetValue(person.Index, out int trophies) ? trophies : known[person.Index] = TrophiesAt(person, start, Now);
    }

    public Person? Find(string key) => Records.People.All.Concat(Local.Strangers.Select(Strangers.PersonOf)).FirstOrDefault(person => person.Key == key);

    public void Report(string key)
    {
        if (Local.Reports.Count < MostReports && !Local.Reports.Contains(key)) Local.Reports.Add(key);
    }

    public string InLanguage(IReadOnlyDictionary<string, string> text) => text.GetValueOrDefault(Local.Language) ?? text.GetValueOrDefault("en") ?? "";
}
