/*
 * Translates between player levels, which count from 1, and table indexes, which count from 0, and
 * leaves the experience arithmetic to `Experience`. The level checks all go through
 * GetLevelUpXpRequirements.
 */
using Economy;
using Game.Backend;

namespace Game.Client;

public sealed partial class MetaGameTools
{
    /// What it takes to leave a level, by the level's index. The table's last entry only marks the highest level.
    public int GetLevelUpXpRequirements(int idx)
    {
        // Missing settings give 0 silently, while an empty table is also logged as an error.
        if (LevelUpSettings?.LevelUpXpRequirements is not { } table) return 0;
        if (table.Count == 0)
        {
            EngineConsole.Error("No player level progress defined");
            return 0;
        }
        // Index 4 asks for the cost of leaving level 5.
        return Experience.ToLeave(idx + 1, LevelUpSettings);
    }

    public int CalcXpRequirementForNextLevel(int currentLevel) => GetLevelUpXpRequirements(currentLevel - 1);
    public int CalcXpRequirementForNextLevel() => CalcXpRequirementForNextLevel(Inventory.Player?.Level ?? 0);
    /// <summary>
    /// The highest level is recognised by the NotAvailable marker in place of a cost.
    /// </summary>
    public bool IsPlayerMaxLevel() => CalcXpRequirementForNextLevel() == NotAvailable;
    public bool CanLevelUp() => BalanceOf(InventoryExtension.GameCurrencyEnumIdPlayerXp) >= CalcXpRequirementForNextLevel();
    public int CalcXpFromHeroSpecialAbilityUpgrade(int heroLevel, int specialAbilityLevelBeforeUpgrade) =>
        Experience.FromAbility(heroLevel, specialAbilityLevelBeforeUpgrade);
    public int CalcXpFromSpellLevelUp(int currentSpellLevel) => Experience.FromSpellLevel(currentSpellLevel);
}
