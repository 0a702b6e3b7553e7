/*
 * Shows progress to a repeating goal and lets the reward be collected. A derived class calls
 * Initialize once its data can be read; before that, inventory changes are ignored. Refresh then
 * reads goal, picture and value from the abstract methods and passes the value to SetProgress,
 * which updates bar, text and reward. AddReward takes the same path with an animation, adding to
 * the value held here until the next Refresh reads it anew.
 */
using Engine.Ui;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto;

namespace Game.Meta;

/// Counts towards a goal that comes again and again, and offers a reward whenever it is reached. What is counted is up to those who derive from it.
public abstract partial class TotalizerBase : Component, IApplyRewardHandler
{
    private const int GoalBeforeRefresh = 100;

    /// <summary>
    /// The goal holds a default until the first Refresh reads the real one.
    /// </summary>
    private int _previousProgressValue, _currentProgressValue, _progressEndValue = GoalBeforeRefresh;
    private Tween? _activeTweener;
    private bool _initialized;

    public virtual Vector3 RewardWorldPoint => _flyingObjectsTarget.Position;
    public virtual Vector3 RewardFallbackCollectWorldPoint => new(0, 0, 100);
    public virtual void OnRewardApplyFinished() { }

    protected abstract int GetObjectiveGoal();
    protected abstract int GetObjectiveValue();
    protected abstract void OnCollectReward();
    protected abstract Sprite? GetNextRewardImage();
    protected abstract Prize? GetNextReward();
    protected abstract string GetObjectiveImageAddress();
    protected abstract void OnPlayerInventoryChanged();

    protected override void OnCreated()
    {
        _collectRewardButton?.OnClick.AddListener(OnCollectReward);
        if ((_objectiveImage.Image ?? _objectiveImage.Get<Image>()) is not { } picture) return;
        // A material of its own, so that the white set on it stays with this picture. Without a
        // picture there is none, and SetWhite does nothing.
        _material = picture.Material = new Material("Flash");
        SetWhite(0);
    }

    protected override void OnFirstFrame()
    {
        if (Rozaru.Player.Get() is { } player) player.InventoryChangedEvent += OnInventoryChanged;
        // Catches up at once if Initialize has already run; otherwise it returns without effect.
        OnInventoryChanged();
    }

    protected override void OnDestroyed()
    {
        // Without this the player's event would keep calling a destroyed component. The player may
        // already be gone.
        if (Rozaru.Player.Get() is { } player) player.InventoryChangedEvent -= OnInventoryChanged;
    }

    private void OnInventoryChanged()
    {
        if (!_initialized) return;
        // The derived class updates its own data first, because Refresh reads it.
        OnPlayerInventoryChanged();
        Refresh();
    }

    protected void Initialize()
    {
        _initialized = true;
        Refresh();
    }

    protected void Refresh()
    {
        // The goal comes before the value, since bar and reward are worked out from both.
        _progressEndValue = GetObjectiveGoal();
        _objectiveImage.LoadSpriteFromAddress(GetObjectiveImageAddress(), true);
        SetProgress(GetObjectiveValue(), 0);
    }

    /// <summary>
    /// Comes on top of OnCollectReward, and does not replace it.
    /// </summary>
    public void SetButtonCallback(Action action) => _collectRewardButton?.OnClick.AddListener(action);

    public void EnableCollectButton(bool isEnabled)
    {
        if (_collectRewardButton is { } button) button.Interactable = isEnabled;
        _tapToCollectText?.Object.ActiveSelf = isEnabled;
    }

    private void SetProgress(int newValue, float duration)
    {
        (_previousProgressValue, _currentProgressValue) = (_currentProgressValue, newValue);
        // Jumps a running count to its end, which is also where the next one starts. Left running,
        // it would write over the new values.
        _activeTweener?.Complete();
        if (duration > 0 && _previousProgressValue != newValue)
        {
            _activeTweener = Tweens.Value(_previousProgressValue, newValue, duration, ShowProgress).SetTarget(this);
            ObjectiveImageBlinking(duration);
        }
        else ShowProgress(newValue);
        // Whole goals reached, by integer division: 250 with a goal of 100 gives 2, and 99 gives
        // 0. The reward follows the final value at once, even while the bar still moves.
        ShowReward(_progressEndValue > 0 ? newValue / _progressEndValue : 0);
    }

    private void ShowProgress(float value)
    {
        // A goal of 0 or less leaves the bar empty instead of dividing by it.
        _progressBar.Fill = _progressEndValue > 0 ? value / _progressEndValue : 0;
        _progressBarText.Text = $"{(long)MathF.Round(value)}/{(long)_progressEndValue}";
    }

    private void ShowReward(int index)
    {
        if (_rewardCard is not { } view) return;
        var cards = new List<CardSetup>();
        CardUtils.GenerateCardsFromPrize(GetNextReward(), _cardSettings, cards);
        // A prize without cards leaves card and button as they were.
        if (cards.Count == 0) return;
        view.Setup(cards[0]);
        _indexText.SetNumber(index);
        // The button opens once a goal is reached, and moves only if the first card is a chest.
        CollectChestEnable(index > 0, cards[0].CardType == CardType.Chest);
    }

    public void AddReward(int amount, float duration) => SetProgress(_currentProgressValue + amount, duration);
}
