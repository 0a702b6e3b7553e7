using System.Collections;
using System.Security.Cryptography;
using Google.Protobuf;
using Google.Protobuf.Reflection;
using Proto;
using Proto.GameData.Currency;
using Proto.GameData.PlayerSettings;
using Proto.Player;
using Kind = Proto.GameData.GameDataEnums.Types.EnumType;

namespace LocalBackend;

/// Brings a player's documents up to what the game is by now, each time that they are read: what has come is there, what is too high is lowered, and what the
/// game doesn't know any more waits aside until it does again.
internal sealed partial class CatchingUp : Chapter
{
    private readonly Clans _clans;
    private readonly Quests _quests;
    private readonly QuestLines _lines;
    private readonly Timers _timers;
    private readonly Town _town;
    private readonly Offers _offers;
    private readonly GameModes _modes;
    private readonly Trips _trips;
    private readonly Seen _seen;

    public CatchingUp(Session session, Clans clans, Quests quests, QuestLines lines, Timers timers, Town town, Offers offers, GameModes modes, Trips trips,
        Seen seen) : base(session) =>
        (_clans, _quests, _lines, _timers, _town, _offers, _modes, _trips, _seen) = (clans, quests, lines, timers, town, offers, modes, trips, seen);

    private PlayerStartingSettings Start => Records.World.PlayerStartingSettings.FirstOrDefault() ?? new();

    public void CatchUp(Documents documents)
    {
        Session.Use(documents);
        if (Local.Today == 0) _offers.KnowByDate();
        if (Local.Seed == 0) Local.Generator = Local.Seed = Session.Seed ?? BitConverter.ToUInt64(RandomNumberGenerator.GetBytes(sizeof(ulong)));
        if (Local.DisplayName.Length == 0) Local.DisplayName = "Hero";
        if (Records.IsWhole) ClearShelves();
        SortBelongings();
        RenewCurrencies();
        if (State.HomeBase.Cities.Count == 0) State.HomeBase.Cities.Add(_town.NewCity(Start.StartingCity, Start.DefaultCityName));
        if (Records.IsWhole)
        {
            RenewLooks();
            RenewHeroes();
            FillTeams();
            RenewTown();
            foreach (var letter in Account.Inbox)
                if (letter.RewardCase == InboxItem.RewardOneofCase.ChestId && !IsChest(letter.ChestId)) letter.ClearReward();
            foreach (var document in new IMessage[] { Account, State, ShopData, Local }) ClearPrizes(document);
            ClearMemories();
            _quests.CatchUp();
            _lines.CatchUp();
            _modes.CatchUp();
            _trips.CatchUp();
            if (Local.Clan is { } own && _clans.Find(own.Key) is null) Local.Clan = null;
            if (Inventory.Rewards.DailyBonusCollectIndex >= Records.Rules.DailyLoginBonus?.Bonus.Count) Inventory.Rewards.DailyBonusCollectIndex = 0;
        }
        _town.TurnBackWithoutRoom();
        _trips.Offer();
        _seen.PassOverOldTalks();
    }

    private bool IsKnown(CharacterTypeId hero) => Records.RecordOf(hero) is not null;
    private bool IsKnown(SpellTypeId spell) => Records.RecordOf(spell) is not null;
    private bool IsKnown(HeroSkinId clothes) => Records.World.HeroSkins?.HeroSkins_.Any(skin => skin.Id == clothes) == true;
    private bool IsCurrency(ulong value) => Records.RecordOf(value) is not null;
    private bool IsPicture(ulong value) => Records.ValuesOf(Kind.PlayerIcon).Any(known => known.Id == value);
    private bool IsFrame(ulong value) => Records.ValuesOf(Kind.PlayerIconFrame).Any(known => known.Id == value);
    private bool IsChest(string id) => Records.World.ChestData?.Chests.Any(chest => chest.Id == id) == true;

    private void SortBelongings()
    {
        var (aside, looks) = (Local.Aside ??= new(), Inventory.Customizations);
        var looksAside = aside.Customizations ??= new();
        Sort(Inventory.Heroes, aside.Heroes, hero => IsKnown(hero.Id));
        Sort(Inventory.HeroCards, aside.HeroCards, cards => IsKnown(cards.Id));
        Sort(Inventory.HeroesNotOwned, aside.HeroesNotOwned, IsKnown);
        Sort(Inventory.UnlockHeroBoosts, aside.UnlockHeroBoosts, boost => IsKnown(boost.HeroId));
        Sort(Inventory.Spells, aside.Spells, spell => IsKnown(spell.TypeId));
        Sort(Inventory.SpellIdsNotOwned, aside.SpellIdsNotOwned, IsKnown);
        Sort(Inventory.UnlockSpellBoosts, aside.UnlockSpellBoosts, boost => IsKnown(boost.SpellId));
        Sort(Inventory.GameCurrencies, aside.GameCurrencies, held => IsCurrency(held.CurrencyEnumId));
        Sort(looks.HeroSkinIds, looksAside.HeroSkinIds, IsKnown);
        Sort(looks.PlayerIconsV2, looksAside.PlayerIconsV2, IsPicture);
        Sort(looks.PlayerIconFramesV2, looksAside.PlayerIconFramesV2, IsFrame);
    }

    private void RenewLooks()
    {
        var (player, looks, marks) = (Inventory.Player, Inventory.Customizations, Inventory.NewItems);
        if (!IsPicture(player.CurrentIconV2)) player.CurrentIconV2 = looks.PlayerIconsV2.Concat(Start.StartingPlayerIcons).FirstOrDefault();
        if (!IsFrame(player.CurrentIconFrameV2)) player.CurrentIconFrameV2 = looks.PlayerIconFramesV2.Concat(Start.StartingPlayerIconFrames).FirstOrDefault();
        Keep(marks.Heroes, IsKnown);
        Keep(marks.HeroPowerUpgrades, IsKnown);
        Keep(marks.HeroesAutoUnlocked, IsKnown);
        Keep(marks.Spells, IsKnown);
    }

    /// Of what isn't stored any more. What lay beside them for want of room counts, too.
    private void ClearShelves()
    {
        if (Session.Storage is not { } storage) return;
        foreach (var entry in storage.Overflows.Where(entry => !Records.IsStored(entry.CurrencyEnumId)))
            if (Session.FindHeld(entry.CurrencyEnumId) is { } held) held.Count = Session.Sum(held.Count, entry.Count);
        Keep(storage.Overflows, entry => Records.IsStored(entry.CurrencyEnumId));
        Keep(storage.Cells, cell => Records.IsStored(cell.CurrencyEnumId));
    }

    /// Where a file can't be read, nothing counts as gone. What has come back is there all the same: else the player would get another one.
    private void Sort<T>(IList<T> owned, IList<T> aside, Predicate<T> isKnown)
    {
        if (Records.IsWhole) Move(owned, aside, item => !isKnown(item));
        Move(aside, owned, isKnown);
    }

    private static void Move<T>(IList<T> from, IList<T> to, Predicate<T> which)
    {
        foreach (var item in from.Where(item => which(item)).ToList())
        {
            from.Remove(item);
            to.Add(item);
        }
    }

    internal static void Keep<T>(IList<T> list, Predicate<T> which)
    {
        for (int i = list.Count - 1; i >= 0; i--)
            if (!which(list[i])) list.RemoveAt(i);
    }

    /// What letters, buildings and offers hold.
    private void ClearPrizes(IMessage message)
    {
        foreach (var field in message.Descriptor.Fields.InDeclarationOrder().Where(field => field.FieldType == FieldType.Message && !field.IsMap))
            foreach (var part in field.Accessor.GetValue(message) switch { IList list => list.Cast<IMessage>(), IMessage one => [one], _ => [] })
                if (part is Prize prize) Clear(prize);
                else ClearPrizes(part);
    }

    private void Clear(Prize prize)
    {
        Keep(prize.HeroCards, stack => IsKnown(stack.Id));
        Keep(prize.HeroUnlocks, IsKnown);
        Keep(prize.SpellCards, stack => IsKnown(stack.TypeId));
        Keep(prize.SpellIdUnlocks, IsKnown);
        Keep(prize.GameCurrencies, stack => IsCurrency(stack.CurrencyEnumId));
        Keep(prize.HeroSkins, clothes => IsKnown(clothes.Id));
        Keep(prize.PlayerIconsV2, IsPicture);
        Keep(prize.PlayerIconFramesV2, IsFrame);
        Keep(prize.ChestPrizes, chest => IsChest(chest.Id));
    }

    /// Teams that were shown or fought.
    private void ClearMemories()
    {
        foreach (var fighter in Local.Matches.Concat(Local.Posts.Select(post => post.Match).OfType<MatchViewResult>()).SelectMany(match => match.Players))
        {
            Keep(fighter.UsedHeroes, IsKnown);
            Keep(fighter.UsedSpells, IsKnown);
        }
        Keep(Local.Strangers, stranger => stranger.Heroes.All(IsKnown) && stranger.Spells.All(IsKnown));
        Keep(Local.Posts, post => post.Heroes.All(hero => IsKnown((CharacterTypeId)hero)));
    }

    private void RenewCurrencies()
    {
        foreach (var value in Records.ValuesOf(Kind.Currency))
        {
            if (Records.Find<Currency>(value.AssetId) is not { } currency) continue;
            if (Session.FindHeld(value.Id) is { } held) held.BaseCap = Math.Max(held.BaseCap, currency.InitialCap);
            else
                Inventory.GameCurrencies.Add(new Inventory.Types.GameCurrency { CurrencyEnumId = value.Id, Cap = currency.InitialCap,
                    BaseCap = currency.InitialCap, RefillTimer = Now });
        }
        var levels = Records.Rules.GameCurrencyStorageUpgrades;
        if (Session.Storage is null && levels.MinBy(upgrade => upgrade.UpgradeLevel) is { } first)
            Inventory.GameCurrencyStorages.Add(new Proto.Player.GameCurrencyStorage.GameCurrencyStorage { Uid = 1, UpgradeLevel = first.UpgradeLevel });
        if (Session.Storage is { } storage)
            storage.CellsMaxCount = Math.Max(storage.CellsMaxCount,
                levels.FirstOrDefault(level => level.UpgradeLevel == storage.UpgradeLevel)?.CellsMaxCount ?? 0);
        Session.ShelveOldGoods();
    }
}
