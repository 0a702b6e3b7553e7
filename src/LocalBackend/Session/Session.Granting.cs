/*
 * Books prizes into the player's inventory and answers what was given. Grant works on a copy of
 * the prize: its helpers multiply counts, take out what does not last and mark new cards there, so
 * the copy becomes the Payout. Cards can go on to Unlock, which makes a hero out of them, and caps
 * and modifiers go on to SettleCap. Chests come last, through Open, which returns to Grant with
 * what was inside.
 */
using Economy;
using Google.Protobuf.WellKnownTypes;
using Proto;
using Proto.Api.Game;
using Proto.Config;
using Proto.Player;
using Kind = Proto.InventoryTransaction.InventoryTransactionType;

namespace LocalBackend;

/// What prizes give.
internal sealed partial class Session
{
    /// <summary>
    /// Teams are filled with new spells up to the first number; the second is how long a modifier
    /// lasts if its prize names no end.
    /// </summary>
    private const int MostTeamSpells = 3, ModifierDays = 30;

    /// <summary>
    /// Null means not owned. Cards of a hero can be there long before the hero is, so they are
    /// asked for separately in CardsOf.
    /// </summary>
    public Inventory.Types.Hero? FindHero(CharacterTypeId id) => Inventory.Heroes.FirstOrDefault(hero => hero.Id == id);
    public Inventory.Types.Spell? FindSpell(SpellTypeId id) => Inventory.Spells.FirstOrDefault(spell => spell.TypeId == id);

    /// Who has cards for all that is left to improve needs no more.
    public bool NeedsCards(CharacterTypeId id) => FindHero(id) is not { } hero
        || CardsOf(id) < Records.Rules.CardsToFinish(hero, Records.RecordOf(id)?.Rarity ?? Rarity.Common, Records.AbilityUpgradesOf(id));
    public bool NeedsCards(SpellTypeId id) => FindSpell(id) is not { } spell || spell.CardsOwned < Records.Rules.CardsToFinish(spell);

    /// <summary>
    /// What is left after the price of unlocking, as Unlock takes that from the same number.
    /// </summary>
    public int CardsOf(CharacterTypeId hero) => Inventory.HeroCards.FirstOrDefault(cards => cards.Id == hero)?.CardsOwned ?? 0;

    /// Answers what was really given; chests are opened, and stand apart.
    public Payout Grant(Prize? prize, Kind kind = Kind.Reward, ChestSource source = ChestSource.Unknown)
    {
        // The helpers below rewrite counts and remove entries, which must not reach the prize that
        // was passed in: it can belong to the records.
        var given = prize?.Clone() ?? new Prize();
        given.ChestPrizes.Clear();
        var payout = new Payout { Prize = given };
        if (prize is null) return payout;

        GrantCurrencies(given, kind);
        GrantHeroesAndSpells(given, kind);
        var looks = Inventory.Customizations;
        AddOnce(looks.HeroSkinIds, given.HeroSkins.Select(skin => skin.Id));
        AddOnce(looks.PlayerIconsV2, given.PlayerIconsV2);
        AddOnce(looks.PlayerIconFramesV2, given.PlayerIconFramesV2);
        // After the cards, so that a hero whom they have just unlocked can take levels from the
        // same prize.
        GrantLevels(given);
        // The product is written back first, so the payout and the inventory get the same number.
        given.Keys = Times(given.Keys, FactorOf(ModifierType.KeysMultiplier, kind));
        Inventory.Rewards.DailyModeKeys = Sum(Inventory.Rewards.DailyModeKeys, given.Keys);
        // The pool is held at the limit in the rules; without rules for keys that limit is 0.
        Inventory.Rewards.ArenaModeKeyPool = Math.Min(Sum(Inventory.Rewards.ArenaModeKeyPool, given.ArenaKeyPool),
            Records.Rules.KeyRewards?.KeysInArenaPool ?? 0);
        foreach (string season in given.SeasonPassIds) SeasonProgress(season).PaidForPass = true;

        // Read from the prize passed in, since the copy has lost its chests. What they hold is
        // drawn after all the rest is booked, so heroes unlocked by this very prize already count
        // for the pools.
        foreach (var chest in prize.ChestPrizes) payout.ChestRewards.Add(Open(chest, source));
        return payout;

        static void AddOnce<T>(ICollection<T> owned, IEnumerable<T> given)
        {
            foreach (var item in given)
                if (!owned.Contains(item)) owned.Add(item);
        }
    }

    /// Those that only last for a battle are taken out of what is given.
    private void GrantCurrencies(Prize given, Kind kind)
    {
        // Backwards, so that a removal does not shift entries still to be seen.
        for (int i = given.GameCurrencies.Count - 1; i >= 0; i--)
            if (!Records.IsLasting(given.GameCurrencies[i].CurrencyEnumId)) given.GameCurrencies.RemoveAt(i);
        foreach (var stack in given.GameCurrencies)
        {
            // Multiplied in the copy before it is added, so that the payout names the raised
            // amount.
            stack.Count = Times(stack.Count, MultiplierOf(stack.CurrencyEnumId, kind));
            Add(stack.CurrencyEnumId, stack.Count, kind);
        }
        // A cap of 100 and a multiple of 2 bring 200, without reward multipliers. This comes
        // before the new caps below, so it goes by the cap from before this prize. A currency
        // without an entry brings 0.
        foreach (var multiple in given.GameCurrencyMultiples)
            Add(multiple.CurrencyEnumId, (int)Math.Min((long)(FindHeld(multiple.CurrencyEnumId)?.Cap ?? 0) * multiple.Multiple, MostOfACurrency), kind);
        foreach (var cap in given.GameCurrencyCaps)
            if (FindHeld(cap.CurrencyEnumId) is { } held && Records.RecordOf(cap.CurrencyEnumId) is { } record)
            {
                /// <summary>
                /// A prize never lowers the base cap. SettleCap then adds the modifiers and, where
                /// the record says so, lifts the balance along with the cap.
                /// </summary>
                held.BaseCap = Math.Max(held.BaseCap, cap.AbsoluteNewCap);
                SettleCap(held, record);
            }
        foreach (var modifier in given.GameCurrencyModifiers) AddModifier(modifier);
    }

    private void GrantHeroesAndSpells(Prize given, Kind kind)
    {
        // Before the cards: if the same prize brings cards of this hero, they take the mark away
        // again.
        foreach (var unlock in given.HeroUnlocks) Show(unlock);
        foreach (var unlock in given.SpellIdUnlocks)
            if (FindSpell(unlock) is null && !Inventory.SpellIdsNotOwned.Contains(unlock)) Inventory.SpellIdsNotOwned.Add(unlock);
        foreach (var stack in given.HeroCards) AddCards(stack);
        foreach (var stack in given.SpellCards) AddCards(stack);
        foreach (var stack in given.ElementalTokens)
        {
            // The factor depends on the grade of the token; the result goes into the copy, too.
            stack.Count = Times(stack.Count, FactorOf(ModifierType.EssenceMultiplier, kind, stack.TokenType));
            AddTokens(stack.ElementalType, stack.TokenType, stack.Count);
        }
    }

    private void GrantLevels(Prize given)
    {
        var caps = Records.Rules.LevelCaps;
        // One level at a time, because each counts as a deed for quests. From level 38 with a cap
        // of 40, a boost of 5 gives two levels and two deeds. Heroes not owned get nothing.
        foreach (var boost in given.HeroLevelBoosts)
            for (int i = 0; i < boost.LevelsToBoost && FindHero(boost.HeroId) is { } hero && hero.Level < caps.MaxHeroLevel; i++)
            {
                hero.Level++;
                Count(new Deed.HeroTrained());
            }
        // In one step and without a deed. The outer Max keeps a spell that is already above the
        // cap from falling back to it.
        foreach (var boost in given.SpellLevelBoosts)
            if (FindSpell(boost.SpellId) is { } spell) spell.Level = Math.Max(spell.Level, Math.Min(spell.Level + boost.LevelsToBoost, caps.MaxSpellLevel));
    }

    /// <summary>
    /// A negative addition counts as 0, so nothing can be taken away here. Added in long and then
    /// cut: 1,999,999,999 and 5 make 2,000,000,000.
    /// </summary>
    public static int Sum(int held, int added) => (int)Math.Clamp((long)held + Math.Max(0, added), 0, MostOfACurrency);

    /// <summary>
    /// Fractions are dropped: 25 times 1.5 is 37. A negative result becomes 0.
    /// </summary>
    public static int Times(int count, float factor) => (int)Math.Clamp((double)count * factor, 0, MostOfACurrency);

    public float MultiplierOf(ulong currency, Kind kind)
    {
        float multiplier = currency switch
        {
            Currencies.Gold => FactorOf(ModifierType.GoldMultiplier, kind),
            Currencies.Gems => FactorOf(ModifierType.GemsMultiplier, kind),
            _ => 1,
        };
        // Modifiers multiply one another: 1.5 and 2 together give 3. Only those count that are in
        // force and name this kind of transaction.
        foreach (var modifier in FindHeld(currency)?.Modifiers.Where(IsInForce) ?? [])
            if (modifier.Modifier_?.RewardMultiplier is { } more && more.ValidForTypes.Contains(kind)) multiplier *= more.Multiplier;
        return multiplier;
    }

    /// It may wait for its time, or its season.
    private bool IsInForce(Inventory.Types.GameCurrency.Types.Modifier modifier) =>
        !(modifier.TimeValidity?.From?.Seconds > Now) && (modifier.SeasonIdValidity.Length == 0 || modifier.SeasonIdValidity == SeasonId);

    /// Always with an end: one that never went could never be taken back.
    private void AddModifier(Proto.GameCurrencyModifier prize)
    {
        long end = prize.TimeValidity?.To?.Seconds ?? Now + ModifierDays * Calendar.Day;
        // Each affected currency gets an entry of its own, if the player holds it and it has a
        // record. Without a definition there are none.
        foreach (ulong currency in prize.ModifierDefinition?.AffectedCurrencyTypes ?? [])
            if (FindHeld(currency) is { } held && Records.RecordOf(currency) is { } record)
            {
                held.Modifiers.Add(new Inventory.Types.GameCurrency.Types.Modifier
                {
                    Modifier_ = prize.ModifierDefinition!.Modifier, OriginId = prize.OriginId, SeasonIdValidity = prize.SeasonIdValidity,
                    TimeValidity = new() { From = prize.TimeValidity?.From, To = new Timestamp { Seconds = end } },
                });
                /// <summary>
                /// The cap changes at once, not at the next settling. If the end has already
                /// passed, this also takes the new modifier out again.
                /// </summary>
                SettleCap(held, record);
            }
    }

    // Heroes

    /// Visible from now on, and in chests.
    private void Show(CharacterTypeId hero)
    {
        // Owned, with cards or already listed: each of these makes a hero visible, and none needs
        // a second mark.
        if (FindHero(hero) is null && !Inventory.HeroCards.Any(cards => cards.Id == hero) && !Inventory.HeroesNotOwned.Contains(hero))
            Inventory.HeroesNotOwned.Add(hero);
    }

    /// Enough of them bring the hero along.
    private void AddCards(HeroCardStack stack)
    {
        if (stack.Count <= 0 || Records.RecordOf(stack.Id) is not { } record) return;
        var cards = Inventory.HeroCards.FirstOrDefault(cards => cards.Id == stack.Id);
        // Has to be asked before the entry for the cards is made, or nobody would ever be new.
        stack.IsItNew = cards is null && FindHero(stack.Id) is null;
        if (cards is null) Inventory.HeroCards.Add(cards = new() { Id = stack.Id });
        cards.CardsOwned = Sum(cards.CardsOwned, stack.Count);
        Inventory.HeroesNotOwned.Remove(stack.Id);
        // If unlocking costs 30, 20 cards in hand and 15 more make 35: the hero joins and 5 stay.
        if (FindHero(stack.Id) is null && cards.CardsOwned >= Records.Rules.CardsToUnlock(record.Rarity))
            AddOnceNew(Inventory.NewItems.HeroesAutoUnlocked, Unlock(record).Id);
    }

    /// <summary>
    /// Callers check that the hero is not owned yet and that there are enough cards; here the price
    /// is simply taken off.
    /// </summary>
    public Inventory.Types.Hero Unlock(Hero record)
    {
        if (Inventory.HeroCards.FirstOrDefault(cards => cards.Id == record.Id) is not { } cards)
            Inventory.HeroCards.Add(cards = new() { Id = record.Id });      // who costs none may come without any
        cards.CardsOwned -= Records.Rules.CardsToUnlock(record.Rarity);
        var hero = NewHero(record);
        Inventory.Heroes.Add(hero);
        Inventory.HeroesNotOwned.Remove(record.Id);
        AddOnceNew(Inventory.NewItems.Heroes, record.Id);
        ShopData.HeroUnlockHistory.Add(new Proto.Player.ShopData.Types.HeroUnlock { Id = record.Id, UnlockTimestamp = Now });
        // Needs both the switch for clients and a rule. The number of levels is fixed now, by the
        // player's present level, and does not grow while the boost lasts.
        if (Records.Rules.ClientFeatures?.HeroUnlockBoostEnabled == true && Records.Rules.UnlockHeroBoost is { } boost)
            Inventory.UnlockHeroBoosts.Add(new Inventory.Types.UnlockHeroBoost { HeroId = record.Id, ExpireAt = Now + boost.HoursDuration * 3600L,
                LevelsBoosted = LevelsLentTo(record) });
        return hero;
    }

    /// For a while after they have joined or were learnt: as many as the rules lend to a player of this level.
    public int LevelsLentTo(Hero record) => Records.Rules.UnlockHeroBoost is not { } boost ? 0
        : Upgrades.ByLevel(Upgrades.OfRarity(record.Rarity, boost.LevelBoosts, boost.RareLevelBoosts, boost.EpicLevelBoosts), Inventory.Player.Level) ?? 0;
    /// <summary>
    /// The rarity selects the list, the player's level the entry in it. No rule or no entry means
    /// 0.
    /// </summary>
    public int LevelsLentTo(Proto.Config.Spell record) => Records.Rules.UnlockSpellBoost is not { } boost ? 0
        : Upgrades.ByLevel(Upgrades.OfRarity(record.Rarity, boost.LevelBoosts, boost.RareLevelBoosts, boost.EpicLevelBoosts), Inventory.Player.Level) ?? 0;

    /// <summary>
    /// Only builds the hero; the caller has to put it into the inventory.
    /// </summary>
    public static Inventory.Types.Hero NewHero(Hero record) =>
        new() { Id = record.Id, Level = 1, StarRank = 1, PassivesOwned = { record.Passives.Select(id => new Inventory.Types.Passive { Id = id }) } };

    public static void AddOnceNew<T>(ICollection<T> marks, T item)
    {
        if (!marks.Contains(item)) marks.Add(item);
    }

    // Spells and essences

    private void AddCards(SpellCardStack stack)
    {
        if (stack.Count <= 0 || Records.RecordOf(stack.TypeId) is null) return;
        var spell = FindSpell(stack.TypeId);
        // Spells have no price in cards: the first card teaches the spell at level 1, so new is
        // the same as not owned.
        stack.IsItNew = spell is null;
        if (spell is null)
        {
            Inventory.Spells.Add(spell = new Inventory.Types.Spell { TypeId = stack.TypeId, Level = 1 });
            Inventory.SpellIdsNotOwned.Remove(stack.TypeId);
            AddOnceNew(Inventory.NewItems.Spells, stack.TypeId);
            ShopData.SpellUnlockHistory.Add(new Proto.Player.ShopData.Types.SpellUnlock { Id = stack.TypeId, UnlockTimestamp = Now });
            // Unlike for heroes, the rule alone is enough here, without a switch for clients.
            if (Records.Rules.UnlockSpellBoost is { } boost)
                Inventory.UnlockSpellBoosts.Add(new Inventory.Types.UnlockSpellBoost { SpellId = stack.TypeId, ExpireAt = Now + boost.HoursDuration * 3600L,
                    LevelsBoosted = LevelsLentTo(Records.RecordOf(stack.TypeId)!) });
            // No screen puts spells into teams: the first ones come along by themselves.
            foreach (var team in State.LoadoutInfo.SavedLoadouts)
                if (team.Heroes.Count > 0 && team.Spells.Count < MostTeamSpells) team.Spells.Add(stack.TypeId);
        }
        // For new spells, too: the card that taught it is not used up and counts towards upgrades.
        spell.CardsOwned = Sum(spell.CardsOwned, stack.Count);
    }

    /// <summary>
    /// Element and grade together make the key; AddTokens adds an entry when a pair first comes.
    /// </summary>
    public Inventory.Types.ElementalToken? FindTokens(ElementalType element, TokenType grade) =>
        Inventory.ElementalTokens.FirstOrDefault(token => token.ElementalType == element && token.TokenType == grade);

    private void AddTokens(ElementalType element, TokenType grade, int count)
    {
        // Leaves no entry with 0 behind, which a factor of 0 could otherwise bring about.
        if (count <= 0) return;
        if (FindTokens(element, grade) is not { } held) Inventory.ElementalTokens.Add(held = new() { ElementalType = element, TokenType = grade });
        held.NumberOwned = Sum(held.NumberOwned, count);
    }
}
