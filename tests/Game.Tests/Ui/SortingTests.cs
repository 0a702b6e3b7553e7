using Engine;
using Game.Ui;
using Proto;
using static Game.Ui.SortingTools;

[Collection("Player")]
public sealed class SortingTests
{
    private const CharacterTypeId A = (CharacterTypeId)901, B = (CharacterTypeId)902, C = (CharacterTypeId)903;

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
            made.World.Heroes.Heroes_[0].RoleType = made.World.Heroes.Heroes_[1].RoleType = HeroRoleType.RoleDamage;
            made.World.Heroes.Heroes_[2].RoleType = HeroRoleType.RoleTank;
            made.Inventory.NewItems.Heroes.Add(C);
        });
        var heroes = player.Inventory.Heroes.OrderBy(hero => hero, Comparer<Proto.Player.Inventory.Types.Hero>.Create(HeroSorters[order]));
        Assert.Equal(expected, heroes.Select(hero => hero.Id));
    }
}
