/*
 * Chooses teams of up to six heroes from the known ones, and on each advance reloads the running
 * battle and moves on to the next team. The constructor already selects a team, so GetLoadout has
 * one before the first battle. With MeasurePoolUsage on, OnLoadClientLevelScene starts a
 * measurement and OnDestroyClientLevelScene adds it to an average and a maximum and logs both.
 */
using Game.Floor;
using Proto;
using Proto.Level.Battle;
using Synced = Game.Battle.SyncedObjectTypes.Type;

namespace Game.Client;

/// Plays battle after battle by itself, with other heroes each time. Nothing but a developer's tool installs it.
public sealed partial class SmokeTestService : Service
{
    private const int TeamSize = 6;

    private readonly IReadOnlyList<CharacterTypeId> _heroes;
    private Loadout? _currentLoadout;
    private int _nextHeroIndex;
    private PoolStats? _averagePoolUsage, _maxPoolUsage;

    public int SmokeTestIteration = 1;
    public bool FlushCaches, SwitchLoadout = true, MeasurePoolUsage;

    public SmokeTestService()
    {
        _heroes = Rozaru.Player.Get()?.MetaGame?.KnownHeroes ?? [];
        SelectLoadout();
    }

    /// Within the current battle.
    public int CurrentRestarts { get; set; }

    public override void OnInitService() => SignalReady();
    public override void OnDestroyService() { }

    public Loadout? GetLoadout() => _currentLoadout;

    /// The last hero of a team leads the next one.
    public void SelectLoadout()
    {
        // With switching off the team stays as it is; the error appears only when there is none to
        // keep.
        if (!SwitchLoadout)
        {
            if (_currentLoadout is null) EngineConsole.Error("No loadout for smoketest");
            return;
        }
        _currentLoadout = new Loadout();
        int last = 0;
        for (int i = 0; i < _heroes.Count && i < TeamSize; i++)
        {
            // Wraps round the end of the list: of 8 heroes, starting at 5, it takes 5, 6, 7, 0, 1,
            // 2, and the next team starts at 2. With no heroes the loop never runs, so nothing is
            // divided by zero.
            last = (_nextHeroIndex + i) % _heroes.Count;
            _currentLoadout.Heroes.Add(new Loadout.Types.Hero { HeroId = _heroes[last] });
        }
        _nextHeroIndex = last;
    }

    public void AdvanceSmokeTest()
    {
        if (FlushCaches) Shell.FlushCaches();
        SmokeTestIteration++;
        CurrentRestarts = 0;
        ClientLevelScene.FindCurrentClientScene()?.ReloadScene();
        SelectLoadout();
    }

    public void OnLoadClientLevelScene()
    {
        if (!MeasurePoolUsage) return;
        // Created once and kept, so they gather over many battles, while the pool's own counters
        // start again below for each one.
        _averagePoolUsage ??= new PoolStats();
        _maxPoolUsage ??= new PoolStats();
        PoolManager.Instance?.Stats.Reset();
    }

    public void OnDestroyClientLevelScene()
    {
        // Without totals there is nothing to add to, as when measuring is first switched on in the
        // middle of a battle.
        if (!MeasurePoolUsage || PoolManager.Instance?.Stats is not { } stats || _averagePoolUsage is null || _maxPoolUsage is null) return;
        _averagePoolUsage.CombineAsZeroExcludingAverage(stats);
        _maxPoolUsage.CombineAsMax(stats);
        _logger?.Log($"Level Pooling Stats:\nMax pool size={stats.GetTotalPoolSize()}\nExtended pool fraction={stats.GetExtendedPoolFraction() * 100}%\nPool oversize fraction={stats.GetPoolOversizeFraction() * 100}%");
        _logger?.Log($"Average Stats CSV Dump:\n{_averagePoolUsage.GetCsvDataDump()}");
        _logger?.Log($"Max Stats CSV Dump:\n{_maxPoolUsage.GetCsvDataDump()}");
        if (ClientLevelScene.FindCurrentClientScene()?.SyncedObjectPool is { } objects)
        {
            _logger?.Log($"Character GO Pool: {objects.GetDebugStats(Synced.Character)}");
            _logger?.Log($"Player Magic GO Pool: {objects.GetDebugStats(Synced.PlayerMagic)}");
            _logger?.Log($"Other Magic GO Pool: {objects.GetDebugStats(Synced.OtherMagic)}");
        }
        stats.Reset();
    }
}
