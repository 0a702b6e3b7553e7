/*
 * Derives the lives of the cast: level, picture, heroes, sessions, wins and trophies. Traits
 * written for a person win; otherwise HashOf answers from the player's seed and the person's
 * index. SessionsOf is the base: WinsOf and LastLoginOf walk its days, and trophies build on the
 * wins. Only _trophies is kept, as a cache in memory.
 */
using Proto;
using Proto.GameData;
using static LocalBackend.People;

namespace LocalBackend;

/// What people did is derived, never stored: the same file and moment give the same world. Only + - x / and roots, which all machines agree about.
public sealed partial class Backend
{
    private const int SessionsSearched = 14;      // days in which the last login is looked for

    private People People => _world.People;

    /// <summary>
    /// The upper 24 bits as a fraction from 0 to just below 1; a float holds 24 bits exactly, so it
    /// never rounds up to 1. "what" tells the questions apart: two traits with the same number
    /// would get the same luck.
    /// </summary>
    private float Luck(Person person, uint what) => (HashOf((ulong)person.Index, what) >> 40) / (float)(1 << 24);
    private float TalentOf(Person person) => person.Talent ?? Luck(person, 1);
    private float DiligenceOf(Person person) => person.Diligence ?? 0.3f + 0.65f * Luck(person, 2);
    /// <summary>
    /// Up to 399 days before the account began, unless DaysHere is written.
    /// </summary>
    private long FirstDayOf(Person person) => DayOf(Account.TamperLog?.CreatedTime ?? Now) - (person.DaysHere ?? (int)(400 * Luck(person, 3)));

    /// Early, noon, evening or night, where the player was at first: a journey doesn't move the past.
    private int HourOf(Person person) => person.Hours switch { "early" => 6, "noon" => 11, "evening" => 17, "night" => 21, _ => ((int[])[6, 11, 17, 21])[(int)(4 * Luck(person, 4)) & 3] };

    /// <summary>
    /// Grows with the root of the days played. A diligence of 0.5 after 14 days gives 1 + 6 * √1 =
    /// 7, after 56 days 1 + 6 * √4 = 13.
    /// </summary>
    private int LevelOf(Person person, long moment) =>
        (int)Math.Clamp(1 + 6 * MathF.Sqrt(DiligenceOf(person) * Math.Max(0, DayOf(moment) - FirstDayOf(person)) / 7f), 1, Math.Max(1, Levels.LevelUpXpRequirements.Count));

    private ulong PictureOf(Person person)
    {
        var pictures = _world.ValuesOf(GameDataEnums.Types.EnumType.PlayerIcon).ToList();
        // A written picture that isn't found falls back to one picked by hash, and without any
        // pictures to 0.
        return pictures.FirstOrDefault(value => value.Name == person.Picture)?.Id ?? (pictures.Count > 0 ? pictures[(int)(HashOf((ulong)person.Index, 5) % (ulong)pictures.Count)].Id : 0);
    }

    private ulong FrameOf(Person person)
    {
        var frames = _world.ValuesOf(GameDataEnums.Types.EnumType.PlayerIconFrame).ToList();
        return frames.Count > 0 ? frames[(int)(HashOf((ulong)person.Index, 8) % (ulong)frames.Count)].Id : 0;
    }

    /// <summary>
    /// Written heroes come first; the others follow in an order of the person's own, and Distinct
    /// drops those already named.
    /// </summary>
    private IEnumerable<CharacterTypeId> HeroesOf(Person person, int count = 3) =>
        person.Heroes.Concat((_world.World.Heroes?.Heroes_ ?? []).Select(record => record.Id).OrderBy(id => HashOf((ulong)person.Index, 6, (ulong)id))).Distinct().Take(count);

    private IEnumerable<SpellTypeId> SpellsOf(Person person, int count = 3) =>
        _world.World.PlayerSpells.Select(record => record.Spell).OrderBy(id => HashOf((ulong)person.Index, 9, (ulong)id)).Take(count);

    /// Sessions of a day, each with its start, its end and the runs won in it. What hasn't happened yet isn't there.
    private IEnumerable<(long Start, long End, int Wins)> SessionsOf(Person person, long day)
    {
        if (day < FirstDayOf(person)) yield break;
        ulong luck = HashOf((ulong)person.Index, (ulong)day);
        // Diligence is the chance to play on a day: at 0.6, remainders from 0 to 599 play.
        if (luck % 1000 >= 1000 * DiligenceOf(person)) yield break;
        int sessions = 1 + (int)(luck / 1000 % 3);
        // Not midday but the person's usual hour, on the clock of the player's first time zone.
        long noon = day * Day - Local.FirstUtcOffset + HourOf(person) * 3600;
        for (int i = 0; i < sessions; i++)
        {
            ulong own = HashOf((ulong)person.Index, (ulong)day, (ulong)i + 1);
            // Starts lie 5400 seconds apart plus less than 3600, so they always rise; a session
            // lasts 600 to 2399 seconds.
            long start = noon + i * 5400 + (long)(own % 3600), end = start + 600 + (long)(own / 3600 % 1800);
            // As starts rise, the first one in the future ends the day.
            if (start > Now) yield break;
            // From 0 to 4: a draw of 80 with a talent of 0.5 gives 80 * 1 / 25 = 3.2, so 3. Of a
            // session still running only the elapsed share counts: halfway, 3 become 1.
            int wins = (int)Math.Min(4, own / 7_000_000 % 100 * (0.5f + TalentOf(person)) / 25);
            yield return (start, end, end <= Now ? wins : (int)(wins * (Now - start) / (end - start)));
        }
    }

    private int WinsOf(Person person, long from, long to)
    {
        int wins = 0;
        // Begins a day early, because evening and night sessions can start after midnight. A
        // session counts by its start, with "from" included and "to" not, so adjoining spans never
        // count it twice.
        for (long day = Math.Max(DayOf(from) - 1, FirstDayOf(person)); day <= DayOf(to); day++)
            foreach (var session in SessionsOf(person, day))
                if (session.Start >= from && session.Start < to) wins += session.Wins;
        return wins;
    }

    private long LastLoginOf(Person person)
    {
        // Newest day first; a day without sessions gives 0 and the search goes on. Nothing found
        // gives 0.
        for (long day = DayOf(Now); day > DayOf(Now) - SessionsSearched; day--)
            if (SessionsOf(person, day).Select(session => session.Start).DefaultIfEmpty().Max() is > 0 and var last) return last;
        return 0;
    }

    /// <summary>
    /// The level is that of the season's start, so only wins move the number during a season. Level
    /// 7, talent 0.5 and 10 wins give 175 + 80 = 255.
    /// </summary>
    private int TrophiesAt(Person person, long seasonStart, long moment) => (int)(25 * LevelOf(person, seasonStart) + 8 * (0.5f + TalentOf(person)) * WinsOf(person, seasonStart, moment));

    // The whole cast is walked at most once a minute.

    private (long Minute, ulong Seed, Dictionary<int, int> Trophies)? _trophies;

    private int TrophiesOf(Person person)
    {
        long start = Season?.Season?.StartTime?.Seconds ?? Now - 30 * Day;
        // Thrown away when the minute or the seed changes, as another seed means other people.
        // Within a minute the numbers stand still.
        if (_trophies is not var (minute, seed, known) || minute != Now / 60 || seed != Local.Seed) _trophies = (Now / 60, Local.Seed, known = []);
        return known.TryGetValue(person.Index, out int trophies) ? trophies : known[person.Index] = TrophiesAt(person, start, Now);
    }

    private Person? FindPerson(string key) => People.All.FirstOrDefault(person => person.Key == key);

    private string InLanguage(IReadOnlyDictionary<string, string> text) => text.GetValueOrDefault(Local.Language) ?? text.GetValueOrDefault("en") ?? "";
}
