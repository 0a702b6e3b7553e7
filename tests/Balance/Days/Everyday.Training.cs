/*
 * Turns gold, cards and essences into levels, stars, skills and powers. Train repeats a chain of
 * attempts, each of which makes at most one upgrade and tells whether it did, until a whole round
 * makes none; the order of the chain is the order of priority. Upgrades go through Spend, which
 * sends the request, books the gold and notes the day in _improved. The booked sums limit the
 * heroes outside the team here and the town in TendTown.
 */
using Battles;
using Economy;
using Proto;
using Proto.Api.Game;
using Proto.GameCurrency;
using Proto.Player;
using Hero = Proto.Player.Inventory.Types.Hero;
using Spell = Proto.Player.Inventory.Types.Spell;

namespace Balance;

/// Heroes and spells grow: the three best first, the others with what these can't use.
internal sealed partial class Everyday
{
    /// <summary>
    /// LessonsCost is the gold that has to be spare beyond the price of a level before lessons are
    /// looked for.
    /// </summary>
    private const int TeamSize = 3, LessonsCost = 900;
    private const float OthersShare = 0.2f;

    /// <summary>
    /// Heroes and spells share the dictionary: boxed enums of different types are unequal even with
    /// the same number, so their keys don't clash.
    /// </summary>
    private readonly Dictionary<Enum, List<int>> _improved = [];

    /// On which days each hero and spell has grown; the first is the day that it came.
    public IReadOnlyDictionary<Enum, List<int>> Improved => _improved;

    /// The others wait for what the team leaves.
    public bool IsInUse(Enum who) => who is SpellTypeId || Team.Exists(hero => Equals(hero.Id, who));

    /// <summary>
    /// Sorted anew at each read, so an upgrade can change who belongs to it. With fewer than three
    /// heroes it is simply smaller.
    /// </summary>
    private List<Hero> Team => [.. Inventory.Heroes.OrderByDescending(Floors.StrengthOf).Take(TeamSize)];

    /// In levels of a common hero with one star.
    public float Strength => Team.Average(Floors.StrengthOf);

    private void Train()
    {
        // Has to come before any training, since Spend adds to a list that must exist already.
        foreach (var hero in Inventory.Heroes) Note(hero.Id);
        foreach (var spell in Inventory.Spells) Note(spell.TypeId);
        // After each success the chain starts again from the spells. The others get a turn only if
        // spells and team found nothing and no star waits for gold.
        while (TrainSpell() || TrainTeam() || !LacksGoldForStar && TrainOthers()) { }

        void Note(Enum who)
        {
            if (!_improved.ContainsKey(who)) _improved[who] = [Day];
        }
    }

    /// <summary>
    /// Raises the first spell with enough cards. Gold is not checked: a refusal makes Spend false,
    /// and Exists goes on to the next spell.
    /// </summary>
    private bool TrainSpell() => Inventory.Spells.ToList().Exists(spell =>
        !Records.Rules.IsHighestSpellLevel(spell.Level) && spell.CardsOwned >= Upgrades.SpellCards(spell.Level)
            && Spend<SpellLevelUpResonse>("spell_levelup", new SpellLevelUpRequest { Spell = spell }, spell.TypeId));

    private bool TrainTeam()
    {
        var team = Team;
        // Stars and skills come first, even while gold is saved for a star. Powers and levels wait
        // for that; the level goes to the weakest who may rise, and lessons are bought only if the
        // first attempt fails.
        return team.Exists(hero => Evolve(hero) || TrainSkill(hero)) || !LacksGoldForStar && (team.Exists(StrengthenPower)
            || team.OrderBy(Floors.StrengthOf).FirstOrDefault(MayRise) is { } next && (RaiseLevel(next) || BuyLessonsFor(next) && RaiseLevel(next)));
    }

    /// One of the team has the cards for the next star: gold is saved for that.
    private bool LacksGoldForStar => Team.Exists(hero => HasCardsForStar(hero) && !CanPay(EvolveCostOf(hero)!.Price));

    /// One coin in five, or all that the team can't use.
    private bool TrainOthers()
    {
        var others = Inventory.Heroes.Except(Team).OrderBy(Floors.StrengthOf).ToList();
        bool isTeamDone = !Team.Exists(MayRise);
        // Skills are outside the share. For the rest, with 1000 gold spent on all, the others may
        // go on while theirs is below 200; one upgrade can pass that mark. At the start 0 < 0 is
        // false, so they wait until gold was spent or no one in the team may rise.
        return others.Exists(TrainSkill) || (isTeamDone || _spentOnOthers < _spentOnHeroes * OthersShare) && (others.Exists(Evolve)
            || others.Exists(hero => MayRise(hero) && (RaiseLevel(hero) || isTeamDone && BuyLessonsFor(hero) && RaiseLevel(hero)))
            || isTeamDone && others.Exists(StrengthenPower));
    }

    private static Proto.Config.Hero RecordOf(Hero hero) => Records.World.Heroes.Heroes_.First(record => record.Id == hero.Id);

    private int CardsOf(Hero hero) => Inventory.HeroCards.FirstOrDefault(cards => cards.Id == hero.Id)?.CardsOwned ?? 0;

    /// <summary>
    /// Checks only the limits: the highest level of all, that of the star rank and that of the
    /// player's level. Whether it can be paid is left to RaiseLevel.
    /// </summary>
    private bool MayRise(Hero hero) => hero.Level < Records.Rules.LevelCaps.MaxHeroLevel && !Records.Rules.IsHighestHeroLevel(hero.Level, hero.StarRank)
        && !Records.Rules.IsHighestHeroLevelForPlayer(hero.Level, Level);

    private bool RaiseLevel(Hero hero) => CanPay(Records.Rules.HeroLevelPrice(hero.Level, RecordOf(hero).Rarity))
        && Spend<HeroLevelUpResponse>("hero_levelup", new HeroLevelUpRequest { HeroId = hero.Id }, hero.Id);

    /// Who has gold enough and lacks lessons buys some.
    private bool BuyLessonsFor(Hero hero)
    {
        int gold = Records.Rules.HeroLevelPrice(hero.Level, RecordOf(hero).Rarity)!.Items.First(item => item.CurrencyEnumId == Currencies.Gold).Amount;
        // If the level costs 500 gold, 1400 must be spare, and an offer may cost at most the spare
        // gold less 500, so that the level can still be paid. The offer with the most lessons per
        // coin wins; MaxBy gives null if none fits.
        var offer = Spare(Currencies.Gold) < gold + LessonsCost ? null
            : Products().Where(product => product.CanPurchase && product.Prize?.GameCurrencies is [{ CurrencyEnumId: Currencies.HeroExperience }]
                && product.GameCurrencyPrice?.Items is [{ CurrencyEnumId: Currencies.Gold }] && product.GameCurrencyPrice.Items[0].Amount <= Spare(Currencies.Gold) - gold)
                .MaxBy(product => (float)product.Prize.GameCurrencies[0].Count / product.GameCurrencyPrice.Items[0].Amount);
        return offer is not null && Purchase(offer);
    }

    /// <summary>
    /// The price is that of the next star, and null at the highest rank.
    /// </summary>
    private Proto.DynamicMetaGameSetup.Types.HeroEvolveMeta.Types.EvolveCost? EvolveCostOf(Hero hero) =>
        hero.StarRank >= Upgrades.HighestStarRank ? null : Records.Rules.EvolveCost(hero.StarRank + 1, RecordOf(hero).Rarity);

    /// <summary>
    /// False without a next star, so whoever has passed this test may use EvolveCostOf without a
    /// check for null.
    /// </summary>
    private bool HasCardsForStar(Hero hero) => EvolveCostOf(hero) is { } cost && CardsOf(hero) >= cost.CardsRequired;

    private bool Evolve(Hero hero) => HasCardsForStar(hero) && CanPay(EvolveCostOf(hero)!.Price)
        && Spend<HeroEvolveResponse>("hero_evolve", new HeroEvolveRequest { HeroId = hero.Id }, hero.Id);

    private bool StrengthenPower(Hero hero)
    {
        int made = Records.AbilityUpgradesOf(hero.Id);
        // Spend stands last, so the request is sent only if limits, cards and gold allow it.
        if (Records.Rules.IsHighestAbilityLevel(hero.SpecialAbilityLevel, made) || !Records.Rules.MayUpgradeAbility(hero, RecordOf(hero), made)
            || CardsOf(hero) < Records.Rules.AbilityCards(hero.SpecialAbilityLevel)
            || Spare(Currencies.Gold) < Records.Rules.AbilityGold(hero.SpecialAbilityLevel, RecordOf(hero).Rarity)
            || !Spend<HeroPowerUpgradeResponse>("hero_power_upgrade", new HeroPowerUpgradeRequest { HeroId = hero.Id }, hero.Id))
            return false;
        PowerDays.Add(Day);
        News.Add((Day, $"{NameOf(hero.Id)}'s power"));
        return true;
    }

    /// Who may learn a new one saves for that.
    private bool TrainSkill(Hero hero)
    {
        var record = RecordOf(hero);
        // Index comes before the sorting, so each skill keeps its slot. Levels 3, 2 and 0 are
        // tried as slots 2, 1 and 0: learning goes before improving.
        foreach (var (slot, skill) in hero.PassivesOwned.Index().OrderBy(skill => skill.Item.Level).ToList())
        {
            // A slot is closed below its hero level, or while the skill in the slot before is
            // unlearned.
            if (hero.Level < Records.Rules.PassiveHeroLevel(slot) || slot > 0 && hero.PassivesOwned[slot - 1].Level == 0) continue;
            var (essence, pure, primal) = Records.Rules.PassiveCost(skill.Level + 1, slot);
            if (skill.Level < Records.Rules.PassiveRules.MaxLevel && Has(TokenType.Essence, essence) && Has(TokenType.PureEssence, pure)
                && Has(TokenType.PrimalEssence, primal)
                && Spend<LevelUpPassiveResponse>("v2/passive_levelup",
                    new LevelUpPassiveRequest { HeroId = hero.Id, PassiveId = skill.Id, NewLevel = skill.Level + 1 }, hero.Id))
                return true;
            // An open slot that can't be paid yet ends the search, or higher skills would use up
            // its essences.
            if (skill.Level == 0) return false;
        }
        return false;

        // A cost of zero passes even if no such token is held.
        bool Has(TokenType grade, int count) => count == 0 || Inventory.ElementalTokens.Any(held =>
            held.ElementalType == record.ElementalType && held.TokenType == grade && held.NumberOwned >= count);
    }

    /// <summary>
    /// The reply doesn't tell the price: it is the gold held before less the gold held after.
    /// Membership is read before the request, because the upgrade may change the team.
    /// </summary>
    private bool Spend<TReply>(string path, Google.Protobuf.IMessage request, Enum whom) where TReply : class, Google.Protobuf.IMessage, new()
    {
        int before = Held(Currencies.Gold);
        bool isInTeam = Team.Exists(hero => Equals(hero.Id, whom));
        if (!Ask<TReply>(path, request)) return false;
        _spentOnHeroes += before - Held(Currencies.Gold);
        if (!isInTeam) _spentOnOthers += before - Held(Currencies.Gold);
        _improved[whom].Add(Day);
        return true;
    }
}
