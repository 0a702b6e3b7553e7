/*
 * Builds a character's level from a base part and separate additions, so that the base stays known
 * after a game mode or a cap has changed the total.
 */
using Proto;

namespace Game.Battle;

public sealed partial class CharacterLevel
{
    public static CharacterLevel Create(float baseLevel, EnemyLevelModification? enemyMod)
    {
        if (baseLevel <= 0)
        {
            Log.Characters?.ReportWarning("Character with baselevel <= 0");
            baseLevel = 1;
        }
        // Stores the difference alone: base 5 raised to 7 gives an addition of 2.
        return new CharacterLevel { BaseLevel = baseLevel, AddFromGameMode = CombatMaths.ModifyCharacterLevel(baseLevel, enemyMod) - baseLevel };
    }

    /// What is above the cap goes on as a secret boost.
    public CharacterLevel CloneWithCappedBaseLevel(float cappedBaseLevel)
    {
        var copy = Clone();
        // A base of 12 with a cap of 10 becomes 10 plus a boost of 2; a base at or below the cap
        // is copied unchanged.
        if (BaseLevel > cappedBaseLevel) (copy.BaseLevel, copy.AddFromSecretBoost) = (cappedBaseLevel, BaseLevel - cappedBaseLevel);
        return copy;
    }
}
