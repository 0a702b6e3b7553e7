using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto;
using Proto.Api.Game;
using Proto.Extensions;

namespace Game.Meta;

/// Shows what the player has collected: chests open one after another, currencies fly to their counters, everything else comes as cards.
public sealed class RewardManager : Component
{
    private static RewardManager? _instance;

    [Authored] private CardSpriteSettings? _cardSettings;

    /// Of the last reward, in the order of its chests.
    private readonly List<GameActionOpenChestAsync> _openChestActions = [];

    /// What else the last reward shows.
    private readonly List<GameActionBase> _otherActions = [];

    public static RewardManager? Instance =>
        _instance.Exists() ? _instance : _instance = Host.Current.Running<RewardManager>() is [var first, ..] ? first : null;

    public static TopBarService? TopBar => Rozaru.TopBar.Get();
    private static GameActionSequencer Actions => Shell.Instance!.GameActions;

    protected override void OnDestroyed()
    {
        if (_instance == this) _instance = null;
    }

    /// For a prize whose chests nobody has opened yet. The first one is on the screen before the backend answers `consumeAction`.
    public void ApplyReward(Prize prize, IApplyRewardHandler? sender, GameActionBase? consumeAction)
    {
        _openChestActions.Clear();
        _otherActions.Clear();
        bool isConsumed = prize.ChestPrizes.Count > 0;
        if (isConsumed)
        {
            if (consumeAction is not null) Actions.Queue(consumeAction);
            var first = OpenChestModal.Open(prize.ChestPrizes[0]);
            foreach (var chest in prize.ChestPrizes)
            {
                var action = new GameActionOpenChestAsync(chest, _openChestActions.Count == 0 ? first : null);
                _openChestActions.Add(action);
                Actions.Queue(action);
            }
        }

        if (HaveOnlyNonChestReward(prize))
        {
            QueueOther(Fly(prize, sender, isConsumed));
            if (!isConsumed && consumeAction is not null) Actions.Queue(consumeAction);
        }
        else
        {
            if (!isConsumed && consumeAction is not null) Actions.Queue(consumeAction);
            QueueOther(new GameActionOpenChest(prize));
        }
        Actions.Queue(new GameActionRewardApplyFinished(sender));
        Actions.Start(false);

        void QueueOther(GameActionBase action) => _otherActions.Add(Actions.Queue(action)!);
    }

    /// The backend refused the last reward: chests close, and what has flown is taken back.
    public void TakeBackReward()
    {
        foreach (var action in _openChestActions.Concat(_otherActions)) Actions.Remove(action);
        foreach (var chest in _openChestActions) chest.TakeBack();
        foreach (var flight in _otherActions.OfType<GameActionNonChestReward>()) flight.TakeBack();
    }

    /// For what the backend has granted already.
    public void ApplyPrizeAndChestReward(Prize? prize, IEnumerable<ChestReward>? chestsRewards, IApplyRewardHandler? sender, bool forceChestSequence)
    {
        foreach (var chest in chestsRewards ?? []) Actions.Queue(new GameActionOpenChest(chest, null, false));
        if (prize is not null) Actions.Queue(forceChestSequence || !HaveOnlyNonChestReward(prize) ? new GameActionOpenChest(prize) : Fly(prize, sender, true));
        Actions.Start(false);
    }

    public void ApplyPayout(Payout? payout, IApplyRewardHandler? sender, bool forceChestSequence)
    {
        if (payout is not null) ApplyPrizeAndChestReward(payout.Prize, payout.ChestRewards, sender, forceChestSequence);
    }

    /// What was in the chests of the last reward. One that nothing came for closes: it would wait for ever.
    public void TopUpChestRewards(IReadOnlyList<ChestReward> chestsRewards)
    {
        foreach (var (i, action) in _openChestActions.Index())
        {
            if (i < chestsRewards.Count)
            {
                action.TopUpChestRewards(chestsRewards[i]);
                continue;
            }
            Actions.Remove(action);
            action.TakeBack();
        }
    }

    private GameActionNonChestReward Fly(Prize prize, IApplyRewardHandler? sender, bool isConsumed) =>
        new(prize, sender?.RewardWorldPoint ?? MiddleOfScreen, sender?.RewardFallbackCollectWorldPoint ?? new Vector3(0, 0, 100), TopBar, isConsumed,
            _cardSettings);

    internal static Vector3 MiddleOfScreen => new(Host.Current.Screen.Size.X / 2f, Host.Current.Screen.Size.Y / 2f, 0);

    public static bool HaveOnlyNonChestReward(Prize prize) => !prize.HasCards() && prize.Keys < 1;
}
