/*
 * Turns backend/people.json into clans, their people, and what goes with them: chat lines, the
 * town's name and scores by board. Read makes an empty People and fills it while it walks the
 * file, clan by clan and seat by seat. Numbers come from the position in the file, and the keys of
 * people and clans are made from these numbers, so the order of entries matters. Optional traits
 * that the file leaves out stay null.
 */
using System.Text.Json;
using Proto;

namespace LocalBackend;

/// The players and clans who aren't there, as they are authored: person i has a seat in clan i / 20. What nobody wrote down is drawn by hash.
public sealed class People
{
    /// <summary>
    /// Persons are numbered by it both ways, in Read and in Person.Clan. Another value would give
    /// everyone after the first clan a new number, and so a new key.
    /// </summary>
    public const int Seats = 20;

    public sealed record Person(int Index, string Name, string Picture, int? DaysHere, float? Talent, float? Diligence, string Hours, float? Talk, string Habit,
        IReadOnlyList<CharacterTypeId> Heroes)
    {
        /// <summary>
        /// Made once from Index; a copy made by `with` keeps the old key even if its Index is
        /// changed.
        /// </summary>
        public string Key { get; } = $"sim-{Index}";
        public IReadOnlyList<SpellTypeId> Spells { get; init; } = [];
        public int? Trophies { get; init; }
        /// <summary>
        /// Whole division: person 45 sits in clan 2, at seat 5.
        /// </summary>
        public int Clan => Index / Seats;
    }

    public sealed record Clan(int Index, string Name, IReadOnlyDictionary<string, string> About, string Banner, ClanType Type,
        IReadOnlyList<IReadOnlyDictionary<string, string>> Mottos)
    {
        public string Key { get; init; } = $"sim-clan-{Index}";
    }

    /// <summary>
    /// The position here isn't Index once a clan has empty seats: if clan 0 has 3 people, the first
    /// of clan 1 has Index 20 but is All[3].
    /// </summary>
    public List<Person> All { get; } = [];
    public List<Clan> Clans { get; } = [];

    /// What a battle brings them, by the configuration of a game mode's board.
    public Dictionary<ulong, int> ScoresOfABattle { get; } = [];

    /// By occasion; each line by language.
    public Dictionary<string, List<IReadOnlyDictionary<string, string>>> Lines { get; } = [];

    /// What the player's town is called until he has a better idea, by language.
    public IReadOnlyDictionary<string, string> Town { get; private set; } = new Dictionary<string, string>();

    public static People Read(WorldNames names, ICollection<string> faults)
    {
        var people = new People();
        names.Read("backend/people.json", faults, all =>
        {
            // A clan put in between shifts the numbers and keys of all clans after it, and of
            // their people.
            foreach (var (index, clan) in all.List("clans").Index())
            {
                people.Clans.Add(new(index, clan["name"].GetString()!, Languages(clan["about"]), clan.Text("banner"),
                    Enum.TryParse(clan.Text("type"), out ClanType type) ? type : default, [.. clan["mottos"].EnumerateArray().Select(Languages)]));
                // People beyond the last seat are left out: a 21st in clan 0 would get number 20,
                // which belongs to the first of clan 1.
                foreach (var (seat, person) in clan.List("people").Index().Take(Seats))
                {
                    // The cast drops any fraction of days_here and keeps null as null. Without
                    // heroes the list is empty.
                    people.All.Add(new(index * Seats + seat, person["name"].GetString()!, person.Text("picture"), (int?)person.Share("days_here"),
                        person.Share("talent"), person.Share("diligence"), person.Text("hours"), person.Share("talk"), person.Text("habit"),
                        [.. person.Find("heroes")?.EnumerateArray().Select(hero => HeroOf(hero.GetString()!)) ?? []]));
                    person.TellUnasked();
                }
                clan.TellUnasked();
            }
            if (all.Find("town") is { } town) people.Town = Languages(town);
            if (all.Find("chat") is { } chat)
                foreach (var occasion in chat.EnumerateObject()) people.Lines[occasion.Name] = [.. occasion.Value.EnumerateArray().Select(Languages)];
            // Boards are written by name but kept by the id that the name stands for among the
            // leaderboards.
            if (all.Find("scores_of_a_battle") is { } scores)
                foreach (var board in scores.EnumerateObject())
                    people.ScoresOfABattle[names.Find("leaderboards", board.Name, "content/world/backend/people.json: scores_of_a_battle", faults)]
                        = board.Value.GetInt32();
        });
        return people;

        // A language given twice in one line makes ToDictionary throw.
        static IReadOnlyDictionary<string, string> Languages(JsonElement line) =>
            line.EnumerateObject().ToDictionary(text => text.Name, text => text.Value.GetString()!);
        // Case and underscores don't matter, so some_hero finds SomeHero. A name that fits none
        // gives the enum's default value.
        static CharacterTypeId HeroOf(string name) =>
            Enum.GetValues<CharacterTypeId>().FirstOrDefault(id => string.Equals(id.ToString(), name.Replace("_", ""), StringComparison.OrdinalIgnoreCase));
    }
}
