/*
 * Moves the bar: the arrow's bounce and the running count. ShowReady calls the two arrow methods
 * whenever readiness is worked out anew, while the amount tween feeds its value to
 * CardsOwnedUpdate or CardProgressBarUpdate. Setup has to come first, as it supplies the config
 * and the arrow's resting place.
 */
using Game.Client;
using ArrowMode = Game.Meta.CardLayoutOption.ELevelUpArrowMode;

namespace Game.Meta;

public sealed partial class LevelOfCardBar
{
    private const float BounceTime = 0.4f, BounceHeight = 3;      // seconds, logical units

    /// <summary>
    /// The tween calls back into this bar, so it must not outlive it.
    /// </summary>
    protected override void OnDestroyed() => _amountTween?.Kill();
    protected override void OnDisabled() => PauseArrow(true);
    protected override void OnEnabled() => PauseArrow(false);

    private void PauseArrow(bool isPaused)
    {
        if (_bounce is not null) _bounce.IsPaused = isPaused;
    }

    /// The arrow bounces while the next step can be taken.
    public void SwitchLevelUpIdling()
    {
        bool bounces = _isLevelUpReady && _canLevelUpCard;
        // After Setup the remembered state is null, so the first call gets through even when
        // nothing bounces. Later calls with the same state stop here, or each counted card would
        // restart the bounce.
        if (!_levelUpIdling || LevelUpArrow is not { } arrow || _isLevelUpArrowBouncing == bounces) return;
        _isLevelUpArrowBouncing = bounces;
        _bounce?.Kill();
        _bounce = null;
        var (place, home) = (arrow.Rect, _arrowOrigin ?? Vector2.Zero);
        place.AnchoredPosition = home;
        // It starts squashed at 0.85 of its height and stretches to 1.08 while it rises by 3
        // units, then goes back the same way, without end until killed.
        place.LocalScale = bounces ? new Vector3(1.07f, 0.85f, 1) : Vector3.One;
        if (!bounces) return;
        _bounce = Tweens.Sequence().Append(place.ScaleTo(new Vector3(1, 1.08f, 1), BounceTime))
            .Join(place.AnchorTo(home + new Vector2(0, BounceHeight), BounceTime));
        _bounce.SetLoops(-1, TweenLoop.BackAndForth).SetTarget(arrow);
    }

    public void RefreshLevelUpArrowVisual()
    {
        if (LevelUpArrow is not { } arrow || _config.LevelUpArrowMode == ArrowMode.Hidden) return;
        // Setup has hidden the arrow. This only shows it; one that is visible but no longer ready
        // changes its picture instead.
        if (_isLevelUpReady || _config.LevelUpArrowMode == ArrowMode.AlwaysShow) arrow.Object.ActiveSelf = true;
        arrow.SelectSpriteByIndex(_isLevelUpReady ? Ready : NotReady, false, false);
    }

    /// Counts in what has just come. None where no cards did: heroes rise by other means, too.
    public Tween? TriggerCardsToAddAnimation(float duration) =>
        _config.Amount == CardSetup.NotSet ? null : TriggerCardsToAddAnimation(_config.CardsOwned - _config.Amount, _config.CardsOwned, duration);

    public Tween? TriggerCardsToAddAnimation(int startAmount, int endAmount, float duration) =>
        TriggerCardsUpdateAnimation(startAmount, endAmount, CardsOwnedUpdate, duration);
    public Tween? TriggerCardProgressBarAnimation(int startAmount, int endAmount, float duration) =>
        TriggerCardsUpdateAnimation(startAmount, endAmount, CardProgressBarUpdate, duration);

    /// A negative duration is chosen by the way to go.
    public Tween? TriggerCardsUpdateAnimation(int startAmount, int endAmount, Action<float> onUpdateCallback, float duration)
    {
        if (startAmount == endAmount) return null;
        int way = Math.Abs(endAmount - startAmount);
        // 4 cards take 0.4 s, 15 take 0.75 s, 50 take 1 s and 300 take 1.5 s.
        if (duration < 0) duration = way switch { < 10 => way * 0.1f, < 20 => 0.75f, < 100 => 1, _ => 1.5f };
        return _amountTween = Tweens.Value(Math.Max(startAmount, 0), endAmount, duration, onUpdateCallback).SetEase(Ease.Linear).SetTime(TweenTime.Fixed)
            .SetTarget(this);
    }

    public void FinishCardsToAddAnimation()
    {
        // The direct update afterwards sets the final count even if no tween ran or it was heading
        // for another number.
        _amountTween?.Complete();
        CardsOwnedUpdate(_config.CardsOwned);
    }
}
