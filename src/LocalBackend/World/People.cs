using System.Text.Json;
using Proto;

namespace LocalBackend;

/// The players and clans who aren't there, as they are authored: person i has a seat in clan i / 20. What nobody wrote down is drawn by hash.
public sealed class People
{
    public const int Seats = 20;

    public sealed record Person(int Index, string Name, string Picture, int? DaysHere, float? Talent, float? Diligence, string Hours, float? Talk, string Habit, IReadOnlyList<CharacterTypeId> Heroes)
    {
        public string Key { get; } = $"sim-{Index}";
        public int Clan => Index / Seats;
    }

    public sealed record Clan(int Index, string Name, IReadOnlyDictionary<string, string> About, string Banner, ClanType Type, IReadOnlyList<IReadOnlyDictionary<string, string>> Mottos)
    {
        public string Key { get; init; } = $"sim-clan-{Index}";
    }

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
        string path = names.PathOf("backend/people.json");
        if (!File.Exists(path)) return people;
        try
        {
            using var file = JsonDocument.Parse(File.ReadAllText(path));
            foreach (var clan in file.RootElement.GetProperty("clans").EnumerateArray())
            {
                int index = people.Clans.Count;
                people.Clans.Add(new(index, clan.GetProperty("name").GetString()!, Languages(clan.GetProperty("about")), Text(clan, "banner"), Enum.TryParse(Text(clan, "type"), out ClanType type) ? type : default, [.. clan.GetProperty("mottos").EnumerateArray().Select(Languages)]));
                foreach (var (seat, person) in clan.GetProperty("people").EnumerateArray().Index().Take(Seats))
                    people.All.Add(new(index * Seats + seat, person.GetProperty("name").GetString()!, Text(person, "picture"), (int?)Number(person, "days_here"), Number(person, "talent"), Number(person, "diligence"), Text(person, "hours"), Number(person, "talk"), Text(person, "habit"),
                        person.TryGetProperty("heroes", out var heroes) ? [.. heroes.EnumerateArray().Select(hero => HeroOf(hero.GetString()!))] : []));
            }
            if (file.RootElement.TryGetProperty("town", out var town)) people.Town = Languages(town);
            if (file.RootElement.TryGetProperty("chat", out var chat))
                foreach (var occasion in chat.EnumerateObject()) people.Lines[occasion.Name] = [.. occasion.Value.EnumerateArray().Select(Languages)];
            if (file.RootElement.TryGetProperty("scores_of_a_battle", out var scores))
                foreach (var board in scores.EnumerateObject()) people.ScoresOfABattle[names.Find("leaderboards", board.Name, $"{path}: scores_of_a_battle", faults)] = board.Value.GetInt32();
        }
        catch (Exception error) when (error is JsonException or KeyNotFoundException or InvalidOperationException or IOException) { faults.Add($"{path}: {error.Message}"); }
        return people;

        static string Text(JsonElement entry, string name) => entry.TryGetProperty(name, out var value) ? value.GetString() ?? "" : "";
        static float? Number(JsonElement entry, string name) => entry.TryGetProperty(name, out var value) ? value.GetSingle() : null;
        static IReadOnlyDictionary<string, string> Languages(JsonElement line) => line.EnumerateObject().ToDictionary(text => text.Name, text => text.Value.GetString()!);
        static CharacterTypeId HeroOf(string name) => Enum.GetValues<CharacterTypeId>().FirstOrDefault(id => string.Equals(id.ToString(), name.Replace("_", ""), StringComparison.OrdinalIgnoreCase));
    }
}
