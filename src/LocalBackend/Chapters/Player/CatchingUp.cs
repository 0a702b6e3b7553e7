/*
 * Runs over a player's documents and fits them to the present records. CatchUp first fills in what
 * a new player lacks, then sorts unknown things out, and only after that touches levels, looks,
 * teams and buildings. Nothing that is too high or unknown is simply lost where a place aside
 * exists for it: Within keeps levels, Choose pictures and frames, LostAndFound belongings. The
 * other parts of the game are then told to catch up themselves.
 */
using System.Security.Cryptography;
using Proto;
using Proto.GameData.Currency;
using Proto.GameData.PlayerSettings;
using Proto.Player;
using Kind = Proto.GameData.GameDataEnums.Types.EnumType;

namespace LocalBackend;

/// Brings a player's documents up to what the game is by now, each time that they are read: what has come is there, and what is too high, or the game doesn't
/// know any more, waits aside until it does again.
internal sealed partial class CatchingUp : Chapter
{
    private readonly LostAndFound _lost;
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
        Seen seen) : base(session)
    {
        _lost = new(session);
        (_clans, _quests, _lines, _timers, _town, _offers, _modes, _trips, _seen) = (clans, quests, lines, timers, town, offers, modes, trips, seen);
    }

    private PlayerStartingSettings Start => Records.World.PlayerStartingSettings.FirstOrDefault() ?? new();

    /// <summary>
    /// The order matters: SortBelongings makes Local.Aside, which RenewLooks needs, and RenewHeroes
    /// has to cut levels before FillTeams ranks by them.
    /// </summary>
    public void CatchUp(Documents documents)
    {
        Session.Use(documents);
        if (Local.Today == 0) _offers.KnowByDate();
        // 0 means that there is no seed yet. It is chosen once, from the session if that has one
        // and at random otherwise, and the generator starts from the same number.
        if (Local.Seed == 0) Local.Generator = Local.Seed = Session.Seed ?? BitConverter.ToUInt64(RandomNumberGenerator.GetBytes(sizeof(ulong)));
        if (Local.DisplayName.Length == 0) Local.DisplayName = "Hero";
        // Entrance.Login takes the first city without asking whether there is one.
        if (State.HomeBase.Cities.Count == 0) State.HomeBase.Cities.Add(_town.NewCity(Start.StartingCity, Start.DefaultCityName));
        SortBelongings();
        ClearShelves();
        RenewCurrencies();
        // These steps cut, replace or remove what the records lack. With incomplete records they
        // would do so to things that the game still has.
        if (Records.IsWhole)
        {
            RenewLooks();
            RenewHeroes();
            FillTeams();
            RenewTown();
            ClearMemories();
            _quests.CatchUp();
            _lines.CatchUp();
            _quests.PostForgotten();
            _modes.CatchUp();
            _trips.CatchUp();
            // Starts the bonus days again when the index is past the last one. Without bonus rules
            // the comparison with null is false, and the index stays.
            if (Inventory.Rewards.DailyBonusCollectIndex >= Records.Rules.DailyLoginBonus?.Bonus.Count) Inventory.Rewards.DailyBonusCollectIndex = 0;
        }
        _town.TurnBackWithoutRoom();
        _trips.Offer();
        _seen.PassOverOldTalks();
    }

    private void SortBelongings()
    {
        _lost.Sort(Inventory, Local.Aside ??= new());
        _lost.Sort(Account.Inbox, Local.LettersAside);
        foreach (var city in State.HomeBase.Cities)
        {
            _lost.Sort(city.CityElements, Local.BuildingsAside);
            if (Records.IsWhole) FindNewPlaces(city);
        }
        // The clan aside returns only to a player who is in none, so one joined meanwhile stays.
        // The own clan is put aside only with whole records, as it might be missing just from
        // incomplete ones.
        if (Local.Clan is null && _clans.Find(Local.ClanAside?.Key) is not null) (Local.Clan, Local.ClanAside) = (Local.ClanAside, null);
        else if (Local.Clan is { } own && _clans.Find(own.Key) is null && Records.IsWhole) (Local.Clan, Local.ClanAside) = (null, own);
    }

    /// A level that is too high for now comes back as soon as it may.
    private int Within(string what, int level, int? highest)
    {
        // The greater of the present level and the one aside is tried again. Level 12 with a limit
        // of 10 gives 10 and leaves 12 aside; with a limit of 15 later it gives 12, and nothing
        // stays aside. Without a limit the comparison is false. The text in what is the key, so it
        // must be the same each time and belong to one thing only.
        level = Math.Max(level, Local.LevelsAside.GetValueOrDefault(what));
        Local.LevelsAside.Remove(what);
        if (!(level > highest)) return level;
        Local.LevelsAside[what] = level;
        return highest.Value;
    }

    /// <summary>
    /// Pictures that were won are added before Choose looks for the first one, and ToList ends the
    /// query before the list that it reads grows.
    /// </summary>
    private void RenewLooks()
    {
        // Choose returns what is shown now and what waits aside. If picture 7 is gone and the
        // first is 1, that gives 1 with 7 aside. When 7 is back, a player who still shows 1 gets
        // 7, while one who shows 5 keeps 5; either way nothing waits any more.
        var (player, before, looks) = (Inventory.Player, Local.Aside.Player ??= new(), Inventory.Customizations);
        // A dungeon may leave a picture only since the player has won it.
        looks.PlayerIconsV2.Add(Records.MapPlaces.Where(place => Session.IsCompleted(place.Slot, place.Area, place.Index))
            .SelectMany(place => place.Node.CompletionReward?.PlayerIconsV2 ?? []).Where(picture => Records.Knows(picture)).Except(looks.PlayerIconsV2).ToList());
        (player.CurrentIconV2, before.CurrentIconV2) =
            Choose(player.CurrentIconV2, before.CurrentIconV2, looks.PlayerIconsV2.Concat(Start.StartingPlayerIcons).FirstOrDefault());
        (player.CurrentIconFrameV2, before.CurrentIconFrameV2) =
            Choose(player.CurrentIconFrameV2, before.CurrentIconFrameV2, looks.PlayerIconFramesV2.Concat(Start.StartingPlayerIconFrames).FirstOrDefault());

        // Who has chosen another one meanwhile keeps that.
        (ulong, ulong) Choose(ulong now, ulong before, ulong first) =>
            before != 0 && Records.Knows(before) ? (now == first ? before : now, 0) : Records.Knows(now) ? (now, before) : (first, now);
    }

    /// <summary>
    /// Goes backwards, so a removal moves only entries that were already looked at.
    /// </summary>
    internal static void KeepOnly<T>(IList<T> list, Predicate<T> which)
    {
        for (int i = list.Count - 1; i >= 0; i--)
            if (!which(list[i])) list.RemoveAt(i);
    }

    /// Teams that were shown or fought.
    private void ClearMemories()
    {
        // Also reaches the matches inside posts; posts without one are left out by OfType.
        foreach (var fighter in Local.Matches.Concat(Local.Posts.Select(post => post.Match).OfType<MatchViewResult>()).SelectMany(match => match.Players))
        {
            KeepOnly(fighter.UsedHeroes, hero => Records.Knows(hero));
            KeepOnly(fighter.UsedSpells, spell => Records.Knows(spell));
        }
        KeepOnly(Local.Strangers, Records.KnowsAllIn);
        KeepOnly(Local.Posts, post => post.Heroes.All(hero => Records.Knows((CharacterTypeId)hero)));
    }

    /// Of what isn't stored any more. What lay beside them for want of room counts, too.
    private void ClearShelves()
    {
        if (Session.Storage is not { } storage) return;
        // Has to come before the removal below, which would take the counts away.
        foreach (var entry in storage.Overflows.Where(entry => IsLoose(entry.CurrencyEnumId)))
            if (Session.FindHeld(entry.CurrencyEnumId) is { } held) held.Count = Session.Sum(held.Count, entry.Count);
        KeepOnly(storage.Overflows, entry => !IsLoose(entry.CurrencyEnumId));
        KeepOnly(storage.Cells, cell => !IsLoose(cell.CurrencyEnumId));

        // A currency without a record isn't loose, so its entries stay.
        bool IsLoose(ulong currency) => Records.RecordOf(currency) is not null && !Records.IsStored(currency);
    }

    private void RenewCurrencies()
    {
        foreach (var value in Records.ValuesOf(Kind.Currency))
        {
            if (Records.Find<Currency>(value.AssetId) is not { } currency) continue;
            // The base cap only rises; a lower one in the records takes nothing from the player.
            if (Session.FindHeld(value.Id) is { } held) held.BaseCap = Math.Max(held.BaseCap, currency.InitialCap);
            else
                Inventory.GameCurrencies.Add(new Inventory.Types.GameCurrency { CurrencyEnumId = value.Id, Cap = currency.InitialCap,
                    BaseCap = currency.InitialCap, RefillTimer = Now });
        }
        var levels = Records.Rules.GameCurrencyStorageUpgrades;
        // The first storage has the lowest level there is. Without any levels MinBy gives null,
        // and none is made.
        if (Session.Storage is null && levels.MinBy(upgrade => upgrade.UpgradeLevel) is { } first)
            Inventory.GameCurrencyStorages.Add(new Proto.Player.GameCurrencyStorage.GameCurrencyStorage { Uid = 1, UpgradeLevel = first.UpgradeLevel });
        // The number of cells only grows, and a level that isn't found counts as 0 and changes
        // nothing.
        if (Session.Storage is { } storage)
            storage.CellsMaxCount = Math.Max(storage.CellsMaxCount,
                levels.FirstOrDefault(level => level.UpgradeLevel == storage.UpgradeLevel)?.CellsMaxCount ?? 0);
        Session.ShelveOldGoods();
    }
}
