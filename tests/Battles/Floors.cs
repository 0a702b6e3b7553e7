using Economy;
using Proto;
using Proto.Player;

namespace Battles;

/// The dungeons in the order in which players reach them, and how strong a team is by then: in Mossgate that of somebody who never lost, later that of a player
/// of some weeks, and by night of somebody whose heroes are all that they can be.
public static class Floors
{
    private const float FullGrown = 38;      // an epic hero's: others end below

    private static readonly (string Dungeon, float Level)[] _floors =
    [
        ("moss", 1), ("moss_floor_02", 3.3f), ("moss_floor_03", 4.3f), ("moss_floor_04", 5),
        ("workshop_1", 6.5f), ("workshop_2", 11), ("workshop_3", 13.3f),
        ("grotto_1", 16.6f), ("grotto_2", 18.5f), ("grotto_3", 21),
        ("harbour_1", 22), ("harbour_2", 24), ("harbour_3", 27),
        ("dream_1", 28.3f), ("dream_2", 29.5f), ("dream_3", 31.5f), ("dream_4", 33), ("dream_5", 34.5f), ("dream_6", 35.5f),
        ("night_1", FullGrown), ("night_2", FullGrown), ("night_3", FullGrown), ("night_4", FullGrown), ("night_5", FullGrown),
    ];

    public static readonly string[] All = [.. _floors.Select(floor => floor.Dungeon)];

    public static float ExpectedLevel(string dungeon) =>
        Array.Find(_floors, floor => floor.Dungeon == dungeon) is { Dungeon: not null } known ? known.Level : 1;

    private static readonly Dictionary<Rarity, float> _levelsByRarity = new() { [Rarity.Common] = 0, [Rarity.Rare] = 2, [Rarity.Epic] = 4 };

    /// The level of a common hero with one star who is as strong.
    public static float StrengthOf(Inventory.Types.Hero hero) =>
        hero.Level + hero.StarRank - 1
            + _levelsByRarity[BackendPlayer.Records.World.Heroes.Heroes_.FirstOrDefault(record => record.Id == hero.Id)?.Rarity ?? Rarity.Common];

    /// Makes a hero as strong as a common one of that level, or all that a hero can be. Rare heroes and stars count as levels, and the higher levels need stars.
    public static void Equip(Inventory.Types.Hero hero, float level, Rarity? rarity = null)
    {
        float plain = level - _levelsByRarity[rarity ?? Game.Battle.World.GetHeroDef(hero.Id)?.Rarity ?? Rarity.Common];
        for (hero.StarRank = 1; hero.StarRank < Upgrades.HighestStarRank
            && plain - (hero.StarRank - 1) > BackendPlayer.Records.Rules.HighestHeroLevel(hero.StarRank);)
            hero.StarRank++;
        hero.Level = Math.Clamp((int)MathF.Round(plain - (hero.StarRank - 1)), 1, BackendPlayer.Records.Rules.HighestHeroLevel(hero.StarRank));
    }

    /// Makes a team what players have by that level.
    public static void Prepare(Inventory inventory, float level)
    {
        foreach (var hero in inventory.Heroes)
        {
            Equip(hero, level);
            Teach(hero);
        }
    }

    /// What a hero of that level has learnt: each skill as soon as it opens, and its next rank eight levels later; after the last skill also steps of the power.
    public static void Teach(Inventory.Types.Hero hero)
    {
        const int levelsPerRank = 8, mostRanks = 3, levelsPerStep = 3;
        var rules = BackendPlayer.Records.Rules;
        hero.PassivesOwned.Clear();
        foreach (var skill in Game.Battle.World.GetHeroDef(hero.Id)?.Passives ?? [])
            if (hero.Level - rules.PassiveHeroLevel(hero.PassivesOwned.Count) is >= 0 and var since)
                hero.PassivesOwned.Add(new Inventory.Types.Passive { Id = skill, Level = Math.Min(1 + since / levelsPerRank, mostRanks) });
        hero.SpecialAbilityLevel = Math.Max(0, (hero.Level - rules.PassiveHeroLevel(3)) / levelsPerStep);
    }

    // Those who are met early make up the teams of early floors.
    private static readonly CharacterTypeId[] _heroes =
    [
        CharacterTypeId.CorvanGenericPaladin, CharacterTypeId.PellixGenericWizard, CharacterTypeId.Tulve, CharacterTypeId.OswennaGenericArcher,
        CharacterTypeId.DravekGenericBarbarian,
        CharacterTypeId.BrodmarGenericWarrior, CharacterTypeId.Orvik, CharacterTypeId.CorvanGenericRanged, CharacterTypeId.VessaraGenericSniper,
        CharacterTypeId.Bramm, CharacterTypeId.Ruzevu, CharacterTypeId.TheVeskins,
    ];

    public static CharacterTypeId[] TeamFor(string dungeon, int seed, int size = 3)
    {
        int known = Math.Clamp(3 + Array.IndexOf(All, dungeon), size, _heroes.Length);
        var random = new Random(seed);
        return [.. _heroes[..known].OrderBy(_ => random.Next()).Take(size)];
    }
}
