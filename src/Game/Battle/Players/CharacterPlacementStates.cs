/*
 * Keeps which heroes must be placed and which cells they hold, on the server and on the client.
 * The client places a hero at once through TrySetClientPlacement and then waits; the server checks
 * the wish again in TrySetServerPlacement and sends its whole state back. That state replaces the
 * client's own and ends the wait. Both sides search with FindPlacement, but the server also looks
 * at the heroes of other players, so its answer can differ. SetRoom supplies the bounds, the hero
 * zone and the blockers for these checks.
 */
using Proto;
using Proto.GameData.Dungeons;

namespace Game.Battle;

/// Where the player's heroes stand before a room's battle. The server's word counts; a client shows its own until it hears it.
public sealed class CharacterPlacementStates(PlayerGo player) : PlayerComponentBase(player)
{
    private const float FacingTheRoom = 90;     // degrees

    private readonly HashSet<CharacterGo> _charactersToPlace = new(5);
    private readonly Dictionary<CharacterGo, GridSpaceOccupancy> _placements = new(5);
    private Room? _currentRoom;
    private RoomLayout? _currentRoomLayout;
    private bool _syncToClient, _awaitingSyncFromServer;

    public IEnumerable<KeyValuePair<CharacterGo, GridSpaceOccupancy>> Placements => _placements;
    public bool AwaitingSyncFromServer => _awaitingSyncFromServer;

    public void SetRoom(Room? room, RoomLayout? roomLayout) => (_currentRoom, _currentRoomLayout) = (room, roomLayout);
    /// <summary>
    /// True as well when there are no heroes to place.
    /// </summary>
    public bool AllCharactersArePlaced() => _charactersToPlace.All(_placements.ContainsKey);
    public bool CharacterIsPlaced(CharacterGo hero) => _placements.ContainsKey(hero);
    public bool GetCharacterPlacement(CharacterGo hero, out GridSpaceOccupancy placement) => _placements.TryGetValue(hero, out placement);

    public void Setup(IEnumerable<CharacterGo> heroes, IEnumerable<(CharacterGo Hero, GridSpaceOccupancy Placement)>? initialPlacements)
    {
        _player.AssertIsServer();
        _charactersToPlace.Clear();
        _placements.Clear();
        _charactersToPlace.UnionWith(heroes);
        foreach (var (hero, initial) in initialPlacements ?? [])
        {
            // A loop variable can't be passed by ref, and the search may move the placement, so it
            // works on a copy.
            var placement = initial;
            TrySetServerPlacement(hero, ref placement, LevelGo.FromGridSpaceTile(initial.Rectangle.Center));
        }
        // Needed when there are no initial placements, as the cleared lists must reach the client
        // too.
        _syncToClient = true;
    }

    public bool TrySetServerPlacement(CharacterGo hero, ref GridSpaceOccupancy placement, Vector2 worldPos)
    {
        _player.AssertIsServer();
        // Set before the check, so that a refusal is also answered. The client has already moved
        // its hero and would otherwise keep waiting in the wrong place.
        _syncToClient = true;
        if (!FindPlacement(hero, ref placement, worldPos)) return false;
        _placements[hero] = placement;
        hero.Blackboard.InitialGridOccupancy = placement;
        hero.JumpToPosition(placement.ResolveToWorldSpace(_player.LevelGo), false, FacingTheRoom);
        return true;
    }

    public bool TrySetClientPlacement(CharacterGo hero, ref GridSpaceOccupancy placement, Vector2 worldPos)
    {
        _player.AssertIsClient();
        bool isPlaced = FindPlacement(hero, ref placement, worldPos);
        if (isPlaced)
        {
            _placements[hero] = placement;
            _awaitingSyncFromServer = true;
        }
        // This runs after a failure too, and puts a dragged hero back on the cells it held before.
        PropagateClientState();
        return isPlaced;
    }

    /// Moves a placement that doesn't fit to the nearest cells where it does.
    public bool FindPlacement(CharacterGo hero, ref GridSpaceOccupancy placement, Vector2 worldPos)
    {
        if (PlacementIsValid(hero, placement)) return true;
        // Without a layout there is no hero zone to search, so a taken place can't be exchanged
        // for another.
        if (_currentRoomLayout is not { } layout) return false;
        var map = hero.CreatePlacementMap(worldPos, CharacterGo.PlacementMapBlocker.PlacingHeroes, layout.HeroZone);
        if (map is null || !map.FindClosestValidBlock(placement.Rectangle.Size, out var cells)) return false;
        // Just the cells change. RelativePosition is kept from the request.
        placement = placement with { Rectangle = cells };
        return true;
    }

    private bool PlacementIsValid(CharacterGo hero, GridSpaceOccupancy placement)
    {
        // A client checks its own heroes alone, while the server goes through those of all
        // players.
        if (_player.IsClient ? IsTaken(hero, placement) : IsTakenByAnybody(hero, placement)) return false;
        // Before a layout is known, any cells that aren't taken will do.
        if (_currentRoomLayout is not { } layout) return true;
        if (!placement.IsContainedBy(new RectInt(0, 0, layout.GridSpaceWidth, layout.GridSpaceHeight)) || !placement.IsContainedBy(layout.HeroZone))
            return false;
        foreach (var blocker in _currentRoom?.Blockers ?? [])
            if (placement.HasGridCellCollisionWith(blocker.GridSpacePosition)) return false;
        return true;
    }

    private bool IsTakenByAnybody(CharacterGo hero, GridSpaceOccupancy placement)
    {
        foreach (var player in _player.LevelScene.Registry.AllPlayers)
            if (player.CharacterPlacementStates.IsTaken(hero, placement)) return true;
        return false;
    }

    private bool IsTaken(CharacterGo hero, GridSpaceOccupancy placement)
    {
        // The hero itself is left out, so it can move to cells that overlap its old ones.
        foreach (var (other, taken) in _placements)
            if (other != hero && taken.HasGridCellCollisionWith(placement)) return true;
        return false;
    }

    private void PropagateClientState()
    {
        foreach (var (hero, placement) in _placements)
        {
            if (!hero.Exists()) continue;
            hero.Position = placement.ResolveToWorldSpace(_player.LevelGo);
            hero.Blackboard.InitialGridOccupancy = placement;
        }
        _player.ClientLevelScene?.LevelUi?.PlacementLayout?.RequestPlacementUiRefresh("Propagating client state from CharacterPlacementStates");
    }

    /// <summary>
    /// UnpackSpawn must read the same values in the same order. PackUpdate uses this format too, so
    /// a change here affects both.
    /// </summary>
    public override void PackSpawn(TypedBinaryWriter writer)
    {
        writer.WriteInt(_charactersToPlace.Count);
        foreach (var hero in _charactersToPlace) writer.WriteSyncedObjectId(IdOf(hero));
        writer.WriteInt(_placements.Count);
        foreach (var (hero, placement) in _placements)
        {
            writer.WriteSyncedObjectId(IdOf(hero));
            var cells = placement.Rectangle;
            writer.WriteInt(cells.X);
            writer.WriteInt(cells.Y);
            writer.WriteInt(cells.Width);
            writer.WriteInt(cells.Height);
            writer.WriteVector2(placement.RelativePosition);
        }
    }

    /// <summary>
    /// A hero that is gone still gets an entry, because the count has already been written. Leaving
    /// it out would shift everything that the reader takes after it.
    /// </summary>
    private static SyncedObjectId IdOf(CharacterGo hero) => hero.Exists() ? hero.SyncedObjectId : SyncedObjectId.Invalid;

    public override void UnpackSpawn(TypedBinaryReader reader)
    {
        _charactersToPlace.Clear();
        _placements.Clear();
        for (int count = reader.ReadCount(); count > 0; count--)
            if (_player.FindSyncedObjectWithId<CharacterGo>(reader.ReadSyncedObjectId()) is { } hero) _charactersToPlace.Add(hero);
        for (int count = reader.ReadCount(); count > 0; count--)
        {
            // The hero may be unknown on this client. Its cells and position are read all the
            // same, so that the next entry starts at the right place.
            var hero = _player.FindSyncedObjectWithId<CharacterGo>(reader.ReadSyncedObjectId());
            // C# evaluates arguments from left to right, which matches the written order X, Y,
            // Width, Height.
            var cells = new RectInt(reader.ReadInt(), reader.ReadInt(), reader.ReadInt(), reader.ReadInt());
            var placement = new GridSpaceOccupancy(cells, reader.ReadVector2());
            if (hero is not null) _placements[hero] = placement;
        }
        PropagateClientState();
    }

    public override void PackUpdate(TypedBinaryWriter writer)
    {
        writer.WriteBool(_syncToClient);
        if (_syncToClient) PackSpawn(writer);
        // The state goes out once per change. Until the next one, updates carry just a false.
        _syncToClient = false;
    }

    public override void UnpackUpdate(TypedBinaryReader reader)
    {
        // An update without a state is no answer, so the client goes on waiting.
        if (!reader.ReadBool()) return;
        UnpackSpawn(reader);
        _awaitingSyncFromServer = false;
    }
}
