using Game.Backend;
using Game.Floor;
using Proto.Api.Game;
using Proto.Config;

namespace Game.Meta;

/// The season's road of trophies, from the bottom up. Whatever the player's best count has reached can be collected once.
public sealed partial class TrophyProgressPanel : MainMenuPanelBase
{
    private const float Enough = 0.01f, Chase = 0.1f;      // trophies, and the share of the way in each frame

    [Authored] private PlayerNameAndTrophyCountTitleBar _trophyBar = null!;
    [Authored] private TrophyProgressEntry _entryPrototype = null!;
    [Authored] private UiRect _progressBarBg = null!, _progressBar = null!;

    private TrophyProgress _trophyProgress = new();
    private TrophyProgressEntry[]? _entries;
    private float _progressBarAnimCurrent;

    private static Player? Player => Rozaru.Player.Get();

    protected override void OnCreated()
    {
        base.OnCreated();
        BuildLook();
    }

    protected override void OnFirstFrame()
    {
        _trophyBar.PointsButton.Interactable = false;
        if (Player is not null) _seasonBoard.SetupSeasonButton(LeaderboardView.ELeaderboardTabs.Solo);
        _trophyProgress = Player?.GameConfiguration.CurrentSeason?.TrophyProgress ?? new TrophyProgress();
        BuildList();
        DrawProgress();
        FocusOnNextEntry();
    }

    private void BuildList()
    {
        _entryPrototype.Object.ActiveSelf = false;
        _entryPrototype.DisableAllRewardImages();
        _entries = new TrophyProgressEntry[_trophyProgress.Items.Count];
        for (int i = _entries.Length - 1; i >= 0; i--)
        {
            var item = _trophyProgress.Items[i];
            var entry = _entries[i] = _entryPrototype.Object.Copy(_entryPrototype.Transform.Parent!).Get<TrophyProgressEntry>()!;
            entry.Setup(item);
            entry.SetState(StateOf(item));
            entry.Button.OnClick.AddListener(() => OnConsumeEntry(item, entry));
        }
        _list.Rebuild();
    }

    private static TrophyProgressEntry.State StateOf(TrophyProgress.Types.Item item) =>
        Player?.Inventory is not { } inventory ? TrophyProgressEntry.State.Locked
        : inventory.ConsumedTrophyRewardIds.Contains(item.Id) ? TrophyProgressEntry.State.Consumed
        : inventory.Player.MaxTrophies < item.RequiredTrophies ? TrophyProgressEntry.State.Locked : TrophyProgressEntry.State.Available;

    private void RefreshStates()
    {
        if (_entries is null || Player is null || Shell.Instance is null) return;
        for (int i = 0; i < _entries.Length; i++) _entries[i].SetState(StateOf(_trophyProgress.Items[i]));
    }

    public override void OnEnter()
    {
        base.OnEnter();
        if (Player is { } player) player.InventoryChangedEvent += RefreshStates;
        if (_entries is null) return;
        RefreshStates();
        FocusOnNextEntry();
    }

    public override void OnLeave()
    {
        base.OnLeave();
        if (Player is { } player) player.InventoryChangedEvent -= RefreshStates;
    }

    protected override void OnDestroyed()
    {
        if (Player is { } player) player.InventoryChangedEvent -= RefreshStates;
        base.OnDestroyed();
    }

    protected override void Update()
    {
        float missing = (Player?.Inventory?.Player?.Trophies ?? 0) - _progressBarAnimCurrent;
        if (MathF.Abs(missing) <= Enough) return;
        _progressBarAnimCurrent += Chase * missing;
        DrawProgress();
    }

    /// Up to the current count, between the signs of what is reached and what comes next.
    private void DrawProgress()
    {
        if (_entries is null) return;
        int trophies = (int)MathF.Round(_progressBarAnimCurrent), next = 0;
        while (next < _entries.Length && _trophyProgress.Items[next].RequiredTrophies <= trophies) next++;
        if (next == _entries.Length)
        {
            _progressBar.SetHeight(_progressBarBg.Height);
            return;
        }
        float low = next == 0 ? _progressBar.PointToWorld(new Vector3(0, _progressBar.Area.Y, 0)).Y : _entries[next - 1].LineImage.GetWorldAABox().YMax;
        float lowValue = next == 0 ? 0 : _trophyProgress.Items[next - 1].RequiredTrophies;
        float y = MathTools.RemapClamped(trophies, lowValue, _trophyProgress.Items[next].RequiredTrophies, low, _entries[next].LineImage.GetWorldAABox().YMin);
        _progressBar.SetHeight(MathF.Max(0, _progressBar.PointToLocal(new Vector3(0, y, 0)).Y));
    }

    /// The first that isn't collected, or else the last.
    private void FocusOnNextEntry()
    {
        if (_entries is not { Length: > 0 } entries) return;
        int next = Array.FindIndex(entries, entry => Player?.Inventory?.ConsumedTrophyRewardIds.Contains(entry.Id) != true);
        FocusOnEntry(next < 0 ? entries.Length - 1 : next);
    }

    public void FocusOnEntry(int i)
    {
        if (_entries is not { Length: > 0 } entries) return;
        var entry = entries[Math.Clamp(i, 0, entries.Length - 1)].Rect;
        var content = _scroll.Content!;
        float fromTop = content.Area.YMax - content.PointToLocal(entry.PointToWorld(entry.Area.Center)).Y;
        _scroll.Offset = new Vector2(0, Math.Clamp(fromTop - _scroll.Rect.Height / 2, 0, _scroll.Range.Y));
    }

    private void OnConsumeEntry(TrophyProgress.Types.Item item, TrophyProgressEntry entry)
    {
        if (entry.CollectionState != TrophyProgressEntry.State.Available || Player is not { } player)
        {
            entry.InspectPrize();
            return;
        }
        if (player.Inventory.ConsumedTrophyRewardIds.Contains(item.Id) || Shell.Instance!.GameActions.IsRunning) return;
        player.Inventory.ConsumedTrophyRewardIds.Add(item.Id);
        Ask.Backend(player.APIClient.Queue(Operations.TrophyProgressConsume, new() { Id = item.Id }), reply =>
        {
            var rest = item.Reward.Clone();
            rest.ChestPrizes.Clear();      // these come opened
            RewardManager.Instance?.ApplyPrizeAndChestReward(rest, reply.ChestsRewards, entry, false);
            if (entry.Exists()) entry.OnRewardApplyFinished();
        }, failed: () => TakeBack(item.Id));
    }

    /// The backend said no: it can still be collected.
    private void TakeBack(uint id)
    {
        Player?.Inventory.ConsumedTrophyRewardIds.Remove(id);
        if (this.Exists()) RefreshStates();
    }
}
