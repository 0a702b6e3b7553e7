using Game.Floor;
using Proto.Api.Game;
using Hero = Proto.Player.Inventory.Types.Hero;

namespace Game.Meta;

/// The feasts: what has grown flies to where it belongs, one thing after another.
public sealed partial class InspectHeroFullScreenModal
{
    [Authored] private bool _useLevelBigTween = true;

    // Seconds, and shares of the size
    [Authored] private Vector3 _flyingLevelScale = new(5, 5, 5), _flyingStarScale = new(4, 4, 4);
    [Authored] private float _flyingLevelScaleUpDuration = 0.2f, _flyingLevelWaitDuration = 0.2f, _flyingLevelMoveDuration = 0.2f;
    [Authored] private float _flyingStarScaleUpDuration = 0.2f, _flyingStarWaitDuration = 0.2f, _flyingStarMoveDuration = 0.2f;
    [Authored]
    private Curve _flyingLevelScaleUpCurve = Curve.EaseInOut(), _flyingLevelMoveCurve = Curve.EaseInOut(), _flyingStarScaleUpCurve = Curve.EaseInOut(),
        _flyingStarMoveCurve = Curve.EaseInOut();
    [Authored] private float _portraitFadeOutDuration = 0.2f, _newPortraitFadeInScaleUpTimeOffset = -0.32f, _newPortraitFadeInScaleUpDuration = 0.2f;
    [Authored] private float _portraitUpgradeVfxTimeOffset, _portraitGlowFadeInScaleUpDuration = 0.2f, _afterEvolveNewPortraitWaitDuration = 0.4f;
    [Authored] private float _statTimeOffset = -0.4f, _statUpgradeValueFadeInDuration = 0.2f, _statUpgradeValueMoveDuration = 0.2f;
    [Authored] private float _statValuePunchScaleTimeOffset = -0.1f, _statValuePunchScaleDuration = 0.4f;
    [Authored]
    private Vector3 _statUpgradeValueScale = new(2, 2, 2), _statValuePunchScale = new(0.5f, 0.5f, 0.5f), _portraitPunchScale = new(0.05f, 0.05f, 0.05f);

    private bool IsAnimating => _levelUpSequence is { IsDone: false } || _evolveSequence is { IsDone: false } || _unlockSequence is { IsDone: false };

    /// A sequence, and where in it the next thing comes.
    private sealed class Score(Sequence sequence)
    {
        public readonly Sequence Sequence = sequence;
        public float Time;

        /// Never back before its beginning.
        public void Shift(float seconds)
        {
            if (Time + seconds > 0) Time += seconds;
        }

        public void Pause(float seconds)
        {
            Sequence.AppendPause(seconds);
            Time += seconds;
        }

        public void Call(Action action) => Sequence.InsertCall(Time, action);
        public void Play(Tween tween) => Sequence.Insert(Time, tween);
    }

    /// Who jumps for joy jumps before his name, and stands behind it otherwise.
    private void Feast(bool isOn)
    {
        if (isOn != _stage.SiblingIndex > _ribbon.SiblingIndex) _stage.SiblingIndex = _ribbon.SiblingIndex;
    }

    public void KillAllTweens()
    {
        Feast(false);
        Kill(ref _levelUpSequence);
        Kill(ref _evolveSequence);
        Kill(ref _unlockSequence);
    }

    /// Everything goes back to where it was.
    private static void Kill(ref Sequence? sequence)
    {
        var running = sequence;
        sequence = null;
        if (running is { IsDone: false }) running.Rewind();
    }

    private Score Begin(ref Sequence? sequence)
    {
        Kill(ref sequence);
        Feast(true);
        return new Score(sequence = Tweens.Sequence());
    }

    private void End(Score score) => score.Sequence.AppendCall(() =>
    {
        // What has come to its end stays there.
        (_levelUpSequence, _evolveSequence, _unlockSequence) = (null, null, null);
        Feast(false);
        SetHero(_inspectedHero, _inspectViewMode);
    });

    public void ShowHeroLevelUpSequence(Hero oldInvHero, Hero newInvHero, Payout? payout)
    {
        var score = Begin(ref _levelUpSequence);
        score.Call(() =>
        {
            _heroPortraitItem.heroImage.Cheer();
            _portraitUpgradeVfx.Rain();
        });
        if (_useLevelBigTween) AddLevel(score, newInvHero.Level);
        else AddStat(score, _levelStatItem, newInvHero.Level - 1, newInvHero.Level, 1, null);
        AddStats(score, oldInvHero, newInvHero, _heroPortraitItem.heroImage);
        End(score);
    }

    public void ShowHeroEvolveSequence(Hero oldInvHero, Hero newInvHero, Payout? payout)
    {
        var score = Begin(ref _evolveSequence);
        AddNewStar(score, newInvHero);
        AddStats(score, oldInvHero, newInvHero, _heroPortraitItem.heroNewImage);
        End(score);
        _evolveButton.ReadPriceAnew(score.Sequence.Seconds);
    }

    public void ShowHeroUnlockSequence(Hero oldInvHero, Hero newInvHero, Payout? payout)
    {
        var score = Begin(ref _unlockSequence);
        AddNewStar(score, newInvHero);
        End(score);
    }

    private void AddNewStar(Score score, Hero hero)
    {
        _heroPortraitItem.LoadNew(hero);
        AddStar(score, hero.StarRank);
        AddPortrait(score, hero);
        score.Pause(_afterEvolveNewPortraitWaitDuration);
    }

    private void AddLevel(Score score, int level)
    {
        var (flyer, value) = (_flyingLevelUpgradeValueText, _levelStatItem.ValueText!);
        score.Call(() =>
        {
            (flyer.Text, flyer.Alpha, flyer.Transform.LocalPosition, flyer.Transform.LocalScale) = ("+1", 0, Vector3.Zero, Vector3.One);
            flyer.Object.ActiveSelf = true;
        });
        score.Play(flyer.FadeTo(1, _flyingLevelScaleUpDuration).SetEase(_flyingLevelScaleUpCurve));
        score.Play(flyer.Transform.ScaleTo(_flyingLevelScale, _flyingLevelScaleUpDuration).SetEase(_flyingLevelScaleUpCurve));
        score.Time += _flyingLevelScaleUpDuration;
        score.Pause(_flyingLevelWaitDuration);
        score.Play(flyer.Transform.MoveTo(value.Transform.Position, _flyingLevelMoveDuration).SetEase(_flyingLevelMoveCurve));
        score.Play(flyer.Transform.ScaleTo(1, _flyingLevelMoveDuration).SetEase(_flyingLevelMoveCurve));
        score.Time += _flyingLevelMoveDuration;
        score.Sequence.Insert(score.Time - 0.1f, flyer.FadeTo(0, 0.1f));
        score.Shift(_statValuePunchScaleTimeOffset);
        score.Call(() => _levelStatItem.Write(level));
        score.Play(Punch(value.Transform, _statValuePunchScale));
        score.Time += _statValuePunchScaleDuration;
    }

    private Tween Punch(Transform target, Vector3 by) => target.PunchScale(by, _statValuePunchScaleDuration, 5, 0);

    private void AddStats(Score score, Hero old, Hero now, HeroStand stand)
    {
        var (before, after) = (HeroStats.Of(old, HeroRarity), HeroStats.Of(now, HeroRarity));
        AddStat(score, _healthStatItem, before.Health, after.Health, stand);
        AddStat(score, _dpsStatItem, before.Dps, after.Dps, stand);
        AddStat(score, _armorStatItem, before.Armor, after.Armor, stand);
        AddStat(score, _powerStatItem, before.Power, after.Power, null);
    }

    private void AddStat(Score score, HeroStatItem item, float old, float now, HeroStand? stand)
    {
        int gain = (int)MathF.Round(now) - (int)MathF.Round(old);
        if (gain != 0 && item.Object.ActiveSelf) AddStat(score, item, old, now, gain, stand);
    }

    private void AddStat(Score score, HeroStatItem item, float old, float now, int gain, HeroStand? stand)
    {
        score.Shift(_statTimeOffset);
        if (item.UpgradeValueText is { } flyer && item.ValueText is { } goal)
        {
            score.Call(() =>
            {
                item.ShowNext(0);
                (flyer.Text, flyer.Alpha, flyer.Rect.AnchoredPosition, flyer.Transform.LocalScale) = ($"+{gain}", 0, item.GainHome, _statUpgradeValueScale);
                flyer.Object.ActiveSelf = true;
            });
            score.Play(flyer.FadeTo(1, _statUpgradeValueFadeInDuration));
            score.Time += _statUpgradeValueFadeInDuration;
            score.Play(flyer.Transform.MoveTo(goal.Transform.Position, _statUpgradeValueMoveDuration).SetEase(Ease.InOutQuad));
            score.Play(flyer.Transform.ScaleTo(1, _statUpgradeValueMoveDuration).SetEase(Ease.InOutQuad));
            score.Play(flyer.FadeTo(0, _statUpgradeValueMoveDuration).SetEase(Ease.InOutQuad));
            score.Time += _statUpgradeValueMoveDuration;
        }
        if (item.ValueText is not { } value) return;
        score.Shift(_statValuePunchScaleTimeOffset);
        score.Play(Tweens.Value(old, now, _statValuePunchScaleDuration, item.Write));
        if (item.UpgradeVfx is { } effect) score.Call(effect.Play);
        score.Play(Punch(value.Transform, _statValuePunchScale));
        if (stand is not null) score.Play(Punch(stand.Transform, _portraitPunchScale));
        score.Time += _statValuePunchScaleDuration;
    }

    private void AddStar(Score score, int starRank)
    {
        if (starRank < 1 || starRank > _stars.Count) return;
        var place = _stars[starRank - 1];
        score.Call(() =>
        {
            (_flyingStar.Alpha, _flyingStar.Transform.LocalPosition, _flyingStar.Transform.LocalScale) = (0, Vector3.Zero, Vector3.One);
            _flyingStar.Object.ActiveSelf = true;
            AudioWrapper.Instance?.PostEvent("play_ui_progress_star_fly");
        });
        score.Play(_flyingStar.FadeTo(1, _flyingStarScaleUpDuration).SetEase(_flyingStarScaleUpCurve));
        score.Play(_flyingStar.Transform.ScaleTo(_flyingStarScale, _flyingStarScaleUpDuration).SetEase(_flyingStarScaleUpCurve));
        score.Time += _flyingStarScaleUpDuration;
        score.Pause(_flyingStarWaitDuration);
        score.Play(_flyingStar.Transform.MoveTo(place.Transform.Position, _flyingStarMoveDuration).SetEase(_flyingStarMoveCurve));
        score.Play(_flyingStar.Transform.ScaleTo(1, _flyingStarMoveDuration).SetEase(_flyingStarMoveCurve));
        score.Time += _flyingStarMoveDuration;
        score.Call(() =>
        {
            place.SelectSpriteByIndex(1, false, false);
            _flyingStar.Object.ActiveSelf = false;
            AudioWrapper.Instance?.PostEvent("play_ui_progress_star_land");
        });
        score.Play(place.Transform.PunchScale(0.6f, 0.4f));
    }

    /// He shrinks into a flash of light, and comes out of it as who he is now.
    private void AddPortrait(Score score, Hero hero)
    {
        var (old, now, glow) = (_heroPortraitItem.heroImage, _heroPortraitItem.heroNewImage, _cardGlowFrontImage);
        score.Call(() =>
        {
            now.Transform.LocalScale = glow.Transform.LocalScale = Vector3.Zero;
            now.Object.ActiveSelf = glow.Object.ActiveSelf = true;
            glow.Alpha = 1;
        });
        score.Play(old.Transform.ScaleTo(0, _portraitFadeOutDuration));
        score.Time += _portraitFadeOutDuration;
        score.Play(glow.Transform.ScaleTo(1, _portraitGlowFadeInScaleUpDuration));
        score.Sequence.Insert(score.Time + _portraitGlowFadeInScaleUpDuration, glow.FadeTo(0, _portraitGlowFadeInScaleUpDuration));
        score.Time += _portraitGlowFadeInScaleUpDuration;
        score.Shift(_newPortraitFadeInScaleUpTimeOffset);
        score.Play(now.Transform.ScaleTo(1, _newPortraitFadeInScaleUpDuration));
        score.Sequence.InsertCall(score.Time + _portraitUpgradeVfxTimeOffset, () =>
        {
            now.Flash();
            _portraitUpgradeVfx.Rain();
        });
        score.Time += _newPortraitFadeInScaleUpDuration;
        score.Call(() =>
        {
            old.Object.ActiveSelf = false;
            _heroPortraitItem.Swap(hero);
            now.Cheer();
        });
    }
}
