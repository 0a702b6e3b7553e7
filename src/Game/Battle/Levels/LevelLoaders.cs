/*
 * Carries a GameplayConfig behind an interface that a caller can poll until loading is done. The
 * base class answers for a loader with nothing to load: done at once, without errors, and with an
 * empty StartLoadingLevel, so a subclass overrides just what differs.
 */
using MatchServer;
using Proto;

namespace Game.Battle;

/// Carries what a battle is about from the moment it is asked for until its level takes over.
public partial interface ILevelLoader
{
    bool IsDoneLoading();
    void Release(string debugWhere);
    GameplayConfig GetGameplayConfig();
    bool HadErrors();
    void StartLoadingLevel(Component starter, bool loadLevel);
}

public abstract partial class LevelLoaderBase(GameplayConfig gameplayConfig, bool client) : ILevelLoader
{
    /// <summary>
    /// ServerLevelLoader puts a new GameplayConfig here if its StartArgs bring none.
    /// </summary>
    protected readonly GameplayConfig _gameplayConfig = gameplayConfig;
    protected readonly bool _client = client;

    public virtual bool IsDoneLoading() => true;
    public virtual void Release(string debugWhere) => Log.LevelLoader?.Log($"{debugWhere} Releasing Level Loader");
    public virtual GameplayConfig GetGameplayConfig() => _gameplayConfig;
    public virtual bool HadErrors() => false;
    public virtual void StartLoadingLevel(Component starter, bool loadLevel) { }
}

public sealed partial class ServerLevelLoader(StartArgs startArgs) : LevelLoaderBase(startArgs.GameConfig ?? new GameplayConfig(), false);
