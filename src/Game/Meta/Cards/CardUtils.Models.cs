/*
 * Translates prizes, prices, chest contents, perks and stored currency into card models and
 * appends them to the caller's collection. Each Generate method goes through its source kind by
 * kind, so the order of its statements is the order of the cards. The private helpers at the end
 * make the parts that several sources share. A null source adds nothing, and without sprite
 * settings the currency and unknown cards are made with a null look.
 */
using Game.Client;
using Game.Floor;
using Proto;
using Proto.Extensions;
using Proto.GameCurrency;
using Proto.GameData.Perks;
using Proto.Math;
using Proto.Player.GameCurrencyStorage;
using static Game.Client.CardSetup;
using static Game.Floor.LocalizationEntries;
using ChestContents = Proto.Chest.Types.ChestContents;
using ContentGroup = Proto.Chest.Types.ContentGroup;

namespace Game.Meta;

/// Which cards a reward makes, and in which order. They are added to the list that is given.
public static partial class CardUtils
{
    public static void GenerateCardsFromPrize(Prize? prize, CardSpriteSettings? cardSpriteSettings, ICollection<CardSetup> cardsOut)
    {
        if (prize is null) return;
        AddLevelBoosts(prize.HeroLevelBoosts, prize.SpellLevelBoosts, cardsOut);
        // Heroes and spells are sorted as one batch here, so a common spell comes before an epic
        // hero. Within one rarity the heroes stay ahead, because OrderBy keeps the order of
        // equals.
        AddByRarity(HeroCards(prize.HeroCards, cardSpriteSettings).Concat(SpellCards(prize.SpellCards, cardSpriteSettings)), cardsOut);
        foreach (var chest in prize.ChestPrizes) cardsOut.Add(CreateChestCard(chest.Id));
        AddCosmetics(prize.HeroSkins, prize.PlayerIconsV2, prize.PlayerIconFramesV2, cardsOut);
        foreach (var stack in prize.GameCurrencies) AddCurrency(stack.CurrencyEnumId, stack.Count, cardSpriteSettings, cardsOut);
        // These stacks are given as multiples of the currency's cap: a multiple of 2 with a cap of
        // 500 makes a card of 1000. Without a currency service the cap counts as 0, and the card
        // shows 0.
        foreach (var multiple in prize.GameCurrencyMultiples)
            AddCurrency(multiple.CurrencyEnumId, multiple.Multiple * (Rozaru.Currency.Get()?.GetGameCurrencyCap(multiple.CurrencyEnumId) ?? 0),
                cardSpriteSettings, cardsOut);
        AddTokens(prize.ElementalTokens, cardsOut);
        foreach (string pass in prize.SeasonPassIds) cardsOut.Add(CreateSeasonPassCard(pass));
        // The count covers the whole collection, so cards that the caller had put in before also
        // keep the keys card away.
        if (cardsOut.Count == 0 && prize.Keys > 0) cardsOut.Add(CreateKeysCard(prize.Keys));      // beside other things they are only counted
    }

    public static void GenerateCardsFromPrice(GameCurrencyPrice? price, CardSpriteSettings? cardSpriteSettings, ICollection<CardSetup> cardsOut)
    {
        foreach (var item in price?.Items ?? Enumerable.Empty<GameCurrencyPriceItem>())
            AddCurrency(item.CurrencyEnumId, item.Amount, cardSpriteSettings, cardsOut);
    }

    /// Refills are seen at their counter only.
    public static void GenerateCardsFromChestReward(ChestReward? chestReward, CardSpriteSettings? cardSpriteSettings, ICollection<CardSetup> cardsOut)
    {
        if (chestReward?.Unboxed() is not { } inside) return;
        // What Unboxed returned is edited in place, before GenerateCardsFromPrize sees it.
        inside.GameCurrencyMultiples.Clear();
        // AddCurrency makes a card for an amount of zero too, so empty stacks have to go first.
        // ToList takes a snapshot, because removing from a collection while a query runs over it
        // would throw.
        foreach (var none in inside.GameCurrencies.Where(stack => stack.Count < 1).ToList()) inside.GameCurrencies.Remove(none);
        GenerateCardsFromPrize(inside, cardSpriteSettings, cardsOut);
    }

    /// What a chest can hold. What is certain is added to the range of the same currency.
    public static void GenerateCardsFromChestContents(ChestContents? chestContents, CardSpriteSettings? cardSpriteSettings, ICollection<CardSetup> cardsOut)
    {
        if (chestContents is null) return;
        var certain = chestContents.FixedReward;
        // Starts from the fixed amounts as ranges of one number. With 100 fixed and a reward of 50
        // to 200, the loop below comes to 150 and 300.
        var ranges = new Dictionary<CurrencyEnum, (int Min, int Max)>();
        foreach (var stack in certain?.GameCurrencies ?? Enumerable.Empty<GameCurrencyStack>())
            if (((CurrencyEnum)stack.CurrencyEnumId).IsValid) ranges.TryAdd(stack.CurrencyEnumId, (stack.Count, stack.Count));
        foreach (var reward in chestContents.GameCurrency)
        {
            CurrencyEnum currency = reward.CurrencyEnumId;
            if (!currency.IsValid) continue;
            // A currency with no fixed part starts from (0, 0).
            var (min, max) = ranges.GetValueOrDefault(currency);
            ranges[currency] = (min, max) = (min + reward.CountMin, max + reward.CountMax);
            // A currency that may be missing from the chest gets no card: a range of 0 to 50 with
            // nothing fixed is passed over, though its maximum is above zero.
            if (min <= 0) continue;
            var look = cardSpriteSettings?.GetCurrencyConfig(currency);
            // A true range passes its maximum on; equal ends make a card with a single number,
            // marked by NotSet.
            cardsOut.Add(min < max
                ? CurrencyCardModel.Create(min, currency, look, FormatType.Plain, max)
                : CurrencyCardModel.Create(min, currency, look, FormatType.SmallCross, NotSet));
        }

        if (certain is not null)
        {
            AddLevelBoosts(certain.HeroLevelBoosts, certain.SpellLevelBoosts, cardsOut);
            // Unlike in a prize, heroes and spells are not sorted together here. Certain heroes
            // are followed by the unknown ones, and then spells do the same, which is why the null
            // check comes back between the groups.
            AddByRarity(HeroCards(certain.HeroCards, cardSpriteSettings), cardsOut);
        }
        CreateUnknownCards(chestContents.CommonHeroes, cardSpriteSettings?.UnknownCommonHero, UI_COMMON_HERO_CARDS, cardsOut);
        CreateUnknownCards(chestContents.RareHeroes, cardSpriteSettings?.UnknownRareHero, UI_RARE_HERO_CARDS, cardsOut, Rarity.Rare);
        CreateUnknownCards(chestContents.EpicHeroes, cardSpriteSettings?.UnknownEpicHero, UI_EPIC_HERO_CARDS, cardsOut, Rarity.Epic);
        if (certain is not null) AddByRarity(SpellCards(certain.SpellCards, cardSpriteSettings), cardsOut);
        CreateUnknownCards(chestContents.CommonSpells, cardSpriteSettings?.UnknownCommonSpell, UI_COMMON_SPELL_CARDS, cardsOut);
        CreateUnknownCards(chestContents.RareSpells, cardSpriteSettings?.UnknownRareSpell, UI_RARE_SPELL_CARDS, cardsOut, Rarity.Rare);
        CreateUnknownCards(chestContents.EpicSpells, cardSpriteSettings?.UnknownEpicSpell, UI_EPIC_SPELL_CARDS, cardsOut, Rarity.Epic);
        if (certain is not null) AddCosmetics(certain.HeroSkins, certain.PlayerIconsV2, certain.PlayerIconFramesV2, cardsOut);
        AddTokens(certain?.ElementalTokens ?? [], cardsOut);
        // With RandomizeAllElements the element is not known beforehand, so the card shows Neutral
        // in place of the stack's own. A stack whose minimum is 0 gets no card.
        foreach (var stack in chestContents.ElementalReward?.Stacks ?? [])
            if (stack.MinTokens > 0)
                cardsOut.Add(CreateElementalTokenCard(chestContents.ElementalReward!.RandomizeAllElements ? ElementalType.Neutral : stack.ElementalType,
                    stack.TokenType, stack.MinTokens, stack.MaxTokens));
    }

    public static void CreateUnknownCards(ContentGroup? cardGroup, CardConfig? cardConfig, LocalizedKey toastText, ICollection<CardSetup> cardsOut,
        Rarity rarity = Rarity.Common)
    {
        // A missing group, or one that guarantees no card, adds nothing. A group of 2 to 5 passes
        // 2 and 5, while 3 to 3 passes 3 and NotSet.
        if (cardGroup is not { MinCards: > 0 and var min, MaxCards: var max }) return;
        cardsOut.Add(CreateUnknownCard(rarity, cardConfig, toastText, min, min < max ? max : NotSet, FormatType.Cross));
    }

    public static void GenerateCardsFromStatBonus(IEnumerable<Perk>? perks, CardSpriteSettings? cardSpriteSettings, ICollection<CardSetup> cardsOut)
    {
        // One perk can make several cards: one for each stat of its bonus, and another for extra
        // loot. The casts to int cut the fraction off, so 12.5 shows as 12.
        foreach (var perk in perks ?? [])
        {
            // What holds for everything that a hero does has no card.
            if (perk.PlayerStatBonus is { Conditions.RequiredPowerTags.Count: > 0, StatBonus: { } bonus })
                foreach (var stat in StatsOutputTools.CreateStatsOutput(new Game.Battle.StatBonusDef(bonus), null).StatValues.Values)
                    cardsOut.Add(new PerkCardModel((int)stat.Value.Value, stat.Value.CardFormatType, perk.Presentation));
            if (perk.ExtraLootBonus is not { } loot) continue;
            var (value, format) = GetDisplayAsCardValueAndFormat(loot.ExtraValue);
            cardsOut.Add(new PerkCardModel((int)value, format, perk.Presentation));
        }
    }

    /// <summary>
    /// Percent and PercentPoint hold fractions, so 0.25 becomes 25, and only the format tells the
    /// two apart. A null or unset value gives a plain 0.
    /// </summary>
    public static (float Value, FormatType Format) GetDisplayAsCardValueAndFormat(ExtraValue? extraValue) => extraValue?.ValueCase switch
    {
        ExtraValue.ValueOneofCase.Percent => (extraValue.Percent * 100, FormatType.PlusPct),
        ExtraValue.ValueOneofCase.PercentPoint => (extraValue.PercentPoint * 100, FormatType.PlusPp),
        ExtraValue.ValueOneofCase.Absolute => (extraValue.Absolute, FormatType.PlusPct),
        _ => (0, FormatType.Plain),
    };

    public static void GenerateCardsFromStorageCells(GameCurrencyStorage? storage, CardSpriteSettings? cardSpriteSettings, ICollection<CardSetup> cardsOut)
    {
        // Cells are not merged: two cells with the same currency make two cards.
        foreach (var cell in storage?.Cells ?? Enumerable.Empty<GameCurrencyStorage.Types.Cell>())
            AddCurrency(cell.CurrencyEnumId, cell.Count, cardSpriteSettings, cardsOut);
    }

    public static void GenerateCardsFromStorageOverflows(GameCurrencyStorage? storage, CardSpriteSettings? cardSpriteSettings, ICollection<CardSetup> cardsOut)
    {
        // Reads only the overflows, so a screen that shows the cells as well has to call
        // GenerateCardsFromStorageCells too.
        foreach (var entry in storage?.Overflows ?? Enumerable.Empty<GameCurrencyStorage.Types.OverflowEntry>())
            AddCurrency(entry.CurrencyEnumId, entry.Count, cardSpriteSettings, cardsOut);
    }

    // Parts that several rewards share

    private static void AddLevelBoosts(IEnumerable<HeroLevelBoost> heroes, IEnumerable<SpellLevelBoost> spells, ICollection<CardSetup> cardsOut)
    {
        foreach (var boost in heroes) cardsOut.Add(CreateHeroLevelBoostCard(boost));
        foreach (var boost in spells) cardsOut.Add(CreateSpellLevelBoostCard(boost));
    }

    /// <summary>
    /// Select is lazy: a card is made only when AddByRarity goes through the sequence, and going
    /// through it again would make new ones.
    /// </summary>
    private static IEnumerable<CardSetup> HeroCards(IEnumerable<HeroCardStack> stacks, CardSpriteSettings? looks) =>
        stacks.Select(stack => CreateHeroCardFromInventory(stack.Id, stack.Count, FormatType.Cross, looks));

    /// <summary>
    /// OfType drops the nulls that the lambda may return; AddByRarity could not read a rarity from
    /// them.
    /// </summary>
    private static IEnumerable<CardSetup> SpellCards(IEnumerable<SpellCardStack> stacks, CardSpriteSettings? looks) =>
        stacks.Select(CardSetup? (stack) => CreateSpellCardFromInventory(stack.TypeId, stack.Count, FormatType.Cross, looks)).OfType<CardSetup>();

    /// The best ones last.
    private static void AddByRarity(IEnumerable<CardSetup> cards, ICollection<CardSetup> cardsOut)
    {
        // Sorts only the batch it is given. Cards that are already in the collection keep their
        // places ahead of it.
        foreach (var card in cards.OrderBy(card => card.Rarity)) cardsOut.Add(card);
    }

    private static void AddCosmetics(IEnumerable<HeroSkinUnlock> skins, IEnumerable<ulong> icons, IEnumerable<ulong> frames, ICollection<CardSetup> cardsOut)
    {
        foreach (var skin in skins) cardsOut.Add(CreateHeroSkinCard(skin.Id));
        foreach (ulong icon in icons) cardsOut.Add(CreatePlayerIconCard(icon));
        foreach (ulong frame in frames) cardsOut.Add(CreatePlayerIconFrameCard(frame));
    }

    private static void AddTokens(IEnumerable<ElementalTokenStack> tokens, ICollection<CardSetup> cardsOut)
    {
        foreach (var stack in tokens) cardsOut.Add(CreateElementalTokenCard(stack.ElementalType, stack.TokenType, stack.Count));
    }

    private static void AddCurrency(CurrencyEnum currency, int amount, CardSpriteSettings? looks, ICollection<CardSetup> cardsOut)
    {
        // An invalid currency is left out without a warning. The amount is not checked, so a
        // caller that wants no card for zero must filter beforehand.
        if (currency.IsValid) cardsOut.Add(CurrencyCardModel.Create(amount, currency, looks?.GetCurrencyConfig(currency), FormatType.Plus, NotSet));
    }
}
