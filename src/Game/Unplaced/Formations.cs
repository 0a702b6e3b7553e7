/*
 * Finds a formation by name or by its slot counts; the first match in the list wins, and null
 * means none.
 */
namespace Game.Battle;

public sealed partial class Formations
{
    public PatternSetup? GetFormation(string name) => AllFormations.Find(setup => setup.Config == name);

    public PatternSetup? GetFormation(int countFront, int countMiddle, int countBack) => AllFormations.Find(setup =>
        setup.HasRequirement(SlotType.Front, countFront) && setup.HasRequirement(SlotType.Middle, countMiddle)
            && setup.HasRequirement(SlotType.Back, countBack));

    /// <summary>
    /// Both ends count as inside.
    /// </summary>
    public static bool InRange(float value, float lower, float upper) => lower <= value && value <= upper;

    public sealed partial record PatternSetup
    {
        /// <summary>
        /// A slot type without offsets counts as 0, so asking for 0 matches it.
        /// </summary>
        public bool HasRequirement(SlotType type, int count) => (Offsets.GetValueOrDefault(type)?.Count ?? 0) == count;
    }
}
