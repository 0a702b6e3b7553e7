/*
 * Keeps a character's level as separate summands, so that formulas and the health bar can each add
 * up their own selection. Both sums are at least 1, and the one for the health bar is rounded
 * down. Serialize and Deserialize carry the summands, not the sums, to the other copy.
 */
using System.Globalization;

namespace Game.Battle;

/// A character's own level and what adds to it, and its star rank.
public sealed partial class CharacterLevel
{
    /// <summary>
    /// With a base of 5.5, 1 from rarity and 0.7 from the game mode, formulas read 7.2 while the
    /// health bar shows 6.
    /// </summary>
    public float BaseLevel = 1, AddFromRarity, AddFromGameMode, AddFromElementalEnhancement, AddFromUnlockHeroBoost, AddFromSecretBoost;
    public int StarRank = 1;

    public static CharacterLevel Create(float baseLevel) => new() { BaseLevel = baseLevel };

    /// What every formula reads.
    public float GameplayLevel =>
        Math.Max(1, BaseLevel + AddFromRarity + AddFromGameMode + AddFromElementalEnhancement + AddFromSecretBoost + AddFromUnlockHeroBoost);

    /// What the health bar says: without rarity, elements and secret boosts.
    public int HealthBarDisplayLevel => (int)MathF.Floor(Math.Max(1, BaseLevel + AddFromGameMode + AddFromUnlockHeroBoost));

    /// <summary>
    /// A shallow copy is enough, since the fields are plain numbers.
    /// </summary>
    public CharacterLevel Clone() => (CharacterLevel)MemberwiseClone();

    public override string ToString() => string.Format(CultureInfo.InvariantCulture,
        "{0:0.0} (Base={1:0.0}, Rarity={2:0.0}, GameMode={3:0.0}, Elements={4:0.0}, SecretBoost={5:0.0}, UnlockHeroBoost={6:0.0}), StarRank={7}",
        GameplayLevel, BaseLevel, AddFromRarity, AddFromGameMode, AddFromElementalEnhancement, AddFromSecretBoost, AddFromUnlockHeroBoost, StarRank);

    public void Serialize(TypedBinaryWriter writer)
    {
        writer.WriteFloat(BaseLevel);
        writer.WriteUInt((uint)StarRank);
        writer.WriteFloat(AddFromGameMode);
        writer.WriteFloat(AddFromRarity);
        writer.WriteFloat(AddFromElementalEnhancement);
        writer.WriteFloat(AddFromSecretBoost);
        writer.WriteFloat(AddFromUnlockHeroBoost);
    }

    /// <summary>
    /// Initialisers run in the order they are written, so these lines must keep the order of
    /// Serialize.
    /// </summary>
    public static CharacterLevel Deserialize(TypedBinaryReader reader) => new()
    {
        BaseLevel = reader.ReadFloat(),
        StarRank = (int)reader.ReadUInt(),
        AddFromGameMode = reader.ReadFloat(),
        AddFromRarity = reader.ReadFloat(),
        AddFromElementalEnhancement = reader.ReadFloat(),
        AddFromSecretBoost = reader.ReadFloat(),
        AddFromUnlockHeroBoost = reader.ReadFloat(),
    };
}
