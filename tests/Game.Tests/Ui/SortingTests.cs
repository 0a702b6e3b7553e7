/*
 * Checks the orders in which heroes are listed and battle targets are picked. Heroes come from a
 * made-up player and are sorted by the comparison looked up for the asked order; targets are bare
 * characters sorted by a comparer made for each search. Both tests sort with OrderBy, which keeps
 * equal items in the order they came in, so a tie shows the order of setup.
 */
using Engine;
using Game.Battle;
using Proto;
using static Game.Client.SortingTools;

[Collection("Player")]
public sealed class SortingTests
{
    private const CharacterTypeId A = (CharacterTypeId)901, B = (CharacterTypeId)902, C = (CharacterTypeId)903;

    /// <summary>
    /// By level the highest leads: 9, 5, 2. Among new heroes only C is marked; A and B follow with
    /// the lower level first, which is also the order they were added in.
    /// </summary>
    [Theory]
    [InlineData(SortHeroes.Level, new[] { B, C, A })]
    [InlineData(SortHeroes.Rarity, new[] { C, A, B })]       // of one rarity the lower level goes first
    [InlineData(SortHeroes.Role, new[] { B, A, C })]         // damage before tank; the higher level first
    [InlineData(SortHeroes.New, new[] { C, A, B })]
    public void Heroes_come_in_the_order_asked_for(SortHeroes order, CharacterTypeId[] expected)
    {
        using var player = new MadeUpPlayer(made =>
        {
            made.Hero(A, Rarity.Common, level: 2);
            made.Hero(B, Rarity.Common, level: 9);
            made.Hero(C, Rarity.Epic, level: 5);
            // Roles are set by position, so the indices depend on the order of the Hero calls
            // above.
            made.World.Heroes.Heroes_[0].RoleType = made.World.Heroes.Heroes_[1].RoleType = HeroRoleType.RoleDamage;
            made.World.Heroes.Heroes_[2].RoleType = HeroRoleType.RoleTank;
            made.Inventory.NewItems.Heroes.Add(C);
        });
        // The sorters are plain comparisons, while OrderBy wants a comparer, hence the wrapping.
        var heroes = player.Inventory.Heroes.OrderBy(hero => hero, Comparer<Proto.Player.Inventory.Types.Hero>.Create(HeroSorters[order]));
        Assert.Equal(expected, heroes.Select(hero => hero.Id));
    }

    /// <summary>
    /// The dash is a missing character, which a comparer must accept: it comes last in the far and
    /// the two aim searches and first in the others. For "hurt" the missing hitpoints are c 210, a
    /// 50, b 0. For "beside the aim" the distances from the line are b 2, a 1, c 0, farthest first;
    /// an aim without direction must give that same order.
    /// </summary>
    public static TheoryData<string, IComparer<CharacterGo>, string> Searches => new()
    {
        { "near", new TargetDistComparer(Vector2.Zero, true), "-abc" },
        { "far", new TargetDistComparer(Vector2.Zero, false), "cba-" },
        { "strong", new TargetLevelDistComparer(Vector2.Zero), "-cab" },      // the weaker ability, then the nearer
        { "weak", new TargetHealthComparer(HealthComparisonMode.AbsRemaining, true, Vector2.Zero), "-bac" },
        { "whole", new TargetHealthComparer(HealthComparisonMode.NormalizedRemaining, false, Vector2.Zero), "-bac" },
        { "hurt", new TargetHealthComparer(HealthComparisonMode.AbsMissing, false, Vector2.Zero), "-cab" },
        { "beside the aim", new TargetPerpendicularComparer(new(Vector2.Zero, new Vector2(0, 5))), "bac-" },
        { "no aim", new TargetPerpendicularComparer(new(Vector2.Zero, Vector2.Zero)), "bac-" },
    };

    [Theory]
    [MemberData(nameof(Searches))]
    public void Targets_come_in_the_order_asked_for(string search, IComparer<CharacterGo> order, string expected)
    {
        var characters = new Dictionary<char, CharacterGo?>
        {
            ['a'] = Standing(new Vector2(1, 1), 50, 100, specialAbilityLevel: 2),
            ['b'] = Standing(new Vector2(-2, 0), 20, 20, specialAbilityLevel: 2),
            ['c'] = Standing(new Vector2(0, 3), 90, 300, specialAbilityLevel: 1),
            ['-'] = null,
        };
        // The name of the search stands on both sides only so that a failure shows which one it
        // was.
        Assert.Equal((search, expected), (search, string.Concat(characters.OrderBy(character => character.Value, order!).Select(character => character.Key))));
    }

    private static CharacterGo Standing(Vector2 position, float hitpoints, float maxHitpoints, int specialAbilityLevel)
    {
        var character = new CharacterServerGo { Position = position, Blackboard = { SpecialAbilityLevel = specialAbilityLevel } };
        // The capacity goes in before the hitpoints, so that they are set against the maximum they
        // belong to.
        character._health.SetNewCapacity(maxHitpoints);
        character._health.Set(hitpoints);
        return character;
    }
}
