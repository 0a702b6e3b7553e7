using Game.Backend;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto.Api.Game;
using Collectable = Proto.Config.DailyBonusCalendar.Types.Collectable;
using DailyBonus = Proto.Config.DailyBonusCalendar.Types.DailyBonus;

namespace Game.Meta;

/// One day of the welcome gifts. A day that was missed can still be collected.
public sealed class BonusCalendarItem : TolvenarkFiniteStateMachine, IApplyRewardHandler
{
    public enum EItemState { Disabled, WaitingToCollect, Collected, NextBonus, Missed }

    private const long Day = 24 * 60 * 60;      // seconds

    private static readonly Dictionary<CardType, LocalizedKey> _rewardTypeTextMap = new()
    {
        [CardType.Chest] = LocalizationEntries.UI_CHEST, [CardType.Hero] = LocalizationEntries.UI_HERO, [CardType.Spell] = LocalizationEntries.UI_SPELL_CARD,
    };

    private GiftBox _box = null!;
    private ClockTimer? _clockTimer;
    private DailyBonus _bonusItem = new();
    private long _tomorrow;

    private static Player Player => Rozaru.Player.Get()!;

    public Vector3 RewardWorldPoint => Transform.Position;
    public Vector3 RewardFallbackCollectWorldPoint => new(0, 0, 100);

    internal static BonusCalendarItem Create(GiftBox box)
    {
        var made = box.Object.Add<BonusCalendarItem>(made => made._box = box);
        made.CreateStates();
        box.Button.OnClick.AddListener(made.Collect);
        return made;
    }

    private void CreateStates()
    {
        CreateState(EItemState.Disabled, null, _ => SetButtonInteractable(false), null);
        CreateState(EItemState.WaitingToCollect, null, _ => ShowWaiting(true), _ => ShowWaiting(false));
        CreateState(EItemState.Collected, null, _ => ShowCollected(true), _ => ShowCollected(false));
        CreateState(EItemState.NextBonus, () => _clockTimer?.UpdateTimer(_tomorrow - Player.ServerPlayerTimeRaw), _ => ShowClock(),
            _ => _box.ClockPin.Object.ActiveSelf = false);
        CreateState(EItemState.Missed, null, null, null);
    }

    /// Otherwise the cards answer themselves.
    public void SetButtonInteractable(bool isInteractable) => _box.Button.Interactable = _box.Button.Object.ActiveSelf = isInteractable;

    public void Setup(DailyBonus item)
    {
        _bonusItem = item;
        if (item.Collectable is null) return;
        ShowDay();
        var state = ChooseState();
        ShowGift(item.Collectable, tellsWhatItIs: state != EItemState.WaitingToCollect);
        ChangeState(state);
    }

    private void ShowGift(Collectable gift, bool tellsWhatItIs)
    {
        if (gift.Presentation is { ButtonImage.Length: > 0 } special)
        {
            _box.ShowPicture(Globals.GetBonusCalendarRewardImageAddress(special.ButtonImage), LocalizationGlobals.General(special.TitleText));
            _box.SetGolden(true);
        }
        else if (gift.Presentation is { Icon.Length: > 0 } look) _box.ShowPicture(Globals.GetBonusCalendarRewardImageAddress(look.Icon));
        else _box.Show(gift.Reward, tellsWhatItIs);
        if (gift.Presentation is { ButtonImage.Length: > 0 } || ShopLook.CardOf(gift.Reward) is not { } card) return;
        if (_rewardTypeTextMap.TryGetValue(card.CardType, out var kind)) _box.Describe(kind, card.LocalizedName);
        else _box.Describe(card.LocalizedName, null);      // a currency is its own kind
    }

    private void ShowDay() => _box.DayText.SetLocalizationReference(LocalizationEntries.UI_DAY_NR, _bonusItem.DayIndex + 1);

    /// The next day has come.
    public void Renew()
    {
        if (!IsInState(EItemState.Collected)) ChangeState(ChooseState());
    }

    private EItemState ChooseState()
    {
        long today = Player.MetaGame!.GetPlayerEpochDays(), day = _bonusItem.DayIndex;
        return today >= day ? Player.MetaGame.IsDailyBonusCollected(_bonusItem.DayIndex) ? EItemState.Collected : EItemState.WaitingToCollect
            : day == today + 1 ? EItemState.NextBonus : EItemState.Disabled;
    }

    private void ShowWaiting(bool isWaiting)
    {
        _box.Frame.ActiveSelf = isWaiting;
        if (isWaiting) _box.DayText.SetLocalizationReference(LocalizationEntries.UI_COLLECT);
        else ShowDay();
        SetButtonInteractable(isWaiting);
    }

    private void ShowCollected(bool isCollected)
    {
        SetButtonInteractable(false);
        _box.SetTaken(isCollected);
    }

    private void ShowClock()
    {
        SetButtonInteractable(false);
        _clockTimer ??= ClockTimer.Paint(_box.ClockPin, new Vector2(0.5f, 0.5f));
        _clockTimer.Transform.LocalScale = Vector3.One * 0.86f;      // "13 h 32 min"
        _box.ClockPin.Object.ActiveSelf = true;
        _tomorrow = (Player.ServerPlayerTimeRaw / Day + 1) * Day;
    }

    public void Collect()
    {
        if (!IsInState(EItemState.WaitingToCollect) || Shell.Instance!.GameActions.IsRunning) return;
        ChangeState(EItemState.Collected);
        var (player, day) = (Player, _bonusItem.DayIndex);
        var consume = Ask.InTurn(player.APIClient.Queue(Operations.DailyBonusConsume, new() { Id = day }), reply =>
        {
            MarkTaken(player, day);      // news that were under way may have taken the mark away
            player.TakeOver(reply, "DailyBonusConsume response");
            RewardManager.Instance?.TopUpChestRewards(reply.ChestsRewards);
        }, failed: () => TakeBack(player, day), takesOver: false);
        MarkTaken(player, day);
        RewardManager.Instance?.ApplyReward(_bonusItem.Collectable.Reward, this, consume);
    }

    private static void MarkTaken(Player player, uint day)
    {
        var progress = player.GameProgress.DailyBonusProgress ??= new();
        if (!progress.ConsumedRewardDayIndex.Contains(day)) progress.ConsumedRewardDayIndex.Add(day);
    }

    /// The backend said no: the day still waits.
    private void TakeBack(Player player, uint day)
    {
        RewardManager.Instance?.TakeBackReward();
        player.GameProgress.DailyBonusProgress?.ConsumedRewardDayIndex.Remove(day);
        if (this.Exists()) ChangeState(ChooseState());
    }
}
