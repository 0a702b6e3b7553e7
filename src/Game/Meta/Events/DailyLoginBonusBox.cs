using Proto;
using Proto.Api.Game;
using LoginDayBox = Proto.DynamicMetaGameSetup.Types.DailyLoginBonus.Types.LoginDayBox;

namespace Game.Meta;

/// One day of the daily gifts.
public sealed class DailyLoginBonusBox : Component, IApplyRewardHandler
{
    private GiftBox _box = null!;
    private bool _collected = true, _canCollect;

    public Vector3 RewardWorldPoint => Transform.Position;
    public Vector3 RewardFallbackCollectWorldPoint => new(0, 0, 100);
    public void OnRewardApplyFinished() { }

    public static int GetSpriteIndex(int loginDayBox) => Math.Max(loginDayBox - 1, 0);

    public static DailyLoginBonusBox Create(Transform parent)
    {
        var box = GiftBox.Create(parent);
        var made = box.Object.Add<DailyLoginBonusBox>(made => made._box = box);
        box.Button.OnClick.AddListener(made.Collect);
        return made;
    }

    public void Setup(int dayNumber, bool collected, bool canCollect, bool isTomorrow, Prize? reward, LoginDayBox loginDayBox)
    {
        _box.DayText.SetLocalizationReference(isTomorrow ? LocalizationEntries.UI_TOMORROW : LocalizationEntries.UI_DAY_NR, dayNumber);
        _box.Show(reward);
        Show(collected, canCollect);
    }

    private void Show(bool collected, bool canCollect)
    {
        (_collected, _canCollect) = (collected, canCollect);
        _box.SetTaken(collected);
        _box.Frame.ActiveSelf = canCollect;
        _box.Button.Interactable = canCollect;
    }

    public void Collect()
    {
        if (_collected || !_canCollect || Rozaru.Player.Get() is not { } player || Init.Instance!.GameActions.IsRunning) return;
        EventCalls.Send(player.APIClient.CollectDailyLoginBonusReward(new CollectDailyLoginBonusRewardRequest()), reply => reply.Error, reply =>
        {
            player.ClientStateSnapshotUpdate(reply.SnapshotUpdate, "Collect Daily Login Bonus");
            if (this.Exists()) Show(collected: true, canCollect: false);
            RewardManager.Instance?.ApplyPayout(reply.Payout, this.Exists() ? this : null, false);
        });
    }
}
