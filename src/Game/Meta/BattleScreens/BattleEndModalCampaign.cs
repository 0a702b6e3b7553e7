using Engine.Ui;
using Proto;

namespace Game.Meta;

/// The campaign's end screen: stars come one after another, each with what it brings.
public sealed partial class BattleEndModalCampaign : BattleEndModal
{
    private const float BetweenStars = 0.5f, NotEarnedAlpha = 0.4f;      // seconds, a share

    [Authored] private CardSpriteSettings? _cardSpriteSettings;
    [Authored] private SceneObject[] _stars = [], _starCheckmarks = [];
    [Authored] private CardBasic[] _starRewardCards = [];
    [Authored] private SceneObject _wonRoot = null!, _loseRoot = null!;

    private bool _areStarsSeen;

    /// What the run dropped, and what the dungeon's first win adds.
    private protected override IList<GameCurrencyStack> Gained =>
        HasWon && _resolvedGameResult is { OldStarCount: 0, NewStarCount: > 0 } && _dungeonNode?.CompletionReward is { } first
            ? [.. base.Gained.Concat(first.GameCurrencies).GroupBy(stack => stack.CurrencyEnumId).Select(same => new GameCurrencyStack { CurrencyEnumId = same.Key, Count = same.Sum(stack => stack.Count) })]
            : base.Gained;

    private bool IsNewlyEarned(int star) => (_newStarsMask >> star & 1) != 0;

    protected override void Setup()
    {
        ChooseLook(HasWon && _starsToShow > 0);
        base.Setup();
        if (_starsToShow <= 0 || _gameModeAsset is null) return;

        ShowStarRewards();
        for (int star = 0; star < Math.Min(_starsToShow, _stars.Length); star++) LetStarFall(star);
        GiveHeroCards();
    }

    private void ShowStarRewards()
    {
        var cards = new List<CardSetup>();
        for (int i = 0; i < _starRewardCards.Length; i++)
        {
            cards.Clear();
            if (i < _starRewards.Count) CardUtils.GenerateCardsFromPrize(_starRewards[i], _cardSpriteSettings, cards);
            var place = _starRewardCards[i].Transform.Parent!.Object;
            place.ActiveSelf = cards.Count > 0;
            place.GetOrAdd<CanvasGroup>().Alpha = IsNewlyEarned(i) ? 1 : NotEarnedAlpha;
            if (cards.Count > 0) _starRewardCards[i].Setup(cards[0], (CardLayoutOption[]?)null);
        }
        for (int i = 0; i < _starCheckmarks.Length; i++) _starCheckmarks[i].ActiveSelf = i < _starsToShow && IsNewlyEarned(i);
        FitRewards(_starRewardCards.Count(card => card.Transform.Parent!.Object.ActiveSelf) + Gained.Count);
    }

    private void LetStarFall(int star)
    {
        var (shown, mark) = (_stars[star], _starCheckmarks.ElementAtOrDefault(star));
        shown.ActiveSelf = false;
        var fall = Tweens.Sequence();
        fall.AppendPause(BetweenStars * (star + 1) + BetweenStars).AppendCall(() =>
        {
            shown.ActiveSelf = true;
            AudioWrapper.Instance?.PostEvent("play_ui_progress_star_land");
        });
        if (mark is not null && IsNewlyEarned(star))
        {
            mark.ActiveSelf = false;
            fall.AppendCall(() => mark.ActiveSelf = true).Append(mark.Transform.PunchScale(new Vector3(0.8f, 0.8f, 0.8f), 0.2f, 10));
        }
        fall.Append(shown.Transform.PunchScale(new Vector3(star == 0 ? -0.5f : 0.5f, 0.5f, 0.5f), 0.5f, 10));
        if (star == Math.Min(_starsToShow, _stars.Length) - 1) fall.AppendPause(BetweenStars).AppendCall(() => _areStarsSeen = true);
        fall.SetTime(TweenTime.Unscaled).SetTarget(this);
    }

    /// Once the stars are there, new heroes introduce themselves.
    private void GiveHeroCards()
    {
        var prize = new Prize();
        for (int star = 0; star < _starRewards.Count; star++)
            if (IsNewlyEarned(star)) prize.HeroCards.Add(_starRewards[star].HeroCards);
        if (prize.HeroCards.Count == 0) return;

        var actions = Shell.Instance!.GameActions;
        actions.Queue(new GameActionWaitForCondition(() => _areStarsSeen || !this.Exists(), false));
        RewardManager.Instance?.ApplyPrizeAndChestReward(prize, null, null, false);
        actions.Queue(new GameActionWait(2, false, false));
        actions.Start(false);
    }
}
