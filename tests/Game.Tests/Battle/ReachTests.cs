/*
 * Looks for fighters whose blows can't land: one walks around a wall to his foe, the others are
 * checked cell by cell without a fight. The second test compares two judgements that have to
 * agree, AttackReachTools on whether a target is in reach and Targeting on whether the blow's area
 * holds him. If the first said yes and the second no, an attacker would strike forever without
 * moving closer.
 */
using Battles;
using Engine;
using Game.Battle;
using Proto;
using Battle = Battles.Battle;

/// Fights that would never end, as somebody strikes where nobody stands or never gets there.
public class ReachTests
{
    [Fact]
    public void A_warrior_goes_around_the_wall_before_his_foe()
    {
        using var run = new DungeonRun([CharacterTypeId.BrodmarGenericWarrior], [[DungeonRun.Foe(CharacterTypeId.MagicWizardPigPusher, 4, 8)]],
            arrange: (_, world) =>
            {
                // Rocks from column 1 to 6 in row 7, right before the foe in row 8. Column 0 stays
                // open, so there is a way around.
                for (int x = 1; x < 7; x++)
                    world.Rooms[^1].EnemyLayout.Scaffolds.Add(new EnemyLayout.Types.Scaffold
                    {
                        CharacterType = CharacterTypeId.RockScaffoldHeight1, AbsolutePosition = new() { X = x, Y = 7 },
                    });
            });
        run.Fight();
        run.Heroes[0].GetSpecialCharger().SetCharge(1);
        var foe = run.Foes.First(foe => foe.TypeId == CharacterTypeId.MagicWizardPigPusher);
        // Losing a tenth of its health shows that the foe was reached; the message tells where the
        // warrior got stuck.
        Assert.True(run.StepUntil(() => foe.HealthNormalised < 0.9f, 20), $"stands at {run.Heroes[0].GridSpacePosition}");
    }

    [Fact]
    public void Whoever_is_in_reach_of_a_blow_is_hit()
    {
        const float Astray = 20;        // nobody stands in the middle of a cell
        // A battle has to be made once before the loop can read NewCharacterAssets.Instance.
        using (Battle.With(Fighter.Hero(CharacterTypeId.Orvik, 1, 1))) { }
        var missed = new List<string>();
        foreach (var foe in NewCharacterAssets.Instance!.AllCharacterAssets)
        {
            if (foe.IsHero || foe.Def is not { ArcheType: ArcheType.Character, RegularAttack.CloseCombat: not null }) continue;
            using var battle = Battle.With(Fighter.Enemy(foe.typeId, 3, 5), Fighter.Hero(CharacterTypeId.PellixGenericWizard, 0, 0));
            var (attacker, hero) = (battle.Enemies[0], battle.Heroes[0]);
            var attack = attacker.RegularAttack!;
            // The middle of all the cells it covers, which matters for foes larger than one cell.
            attacker.Position = LevelGo.FromGridSpaceTile(GridSpaceTools.GetGridSpaceCenter(attacker.LocatedGridSpaceShape));
            var area = attacker.GetModifiedAbilityCatchArea(attack, false);
            // Without an area of its own there is nothing the target could stand outside of.
            if (area.AreaShape is CatchArea.Shape.None or CatchArea.Shape.AimTarget) continue;
            for (int cell = 0; cell < Battle.UsualRoom.X * Battle.UsualRoom.Y; cell++)
            {
                // Goes through the room row by row: in a room 8 wide, cell 19 is column 3, row 2.
                hero.Position = LevelGo.FromGridSpaceTile(new Vector2Int(cell % Battle.UsualRoom.X, cell / Battle.UsualRoom.X));
                if (attacker.LocatedGridSpaceShape.Contains(hero.GridSpacePosition) || !AttackReachTools.IsWithinAttackReach(attacker, hero, true)) continue;
                // Only after the check of reach, which is made from the middle of the cell. The
                // hero is moved straight away from the attacker, the direction in which an area is
                // most likely to end too soon.
                hero.Position += (hero.Position - attacker.Position).Normalized * Astray;
                var aim = AimResult.NoneResults;
                Targeting.GetAimForSpecificTarget(attacker, attack.AimFilters!, area, hero, ref aim);
                // An area that came with the aim goes before the attack's own.
                if (!Targeting.HasCharactersInCatchArea(attacker, attack.TargetFilters!, aim, aim.CustomCatchArea.IsNone() ? area : aim.CustomCatchArea, true))
                    missed.Add($"{foe.typeId} misses {hero.GridSpacePosition - attacker.GridSpacePosition}");
            }
        }
        Assert.Equal([], missed);
    }
}
