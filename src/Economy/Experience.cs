using Proto.GameData.PlayerSettings;

namespace Economy;

/// What the player learns from upgrades, and what their levels take.
public static class Experience
{
    // By the levels before the step.
    public static int FromHeroLevel(int heroLevel) => heroLevel * 10 + 5;
    public static int FromAbility(int heroLevel, int abilityLevel) => (heroLevel + abilityLevel) * 10 + 5;
    public static int FromSpellLevel(int spellLevel) => spellLevel * 10 + 5;
    public static int FromSpellAspect(int spellLevel, int aspect) => (spellLevel + aspect) * 10 + 5;

    /// What it takes to leave a level. The table's last entry only marks the highest level.
    public static int ToLeave(int playerLevel, PlayerProfileSettings.Types.PlayerLevelUpSettings rules)
    {
        var table = rules.LevelUpXpRequirements;
        return playerLevel >= table.Count ? Upgrades.NotAvailable : table[Math.Max(playerLevel - 1, 0)];
    }
}
