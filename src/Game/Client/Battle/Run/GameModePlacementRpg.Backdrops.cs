using System.Collections;
using Game.Client;
using Game.Floor;
using Proto.GameData.Dungeons;

namespace Game.Battle;

/// The scenery of the rooms, loaded before the first one is seen.
public sealed partial class GameModePlacementRpg
{
    private readonly Dictionary<ulong, ILevelBackdrop> _backdrops = [];      // by their map; 0: the plain one
    private TiledMap? _defaultBackdrop, _currentBackdrop;

    public void LoadAllBackdrops() => _levelGo.StartRoutine(LoadBackdrops());

    private IEnumerator LoadBackdrops()
    {
        _defaultBackdrop = FindMap(Dungeon.BackdropMapId) ?? new TiledMap { Header = new() };
        yield return LoadBackdrop(_defaultBackdrop);
        SetBackdropForRoom();      // the first room needn't wait for the others
        foreach (var room in _roomEnumerator.GetAllRoomsCouldBeVisited())
            if (FindMap(room.GetRoomInstance(Dungeon).BackdropOverrideId) is { } map && !_backdrops.ContainsKey(map.Header.Id)) yield return LoadBackdrop(map);
        SetBackdropForRoom();
    }

    private static TiledMap? FindMap(string guid)
    {
        if (guid.Length == 0) return null;
        if (Rozaru.GameData.Get()?.GetAssetRawByGuid<TiledMap>(guid, out var map) == true) return map;
        Log.GameMode?.Warning($"There is no backdrop {guid}");
        return null;
    }

    /// What can't be loaded is replaced by nothing: the fight goes on.
    public IEnumerator LoadBackdrop(TiledMap map)
    {
        ILevelBackdrop? backdrop = null;
        if (map.TmxFile.Length > 0)
        {
            var loader = new TiledMapLoader(map.TmxFile, buildMesh: true, previewMode: false);
            yield return loader.CreateMap(static made => made.SetActive(false));
            if (loader.Map is { } scenery) Centre(scenery);
            backdrop = loader.Map;
        }
        else if (map.SceneGuid.Length > 0)
        {
            var load = Scenes.Load(map.SceneGuid, SceneMode.Beside);
            yield return load;
            backdrop = load.Scene?.Roots.Select(root => root.Get<SceneBackdrop>()).FirstOrDefault(found => found is not null);
        }

        backdrop ??= new DummyBackdrop();
        backdrop.SetActive(false);
        while (backdrop is SceneBackdrop { IsLoading: true }) yield return null;
        backdrop.SetParent(_levelGo.Transform);
        if (_backdrops.Remove(map.Header.Id, out var old)) old.Destroy();
        _backdrops[map.Header.Id] = backdrop;
    }

    /// The camera sees more than the room: a map reaches as far beyond it on one side as on the other.
    private void Centre(TiledBackdrop scenery) =>
        scenery.Corner = (LevelGo.FromGridSpaceTile(new Vector2(Dungeon.RoomLayout.GridSpaceWidth, Dungeon.RoomLayout.GridSpaceHeight))
            - scenery.renderSize) / 2;

    /// A room whose scenery is still on its way keeps the one before.
    public void SetBackdropForRoom()
    {
        if (_levelGo.IsServer || _levelGo.ClientLevelScene is not { } scene) return;
        var map = (_currentRoom.IsValid() ? FindMap(_currentRoom.GetRoomInstance(Dungeon).BackdropOverrideId) : null) ?? _defaultBackdrop;
        if (map is null) return;
        SkinnedModelCharacterRenderer.SetDefaultCharacterToonRamp(map.ToonRampName);
        if (map == _currentBackdrop || !_backdrops.TryGetValue(map.Header.Id, out var backdrop)) return;
        if (_currentBackdrop is not null && _backdrops.TryGetValue(_currentBackdrop.Header.Id, out var before)) before.SetActive(false);
        backdrop.SetActive(true);
        (scene.Backdrop, _currentBackdrop) = (backdrop, map);
        _levelGo.StartMusic(_gameplayConfig, backdrop as SceneBackdrop);
    }
}
