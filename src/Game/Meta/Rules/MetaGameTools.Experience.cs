namespace Game.Meta;

public sealed partial class MetaGameTools
{
    /// What it takes to leave a level, by the level's index. The table's last entry only marks the highest level.
    public int GetLevelUpXpRequirements(int idx)
    {
        if (LevelUpSettings?.LevelUpXpRequirements is not { } table) return 0;
        if (table.Count == 0)
        {
            EngineConsole.Error("No player level progress defined");
            return 0;
        }
        return idx >= table.Count - 1 ? NotAvailable : table[Math.Max(idx, 0)];
    }

    public int CalcXpRequirementForNextLevel(int currentLevel) => GetLevelUpXpRequirements(currentLevel - 1);
    public int CalcXpRequirementForNextLevel() => CalcXpRequirementForNextLevel(Inventory.Player?.Level ?? 0);
    public bool IsPlayerMaxLevel() => CalcXpRequirementForNextLevel() == NotAvailable;
    public bool CanLevelUp() => BalanceOf(InventoryExtension.GameCurrencyEnumIdPlayerXp) >= CalcXpRequirementForNextLevel();

    // What upgrades grant, by the levels before them.
    public int CalcXpFromHeroLevelUp(int currentHeroLevel) => currentHeroLevel * 10 + 5;
    public int CalcXpFromHeroSpecialAbilityUpgrade(int heroLevel, int specialAbilityLevelBeforeUpgrade) => (heroLevel + specialAbilityLevelBeforeUpgrade) * 10 + 5;
    public int CalcXpFromSpellLevelUp(int currentSpellLevel) => currentSpellLevel * 10 + 5;
    public int CalcXpFromSpellAspectUpgrade(int spellLevel, int spellAspectBeforeUpgrade) => (spellLevel + spellAspectBeforeUpgrade) * 10 + 5;
}
