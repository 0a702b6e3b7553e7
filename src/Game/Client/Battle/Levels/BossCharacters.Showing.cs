/*
 * Feeds the room's health bar from the bosses' total health, and decides which bosses show a bar
 * of their own. OnSyncNewBosses prepares the bar and FindLateBosses adds bosses whose objects
 * arrive later; both end in ShowOwnBars. Update compares the total with that of the frame before
 * to show, hide or flash the bar.
 */
using Game.Floor;
using static Game.Client.LevelUiMaster;

namespace Game.Battle;

/// One bar for all bosses of a room. A single boss has no other.
public sealed partial class BossCharacters
{
    private const string Requester = "boss_characters";
    private const float FlashTime = 0.3f;       // seconds

    private void OnSyncNewBosses()
    {
        _levelGo.AssertIsClient();
        if (_levelGo.GameMode is GameModePlacementRpg run) _currentEnemyLayout = run.GetCurrentEnemyLayout();
        // No total equals or falls below -1, so the next Update sets the visibility even at 0 and
        // doesn't flash.
        _lastTotalHealth = -1;
        if (_levelGo.ClientLevelScene?.LevelUi?.RoomHealthBar is { } bar)
        {
            bar.Setup(_levelGo);
            if (_currentEnemyLayout?.BossName is { } name) bar.HealthBar.SetTitle(new LocalizedKey(name));
        }
        ShowOwnBars();
    }

    private void FindLateBosses()
    {
        // Backwards, so that RemoveAt doesn't shift entries still to be visited.
        for (int i = _waitingForBossCharactersToSync.Count - 1; i >= 0; i--)
        {
            if (_levelGo.FindSyncedObjectWithId<CharacterGo>(_waitingForBossCharactersToSync[i]) is not { } boss) continue;
            _waitingForBossCharactersToSync.RemoveAt(i);
            _bossCharacters.Add(boss);
            ShowOwnBars();
        }
    }

    private void ShowOwnBars()
    {
        // All bosses are gone through again, since a second one gives the first its own bar back.
        foreach (var boss in _bossCharacters)
        {
            boss.HasRoomBar = _bossCharacters.Count == 1;
            boss.ShowHealthAndLevelBar(!boss.HasRoomBar);
        }
    }

    public void Update(LevelGo.PauseMode pauseMode)
    {
        if (_levelGo.IsServer || _levelGo.ClientLevelScene?.LevelUi is not { } ui) return;
        float total = TotalHealth;
        // At 0 the bar is hidden once, then left alone until the total rises.
        if (total > 0 || _lastTotalHealth != 0) ui.SetVisible(Element.RoomHealthBar, total > 0, Requester);
        if (total > 0 && ui.RoomHealthBar is { } bar)
        {
            bar.HealthBar.SetProgress(total, _totalHealthCapacity);
            if (total < _lastTotalHealth) bar.HealthBar.DoFlash(FlashTime);
        }
        _lastTotalHealth = total;
    }
}
