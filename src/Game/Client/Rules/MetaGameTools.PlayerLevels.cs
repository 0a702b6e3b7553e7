/*
 * Searches the level-up prizes in list order, either for the first prize that holds a given unlock
 * or for the prize of one level.
 */
using Proto;

namespace Game.Client;

/// What a player's levels unlock and give.
public sealed partial class MetaGameTools
{
    public int GetPlayerLevelToUnlockHero(CharacterTypeId heroId) => LevelOfPrize(prize => prize.HeroUnlocks.Contains(heroId));
    public int GetPlayerLevelToUnlockSpell(SpellTypeId spellId) => LevelOfPrize(prize => prize.SpellIdUnlocks.Contains(spellId));

    /// <summary>
    /// Entries without a prize are passed over; without settings or a match the answer is
    /// NotAvailable.
    /// </summary>
    private static int LevelOfPrize(Func<Prize, bool> holds) =>
        LevelUpSettings?.LevelUpPrizes.FirstOrDefault(entry => entry.Prize is { } prize && holds(prize))?.PlayerLevel ?? NotAvailable;

    public Prize? GetPlayerLevelUpPrize(int level) => LevelUpSettings?.LevelUpPrizes.FirstOrDefault(entry => entry.PlayerLevel == level)?.Prize;
}
