/*
 * Builds the current room on the server and puts enemies, scaffolds and heroes into it.
 * SetCurrentRoom moves the pointer; SetupRoom then clears the old room, returns the living heroes,
 * prepares the script and spawns the layout. On a retry ClearRoom stores the enemies' state in
 * _enemyStateCarryOverHelper, SpawnRoom reads it back and SetupRoom resets it.
 * _enemiesSpawnedFromEntries ties layout entries to their characters, so that BuildStack can find
 * who stands on a stack. CalculateInitialGridOccupancy stores the start cells that ReturnHeroes
 * later uses.
 */
using Game.Floor;
using Proto;
using Proto.GameData.Dungeons;
using static Game.Battle.IPlacementStateHandler;
using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Battle;

/// Puts a room in place, and the heroes in it.
public sealed partial class GameModePlacementRpg
{
    private const string Reset = "Reset room";
    private const float FacingTheRoom = 90;     // degrees

    public Room? GetCurrentRoom() => _currentRoom.GetRoom(Dungeon);
    public override RoomLayout GetCurrentRoomLayout() => Dungeon.RoomLayout;
    public EnemyLayout? GetCurrentEnemyLayout() => GetCurrentRoom()?.EnemyLayout;
    public RawAssetId GetCurrentRoomId() => _currentRoom.GetRoomId(Dungeon);
    public RawAssetId CurrentRoomId => GetCurrentRoomId();
    public string GetCurrentRoomGuid() => _currentRoom.GetRoomGuid(Dungeon);
    public string GetCurrentRoomName() => _currentRoom.GetRoomWrapper(Dungeon)?.DebugName ?? "";

    public override Rect GetPlayAreaLimits()
    {
        // Tiles times tile size, from the origin: a grid of 8 by 12 with tiles of 1.5 gives 12 by
        // 18.
        var (layout, tile) = (Dungeon.RoomLayout, CombatMaths.GridSpaceTileSize);
        return new Rect(0, 0, layout.GridSpaceWidth * tile.X, layout.GridSpaceHeight * tile.Y);
    }

    public void SetCurrentRoom(RoomPointer room)
    {
        // An invalid pointer leaves the current room as it is, and naming the same room twice does
        // not run the client's change handlers again.
        if (!room.IsValid() || room == _currentRoom) return;
        _currentRoom = room;
        if (_levelGo.IsServer)
        {
            // The server just marks the change here. Its layout and squads follow in SetupRoom,
            // once the old room can be cleared.
            _syncCurrentRoom = true;
            return;
        }
        _levelGo.OnSetRoomLayout(Dungeon.RoomLayout);
        foreach (var squad in _levelGo.LevelScene.Director?.GetAllSquads() ?? []) squad.OnRoomChanged();
        OnClientRoomChanged();
    }

    /// False if there is no such room: the run is over then, without a winner.
    private bool SetupRoom(bool carryOverEnemyHealth)
    {
        _levelGo.AssertIsServer();
        _timers.ResetServerTimer("Set up new room");
        foreach (var squad in _levelGo.LevelScene.Director.GetAllSquads()) squad.OnRoomChanged();
        foreach (var player in _levelGo.LevelScene.Registry.AllPlayers) player.Pickups.CancelPickUp();      // who is held takes part in the placement
        // Marks the deaths that ClearRoom causes as part of the clearing. The `finally` lowers the
        // flag even if something throws, or later deaths would still count as clearing.
        _isClearing = true;
        try { ClearRoom(carryOverEnemyHealth); }
        finally { _isClearing = false; }
        ReturnHeroes();

        var instance = _currentRoom.GetRoomInstance(Dungeon);
        // A pointer without a room id counts as a completed room. The result is true because the
        // run goes on.
        if (instance.RoomId.Length == 0)
        {
            Log.GameMode?.Warning("No room specified");
            _states.RequestState(State.RoomCompleted, 0);
            return true;
        }
        if (_currentRoom.GetRoomWrapper(Dungeon) is not { } wrapper)
        {
            Log.GameMode?.Error($"Unable to load room {instance.RoomId}");
            // The reason is set before the state is requested, because EndRunInDefeat reads it and
            // offers no continue after Aborted.
            _gameOverReason = GameOverProperties.ReasonType.Aborted;
            _states.RequestState(State.DungeonFailed, 0);
            return false;
        }
        Log.GameMode?.Log($"Setting up room {wrapper.PrintableName}");
        foreach (var player in Players) player.OnSetupRoom();
        _levelGo.DeactivateAllRoomBlockers();
        foreach (var blocker in wrapper.Data.Blockers) _levelGo.ActivateRoomBlocker(blocker);
        _levelGo.OnSetRoomLayout(Dungeon.RoomLayout);
        foreach (var camera in _levelGo.LevelScene.Registry.AllCameras) camera.CameraController.SetRoomLayout(Dungeon.RoomLayout);

        // Another player's team takes the place of the room's own enemies. A room without a layout
        // is set up empty.
        var layout = Opponent is { } opponent ? PlaceOpponent(opponent) : wrapper.Data.EnemyLayout ?? new EnemyLayout();
        // Has to come before SpawnRoom: SpawnEnemy works out levels through the handler that is
        // created here.
        PrepareScript(CurrentScript);
        SpawnRoom(layout, GetLevelAdd(instance), carryOverEnemyHealth ? _enemyStateCarryOverHelper : null);
        // The captured state serves one setup. Left in place, it would mix with what the next
        // retry captures.
        _enemyStateCarryOverHelper!.Reset();
        _levelGo.BossCharacters.OnSetupRoom(layout, !carryOverEnemyHealth || _kept is not null);
        _levelGo.LevelTriggers!.SetTriggers(CurrentScript?.Triggers ?? []);
        return true;
    }

#pragma warning disable CS0612      // older records still have whole levels
    private float GetLevelAdd(RoomInstance instance)
    {
        // Sums four parts, and a missing difficulty counts as zero. With 2 and 0.5 from the
        // difficulty and 0.25 and 1 from the room, enemies get 3.75 levels; without a difficulty,
        // 1.25.
        var difficulty = _gameplayConfig.ParamsPlacementRpg.Difficulty;
        return (difficulty?.EnemyLevelAdd ?? 0) + (difficulty?.EnemyFractionalLevelAdd ?? 0) + instance.EnemyFractionalLevelAdd + instance.EnemyLevelAdd;
    }
#pragma warning restore CS0612

    private void ClearRoom(bool carryOverEnemyHealth)
    {
        // Walks a copy, since characters are destroyed during the loop.
        foreach (var enemy in _levelGo.LevelScene.Registry.AllCharacters.ToArray())
        {
            if (!enemy.Exists() || !CombatMaths.IsTeamInMask(enemy.Team, TeamId.AllEnemies)) continue;
            // Captured before the kill below, which would otherwise wipe out the health to be
            // carried over. Enemies that are already dead but still exist are captured too.
            if (carryOverEnemyHealth) _enemyStateCarryOverHelper!.CaptureEnemyState(enemy);
            if (!enemy.IsDead()) enemy.DieOnServer(null, TeamId.None, Reset, false);
            _levelGo.ServerLevelScene!.DestroyCharacter(enemy, true);
        }
        foreach (var magic in _levelGo.LevelScene.Registry.AllMagic.ToArray()) magic.Kill(true);
        _levelGo.Projectiles.StopAllProjectiles(true);
        _levelGo.AbilitySignposting.StopAllSignposts();
        _levelGo.ScaffoldStacks.ClearAllStacks(Reset);
    }

    private void ReturnHeroes()
    {
        // The dead are passed over here, so a retry has to revive them before SetupRoom if they
        // are to return to their cells.
        foreach (var hero in LivingHeroes())
        {
            hero.JumpToPosition(hero.Blackboard.InitialGridOccupancy.ResolveToWorldSpace(_levelGo), true, FacingTheRoom);
            hero.RecalculateAndRefillArmor(Reset);
            if (_battleRules.HeroSpecialAbilities is { ResetChargeBetweenRooms: true } rules) hero.GetSpecialCharger().SetCharge(rules.HeroInitialCharge);
            hero.ResetForNewRoom();
        }
    }

    /// `carryOver`: how the enemies left the last attempt; none for a fresh room.
    private void SpawnRoom(EnemyLayout layout, float levelAdd, EnemyStateCarryOverHelper? carryOver)
    {
        // Placement takes two passes: whatever will spawn is added first, Build then works out the
        // positions, and the loops below ask for them. The filters here must match those in the
        // loops, or an entry would have no placement or take up room for nobody.
        var placements = new EnemyPlacementHelper(Dungeon.RoomLayout, _enemyTypeResolver);
        placements.Add(layout.Entries.Where(entry => carryOver is null || carryOver.ShouldSpawnEntry(entry, out _)));
        placements.AddScaffolds(layout.Scaffolds.Where(scaffold => carryOver is null || carryOver.ShouldSpawnScaffold(scaffold, out _)));
        // Enemies of the last attempt that are spawned from entries of their own, besides those of
        // the layout. A fresh room has none.
        var changed = carryOver?.GetAdditionalEntriesToSpawn().ToList() ?? [];
        placements.Add(changed.Select(enemy => enemy.EnemyEntry));
        placements.Build();
        _enemiesSpawnedFromEntries!.Clear();

        foreach (var entry in layout.Entries)
        {
            // Stays 1, which is full health, unless the helper writes another fraction: with 0.4
            // the enemy starts at 40 percent.
            float health = 1;
            if (carryOver is not null && !carryOver.ShouldSpawnEntry(entry, out health) || !placements.GetPlacement(entry, out var placement)) continue;
            if (SpawnEnemy(entry, placement, levelAdd) is not { } enemy) continue;
            _enemiesSpawnedFromEntries[entry] = enemy;
            if (carryOver is null) continue;
            if (health < 1) enemy.SetHitpointsFraction(health, "Carrying over enemy health");
            // The respawned enemy has a new object id, so loot icons tied to the old id are moved
            // over.
            if (carryOver.GetEnemyState(entry, out var state, out _)) _loot.TransferLootIcons(state.SyncedObjectId, enemy.SyncedObjectId);
        }
        foreach (var (entry, health, chain) in changed)
        {
            if (!placements.GetPlacement(entry, out var placement))
            {
                Log.GameMode?.WarningFormat("Failed to create placement for additional enemy '{0}'", entry);
                continue;
            }
            if (SpawnEnemy(entry, placement, levelAdd) is not { } enemy) continue;
            _enemiesSpawnedFromEntries[entry] = enemy;
            enemy.SpawnChain.SetupAsSpoofOfOtherCharacter(chain);
            if (health < 1) enemy.SetHitpointsFraction(health, "Setting health for additional enemy");
        }
        // Stacks come last because they look up their riders among the enemies spawned above.
        foreach (var setup in placements.GetScaffoldStacks()) BuildStack(setup, levelAdd, carryOver);
    }

    private void BuildStack(EnemyPlacementHelper.ScaffoldStackSetup setup, float levelAdd, EnemyStateCarryOverHelper? carryOver)
    {
        var stack = _levelGo.ScaffoldStacks.CreateScaffoldStack();
        foreach (var entry in setup.Scaffolds)
        {
            float health = 1;
            // A scaffold that is not to return, or fails to spawn, is left out, and the stack is
            // built from the others.
            if (carryOver is not null && !carryOver.ShouldSpawnScaffold(entry, out health)) continue;
            if (SpawnScaffold(entry, levelAdd) is not { } scaffold) continue;
            stack.AddScaffold(scaffold);
            if (health < 1) scaffold.SetHitpointsFraction(health, "Carrying over scaffold health");
        }
        // An enemy that was not spawned is missing from the dictionary and is skipped.
        foreach (var entry in setup.EnemiesOnTop)
            if (_enemiesSpawnedFromEntries!.TryGetValue(entry, out var enemy)) stack.AddCharacterOnTop(enemy, false);
        // Must follow the last addition; only then is the stack handed to the level.
        stack.OnAllScaffoldsAndCharactersAdded();
        _levelGo.ScaffoldStacks.AddStack(stack);
    }

    private CharacterGo? SpawnEnemy(EnemyLayout.Types.Entry entry, GridSpaceOccupancy placement, float difficultyLevelAdd)
    {
        var type = _enemyTypeResolver.Resolve(entry);
        // Type 0 means that nothing fits the entry. Callers take null as a sign to go on with the
        // next one.
        if (type == 0)
        {
            Log.GameMode?.WarningFormat("Enemy '{0}' resolved to invalid character type", entry);
            return null;
        }
        // EntityOf gives a copy of what the script wrote, or a blank entity, so the values set
        // here do not leak into the script and the next attempt.
        var entity = EntityOf(CurrentScript?.Enemies, entry.UniqueIndex);
        (entity.type, entity.crew, entity.placement, entity.isBoss) = (type.ToString(), AiCrew.DefaultEnemyCrew, placement, entry.IsBoss);
        entity.active &= entity.arrivalPath.Length == 0;        // who comes from outside waits there
        var level = LevelOf(entry, difficultyLevelAdd);
        // Adds only what the script's handler changes: if it turns a base level of 10 into 12, 2
        // is added. Without a handler the level comes back unchanged and the difference is 0.
        level.AddFromGameMode += ModifyNonHeroLevel(TeamId.Enemies, level.BaseLevel, entity.tags) - level.BaseLevel;
        return _levelGo.SpawnPlacementEnemy(entry, entity, level);
    }

    /// <summary>
    /// Scaffolds have base level 1, and the difficulty goes on top: an add of 3.5 gives 1 plus 3.5.
    /// The script's level handler is not asked here.
    /// </summary>
    private CharacterGo? SpawnScaffold(EnemyLayout.Types.Scaffold scaffoldEntry, float difficultyLevelAdd) =>
        _levelGo.SpawnPlacementScaffold(scaffoldEntry, EntityOf(CurrentScript?.Scaffolds, scaffoldEntry.UniqueIndex), TeamId.Enemies,
            new CharacterLevel { BaseLevel = 1, AddFromGameMode = difficultyLevelAdd });

    /// <summary>
    /// Offsets from the middle column, given out in this order. Their number also limits how many
    /// heroes of a player get a start cell.
    /// </summary>
    private static readonly Vector2Int[] StartCells = [new(0, 2), new(-2, 1), new(2, 1), new(-1, 0), new(1, 0)];      // from the middle

    /// Where heroes start: who reaches least far stands in front.
    private void CalculateInitialGridOccupancy()
    {
        // Whole division: a zone 7 wide has its middle at 3, so the first hero stands at (3, 2),
        // the second at (1, 1) and the third at (5, 1).
        int middle = Dungeon.RoomLayout.HeroZone.Width / 2;
        foreach (var player in Players)
        {
            int slot = 0;
            foreach (var hero in GetCharactersByReach(player))
            {
                // A dead or inactive hero uses up no slot, so the living ones move up to the front
                // cells.
                if (!hero.IsActiveAndNotDead() || slot >= StartCells.Length) continue;
                var placement = PlayerGo.CreateHeroPlacementFromGridCellPos(hero, StartCells[slot++] + new Vector2Int(middle, 0));
                hero.Blackboard.InitialGridOccupancy = placement;
                player.CharacterPlacementStates.TrySetServerPlacement(hero, ref placement, Vector2.Zero);
            }
        }
    }

    private static List<CharacterGo> GetCharactersByReach(PlayerGo player)
    {
        // Sorts a copy and leaves the player's own order alone. List.Sort is not stable, so heroes
        // that compare as equal may come out in either order.
        var characters = player.ControlledCharacters.Characters.ToList();
        characters.Sort(AttackReachTools.CompareReaches);
        return characters;
    }
}
