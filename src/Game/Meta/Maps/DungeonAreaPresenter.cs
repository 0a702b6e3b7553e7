using System.Collections;
using Engine.Ui;
using Game.Backend;
using Game.Floor;
using Game.Ui;
using Proto.Api.Game;
using Proto.ClientStateSnapshot;
using Proto.GameData.GameMode;
using Proto.Player;
using Proto.Player.Progress;

namespace Game.Meta;

/// Keeps the map of a game mode up to date, and celebrates what has just opened on it.
public sealed class DungeonAreaPresenter : Component
{
    private const int FramesAfterResize = 3;
    private const float PauseBefore = 0.5f;      // seconds

    [Authored] private GameModeSlotEnumRef gameModeSlot = new();
    [Authored] private GameModeSlotButton? externalStartButton;
    [Authored] private DungeonAreaMap? dungeonArea;
    [Authored] private Confetti? unlockButtonEffect;

    private Routine? _steps;
    private Sequence? _unlock;
    private (int Area, int Dungeon)? _opening;      // its mark goes before it is celebrated, and takes the map along
    private bool _needsSetup, _interactableMap;
    private int _lastKnownGameModeSnapshotGeneration, _needsDelayedSetup;

    private static GameModeService Modes => Rozaru.GameModes.Get()!;
    private GameModeSlotEnum Slot => (GameModeSlotEnum)gameModeSlot;
    private ActiveGameModeWrapper? Mode => Slot.IsValid ? Modes.GetActiveGameMode(Slot) : null;

    /// The area that is drawn first: one that has just opened follows the one before it.
    internal DungeonArea? FirstArea => Mode is not { SelectedPointer.CurrentDungeonAreaIdx: var area } mode ? null
        : Modes.GetDungeonArea(mode.SlotId, area > 0 && Rozaru.Player.Get()?.MetaGame?.IsNewItem(mode.SlotId, area) == true ? area - 1 : area);

    /// Nothing is drawn or celebrated any more.
    internal bool IsAtRest => !_needsSetup && _needsDelayedSetup == 0 && _steps is not { IsDone: false };

    /// The map has been drawn anew.
    internal event Action? Drawn;

    internal void Configure(GameModeSlotEnum slot, DungeonAreaMap map, GameModeSlotButton startButton, Confetti unlockEffect) =>
        (gameModeSlot, dungeonArea, externalStartButton, unlockButtonEffect) = (new GameModeSlotEnumRef { currentValue = slot }, map, startButton,
            unlockEffect);

    public void Setup(bool interactableMap) => (_interactableMap, _needsSetup) = (interactableMap, true);

    protected override void OnResized() => _needsDelayedSetup = FramesAfterResize;

    protected override void Update()
    {
        if (Rozaru.Player.Get()?.HasSnapshotUpdated(Subsystem.ActiveGameModes, ref _lastKnownGameModeSnapshotGeneration) == true) _needsSetup = true;
        if (_needsDelayedSetup > 0 && --_needsDelayedSetup == 0) _needsSetup = true;
        if (_needsSetup && PoolManager.Instance?.IsPreloadingDone() != false) PerformSetup();
    }

    private void PerformSetup()
    {
        _needsSetup = false;
        _lastKnownGameModeSnapshotGeneration = Rozaru.Player.Get()?.GetSnapshotGeneration(Subsystem.ActiveGameModes) ?? 0;
        if (dungeonArea is null || Mode is not { } mode) return;
        externalStartButton?.Refresh();
        // Two at once would celebrate twice.
        _steps?.Stop();
        _unlock?.Kill();
        _steps = StartRoutine(ShowSteps(mode, dungeonArea));
    }

    private IEnumerator ShowSteps(ActiveGameModeWrapper mode, DungeonAreaMap map)
    {
        int area = mode.SelectedPointer.CurrentDungeonAreaIdx, dungeon = mode.SelectedPointer.CurrentDungeonIdx;
        var seen = new NewItems();
        var rules = Rozaru.Player.Get()?.MetaGame;
        Sequence? transition = null, unlock = null;

        if (rules?.IsNewItem(mode.SlotId, area) == true)
        {
            if (area > 0 && Modes.GetDungeonArea(mode.SlotId, area - 1) is { } previous)
            {
                map.GenerateJustTheMap(previous);
                Drawn?.Invoke();
                yield return Wait.UnscaledSeconds(PauseBefore);
                yield return transition = NewAreaFadeOutAnimation(map.Transform, map.CanvasGroup);
            }
            seen.GameModes.Add(MarkOf(mode.SlotId, area, -1));
        }

        if (Modes.GetCurrentlySelectedDungeonAreaAsset(mode) is { } shown)
        {
            if (_interactableMap) map.GenerateMap(shown, mode, OnDungeonNodeClicked, OnTradeNodeClicked, OnSelectDungeonAreaClicked);
            else map.GenerateMap(shown, mode, null, null, null);
            Drawn?.Invoke();
        }
        if (transition is not null) yield return NewAreaFadeInAnimation(map.Transform, map.CanvasGroup);

        if (rules?.IsNewItem(mode.SlotId, area, dungeon) == true)
        {
            _opening = (area, dungeon);
            seen.GameModes.Add(MarkOf(mode.SlotId, area, dungeon));
        }
        bool isNewDungeon = _opening == (area, dungeon);
        if (seen.GameModes.Count > 0) rules!.ConsumeNewItems(seen);
        if (isNewDungeon && map.GetNodeAtIndex(dungeon) is { } node)
        {
            yield return Wait.UnscaledSeconds(PauseBefore);      // the map is drawn anew when the mark has gone
            if (node.Exists()) yield return _unlock = unlock = NewDungeonUnlockedAnimation(node);
            _opening = null;
        }
        if (unlock is not null || isNewDungeon) externalStartButton?.Refresh();
    }

    private static NewGameModeItem MarkOf(GameModeSlotEnum slot, int area, int dungeon) =>
        new() { GameModeSlotId = slot, Pointer = new GameModePointer { CurrentDungeonAreaIdx = area, CurrentDungeonIdx = dungeon } };

    // Motion

    public Sequence NewAreaFadeOutAnimation(Transform got, CanvasGroup areaCanvas)
    {
        var fade = Tweens.Sequence().Append(got.ScaleTo(0.8f, 0.5f).SetEase(Ease.OutQuad)).Insert(0, areaCanvas.FadeTo(0, 0.25f).SetEase(Ease.Linear));
        fade.SetTime(TweenTime.Unscaled).SetTarget(got);
        return fade;
    }

    public Sequence NewAreaFadeInAnimation(Transform got, CanvasGroup areaCanvas)
    {
        var fade = Tweens.Sequence().Append(got.ScaleTo(1, 0.5f).SetEase(Ease.OutBack, 3)).Insert(0, areaCanvas.FadeTo(1, 0.15f).SetEase(Ease.InQuart));
        fade.SetTime(TweenTime.Unscaled).SetTarget(got);
        return fade;
    }

    public Sequence NewDungeonUnlockedAnimation(Transform got)
    {
        var scale = got.LocalScale;
        var unlock = Tweens.Sequence().Append(got.ScaleTo(scale + Vector3.One, 0.7f).SetEase(Ease.OutCirc)).AppendCall(() => unlockButtonEffect?.Rain())
            .Append(got.ScaleTo(scale, 0.8f).SetEase(Ease.OutElastic)).AppendPause(1);
        unlock.SetTime(TweenTime.Unscaled).SetTarget(got);
        return unlock;
    }

    // Fingers

    public void OnSelectDungeonAreaClicked()
    {
        if (_needsSetup || !_interactableMap || Mode is not { } mode) return;
        DungeonAreaSelectorModal.Open().Setup(mode, OnDungeonSelected);
    }

    public void OnDungeonSelected(int dungeonAreaIdx)
    {
        if (!Slot.IsValid) return;
        var request = new GameModeSetPointerRequest
        {
            SlotId = Slot, PointerRequestType = GameModeSetPointerRequest.Types.SetPointerRequestType.SetSelectedDungeonArea, DungeonAreaIdx = dungeonAreaIdx,
        };
        Ask.Backend(Rozaru.Player.Get()!.APIClient.Queue(Operations.GameModeSetPointer, request), _ => _needsSetup = true);
    }

    private static void SayLocked() => TolvenarkFloatingTextManager.ShowToastText("locked_dungeon", LocalizationEntries.GAMEMODE_COMPLETE_PREVIOUS_DUNGEON);

    public void OnDungeonNodeClicked(bool isPlayable, int dungeonIdx, Vector3 nodePosition)
    {
        if (!isPlayable) SayLocked();
        else if (Mode is { } mode)
            Rozaru.BattleFlow.Get()?.OpenBattleStartModalOrPlayLevel(
                new BattleFlowService.BattleStartRequest(mode, mode.SelectedPointer.CurrentDungeonAreaIdx, dungeonIdx));
    }

    public void OnTradeNodeClicked(bool isPlayable, bool hasBeenCompleted, TradeConfig tradeConfig, Vector3 nodePosition)
    {
        if (isPlayable) DungeonAreaTradeNodeModal.Open().Setup(tradeConfig, Slot);
        else if (!hasBeenCompleted) SayLocked();
    }
}
