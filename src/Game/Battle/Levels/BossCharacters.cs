/*
 * Keeps the list of a room's bosses and their joint health capacity, on the server and, by sync,
 * on clients. The server rebuilds the list when a room is set up or a boss evolves, and flags it
 * for the next PackUpdate. Clients resolve the received ids to characters and put those they can't
 * find yet on a waiting list. On the server, Tick also kills the remaining enemies once the bosses
 * are dead, if the layout asks for it.
 */
using Proto;
using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Battle;

/// The bosses of a room: what is left of them together, and the end of the room with them.
public sealed partial class BossCharacters
{
    private readonly LevelGo _levelGo;
    private bool _triggeredClearOnKillBossThisRoom, _syncBossCharacters;                // the server's
    private readonly List<CharacterGo> _bossCharacters = [];
    private float _totalHealthCapacity;
    private float _lastTotalHealth = -1;                                                // a client's: -1 until it has been shown
    private readonly List<SyncedObjectId> _waitingForBossCharactersToSync = [];         // a client's
    private EnemyLayout? _currentEnemyLayout;

    public BossCharacters(LevelGo levelGo)
    {
        _levelGo = levelGo;
        if (levelGo.IsServer) levelGo.LevelScene.GameplayEvents.AddOnCharacterSpawned(OnCharacterSpawned);
    }

    private float TotalHealth
    {
        get
        {
            float total = 0;
            // The list keeps bosses that have died or been destroyed since it was built, so they
            // are skipped here and the total falls to 0 with the last one.
            foreach (var boss in _bossCharacters)
                if (boss.Exists() && boss.IsActiveAndNotDead()) total += boss.Hitpoints;
            return total;
        }
    }

    /// With `recalculateHealthCapacity` off, the bar shows what an earlier attempt took.
    public void OnSetupRoom(EnemyLayout enemyLayout, bool recalculateHealthCapacity)
    {
        _levelGo.AssertIsServer();
        (_currentEnemyLayout, _triggeredClearOnKillBossThisRoom) = (enemyLayout, false);
        FindBossCharacters(recalculateHealthCapacity);
    }

    public void FindBossCharacters(bool recalculateHealthCapacity)
    {
        _levelGo.AssertIsServer();
        _bossCharacters.Clear();
        _bossCharacters.AddRange(_levelGo.LevelScene.Registry.QueryAllCharacters(false).OnTeam(TeamId.Enemies).Living().IsBoss().Resolve());
        // Counts the bosses alive now. If 1000 and 500 were summed earlier and only the first is
        // found this time, passing false keeps 1500, and true makes it 1000.
        if (recalculateHealthCapacity) _totalHealthCapacity = _bossCharacters.Sum(boss => boss.MaxHitpoints);
        _syncBossCharacters = true;
    }

    /// A boss may turn into its next form.
    public void OnCharacterSpawned(CharacterGo spawned)
    {
        _levelGo.AssertIsServer();
        // The new form isn't in the list yet, and its maximum may differ, so both list and
        // capacity are built anew.
        if (spawned.IsBoss && spawned.SpawnChain.GetMyOrigin().Origin == CharacterOrigin.Evolution) FindBossCharacters(true);
    }

    public void Tick(LevelGo.PauseMode pauseMode)
    {
        if (_levelGo.IsClient) FindLateBosses();
        else if (pauseMode == LevelGo.PauseMode.NotPaused) ClearRoomWithoutBosses();
    }

    private void ClearRoomWithoutBosses()
    {
        // An empty list means that no living boss was found, not that the bosses were beaten;
        // without this test such a room would be cleared at once. A missing layout fails the
        // pattern too.
        if (_bossCharacters.Count == 0 || _triggeredClearOnKillBossThisRoom || _currentEnemyLayout is not { RoomClearedOnKillBoss: true }
            || _levelGo.GameMode is not GameModePlacementRpg run)
            return;
        foreach (var boss in _bossCharacters)
            if (boss.Exists() && !boss.IsDead()) return;
        // The dead bosses stay in the list, so without this flag the kill would repeat at every
        // unpaused Tick until OnSetupRoom.
        _triggeredClearOnKillBossThisRoom = true;
        run.KillAllRemainingRoomEnemies("clear room on kill boss");
    }

    public void PackSpawn(TypedBinaryWriter writer)
    {
        writer.WriteInt(_bossCharacters.Count);
        // A destroyed boss still takes its place as Invalid, because the reader expects as many
        // ids as the count says.
        foreach (var boss in _bossCharacters) writer.WriteSyncedObjectId(boss.Exists() ? boss.SyncedObjectId : SyncedObjectId.Invalid);
        writer.WriteFloat(_totalHealthCapacity);
    }

    public void PackUpdate(TypedBinaryWriter writer)
    {
        // The flag goes first and tells UnpackUpdate whether a list follows. It is cleared after
        // writing, so each rebuilt list is sent once.
        writer.WriteBool(_syncBossCharacters);
        if (_syncBossCharacters) PackSpawn(writer);
        _syncBossCharacters = false;
    }

    public void UnpackUpdate(TypedBinaryReader reader)
    {
        if (reader.ReadBool()) UnpackSpawn(reader);
    }

    public void UnpackSpawn(TypedBinaryReader reader)
    {
        _bossCharacters.Clear();
        for (int count = reader.ReadCount(); count > 0; count--)
        {
            var id = reader.ReadSyncedObjectId();
            if (id == SyncedObjectId.Invalid) continue;
            // The boss may not have reached this client yet; its id is kept so that it can be
            // found later.
            if (_levelGo.FindSyncedObjectWithId<CharacterGo>(id) is { } boss) _bossCharacters.Add(boss);
            else _waitingForBossCharactersToSync.Add(id);
        }
        _totalHealthCapacity = reader.ReadFloat();
        OnSyncNewBosses();
    }
}
