/*
 * Joins each configuration with the pattern it names and sorts the pattern's offsets into rows.
 * Slot i of the configuration says to which row and place offset i belongs. The constructor calls
 * Read for one after the other; a fault goes through Fail, which adds to Errors and gives null, so
 * that this configuration stays out of AllFormations.
 */
using System.Text;

namespace Game.Battle;

/// The authored formations of heroes: for each, the places in the front, the middle and the back row.
public sealed partial class Formations
{
    public enum SlotType { Front, Middle, Back }

    public static readonly IReadOnlyList<SlotType> AllSlotTypes = [SlotType.Front, SlotType.Middle, SlotType.Back];

    private readonly StringBuilder _errors = new();

    /// What is wrong in a configuration leaves out that one only.
    public Formations(ConfigurationDef[] configurations, PatternDef[] patterns)
    {
        foreach (var configuration in configurations)
            if (Read(configuration, patterns) is { } setup) AllFormations.Add(setup);
    }

    public List<PatternSetup> AllFormations { get; } = [];
    public string Errors => _errors.ToString();

    private PatternSetup? Read(ConfigurationDef configuration, PatternDef[] patterns)
    {
        string? name = configuration.Name;
        if (Array.Find(patterns, pattern => pattern.Name == configuration.Pattern) is not { } pattern)
            return Fail($"Configuration {name}: Unable to find pattern {configuration.Pattern}\n");
        if (pattern.Offsets is not { Length: > 0 } offsets || offsets.Length != configuration.Slots?.Length)
            return Fail($"Configuration {name}: Number of slots and offsets do not match in pattern and configuration\n");
        // Looks at accepted formations only, so a name whose first configuration failed can still
        // be used.
        if (AllFormations.Exists(setup => setup.Config == name)) return Fail($"Configuration {name} is defined twice\n");

        // Sorted by place, so the lists come out in order whatever the order of the slots. Gaps
        // close up: places 0 and 2 become entries 0 and 1.
        var rows = AllSlotTypes.ToDictionary(type => type, _ => new SortedList<int, Vector2>());
        for (int i = 0; i < offsets.Length; i++)
        {
            var slot = configuration.Slots[i];
            if (offsets[i] is not [float x, float y]) return Fail($"Pattern {pattern.Name}: Invalid slot offset {slot}, index {i}\n");
            // The hundreds give the row and the rest the place, both counted from 1: 203 becomes
            // row 1, place 2, while 100 gives place -1 and is refused.
            int row = (int)slot / 100 - 1, place = (int)slot % 100 - 1;
            if (row is < 0 or > 2 || place < 0) return Fail($"Configuration {name}: Unknown slot id {slot}, index {i}\n");
            if (!rows[(SlotType)row].TryAdd(place, new Vector2(x, y))) return Fail($"Configuration {name}: Duplicate slot id {slot}, index {i}\n");
        }
        return new PatternSetup(name, pattern.Name, rows.ToDictionary(row => row.Key, row => row.Value.Values.ToList()));
    }

    private PatternSetup? Fail(string error)
    {
        _errors.Append(error);
        return null;
    }

    /// One formation. Every row has a list of offsets, in the order of its places.
    public sealed partial record PatternSetup(string? Config, string? Pattern, Dictionary<SlotType, List<Vector2>> Offsets);
}
