using Game.Backend;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Google.Protobuf;
using Proto.Api.Game;
using Proto.Extensions;
using Hero = Proto.Player.Inventory.Types.Hero;

namespace Game.Meta;

/// Level up, evolve, and welcome: the backend decides, then there is a small feast.
public sealed partial class InspectHeroFullScreenModal
{
    private const float RewardTime = 2;      // seconds until a level of the player may follow

    private bool _awaitsReply;

    private static GameActionSequencer Actions => Shell.Instance!.GameActions;

    private void OnLevelUpClicked()
    {
        if (_awaitsReply || Rules is not { } rules) return;
        if (Rozaru.Currency.Get()?.CanAfford(_levelUpPrice) != true) return;
        if (rules.IsOwnedHeroMaxLevelForPlayerLevel(_inspectedHero.Id))
        {
            TolvenarkFloatingTextManager.ShowToastText("toast_normal", LocalizationEntries.UI_PLAYER_LEVELUP_FOR_HERO_LEVELUP);
            return;
        }
        Send(Player!.APIClient.Queue(Operations.HeroLevelUp, new() { HeroId = _inspectedHero.Id }), reply => (reply.Hero, reply.Payout),
            ShowHeroLevelUpSequence);
    }

    private void OnEvolveClicked()
    {
        if (_awaitsReply || Rules?.CanAffordEvolveHero(_inspectedHero.Id) != true) return;
        Send(Player!.APIClient.Queue(Operations.HeroEvolve, new() { HeroId = _inspectedHero.Id }), reply => (reply.Hero, reply.Payout),
            ShowHeroEvolveSequence);
    }

    private void SayWhatLevelLacks()
    {
        if (_inspectViewMode != InspectModalViewMode.Owned || IsAtTheTop) return;
        if (NeedsStar) TolvenarkFloatingTextManager.ShowToastText("star_first", LocalizationEntries.MENU_HERO_STAR_FIRST, NameOfHero);
        else TolvenarkFloatingTextManager.ShowToastText("missing_funds", LocalizationEntries.MSG_NOT_ENOUGH_FUNDS);
    }

    private void SayWhatStarLacks()
    {
        if (_inspectViewMode != InspectModalViewMode.Owned || Rules?.IsHeroMaxStarRank(_inspectedHero.StarRank) == true) return;
        int missing = (Rules?.GetEvolveCost(_inspectedHero.StarRank + 1, HeroRarity)?.CardsRequired ?? 0) - CardsOwned;
        if (missing > 0) TolvenarkFloatingTextManager.ShowToastText("missing_cards", LocalizationEntries.MENU_HERO_CARDS_FOR_STAR, missing, NameOfHero);
        else TolvenarkFloatingTextManager.ShowToastText("missing_funds", LocalizationEntries.MSG_NOT_ENOUGH_FUNDS);
    }

    private void OnUnlockClicked()
    {
        if (_awaitsReply) return;
        Send(Player!.APIClient.Queue(Operations.HeroUnlock, new() { HeroId = _inspectedHero.Id }), reply => (reply.Hero, null), ShowHeroUnlockSequence);
    }

    private void Send<TRequest, TReply>(ApiCall<TRequest, TReply> call, Func<TReply, (Hero? Hero, Payout? Payout)> read, Action<Hero, Hero, Payout?> celebrate)
        where TRequest : class, IMessage where TReply : class, IMessage, new()
    {
        if (IsAnimating)      // whoever is in a hurry cuts the feast short
        {
            SetHero(_inspectedHero, _inspectViewMode);
            _evolveButton.ReadPriceAnew();
        }
        AudioWrapper.Instance?.PostEvent("play_ui_progress_char_levelup");
        (_awaitsReply, InputEnabled) = (true, false);
        var old = _inspectedHero.Clone();      // the reply may change the record itself
        // What earlier steps have brought is shown when nobody taps any more.
        Actions.QueueFront(Ask.InTurn(call, reply =>
        {
            var (raised, payout) = read(reply);
            var hero = raised ?? Player?.Inventory.FindHero(old.Id) ?? old;
            (_inspectedHero, _inspectViewMode) = (hero, InspectModalViewMode.Owned);
            (_awaitsReply, InputEnabled) = (false, true);
            SetupButtons();
            celebrate(old, hero, payout);
            QueueWhatFollows(old, hero, payout);
        }, failed: () => (_awaitsReply, InputEnabled) = (false, true)));
        Actions.Start(false);
    }

    private void QueueWhatFollows(Hero old, Hero hero, Payout? payout)
    {
        Actions.Queue(new GameActionWaitForCondition(() => !IsAnimating, false));
        if (OpensSkill(old, hero))
            Actions.Queue(new GameActionCreateModal(() => CardLevelUpModal.Open()
                .Setup(CardSetup.CreateHeroCardFromInventory(hero.Id, CardSetup.NotSet, CardSetup.FormatType.Cross, null)), true));
        if (payout is not null && (!payout.Prize.IsEmpty() || payout.ChestRewards.Count > 0))
        {
            RewardManager.Instance?.ApplyPayout(payout, this, false);
            Actions.Queue(new GameActionWait(RewardTime, false, true));
        }
        Actions.Queue(new GameActionPlayerLevelUpAll());
        Actions.Start(false);
    }

    private static bool OpensSkill(Hero old, Hero hero) => hero.Level > old.Level && Rules?.OpensPassive(hero) == true;
}
