/*
 * Checks how characters come into a battle and what the grid and the target finders know of them
 * then. Spawn sends an entity through the scene as a map enemy, without the arrangements that
 * Battle.With makes for its fighters. The tests then look at activation, at the starting cell, at
 * the cells that a shape blocks and at the debug text.
 */
using Battles;
using Core;
using Engine;
using Game.Battle;
using Proto;
using static Battles.Fighter;

public sealed class EntranceTests
{
    private static CharacterGo Spawn(Battle battle, Entity entity, ISquad? squad = null) =>
        battle.Scene.SpawnEnemyCharacter(entity, Vector2.Zero, CombatMaths.TeamId.Enemies,
        CharacterOriginStructure.FromMapEnemies(), null, true, new CharacterLevel(), TargetFinder.Shape.Elliptical, 0,
        Blackboard.ArrivalBehaviourType.None, squad);

    [Fact]
    public void Who_is_asleep_at_the_start_waits_to_be_called()
    {
        using var battle = Battle.With(Hero(CharacterTypeId.PellixGenericWizard, 3, 2));
        // An inactive entity stays out of collision and out of the heroes' targets.
        var sleeper = Spawn(battle, new Entity { type = nameof(CharacterTypeId.ShieldlessPig), x = 350, y = 1500, active = false });
        battle.Step(70);
        // Activate alone does nothing while the entity's flag is off. The flag has to be switched
        // on first, as below, and only then does the same call wake the sleeper.
        sleeper.Activate("too early");
        Assert.Equal((false, false, false), (sleeper.IsActive(), sleeper._collisionAddedGuard, battle.Heroes[0].TargetFinder.HasAnyTargetsInHierarchy()));

        sleeper.ActivateDeactivatedTileActiveBooleanFlag();
        sleeper.Activate("test");
        battle.Step(35);
        Assert.Equal((true, true, true), (sleeper.IsActive(), sleeper._collisionAddedGuard, battle.Heroes[0].TargetFinder.HasAnyTargetsInHierarchy()));
    }

    [Fact]
    public void An_enemy_stands_in_the_cells_that_its_room_gives_it()
    {
        using var battle = Battle.With(Hero(CharacterTypeId.PellixGenericWizard, 3, 2));
        // The placement wins over x and y. Cell (4, 9) with the pivot in its middle gives 4.5 *
        // 100 = 450 and 9.5 * 140 = 1330, far from the 10, 10 of the entity.
        var placed = Spawn(battle, new Entity { type = nameof(CharacterTypeId.ShieldlessPig), x = 10, y = 10,
            placement = new GridSpaceOccupancy(new RectInt(4, 9, 1, 1), new Vector2(0.5f, 0.5f)) });
        Assert.Equal((new Vector2Int(4, 9), new Vector2(450, 1330)), (placed.GridSpacePosition, placed.Position));
    }

    /// <summary>
    /// The second case reaches from 210 to 490 in x, which is columns 2 to 4, and from 290 to 410
    /// in y, which lies within row 2. The third reaches from 150 to 550 in y, which touches rows 1
    /// to 3.
    /// </summary>
    [Theory]
    [InlineData(0.4f, 0.4f, 350, 350, 3, 2, 1, 1)]
    [InlineData(140, 60, 350, 350, 2, 2, 3, 1)]       // wider than high
    [InlineData(40, 200, 350, 350, 3, 1, 1, 3)]       // cells are higher than wide
    public void A_shape_blocks_the_cells_that_it_touches(float radiusX, float radiusY, float x, float y, int firstX, int firstY, int width, int height)
    {
        using var battle = Battle.With();
        var stamp = CharacterGo.BuildStampFromShapeDef(battle.Level, new ShapeDef { Type = ShapeDef.ShapeType.Ellipse, RadiusX = radiusX, RadiusY = radiusY },
            new Vector2(x, y))!;
        Assert.Equal((firstX, firstY, width, height), (stamp.x, stamp.y, stamp.width, stamp.height));
        // The cells are stored row by row, so this index is the middle one: 1 + 0 * 3 = 1 for the
        // wide stamp and 0 + 1 * 1 = 1 for the high one.
        Assert.True(stamp.blocked[width / 2 + height / 2 * width]);
    }

    [Fact]
    public void Everybody_can_be_read_about()
    {
        using var battle = Battle.With(Hero(CharacterTypeId.PellixGenericWizard, 3, 2), Enemy(CharacterTypeId.ShieldPig, 3, 9));
        battle.Step(35);
        Assert.All(battle.Characters, character => Assert.Contains($"SID:</color> {(uint)character.SyncedObjectId}", character.GetDebugString(true)));
    }
}
