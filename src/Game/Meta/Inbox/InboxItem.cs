using Game.Floor;
using Game.Ui;
using static Proto.InboxItem.Types;
using Type = Proto.InboxItem.Types.Type;
using Reward = Proto.InboxItem.RewardOneofCase;

namespace Game.Meta;

/// A letter: who writes, what is in it, and until when.
public sealed partial class InboxItem : Component, IApplyRewardHandler
{
    private Proto.InboxItem _item = new();

    public Proto.InboxItem Item => _item;
    public ScalingButton OpenButton => _openButton;

    public Vector3 RewardWorldPoint => _rewardIcon.Transform.PointToWorld(Vector3.Zero);
    public Vector3 RewardFallbackCollectWorldPoint => new(0, 0, 100);

    public void OnRewardApplyFinished()
    {
        if (this.Exists()) Object.GetInParents<InboxModal>()?.Remove(this);
    }

    public void Set(Proto.InboxItem item)
    {
        _item = item;
        _titleText.SetLocalization(item.Title);
        _bodyText.SetLocalization(item.Message);
        _openText.SetLocalizationReference(CaptionOf(item));
        ShowIcon(item);
        _expireTimer.AutoHideAfterFinnish = true;
        if (item.ExpireAt != 0) _expireTimer.Show(false, LocalizationEntries.UI_EXPIRE_IN);
        else _expireTimer.Hide(false, false);
    }

    internal static LocalizedKey CaptionOf(Proto.InboxItem item) => item.Type switch
    {
        Type.Gift or Type.ProductBonusPayout => LocalizationEntries.UI_COLLECT,
        Type.SystemInfo or Type.ClanSystem => LocalizationEntries.UI_OK,
        _ => item.RewardCase switch
        {
            Reward.ChestType or Reward.Chest or Reward.ChestId or Reward.Url => LocalizationEntries.UI_OPEN,
            Reward.Prize when item.Prize.ChestPrizes.Count > 0 => LocalizationEntries.UI_OPEN,
            _ => LocalizationEntries.UI_ACCEPT,
        },
    };

    private void ShowIcon(Proto.InboxItem item)
    {
        bool showsPrize = item is { Icon: Icon.Auto, RewardCase: Reward.Prize };
        _rewardVisual.Object.ActiveSelf = showsPrize;
        if (showsPrize) ShowFirstCard(item.Prize);
        string? address = item switch
        {
            { Icon: not Icon.Auto } => Globals.GetInboxItemIconAddress(item.Icon),
            _ when showsPrize => null,
            { RewardCase: Reward.ChestId } => Globals.GetChestSpriteAddressById(item.ChestId),
            _ => Globals.GetInboxItemIconAddress(IconOf(item.Type)),
        };
        _rewardIcon.Object.ActiveSelf = address is not null;
        if (address is not null) _rewardIcon.Object.Get<AsyncImageLoader>()!.LoadSpriteFromAddress(address, false);
    }

    internal static Icon IconOf(Type type) => type switch
    {
        Type.Gift or Type.ProductBonusPayout => Icon.WrappedGift,
        Type.Quest => Icon.Quests,
        Type.EventCurrencyConversion => Icon.EventCurrency,
        Type.LeaderboardReward => Icon.Leaderboard,
        Type.ShopPlanReward => Icon.MonthlyCard,
        Type.ClanSystem => Icon.ClanShield,
        _ => Icon.Envelope,
    };

    protected override void Update() => Refresh();

    internal void Refresh()
    {
        long left = _item.ExpireAt - (Rozaru.Player.Get()?.ServerTimeClientAhead ?? 0);
        bool isOver = _item.ExpireAt != 0 && left <= 0;
        (_expiredText.Object.ActiveSelf, _openButton.Object.ActiveSelf) = (isOver, !isOver);
        if (_item.ExpireAt != 0) _expireTimer.UpdateTimer(left);
    }
}
