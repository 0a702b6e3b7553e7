/*
 * Sorts a level's summon setups once, in the constructor, into generic, passed-on and specific
 * ones. SummonComponent then asks GetCurrentSummonSetup which specific one applies to the
 * character's present act or staged fight.
 */
namespace Game.Battle;

public sealed partial class SummonComponent
{
    /// The changes that a level makes: one that always holds, some for an ability or a staged fight, and one for the summons' own summons.
    public sealed class SummonLevelSetupSet
    {
        public readonly SummonLevelSetupDef? genericSetup, setupToPassToSummons;
        public readonly List<SummonLevelSetupDef> specificSetups = [];

        public SummonLevelSetupSet(SummonLevelSetupDef[] setups)
        {
            foreach (var setup in setups)
            {
                // If several setups are generic, the last one stays; the same goes for those
                // passed on. A setup to pass on lands there even if it names an ability.
                if (SummonSetupIsGeneric(setup)) genericSetup = setup;
                else if (setup.PassSetupToSummons) setupToPassToSummons = setup;
                else specificSetups.Add(setup);
            }
        }

        public static bool SummonSetupIsGeneric(SummonLevelSetupDef setup) => !setup.PassSetupToSummons
            && string.IsNullOrEmpty(setup.AbilityId) && string.IsNullOrEmpty(setup.StagedFightName) && string.IsNullOrEmpty(setup.StagedFightStageTag);

        public SummonLevelSetupDef? GetCurrentSummonSetup(CharacterGo character)
        {
            // The first match in the level's order wins.
            foreach (var setup in specificSetups)
                if (SummonSetupIsCurrentlyValid(setup, character)) return setup;
            return null;
        }

        /// <summary>
        /// One matching criterion is enough. An empty one matches nothing, not even a character
        /// without an act or fight.
        /// </summary>
        public static bool SummonSetupIsCurrentlyValid(SummonLevelSetupDef setup, CharacterGo character) =>
            Same(setup.AbilityId, character.CurrentAct?.Def?.Id)
            || Same(setup.StagedFightName, character.StagedFight?.Fight?.Name)
            || Same(setup.StagedFightStageTag, character.StagedFight?.StageDef?.Tag);

        private static bool Same(string? wanted, string? current) =>
            !string.IsNullOrEmpty(wanted) && string.Equals(wanted, current, StringComparison.OrdinalIgnoreCase);
    }
}
