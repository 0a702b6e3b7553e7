/*
 * Records how each enemy and scaffold of an attempt ended up, and answers what to spawn in the
 * next one. CaptureEnemyState files an enemy under the layout entry it came from; ShouldSpawnEntry
 * and ShouldSpawnScaffold look entries up again, and GetAdditionalEntriesToSpawn adds enemies that
 * have evolved. The keys are protobuf messages, equal by content, so the layout may have been
 * loaded anew in between. Capture before asking, and call Reset before an unrelated room.
 */
using Entry = Proto.EnemyLayout.Types.Entry;
using Scaffold = Proto.EnemyLayout.Types.Scaffold;

namespace Game.Battle;

/// Remembers how the enemies of a lost room were, for the next attempt: the dead stay dead, the others keep their wounds.
public sealed partial class EnemyStateCarryOverHelper
{
    /// <summary>
    /// For an entry whose own enemy is dead while one that came from it still lives.
    /// </summary>
    private const float HealthOfOutlivedParent = 0.5f;

    public readonly partial record struct EnemyState(bool Valid, bool IsAlive, float HpFraction, SyncedObjectId SyncedObjectId)
    {
        /// Who still waits to be called lives, too.
        public EnemyState(CharacterGo enemy) : this(true, !enemy.IsDead(), enemy.IsDead() ? 0 : enemy.HealthNormalised, enemy.SyncedObjectId) { }
    }

    public readonly record struct AdditionalEnemyEntry(Entry EnemyEntry, float HpFraction, SpawnChain OriginalCharacterSpawnChain);

    private readonly Dictionary<Entry, EnemyState> _entryToStateMap = [];
    private readonly Dictionary<Scaffold, EnemyState> _scaffoldToStateMap = [];
    private readonly HashSet<Entry> _parentsOfLivingEnemies = [];
    private readonly Dictionary<Entry, AdditionalEnemyEntry> _additionalEnemyEntries = [];      // in the shape that they have by now

    /// <summary>
    /// Capturing again overwrites an enemy's state, but a parent once noted as having living
    /// offspring stays noted until Reset.
    /// </summary>
    public void CaptureEnemyState(CharacterGo enemy)
    {
        var chain = enemy.SpawnChain;
        if (chain.GetRoomEntryICameDirectlyFrom() is { } own) _entryToStateMap[own] = new EnemyState(enemy);
        // Stricter than the state above: an enemy that is not dead but not active either keeps its
        // own entry alive, yet doesn't make its first ancestor return.
        if (enemy.IsActiveAndNotDead() && chain.GetRoomEntryICameFrom() is { } first)
        {
            _parentsOfLivingEnemies.Add(first);
            if (chain.GetRoomEntryICameFromBySingleEvolutionChain() is { } origin)
                _additionalEnemyEntries[origin] = new AdditionalEnemyEntry(AsItIsNow(enemy, origin), enemy.HealthNormalised, chain);
        }
        if (chain.GetScaffoldEntryICameFrom() is { } scaffold) _scaffoldToStateMap[scaffold] = new EnemyState(enemy);
    }

#pragma warning disable CS0612      // older layouts still have whole levels
    /// <summary>
    /// Keeps the place and index of the origin but takes the type of today. Both level fields are
    /// summed into the fractional one, so 3 and 0.5 become 3.5, and the whole level stays unset so
    /// that it isn't counted twice at the next capture.
    /// </summary>
    private static Entry AsItIsNow(CharacterGo enemy, Entry origin) => new()
    {
        AbsolutePosition = origin.AbsolutePosition, BaseFractionalLevel = origin.BaseLevel + origin.BaseFractionalLevel,
        CharacterType = enemy.TypeId, UniqueIndex = origin.UniqueIndex,
    };
#pragma warning restore CS0612

    /// <summary>
    /// An entry whose own enemy lives returns with that health. If it died but offspring lives, it
    /// returns at half health, unless the survivor is its evolved form, which comes from
    /// GetAdditionalEntriesToSpawn; spawning both would double it. An entry that was never captured
    /// and has no living offspring gives false.
    /// </summary>
    public bool ShouldSpawnEntry(Entry entry, out float hpFraction)
    {
        if (GetEnemyState(entry, out var state, out bool isParentToLivingEnemy) && state is { Valid: true, IsAlive: true })
        {
            hpFraction = state.HpFraction;
            return true;
        }
        bool returns = isParentToLivingEnemy && !_additionalEnemyEntries.ContainsKey(entry);
        hpFraction = returns ? HealthOfOutlivedParent : 0;
        return returns;
    }

    public bool ShouldSpawnScaffold(Scaffold scaffold, out float hpFraction)
    {
        // An unknown scaffold gives the default state, whose Valid is false, so it doesn't stand.
        var state = _scaffoldToStateMap.GetValueOrDefault(scaffold);
        bool stands = state is { Valid: true, IsAlive: true };
        hpFraction = stands ? state.HpFraction : 0;
        return stands;
    }

    public bool GetEnemyState(Entry entry, out EnemyState enemyState, out bool isParentToLivingEnemy)
    {
        isParentToLivingEnemy = _parentsOfLivingEnemies.Contains(entry);
        return _entryToStateMap.TryGetValue(entry, out enemyState);
    }

    /// <summary>
    /// A live view of the map, not a copy: finish with it before capturing or resetting.
    /// </summary>
    public IEnumerable<AdditionalEnemyEntry> GetAdditionalEntriesToSpawn() => _additionalEnemyEntries.Values;

    public void Reset()
    {
        _entryToStateMap.Clear();
        _scaffoldToStateMap.Clear();
        _parentsOfLivingEnemies.Clear();
        _additionalEnemyEntries.Clear();
    }
}
