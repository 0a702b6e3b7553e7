using Game.Backend;
using Game.Floor;
using Game.Ui;
using Proto;
using Proto.Api.Game;
using LoginDayBox = Proto.DynamicMetaGameSetup.Types.DailyLoginBonus.Types.LoginDayBox;

namespace Game.Meta;

/// One day of the daily gifts.
public sealed class DailyLoginBonusBox : Component, IApplyRewardHandler
{
    private GiftBox _box = null!;
    private bool _collected = true, _canCollect;
    private Sequence? _shakeSequence, _tomorrowShakeSequence;

    public Vector3 RewardWorldPoint => Transform.Position;
    public Vector3 RewardFallbackCollectWorldPoint => new(0, 0, 100);

    public static int GetSpriteIndex(int loginDayBox) => Math.Max(loginDayBox - 1, 0);

    internal static DailyLoginBonusBox Create(GiftBox box)
    {
        var made = box.Object.Add<DailyLoginBonusBox>(made => made._box = box);
        box.Button.OnClick.AddListener(made.Collect);
        return made;
    }

    public void Setup(int dayNumber, bool collected, bool canCollect, bool isTomorrow, Prize? reward, LoginDayBox loginDayBox)
    {
        _box.DayText.SetLocalizationReference(isTomorrow ? LocalizationEntries.UI_TOMORROW : LocalizationEntries.UI_DAY_NR, dayNumber);
        _box.Show(reward, tellsWhatItIs: !canCollect);
        _box.SetGolden(GetSpriteIndex((int)loginDayBox) > 0);
        Show(collected, canCollect);
        if (isTomorrow) _tomorrowShakeSequence ??= Attract(_box.DayText.Transform.Parent!);
        else KillTomorrowTween();
    }

    private void Show(bool collected, bool canCollect)
    {
        (_collected, _canCollect) = (collected, canCollect);
        _box.SetTaken(collected);
        _box.Frame.ActiveSelf = canCollect;
        _box.Button.Interactable = _box.Button.Object.ActiveSelf = canCollect;      // otherwise the cards answer themselves
        if (canCollect) _shakeSequence ??= Attract(Transform);
        else KillTween();
    }

    /// Stirs now and then.
    private static Sequence Attract(Transform target)
    {
        var stirring = Tweens.Sequence().Append(target.ScaleTo(1.03f, 1).SetEase(Ease.InBack)).AppendPause(0.5f)
            .Append(target.ShakeTurn(new Vector3(0, 0, 5.2359877f), 0.5f, rate: 25, randomness: 1))
            .AppendPause(1).Append(target.ScaleTo(1, 0.3f).SetEase(Ease.InBack)).AppendPause(1);
        stirring.SetLoops(-1).SetTarget(target);
        return stirring;
    }

    public void KillTween() => Stop(ref _shakeSequence, Transform);
    public void KillTomorrowTween() => Stop(ref _tomorrowShakeSequence, _box.DayText.Transform.Parent!);

    private static void Stop(ref Sequence? stirring, Transform target)
    {
        if (stirring is null) return;
        stirring.Kill();
        stirring = null;
        (target.LocalScale, target.LocalRotation) = (Vector3.One, Quaternion.Identity);
    }

    protected override void OnDestroyed()
    {
        _shakeSequence?.Kill();
        _tomorrowShakeSequence?.Kill();
    }

    public void Collect()
    {
        if (_collected || !_canCollect || Rozaru.Player.Get() is not { } player || Shell.Instance!.GameActions.IsRunning) return;
        Ask.Backend(player.APIClient.Queue(Operations.CollectDailyLoginBonus, new()), reply =>
        {
            if (this.Exists()) Show(collected: true, canCollect: false);
            RewardManager.Instance?.ApplyPayout(reply.Payout, this.Exists() ? this : null, false);
        });
    }
}
