/*
 * Prepares the client for a battle, then asks the shell to load its scene. Load runs as a routine
 * on the starter: it counts the load, starts preloading, flushes the caches when their turn comes,
 * and loads last. With loadLevel false all of this still happens except the scene load.
 */
using System.Collections;
using Game.Battle;
using Game.Floor;
using Proto;

namespace Game.Client;

/// Makes room for a battle, and opens its scene.
public sealed partial class ClientLevelLoader(ClientLevelScene.StartArgs startArgs) : LevelLoaderBase(startArgs.GameplayConfig ?? new GameplayConfig(), true)
{
    private const int DefaultFlushCadence = 5;      // battles

    /// <summary>
    /// Static, so the count goes on from one loader to the next; the flush cadence depends on that.
    /// </summary>
    private static int _loadedLevelCount;

    /// The battle is on its way, though its scene doesn't load yet.
    public static bool IsAboutToLoad { get; private set; }

    private readonly ClientLevelScene.StartArgs _startArgs = startArgs;

    public override void StartLoadingLevel(Component starter, bool loadLevel) => starter.StartRoutine(Load(loadLevel));

    private IEnumerator Load(bool loadLevel)
    {
        var player = Rozaru.Player.Get();
        int cadence = player?.AppConfiguration?.Client?.FlushCacheCadence ?? DefaultFlushCadence;
        _loadedLevelCount++;
        CrashReporter.SetCustomKey("level_load_counter", _loadedLevelCount.ToString(System.Globalization.CultureInfo.InvariantCulture));
        Log.LevelLoader?.Warning($"Start loading client level scene lc:{_loadedLevelCount} / {cadence}, mem: {GraphicsMemory}");

        NewCharacterAssets.Instance?.StartPreloadCharacterResources();
        TiledAssetBundle.StartPreloadLevelSprites();
        // A cadence of 5 flushes on loads 5, 10 and 15. Max keeps a cadence of 0 from dividing by
        // zero; it then flushes each time.
        if (_loadedLevelCount % Math.Max(1, cadence) == 0)
        {
            Log.LevelLoader?.Warning("Flush all caches...");
            Shell.FlushCaches();
            IsAboutToLoad = loadLevel;
            // The only pause in the routine. IsAboutToLoad covers just this gap; without a flush
            // the load follows in the same go.
            yield return null;
            IsAboutToLoad = false;
        }
        if (player is not null && !Rozaru.SmokeTest.IsReady() && LevelLoadoutHelpers.BuildLoadout(player.SavedLoadouts, _gameplayConfig) is not null)
            Rozaru.Profiling.Get()?.LoadingEvent(">Loadout");
        if (loadLevel)
        {
            Rozaru.Profiling.Get()?.LoadingEvent("LoadLevelScene");
            Shell.Instance?.LoadLevelScene(_startArgs.LoadingScreenArgs, false);
        }
        Log.LevelLoader?.Warning($"loading client level scene lc:{_loadedLevelCount}, mem: {GraphicsMemory}");
    }

    private const int GraphicsMemory = 0;      // MiB; the driver doesn't tell
}
