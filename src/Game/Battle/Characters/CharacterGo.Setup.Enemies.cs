/*
 * Turns an entity from the level data into a placed character. SetupEnemy runs on the server only:
 * it copies the entity's values, runs the shared Setup, joins a squad, picks the default brain and
 * hands over to SetupEnemyProperties. That second step checks for the server where it needs to; it
 * blocks the character's cells in the path finder, prepares the arrival and hides a character that
 * is not active yet. BuildStampFromShapeDef supplies the blocked cells when no stamp is passed in.
 */
using Proto;

namespace Game.Battle;

/// What only characters without a player need: their place in the level, their squad and the way they arrive.
public abstract partial class CharacterGo
{
    private const float EnemyAngle = 270;       // down the screen, towards the player

    public void SetupEnemy(Entity entityData, Vector2 spawnOffset, CombatMaths.TeamId team, CharacterOriginStructure origin, CharacterGo? parentCharacter,
        CharacterLevel levelOverride, TargetFinder.Shape targetFinderShape, float timeEvolutionsAlive, Blackboard.ArrivalBehaviourType arrivalBehaviour,
        ISquad? ownedBySquad)
    {
        AssertIsServer();
        // Has to be stored before Setup, which reads the summoning data and the hit point
        // multipliers from it.
        _setup = entityData;
        Blackboard.MoveWhenSpawned = entityData.moveWhenSpawned;
        Blackboard.AiModeFromLevelSetup = entityData.mode;
        // Setup works out the drain speed from this, so it too comes first; zero means no drain.
        Blackboard.HealthDrainMultiplier = entityData.healthDrainMultiplier;
        InstanceName = entityData.name;
        var tags = new GameplayTags();
        if (entityData.damageSpawnedWith > 0) SelfDamageOnSpawn = new SelfDamageOnSpawnComponent(this, entityData.damageSpawnedWith);
        _visualVariantSkin = entityData.visualVariantSkin;

        Setup(SyncedObjectId.Invalid, NewCharacterAssets.CharacterTypeIdConverter(entityData.type), entityData.type, team, origin, parentCharacter,
            levelOverride, entityData.x + spawnOffset.X, entityData.y + spawnOffset.Y, entityData.altitude, EnemyAngle, false, entityData.scaleMultiplier,
            targetFinderShape, entityData.placement, entityData.overrideHealthBarOffset, entityData.healthBarOffsetOverrideY, timeEvolutionsAlive);
        // Must follow Setup, which replaces the gate with a new one and would lose this entry.
        if (entityData.priorityType != CharacterDef.PriorityType.Normal) _targetingPriorityGate.Open(PriorityChanger.LevelSetup, entityData.priorityType);

        // Reads the traits from _def, so it needs Setup to have run. Ghosts win over psions; with
        // neither trait, or without a director, this stays null and ownedBySquad is used further
        // down.
        EnemySquad? joined = _def.Traits.Contains(CharacterTrait.Ghosts) ? LevelScene.Director?.GetGhostSquad(entityData.combatGroupName)
            : _def.Traits.Contains(CharacterTrait.Psions) ? LevelScene.Director?.GetPsionSquad(entityData.combatGroupName) : null;
        joined?.AddToSquad(this);

        // Replaces the default brain that Setup chose. The first two cases override the mode from
        // the level: a character that only attacks fights passively, and a building without a
        // regular attack gets the Turnip brain.
        if (_def.OnlyPerformAttacks) SetDefaultBrain(BrainId.PassiveFighting, "Setup enemy");
        else if (ArcheType == ArcheType.Building && !HasRegularAttack()) SetDefaultBrain(BrainId.Turnip, "Setup enemy");
        else SetDefaultBrainFromAiMode(entityData.mode, "Setup enemy");

        tags.SetupTags = entityData.tags;
        tags.EncounterTag = entityData.encounterTag;
        SetupEnemyProperties(entityData.isBoss, tags, arrivalBehaviour, entityData.appearEffect, entityData.active, entityData.IsEnabledForEncounter,
            entityData.collisionStamp, Blackboard.MoveWhenSpawned, entityData.stayInsideRadius, joined ?? ownedBySquad);
    }

    public void SetupEnemyProperties(bool isBoss, GameplayTags? gameplayTags, Blackboard.ArrivalBehaviourType arrivalBehaviour, string appearEffectOverride,
        bool isActiveInTiled, bool isEnabledForEncounter, DistanceFieldStamp? collisionStamp, bool moveWhenSpawned, float stayInsideRadius,
        ISquad? ownedBySquad)
    {
        Blackboard.DestroyOnDeath = true;
        IsBoss = isBoss;
        Blackboard.ArrivalBehaviour = arrivalBehaviour;

        // A stamp that is already set is kept over the one passed in. The definition's shape
        // counts only when none is passed, and it may yield null, which blocks nothing.
        if (collisionStamp is not null) _collisionStamp ??= collisionStamp;
        else if (_def.DistanceFieldStamp is { } shape)
        {
            Log.Characters?.ReportLog($"Generating collision stamp for character type id {_typeId} with SID {(uint)SyncedObjectId} and tags {gameplayTags?.GetDebugCombinedTagsString()}", this);
            _collisionStamp = BuildStampFromShapeDef(LevelGo!, shape, AuthPosition);
        }

        Blackboard.MoveWhenSpawned = moveWhenSpawned;
        _ownedBySquad ??= ownedBySquad;
        _stayInsideRadius = stayInsideRadius;
        if (IsServer) UpdateTargetDetectionRange();
        // Waits until the stamp is settled, since these are the tiles the path finder will treat
        // as taken by this character.
        if (_collisionStamp is not null) LevelGo.PathFinder.StampTiles(_collisionStamp, true, AStar.DfStampOwner.Character(SyncedObjectId));
        // Setup leaves this slot null because the arrival behaviour is known only here.
        _actSlots[ActSlotId.Arrival] = CreateArrivalAct(arrivalBehaviour);

        _appearEffectOverride = appearEffectOverride;
        if (gameplayTags is not null) _gameplayTags = gameplayTags;
        PrepareArrivalPresentation(arrivalBehaviour);
        Blackboard.IsActiveForEncounter = isEnabledForEncounter;
        Blackboard.IsActiveInTiled = isActiveInTiled;
        // Either flag being false is enough to hide the character and switch off its collision.
        if (!isEnabledForEncounter || !isActiveInTiled)
        {
            Object.ActiveSelf = false;
            EnableCollision(false);
        }
        // Comes last, once the stamp, the arrival act and the active flags are in place.
        if (IsServer) TriggerArrivalBehaviour("Enemy properties setup");
    }

    /// The cells that an oval blocks.
    public static DistanceFieldStamp? BuildStampFromShapeDef(LevelGo level, ShapeDef shape, Vector2 atPosition)
    {
        // Diameters are rounded up to whole units, so a radius of 1.2 gives 2.4 and then 3.
        var (width, height) = shape.Type switch
        {
            ShapeDef.ShapeType.Circle => (MathF.Ceiling(2 * shape.Radius), MathF.Ceiling(2 * shape.Radius)),
            ShapeDef.ShapeType.Ellipse => (MathF.Ceiling(2 * shape.RadiusX), MathF.Ceiling(2 * shape.RadiusY)),
            _ => throw new ArgumentOutOfRangeException(nameof(shape), shape.Type, "Only a circle or an ellipse makes a collision stamp."),
        };
        if (width <= 0 || height <= 0) return null;

        // Traced in cells, which are not square.
        var tile = CombatMaths.GridSpaceTileSize;
        var center = new Vector2(MathF.Round(atPosition.X + shape.OffsetX), MathF.Round(atPosition.Y + shape.OffsetY));
        // Sixteen steps of 22.5 degrees make the oval; the seventeenth point repeats the first and
        // closes the outline.
        var outline = new Vector2[17];
        for (int i = 0; i < outline.Length; i++)
        {
            var (sin, cos) = MathF.SinCos((i + 1) * MathF.Tau / 16);
            // World units become cells here: with a centre at 10, a width of 4 and tiles 2 wide,
            // the rightmost edge lies at (10 + 2) / 2 = 6.
            outline[i] = new Vector2((center.X + cos * width / 2) / tile.X, (center.Y + sin * height / 2) / tile.Y);
        }
        var (map, offset) = Collision.TracePoly(outline, 1, level.PathFinder.Width, level.PathFinder.Height);

        int rows = map.GetLength(0), columns = map.GetLength(1);
        // A negative offset or an empty map can't be stamped, so the character ends up without
        // blocked cells instead of failing its setup.
        if (offset.X < 0 || offset.Y < 0 || rows < 1 || columns < 1)
        {
            Log.Characters?.ReportError($"Character trace poly invalid result offset {offset.X}, {offset.Y} and size {columns}x{rows}");
            return null;
        }
        var stamp = new DistanceFieldStamp(offset.X, offset.Y, columns, rows);
        // The map is indexed by row first, but Block takes the column first. Cells on the outline
        // count as blocked, because only those outside are left out.
        for (int y = 0; y < rows; y++)
            for (int x = 0; x < columns; x++)
                if (map[y, x] != Collision.Mode.Outside) stamp.Block(x, y);
        return stamp;
    }
}
