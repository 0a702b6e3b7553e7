/*
 * Plays the reveal of a reward card as one sequence in _showSeq, which SkipToEnd finishes early
 * and HideCard cuts off. PrepareCardToShow sets the pieces to fully hidden or fully shown, as the
 * start or end of those animations. Pieces that a card lacks are passed over.
 */
using Game.Client;
using Game.Floor;

namespace Game.Meta;

/// A card that pops up, and has its texts a moment later.
public sealed class SmallRewardCard : CardBasic
{
    private const float PopTime = 0.35f, TextTime = 0.2f, SoundDelay = 0.8f;      // seconds

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        _showSeq?.Kill();
        // The fade of HideCard is not part of _showSeq, so it is killed through its target.
        if (_canvasGroup is { } group) Tweens.Kill(group);
    }

    public override void Setup(CardSetup card, params CardLayoutOption[]? options)
    {
        base.Setup(card, options);
        if (_levelText is not null) _levelText.Rect.OffsetMin = _levelText.Rect.OffsetMin.WithX(card.CardsRequired >= 1 ? 50 : 0);
    }

    public void PrepareCardToShow(bool show)
    {
        float amount = show ? 1 : 0;
        if (_cardRoot is { } root) root.Transform.LocalScale = Vector3.One * amount;
        if (_canvasGroup is { } group) group.Alpha = amount;
        if (_cardAmountText is { } number) number.Alpha = amount;
        if (_cardNameText is { } name) name.Alpha = amount;
    }

    public override void ShowCard(float delay)
    {
        PrepareCardToShow(false);
        _showSeq?.Kill();
        // With a delay of 1.15 the card pops from 1.15 to 1.5 s and its texts fade in until 1.7 s.
        // Only then does the card count as visible.
        var sequence = Tweens.Sequence();
        if (_cardRoot is { } root) sequence.Insert(delay, root.Transform.ScaleTo(1, PopTime).SetEase(Ease.OutBack));
        if (_canvasGroup is { } group) sequence.Insert(delay, group.FadeTo(1, PopTime));
        if (_cardNameText is { } name) sequence.Insert(delay + PopTime, name.FadeTo(1, TextTime));
        if (_cardAmountText is { } number) sequence.Insert(delay + PopTime, number.FadeTo(1, TextTime));
        sequence.OnEnd(() => _isCardVisible = true).SetTarget(this);
        _showSeq = sequence;
        AudioWrapper.Instance?.PostEvent("play_ui_reward_gain", SoundDelay);
        Object.ActiveSelf = true;
    }

    public void SkipToEnd()
    {
        // Completed and not killed, because _isCardVisible is set when the sequence ends.
        _showSeq?.Complete();
        PrepareCardToShow(true);
    }

    public void HideCard(bool animated)
    {
        _showSeq?.Kill();
        if (!animated || _canvasGroup is not { } group)
        {
            Object.ActiveSelf = false;
            return;
        }
        // A card caught in the middle of its reveal is first made whole, so that it fades from
        // full strength. It is switched off after 0.45 s, delay included.
        PrepareCardToShow(true);
        _progressOfCardBar?.FinishCardsToAddAnimation();
        group.FadeTo(0, 0.25f).SetDelay(0.2f).OnEnd(() => Object.ActiveSelf = false);
    }
}
