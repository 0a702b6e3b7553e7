/*
 * Sets a backend player's balances to exactly one price and checks that the matching growth
 * request is granted once and then refused. Most tests prepare the hero, spell or store, call
 * HasJust with the price taken from the same rules, and hand the request to GrowsOnce, which sends
 * it twice and looks at the balances in between. The price must be read after the level or rank it
 * depends on has been set. The last test stands apart: it hurries a building timer and works out
 * the gem price from the player's clock.
 */
using Economy;
using Proto;
using Proto.Api.Game;
using Proto.GameCurrency;
using Hero = Proto.Player.Inventory.Types.Hero;
using SpeedUp = Proto.Api.Game.TimerSpeedUpRequest.Types.SpeedUpType;
using Tokens = Proto.Player.Inventory.Types.ElementalToken;

/// Who has just the price grows once, and has nothing left.
public sealed class GrowthPaymentTests
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test case, so balances emptied by one case
    /// are not seen by the next.
    /// </summary>
    private readonly BackendPlayer _player = new();

    private static DynamicMetaGameSetup Rules => BackendPlayer.Records.Rules;
    /// <summary>
    /// Looked up anew at each read, so an assertion after a request sees what the inventory holds
    /// then.
    /// </summary>
    private Hero Someone => _player.Inventory.Heroes[0];
    private Proto.Config.Hero Record => BackendPlayer.Records.RecordOf(Someone.Id)!;

    private void HasJust(params IEnumerable<GameCurrencyPriceItem> price)
    {
        // Only currencies the inventory already lists are set, and those missing from the price
        // drop to zero. With Gold(5) the player holds 5 gold, no gems and no experience, which is
        // what lets GrowsOnce read any experience afterwards as earned.
        foreach (var held in _player.Inventory.GameCurrencies)
            held.Count = price.FirstOrDefault(item => item.CurrencyEnumId == held.CurrencyEnumId)?.Amount ?? 0;
    }

    private static GameCurrencyPriceItem Gold(int amount) => new() { CurrencyEnumId = Currencies.Gold, Amount = amount };

    /// `teaches`: the player, too.
    private void GrowsOnce(Func<Error> grow, Func<IEnumerable<int>> left, bool teaches = true)
    {
        // The order matters: `left` is a function so that balances are read after the first
        // request, and the second request meets the emptied purse without a new HasJust.
        Assert.Equal(Error.Ok, grow());
        Assert.All(left(), static rest => Assert.Equal(0, rest));
        // Holds only if experience stood at zero before. HasJust sees to that;
        // A_skill_gains_a_rank doesn't call it and relies on the player starting with none.
        Assert.Equal(teaches, _player[Currencies.PlayerExperience] > 0);
        Assert.Equal(Error.NotEnoughFunds, grow());
    }

    /// <summary>
    /// The second value is the gems held at the end: rising from 9 to 10 leaves 5, from 1 to 2
    /// none. Gems are read after the refused second request, so that one must not pay any either.
    /// </summary>
    [Theory]
    [InlineData(1, 0)]
    [InlineData(9, 5)]
    public void A_hero_gains_a_level(int from, int gems)
    {
        (Someone.Level, Someone.StarRank, _player.Inventory.Player.Level) = (from, 5, 20);
        // The price depends on the hero's present level, so the level has to be set before this
        // line.
        HasJust(Rules.HeroLevelPrice(Someone.Level, Record.Rarity)!.Items);
        // A reply without an error object counts as Ok, which gives GrowsOnce one kind of answer
        // to compare.
        GrowsOnce(() => _player.Ask<HeroLevelUpResponse>("hero_levelup", new HeroLevelUpRequest { HeroId = Someone.Id }).Error?.Error ?? Error.Ok,
            () => [_player[Currencies.Gold], _player[Currencies.HeroExperience]]);
        Assert.Equal((from + 1, gems), (Someone.Level, _player[Currencies.Gems]));
    }

    [Fact]
    public void A_hero_gains_a_star()
    {
        // 2 is the rank to be reached, not the one the hero has, as the last assertion shows.
        var cost = Rules.EvolveCost(2, Record.Rarity)!;
        HasJust(cost.Price.Items);
        // Cleared first, so that the hero's cards are the only entry and index 0 below surely
        // means them.
        _player.Inventory.HeroCards.Clear();
        _player.Inventory.HeroCards.Add(new Proto.Player.Inventory.Types.HeroCards { Id = Someone.Id, CardsOwned = cost.CardsRequired });
        GrowsOnce(() => _player.Ask<HeroEvolveResponse>("hero_evolve", new HeroEvolveRequest { HeroId = Someone.Id }).Error?.Error ?? Error.Ok,
            () => [_player[Currencies.Gold], _player.Inventory.HeroCards[0].CardsOwned]);
        Assert.Equal(2, Someone.StarRank);
    }

    [Fact]
    public void A_power_gains_a_step()
    {
        Someone.Level = Rules.HighestHeroLevel(Someone.StarRank);
        foreach (var skill in Someone.PassivesOwned) skill.Level = 1;
        // Gold and cards are both asked for with 0, the steps taken so far; the hero ends at step
        // 1.
        HasJust(Gold(Rules.AbilityGold(0, Record.Rarity)));
        _player.Inventory.HeroCards.Clear();
        _player.Inventory.HeroCards.Add(new Proto.Player.Inventory.Types.HeroCards { Id = Someone.Id, CardsOwned = Rules.AbilityCards(0) });
        // Names only the hero and no step, so the same request can be sent twice and asks for the
        // following step the second time.
        var request = new HeroPowerUpgradeRequest { HeroId = Someone.Id };
        GrowsOnce(() => _player.Ask<HeroPowerUpgradeResponse>("hero_power_upgrade", request).Error?.Error ?? Error.Ok,
            () => [_player[Currencies.Gold], _player.Inventory.HeroCards[0].CardsOwned]);
        Assert.Equal(1, Someone.SpecialAbilityLevel);
    }

    [Fact]
    public void A_spell_gains_a_level()
    {
        var spell = _player.Inventory.Spells[0];
        HasJust(Gold(Rules.CardGold(spell.Level, BackendPlayer.Records.RecordOf(spell.TypeId)!.Rarity)));
        spell.CardsOwned = Upgrades.SpellCards(spell.Level);
        // A protobuf field keeps a reference to the message it is given. The clone gives the
        // request its own spell, which stays as it was when later changes reach the one in the
        // inventory.
        var request = new SpellLevelUpRequest { Spell = spell.Clone() };
        GrowsOnce(() => _player.Ask<SpellLevelUpResonse>("spell_levelup", request).Error,
            () => [_player[Currencies.Gold], _player.Inventory.Spells[0].CardsOwned]);
        Assert.Equal(2, _player.Inventory.Spells[0].Level);
    }

    /// With essences of his own element only.
    [Fact]
    public void A_skill_gains_a_rank()
    {
        Someone.Level = Rules.PassiveHeroLevel(0);
        var (essence, pure, primal) = Rules.PassiveCost(1, 0);
        // Any element but the hero's own will do: a hero of fire gets water as the foreign one,
        // all others get fire.
        var others = Record.ElementalType == ElementalType.Fire ? ElementalType.Water : ElementalType.Fire;
        var tokens = _player.Inventory.ElementalTokens;
        tokens.Clear();
        foreach (var (kind, count) in new[] { (TokenType.Essence, essence), (TokenType.PureEssence, pure), (TokenType.PrimalEssence, primal) })
        {
            // The foreign tokens are plentiful, so a request that took them would succeed twice
            // and be noticed.
            tokens.Add(new Tokens { ElementalType = others, TokenType = kind, NumberOwned = 1000 });
            tokens.Add(new Tokens { ElementalType = Record.ElementalType, TokenType = kind, NumberOwned = count });
        }
        // Raised inside the request, so the first call asks for rank 1 and the second for rank 2.
        int rank = 0;
        // The 1000 foreign tokens are subtracted before the check for zero: one of them spent
        // would give -1 and fail, just as one of his own left over would give 1.
        GrowsOnce(() => _player.Ask<LevelUpPassiveResponse>("v2/passive_levelup",
                new LevelUpPassiveRequest { HeroId = Someone.Id, PassiveId = Record.Passives[0], NewLevel = ++rank }).Error?.Error ?? Error.Ok,
            () => _player.Inventory.ElementalTokens.Select(held => held.ElementalType == others ? held.NumberOwned - 1000 : held.NumberOwned), teaches: false);
        Assert.Equal(1, Someone.PassivesOwned[0].Level);
    }

    [Fact]
    public void What_is_missing_is_bought_and_no_more()
    {
        const ulong wood = 271388201116423;
        // The gold for a single piece. Single throws if the direct price ever consists of more
        // than one currency.
        int price = BackendPlayer.Records.RecordOf(wood)!.DirectBuyCost.GameCurrencies.Single().Count;
        HasJust(Gold(3 * price));
        GrowsOnce(() => _player.Ask<BuyCurrencyResponse>("currency/buy", new BuyCurrencyRequest { RequestedCurrencies = new() { Items = { Wood(3) } } })
            .Error?.Error ?? Error.Ok, () => [_player[Currencies.Gold]], teaches: false);
        Assert.Equal(3, _player[wood]);

        var store = _player.Inventory.GameCurrencyStorages[0];
        var shelves = Rules.GameCurrencyStorageUpgrades.Single(upgrade => upgrade.UpgradeLevel == 1);
        // One piece of wood is missing and the gold covers the upgrade and just that piece. If the
        // upgrade takes 10 wood, the player holds 9 and one more has to be bought on the way;
        // buying more would fail for want of gold.
        HasJust(Gold(shelves.Price.Items.Single(item => item.CurrencyEnumId == Currencies.Gold).Amount + price),
            Wood(shelves.Price.Items.Single(item => item.CurrencyEnumId != Currencies.Gold).Amount - 1));
        GrowsOnce(() => _player.Ask<GameCurrencyStorageUpgradeResponse>("storage_upgrade", new GameCurrencyStorageUpgradeRequest { StorageUid = store.Uid })
            .Error?.Error ?? Error.Ok, () => [_player[Currencies.Gold], _player[wood]], teaches: false);
        Assert.Equal(shelves.CellsMaxCount, _player.Inventory.GameCurrencyStorages[0].CellsMaxCount);

        // A static local function can't capture variables, but it may use `wood` because that is a
        // constant.
        static GameCurrencyPriceItem Wood(int amount) => new() { CurrencyEnumId = wood, Amount = amount };
    }

    [Fact]
    public void Long_work_is_hurried_for_gems_and_never_for_nothing()
    {
        _player.Inventory.Player.Level = 30;
        // Plenty of everything, so the building can be paid for; the purse is set exactly only
        // afterwards.
        foreach (var held in _player.Inventory.GameCurrencies) held.Count = 5000;
        var town = new Town(_player);
        Assert.NotNull(town.Build("Smithy"));
        // Other timers may be running, so the one that ends last is taken for the building's.
        var (uid, timer) = _player.Inventory.DurationTimers.Timers_.MaxBy(timer => timer.Value.FinishAt);
        Assert.False(timer.CanSkipForFree);
        // Begun ten minutes count in full: 600 seconds cost 1 gem, 601 cost 2.
        int price = (int)Math.Ceiling((timer.FinishAt - _player.GetUtcNow().ToUnixTimeSeconds()) / 600f);      // a gem for ten minutes
        Assert.Equal(Error.NotUnlocked, Hurry(SpeedUp.FreeTicket));

        // One gem short comes first, since the refusal must leave the timer running for the paid
        // attempt below.
        HasJust(new GameCurrencyPriceItem { CurrencyEnumId = Currencies.Gems, Amount = price - 1 });
        Assert.Equal(Error.NotEnoughFunds, Hurry(SpeedUp.ForCurrency));
        HasJust(new GameCurrencyPriceItem { CurrencyEnumId = Currencies.Gems, Amount = price });
        Assert.Null(Hurry(SpeedUp.ForCurrency));
        Assert.Equal(0, _player[Currencies.Gems]);
        // Hurried work isn't removed here but ends at the present moment of the player's clock.
        Assert.Equal(_player.GetUtcNow().ToUnixTimeSeconds(), _player.Inventory.DurationTimers.Timers_[uid].FinishAt);

        // Null means that the reply carried no error, which is how success shows here.
        Error? Hurry(SpeedUp way) =>
            _player.Ask<TimerSpeedUpResponse>("timer/speed_up", new TimerSpeedUpRequest { TimerUid = uid, SpeedUpType = way }).Error?.Error;
    }
}
