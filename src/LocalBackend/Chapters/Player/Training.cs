using Economy;
using Proto;
using Proto.Api.Game;
using Proto.Player;
using static LocalBackend.Refusal;
using Kind = Proto.InventoryTransaction.InventoryTransactionType;

namespace LocalBackend;

/// Heroes and spells grow.
internal sealed class Training : Chapter
{
    public Training(Session session) : base(session)
    {
        On(Operations.HeroLevelUp, TrainHero);
        On(Operations.HeroEvolve, EvolveHero);
        On(Operations.HeroUnlock, UnlockHero);
        On(Operations.HeroPowerUpgrade, UpgradeAbility);
        On(Operations.PassiveLevelUp, TrainPassive);
        On(Operations.HeroSkinEquip, EquipSkin);
        On(Operations.SpellLevelUp, TrainSpell);
    }

    private (Inventory.Types.Hero Hero, Proto.Config.Hero Record) Owned(CharacterTypeId id)
    {
        if (Session.FindHero(id) is not { } hero || Records.RecordOf(id) is not { } record)
            throw new Refusal(Error.NotUnlocked, $"The player doesn't own {id}.");
        return (hero, record);
    }

    private void TakeCards(CharacterTypeId hero, int count)
    {
        Require(Session.CardsOf(hero) >= count, Error.NotEnoughFunds, $"It takes {count} cards, and the player has {Session.CardsOf(hero)}.");
        if (count > 0) Inventory.HeroCards.First(cards => cards.Id == hero).CardsOwned -= count;
    }

    private void Learn(int experience) => Session.Add(Currencies.PlayerExperience, experience, Kind.Reward);

    private HeroLevelUpResponse TrainHero(HeroLevelUpRequest request)
    {
        var (hero, record) = Owned(request.HeroId);
        Require(hero.Level < Records.MaxHeroLevel && !Records.Rules.IsHighestHeroLevel(hero.Level, hero.StarRank), Error.InvalidItem,
            $"With {hero.StarRank} stars, level {hero.Level} is the highest.");
        Require(!Records.Rules.IsHighestHeroLevelForPlayer(hero.Level, Inventory.Player.Level), Error.NotUnlocked,
            "The hero can't run further ahead of the player.");
        Session.Pay(Records.Rules.HeroLevelPrice(hero.Level, record.Rarity)
            ?? throw new Refusal(Error.MisconfiguredProductError, $"Level {hero.Level + 1} has no price."));
        Learn(Experience.FromHeroLevel(hero.Level));
        hero.Level++;
        Session.Count(new Deed.HeroTrained());
        return new() { Hero = hero, Payout = Session.Grant(Records.Rules.HeroLevelReward(hero.Level, record.Rarity)) };
    }

    private HeroEvolveResponse EvolveHero(HeroEvolveRequest request)
    {
        var (hero, record) = Owned(request.HeroId);
        if (hero.StarRank >= Upgrades.HighestStarRank || Records.Rules.EvolveCost(hero.StarRank + 1, record.Rarity) is not { } cost)
            throw new Refusal(Error.InvalidItem, $"{hero.StarRank} stars are the most.");
        TakeCards(hero.Id, cost.CardsRequired);
        if (cost.Price is { } price) Session.Pay(price);
        hero.StarRank++;
        Session.Count(new Deed.HeroEvolved());
        return new() { Hero = hero, Payout = Session.Grant(Records.Rules.EvolveReward(hero.StarRank, record.Rarity)) };
    }

    private HeroUnlockResponse UnlockHero(HeroUnlockRequest request)
    {
        if (Records.RecordOf(request.HeroId) is not { WorkInProgress: false } record)
            throw new Refusal(Error.InvalidData, $"There is no hero {request.HeroId}.");
        Require(Session.FindHero(request.HeroId) is null, Error.InvalidItem, "The player owns this hero.");
        Require(Session.CardsOf(request.HeroId) >= Records.Rules.CardsToUnlock(record.Rarity), Error.NotEnoughFunds,
            $"It takes {Records.Rules.CardsToUnlock(record.Rarity)} cards, and the player has {Session.CardsOf(request.HeroId)}.");
        return new() { Hero = Session.Unlock(record), Payout = new() { Prize = new() } };
    }

    private HeroPowerUpgradeResponse UpgradeAbility(HeroPowerUpgradeRequest request)
    {
        var (hero, record) = Owned(request.HeroId);
        int made = Records.AbilityUpgradesOf(hero.Id);
        Require(!Records.Rules.IsHighestAbilityLevel(hero.SpecialAbilityLevel, made), Error.InvalidItem, "The ability has its highest level.");
        Require(Records.Rules.MayUpgradeAbility(hero, record, made), Error.NotUnlocked, "The hero isn't fully trained yet.");
        TakeCards(hero.Id, Records.Rules.AbilityCards(hero.SpecialAbilityLevel));
        Session.Pay(Prizes.Gold(Records.Rules.AbilityGold(hero.SpecialAbilityLevel, record.Rarity)));
        Learn(Experience.FromAbility(hero.Level, hero.SpecialAbilityLevel));
        hero.SpecialAbilityLevel++;
        Inventory.NewItems.HeroPowerUpgrades.Remove(hero.Id);
        return new() { Hero = hero };
    }

    private LevelUpPassiveResponse TrainPassive(LevelUpPassiveRequest request)
    {
        var (hero, record) = Owned(request.HeroId);
        int slot = record.Passives.IndexOf(request.PassiveId);
        Require(slot >= 0, Error.InvalidData, $"{hero.Id} has no passive {request.PassiveId}.");
        int level = hero.PassivesOwned[slot].Level + 1;
        Require(request.NewLevel == level, Error.ClientDataMismatch, $"The next level is {level}, not {request.NewLevel}.");
        Require(level <= (Records.Rules.PassiveRules?.MaxLevel ?? 0), Error.InvalidItem, "The passive has its highest level.");
        Require(hero.Level >= Records.Rules.PassiveHeroLevel(slot), Error.NotUnlocked, $"The hero needs level {Records.Rules.PassiveHeroLevel(slot)}.");
        Require(slot == 0 || hero.PassivesOwned[slot - 1].Level > 0, Error.NotUnlocked, "The passive before it comes first.");

        var (essence, pure, primal) = Records.Rules.PassiveCost(level, slot);
        Require(essence != Upgrades.NotAvailable, Error.MisconfiguredProductError, $"Level {level} has no price.");
        foreach (var (grade, count) in ((TokenType, int)[])[(TokenType.Essence, essence), (TokenType.PureEssence, pure), (TokenType.PrimalEssence, primal)])
        {
            if (count <= 0) continue;
            var held = Session.FindTokens(record.ElementalType, grade);
            Require(held?.NumberOwned >= count, Error.NotEnoughFunds, $"It takes {count} {grade}, and the player has {held?.NumberOwned ?? 0}.");
            held!.NumberOwned -= count;
        }
        hero.PassivesOwned[slot].Level = level;
        return new() { Hero = hero, NewLevel = level };
    }

    private HeroSkinEquipResponse EquipSkin(HeroSkinEquipRequest request)
    {
        var (hero, _) = Owned(request.HeroId);
        string look = "";
        if (request.SkinToEquip != HeroSkinId.Default)
        {
            if (Records.World.HeroSkins?.HeroSkins_.FirstOrDefault(skin => skin.Id == request.SkinToEquip && skin.HeroId == hero.Id) is not { } skin)
                throw new Refusal(Error.InvalidData, "This hero has no such skin.");
            Require(Inventory.Customizations.HeroSkinIds.Contains(skin.Id), Error.NotUnlocked, "The player doesn't own this skin.");
            look = skin.VisualVariantSkin;
        }
        hero.VisualVariantSkin = look;
        return new();
    }

    private SpellLevelUpResonse TrainSpell(SpellLevelUpRequest request)
    {
        if (Session.FindSpell(request.Spell?.TypeId ?? 0) is not { } spell || Records.RecordOf(spell.TypeId) is not { } record)
            throw new Refusal(Error.NotUnlocked, "The player doesn't own this spell.");
        Require(!Records.Rules.IsHighestSpellLevel(spell.Level), Error.InvalidItem, "The spell has its highest level.");
        int cards = Upgrades.SpellCards(spell.Level);
        Require(spell.CardsOwned >= cards, Error.NotEnoughFunds, $"It takes {cards} cards, and the player has {spell.CardsOwned}.");
        Session.Pay(Prizes.Gold(Records.Rules.CardGold(spell.Level, record.Rarity)));
        spell.CardsOwned -= cards;
        Learn(Experience.FromSpellLevel(spell.Level));
        spell.Level++;
        return new() { Spell = spell };
    }

    /// Who has come so far, in whatever way, needs no levels on loan.
    public void EndLoans()
    {
        if (Records.Rules.UnlockHeroBoost?.DisabledAtHeroLevel is > 0 and var last)
            CatchingUp.KeepOnly(Inventory.UnlockHeroBoosts, boost => !(Session.FindHero(boost.HeroId)?.Level >= last));
        if (Records.Rules.UnlockSpellBoost?.DisabledAtSpellLevel is > 0 and var lastOfSpells)
            CatchingUp.KeepOnly(Inventory.UnlockSpellBoosts, boost => !(Session.FindSpell(boost.SpellId)?.Level >= lastOfSpells));
    }

    /// Heroes who have just become ready for a stronger ability.
    public void MarkReadyAbilities()
    {
        foreach (var hero in Inventory.Heroes)
            if (IsReady(hero)
                && !(Session.Held!.State.SnapshotUpdate.Inventory.Heroes.FirstOrDefault(before => before.Id == hero.Id) is { } before
                    && before.SpecialAbilityLevel == hero.SpecialAbilityLevel && IsReady(before)))
                Session.AddOnceNew(Inventory.NewItems.HeroPowerUpgrades, hero.Id);

        bool IsReady(Inventory.Types.Hero hero) =>
            Records.AbilityUpgradesOf(hero.Id) is var made && Records.Rules.MayUpgradeAbility(hero, Records.RecordOf(hero.Id), made)
                && !Records.Rules.IsHighestAbilityLevel(hero.SpecialAbilityLevel, made);
    }
}
