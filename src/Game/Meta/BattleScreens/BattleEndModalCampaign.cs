using Game.Floor;
using Game.Ui;
using Proto;

namespace Game.Meta;

/// The campaign's end screen: stars come one after another, each with what it brings.
[Dialog("GameModes/BattleEndModalCampaign", FullScreen = true, UseDefaultFade = false)]
public sealed partial class BattleEndModalCampaign : BattleEndModal
{
    private const float BetweenStars = 0.5f, TimeToEnjoy = 1.5f;      // seconds

    [Authored] private SceneObject[] _stars = [];
    [Authored] private SceneObject _wonRoot = null!, _loseRoot = null!;

    private bool _areStarsSeen;

    private Prize? FirstWin => HasWon && _resolvedGameResult is { OldStarCount: 0, NewStarCount: > 0 } ? _dungeonNode?.CompletionReward : null;

    /// What the run dropped, and what the dungeon's first win adds.
    private protected override IList<GameCurrencyStack> Gained =>
        FirstWin is { } first
            ? [.. base.Gained.Concat(first.GameCurrencies).GroupBy(stack => stack.CurrencyEnumId)
                .Select(same => new GameCurrencyStack { CurrencyEnumId = same.Key, Count = same.Sum(stack => stack.Count) })]
            : base.Gained;

    private bool IsNewlyEarned(int star) => (_newStarsMask >> star & 1) != 0;

    protected override void Setup()
    {
        ChooseLook(HasWon && _starsToShow > 0);
        base.Setup();
        OnResized();
        if (_starsToShow <= 0 || _gameModeAsset is null) return;

        FitLoot();
        for (int star = 0; star < StarTexts.MostStars; star++) ShowGift(star);
        for (int star = 0; star < Math.Min(_starsToShow, _stars.Length); star++) LetStarFall(star);
        GiveCards();
    }

    private void ShowGift(int star)
    {
        if (_gifts[star] is not { } gift) return;
        gift.Show(star < _starsToShow && !IsNewlyEarned(star) ? StarGift.State.Had : StarGift.State.Missed);
        if (!IsNewlyEarned(star)) return;
        foreach (var currency in gift.Currencies) loot!.Add((UiRect)gift.Transform, currency);
    }

    private void LetStarFall(int star)
    {
        var shown = _stars[star];
        shown.ActiveSelf = false;
        var fall = Tweens.Sequence();
        fall.AppendPause(BetweenStars * (star + 1) + BetweenStars).AppendCall(() =>
        {
            shown.ActiveSelf = true;
            AudioWrapper.Instance?.PostEvent("play_ui_progress_star_land");
            LightGoal(star);
            if (IsNewlyEarned(star)) _gifts[star]?.Win();
        });
        fall.Append(shown.Transform.PunchScale(new Vector3(star == 0 ? -0.5f : 0.5f, 0.5f, 0.5f), 0.5f, 10));
        if (star == Math.Min(_starsToShow, _stars.Length) - 1)
            fall.AppendPause(BetweenStars).AppendCall(ShowNextStep).AppendPause(TimeToEnjoy).AppendCall(() => _areStarsSeen = true);
        fall.SetTime(TweenTime.Unscaled).SetTarget(this);
    }

    /// Once the stars are there, new heroes introduce themselves, and the boss leaves a picture.
    private void GiveCards()
    {
        var prize = new Prize();
        // Several stars may bring cards of the same hero.
        prize.HeroCards.Add(_starRewards.Where((_, star) => IsNewlyEarned(star)).SelectMany(reward => reward.HeroCards).GroupBy(stack => stack.Id)
            .Select(stacks => new HeroCardStack { Id = stacks.Key, Count = stacks.Sum(stack => stack.Count) }));
        prize.PlayerIconsV2.Add(FirstWin?.PlayerIconsV2 ?? []);
        if (prize.HeroCards.Count + prize.PlayerIconsV2.Count == 0) return;

        var actions = Shell.Instance!.GameActions;
        actions.Queue(new GameActionWaitForCondition(() => _areStarsSeen || !this.Exists() || buttons!.IsPressed, false));
        RewardManager.Instance?.ApplyPrizeAndChestReward(prize, null, null, false);
        actions.Queue(new GameActionWait(2, false, false));
        actions.Start(false);
    }
}
