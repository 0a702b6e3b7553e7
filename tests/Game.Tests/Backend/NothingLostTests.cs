/*
 * Checks that a player's documents survive a start with part of the game's content missing. The
 * tests take files out of a copied content folder, or entries out of a cloned world, and start
 * players with the records that are left. Describe then turns the documents into text lines, which
 * are compared with a baseline made with the whole records. Newcomer and Players hold that
 * baseline, worked out once and shared by the tests. The folder copies are pooled in Copies, which
 * parallel workers share, so a copy must be whole again before it goes back.
 */
using System.Collections;
using System.Collections.Concurrent;
using System.Text.Json.Nodes;
using Engine;
using Google.Protobuf;
using Google.Protobuf.Reflection;
using LocalBackend;
using Proto;
using Proto.Api.Game;
using Proto.Config.Protoworld;
using Proto.GameData.Quests;
using Proto.Player.Quests;

namespace Game.Tests.Backend;

/// Whatever is missing in the content for one start, be it half an update: nobody has lost or gained anything when it is back.
public sealed class NothingLostTests : IDisposable
{
    /// <summary>
    /// Shared by the tests and their parallel workers, so whoever takes something out of the world
    /// clones it first.
    /// </summary>
    private static readonly GameRecords Records = BackendPlayer.Records;

    /// <summary>
    /// A worker takes a copy out while it renames files in it, so no two of them ever change the
    /// same folder.
    /// </summary>
    private static readonly ConcurrentBag<ContentFolder> Copies = [];

    /// <summary>
    /// Later is what the documents look like after one more start with whole records, so that what
    /// an ordinary start changes doesn't count as a loss. The pattern with var matches whatever it
    /// is given and is there to name the value inside an expression.
    /// </summary>
    private static readonly Lazy<(Documents Player, HashSet<string> Later)> Newcomer = new(() =>
        new BackendPlayer().Documents is var player ? (player, Describe(Open(player, Records), player).ToHashSet()) : default);

    /// One with a clan of others, one with their own.
    private static readonly Lazy<List<(Documents Player, HashSet<string> Later)>> Players = new(() => [.. new ulong[] { 1, 2 }.Select(RichPlayer)
        .Select(player => (player, Describe(Open(player, Records), player).ToHashSet()))]);

    /// <summary>
    /// The test framework makes a new instance for each test and disposes it afterwards, so the
    /// static pool is emptied between tests and the next one builds its own copies.
    /// </summary>
    public void Dispose()
    {
        while (Copies.TryTake(out var copy)) copy.Dispose();
    }

    /// What other files name is missed by them, and nobody begins. Of the rest a whole folder may be missing; where that is noticed, less of it is taken.
    [Fact]
    public void Nobody_begins_with_less_for_want_of_a_file_that_nothing_names()
    {
        string content = ContentIndex.Default.Folder!;
        // Known maps a record's path to its number, while NumbersIn gathers the numbers that
        // anything in the world refers to. A file whose number is in both is left out of this
        // test.
        var (records, named) = (new WorldNames(Path.Combine(content, "world")).Known(""), NumbersIn(Records.World).ToHashSet());
        // The condition after the patterns holds for all three folders. A path is looked up
        // without its extension and without "world/export/", so "world/export/a/b.json" is sought
        // as "a/b". Files that aren't known as records stay in.
        var files = ContentIndex.Default.Files.Where(file => file.Split('/') is ["world", "export", ..] or ["characters", ..] or ["texts", ..]
            && !(records.TryGetValue(Path.ChangeExtension(file, null).Replace("world/export/", ""), out ulong id) && named.Contains(id)));
        // Starts with whole folders and goes on with halves of those that were noticed, which
        // takes far fewer starts than trying file by file. It ends because a group of one is not
        // put back.
        for (var groups = files.GroupBy(file => Path.GetDirectoryName(file)!).Select(folder => folder.ToArray()).ToList(); groups.Count > 0;)
        {
            var noticed = new ConcurrentBag<string[]>();
            TryWithout(groups, (missing, records) =>
            {
                // Null means that the start was refused, which is no fault here. An empty list
                // means that it was accepted and nothing was lost.
                if (LossesOfNewcomers(records) is { } losses) return losses;
                if (missing.Length > 1) noticed.Add(missing);
                return [];
            });
            // Rounds up, so a group of 5 becomes 3 and 2, and a group of 2 becomes two single
            // files. Each part is smaller than its group.
            groups = [.. noticed.SelectMany(missing => missing.Chunk((missing.Length + 1) / 2))];
        }
    }

    /// None when they are asked to start again.
    private static List<string>? LossesOfNewcomers(GameRecords records)
    {
        // The newcomer begins with the reduced records, and what that start left in the store is
        // then opened with the whole ones. Just losses are looked for, not gains.
        var store = new MemoryStore();
        try { _ = new BackendPlayer(store: store, records: records); }
        catch (InvalidDataException) { return null; }
        var (all, later) = Newcomer.Value;
        return [.. later.Except(Describe(Open(store.Load("")!, Records), all)).Select(lost => $"a newcomer has no {lost}")];
    }

    /// All that a message refers to, without the numbers of records themselves.
    private static IEnumerable<ulong> NumbersIn(IMessage message) => message.Descriptor.Fields.InDeclarationOrder().SelectMany(field =>
        (field.Accessor.GetValue(message) switch
        { null => [], IDictionary map => map.Values.Cast<object>(), IList list => list.Cast<object>(), var one => [one] })
            .SelectMany(value => value is IMessage part ? NumbersIn(part) : WorldNames.KindOf(field) is null ? []
                : [value is string guid ? guid.Length == 0 ? 0 : ulong.Parse(guid, System.Globalization.NumberStyles.HexNumber) : (ulong)value]));

    /// Files of the same folder are alike: the longest stands for them.
    [Fact]
    public void A_file_that_is_missing_costs_nobody_anything()
    {
        string content = ContentIndex.Default.Folder!;
        // In the export folders and in characters the longest file is tried alone; in other
        // folders each file has its turn.
        var files = ContentIndex.Default.Files.Where(file => file.EndsWith(".json") && (file.StartsWith("world/") || file.StartsWith("characters/")))
            .GroupBy(file => Path.GetDirectoryName(file)!)
            .SelectMany(folder => folder.Key.Contains("export") || folder.Key == "characters"
                ? folder.OrderByDescending(file => new FileInfo(Path.Combine(content, file)).Length).Take(1) : folder);
        // Every group holds one file here. A refused start of a newcomer adds no faults, but the
        // players who already have documents are checked all the same.
        TryWithout(files.Select(file => new[] { file }), (_, records) => ChangesAfter(records).Concat(LossesOfNewcomers(records) ?? []));
    }

    /// Each of these files, or of these groups, is missing for one start.
    private static void TryWithout(IEnumerable<string[]> all, Func<string[], GameRecords, IEnumerable<string>> tryWith)
    {
        var faults = new ConcurrentBag<string>();
        // A copy is made when the pool is empty, so with four workers there are at most four
        // copies on disk.
        Parallel.ForEach(all, new ParallelOptions { MaxDegreeOfParallelism = 4 }, files =>
        {
            if (!Copies.TryTake(out var copy))
                copy = new([.. ContentIndex.Default.Files.Where(name => name.Split('/')[0] is "world" or "texts" or "characters")
                    .Select(name => (name, ContentIndex.Default.Find(name)!.ReadText()))]);
            string[] paths = [.. files.Select(file => Path.Combine(copy.Path, file))];
            // Renamed rather than deleted, so that the files can be put back without writing their
            // contents again.
            foreach (string path in paths) File.Move(path, path + ".gone");
            // Read has to take in all it needs here, because the files are back in place before
            // tryWith uses the records.
            var records = GameRecords.Read(Path.Combine(copy.Path, "world"));
            foreach (string path in paths) File.Move(path + ".gone", path);
            // Given back before the slow part, so that another worker can use the folder while
            // this one tries its players.
            Copies.Add(copy);
            foreach (string fault in tryWith(files, records)) faults.Add($"Without {string.Join(", ", files)}, {fault}");
        });
        Nothing.IsWrong(faults);
    }

    /// An owner takes half of something out, and brings it back.
    [Fact]
    public void What_is_taken_out_comes_back_as_it_was()
    {
        // The fixed seed gives the same choice on each run. The draws run on from list to list, so
        // a new list in the world changes what is taken from those after it.
        var random = new Random(1);
        var faults = new List<string>();
        foreach (var (name, find) in ListsIn(RawWorld.Descriptor, ""))
        {
            var world = Records.World.Clone();
            // Null when a message on the way to the list isn't set.
            if (find(world) is not { Count: > 0 } list) continue;
            // Backwards, so that a removal doesn't shift the entries still to be visited. The
            // count is read afresh at each step: of three entries, if the last two go, the first
            // goes as well.
            for (int i = list.Count - 1; i >= 0; i--)
                if (list.Count == 1 || random.Next(2) == 0) list.RemoveAt(i);
            // The constructor gets the world alone, so the other records are handed over from the
            // whole set and nothing but this list differs.
            var records = new GameRecords(world) { People = Records.People, ThemedWeeks = Records.ThemedWeeks, Letters = Records.Letters,
                Modifiers = Records.Modifiers };
            faults.AddRange(ChangesAfter(records).Select(fault => $"Without some of {name}, {fault}"));
        }
        Nothing.IsWrong(faults);
    }

    /// Not even the next day.
    [Fact]
    public void Whatever_is_missing_requests_are_answered()
    {
        var faults = new ConcurrentBag<string>();
        Parallel.ForEach(RawWorld.Descriptor.Fields.InDeclarationOrder(), new ParallelOptions { MaxDegreeOfParallelism = 4 }, section =>
        {
            var world = Records.World.Clone();
            // A section that is empty anyway would be tried for nothing.
            if (section.Accessor.GetValue(world) is null or ICollection { Count: 0 }) return;
            section.Accessor.Clear(world);
            var store = new MemoryStore();
            // Saved as a copy, because the workers all begin with the same player.
            store.Save("", Players.Value[0].Player.Copy());
            // Stands for the start and the day's wait, until the first request takes its place.
            string request = "login";
            try
            {
                var player = new BackendPlayer(store: store, records: new GameRecords(world) { IsWhole = false });
                player.Wait(24);
                // Seeded anew for each section, so its wishes don't depend on which worker comes
                // first.
                var wishes = new RandomWishes(new Random(1));
                for (int i = 0; i < 25; i++)
                {
                    var (path, wish) = i == 0 ? ("player_inspect_stats", new PlayerStatsRequest { PlayerKey = "sim-1" }) : wishes.Next(player);
                    // Noted before asking, so that a fault names the request that failed.
                    request = $"{path} {wish}";
                    player.Ask<IMessage>(path, wish);
                }
            }
            catch (Exception error) when (error.StackTrace?.Contains("LocalBackend.") == true) { faults.Add($"Without {section.Name}, {request}: {error}"); }
            catch (ArgumentOutOfRangeException) { }      // there is nothing left to wish for
        });
        // Sorted, because parallel workers add their faults in changing order.
        Nothing.IsWrong(faults.Order());
    }

    /// <summary>
    /// Goes through the types rather than the values: a list b in a message field a is named "a.b",
    /// and its finder follows the same way in a given message. Maps are left out, and lists aren't
    /// searched for further lists. A type that held itself as a single field would make the walk
    /// endless.
    /// </summary>
    private static IEnumerable<(string Name, Func<IMessage, IList?> Find)> ListsIn(MessageDescriptor type, string at) =>
        type.Fields.InDeclarationOrder().Where(field => !field.IsMap && (field.IsRepeated || field.FieldType == FieldType.Message)).SelectMany(field =>
            field.IsRepeated
                ? [($"{at}{field.Name}", owner => (IList)field.Accessor.GetValue(owner))]
                : ListsIn(field.MessageType, $"{at}{field.Name}.").Select(inner => (inner.Name,
                    (Func<IMessage, IList?>)(owner => field.Accessor.GetValue(owner) is IMessage part ? inner.Find(part) : null))));

    /// Of players who start once with these records, and then with all.
    private static IEnumerable<string> ChangesAfter(GameRecords records)
    {
        foreach (var (i, (player, later)) in Players.Value.Index())
        {
            // The inner start has the reduced records, the outer one the whole. A value that
            // changed from 5 to 4 shows up twice, as the loss of its old line and the gain of the
            // new one.
            var now = Describe(Open(Open(player, records), Records), player).ToList();
            foreach (string lost in later.Except(now)) yield return $"player {i} loses {lost}";
            foreach (string gained in now.Except(later)) yield return $"player {i} gains {gained}";
        }
    }

    /// <summary>
    /// Works on a copy in a store of its own, so the baseline players can be opened again and
    /// again.
    /// </summary>
    private static Documents Open(Documents player, GameRecords records)
    {
        var store = new MemoryStore();
        store.Save("", player.Copy());
        return new BackendPlayer(store: store, records: records).Documents;
    }

    /// What nobody owns may be another one: what others offer or ask for, and what is marked as new. Quests that waited for one that was gone have begun.
    private static IEnumerable<string> Describe(Documents documents, Documents before)
    {
        // Taken from the earlier documents, since in the later ones these quests may have begun.
        var waiting = QuestsOf(before).Where(quest => quest.State == QuestProgressState.Locked).Select(quest => quest.Id).ToHashSet();
        // The lines below wipe parts of the documents, which must not reach the caller's.
        documents = documents.Copy();
        documents.Local.Generator = 0;
        // The baseline has one start behind it and ChangesAfter two, so their counts of logins
        // differ.
        documents.Account.TotalNumLogins = 0;
        var inventory = documents.State.SnapshotUpdate.Inventory;
        inventory.Expeditions.AvailableExpeditionIds.Clear();
        inventory.Expeditions.IndexInPattern = 0;
        inventory.Rewards.DailyBonusCollectIndex = 0;
        inventory.NewItems = null;
        foreach (var element in documents.State.SnapshotUpdate.HomeBase.Cities[0].CityElements) element.Requests.Clear();
        // Put back to how they were before, so that a quest which began in one of the two
        // descriptions makes no difference.
        foreach (var quest in QuestsOf(documents).Where(quest => waiting.Contains(quest.Id))) (quest.State, quest.Progress) = (QuestProgressState.Locked, 0);
        // Comes before the lines are made, so that a reward counts the same whether it waits at
        // its quest or lies in the inbox.
        FetchRewards(documents);
        // A story whose last quests came by mail has gone on.
        foreach (var line in before.State.SnapshotUpdate.Inventory.QuestLineProgress.Where(line => QuestsOf(before, line.CurrentGroupId).All(IsDone)))
        {
            CatchingUp.KeepOnly(inventory.QuestLineProgress, other => other.Id != line.Id);
            // Groups stay when the line has no record, as the comparison of null with true then
            // keeps them.
            CatchingUp.KeepOnly(inventory.QuestGroupProgress, group => Records.Find<QuestLine>(line.Id)?.QuestGroups.Contains(group.Id) != true);
        }
        // The formatter leaves out fields with default values, so the counters set to 0 above give
        // no line at all.
        return new IMessage[] { documents.Account, documents.State, documents.Shop, documents.Local }
            .SelectMany(part => Lines(JsonNode.Parse(JsonFormatter.Default.Format(part)), part.Descriptor.Name));
    }

    /// Of quests that are done: some came by mail when nobody told of them any more.
    private static void FetchRewards(Documents documents)
    {
        // Both lists are made before anything changes, because the inbox and the states they are
        // drawn from are altered below.
        var letters = documents.Account.Inbox.Where(letter => letter.Type == InboxItem.Types.Type.Quest).ToList();
        var quests = QuestsOf(documents).Where(quest => quest.State == QuestProgressState.PendingCollect).ToList();
        // All the prizes go into one letter, so two rewards by mail and one at its quest read the
        // same as three at their quests. The letter is added even without any prize, in both
        // descriptions alike.
        documents.Account.Inbox.Add(new InboxItem { Prize = Prizes.Together([.. letters.Select(letter => letter.Prize),
            .. quests.Select(quest => Records.Find<QuestDefinition>(quest.Id)!.Prize)]) });
        foreach (var letter in letters) documents.Account.Inbox.Remove(letter);
        foreach (var quest in quests) quest.State = QuestProgressState.Collected;
        documents.Local.Earned.Clear();
        // Each further letter raises the counter, so it would betray which way a reward came.
        documents.Local.InboxCounter = 0;
    }

    private static bool IsDone(QuestProgress quest) => quest.State is QuestProgressState.PendingCollect or QuestProgressState.Collected;

    /// <summary>
    /// Empty when the group has no progress, and Describe then takes the group as done, since All
    /// holds for an empty sequence.
    /// </summary>
    private static IEnumerable<QuestProgress> QuestsOf(Documents documents, ulong id) =>
        documents.State.SnapshotUpdate.Inventory.QuestGroupProgress.Where(group => group.Id == id).SelectMany(group => group.Quests);

    private static IEnumerable<QuestProgress> QuestsOf(Documents documents) =>
        documents.State.SnapshotUpdate.Inventory.QuestGroupProgress.SelectMany(group => group.Quests);

    /// <summary>
    /// An object is followed down to its values and a list gives one line per item, without its
    /// position. {"a":{"b":1},"c":[2,3]} at "X" becomes "X.a.b = 1", "X.c: 2" and "X.c: 3", so a
    /// list in another order is no change.
    /// </summary>
    private static IEnumerable<string> Lines(JsonNode? node, string at) => node switch
    {
        JsonObject all => all.SelectMany(entry => Lines(entry.Value, $"{at}.{entry.Key}")),
        JsonArray list => list.Select(item => $"{at}: {InOrder(item)}"),
        _ => [$"{at} = {node}"],
    };

    /// <summary>
    /// Lists inside an item are sorted by their text, so [3,1] and [1,3] both give "[1, 3]".
    /// </summary>
    private static string InOrder(JsonNode? node) => node switch
    {
        JsonObject all => $"{{{string.Join(", ", all.Select(entry => $"{entry.Key} {InOrder(entry.Value)}"))}}}",
        JsonArray list => $"[{string.Join(", ", list.Select(InOrder).Order(StringComparer.Ordinal))}]",
        _ => $"{node}",
    };

    private static Documents RichPlayer(ulong seed)
    {
        var crowd = new Crowd(seed);
        Nothing.IsWrong(crowd.Play(days: 12));
        var player = crowd.Player;
        var inventory = player.Inventory;
        // Raises small amounts and leaves larger ones: 40 becomes 100, 250 stays.
        foreach (var held in inventory.GameCurrencies) held.Count = Math.Max(held.Count, 100);
        if (inventory.Expeditions.RunningExpeditionId == 0)
            player.Ask<StartExpeditionResponse>("exp/start", new StartExpeditionRequest { Id = inventory.Expeditions.AvailableExpeditionIds[0] });
        // Of the seeds 1 and 2, the second leaves whatever clan the twelve days led to and joins
        // one of the others. The first founds its own below, unless it has a clan already.
        if (seed % 2 == 0)
        {
            player.Ask<IMessage>("leave_clan", new ClanMemberStatusChangeRequest());
            player.Ask<IMessage>("join_clan", new ClanMemberStatusChangeRequest { StatusChangeType = StatusChangeType.Join,
                TargetClanKey = "sim-clan-3" });
        }
        if (player.Documents.Local.Clan is null)
            player.Ask<CreateClanResponse>("create_clan", new CreateClanRequest { Name = "Spoons", BannerIcon = "clan_banner_02", Description = "We stir." });
        var city = player.Documents.State.SnapshotUpdate.HomeBase.Cities[0];
        // Tries each element at 64 places, from -12 to 9 in steps of 3 both ways, without looking
        // at the answers. The numbers are listed first, so the loop doesn't walk a collection that
        // the requests may change.
        foreach (uint element in city.CityElements.Select(element => element.Uid).ToList())
            for (int x = -12; x < 12; x += 3)
                for (int y = -12; y < 12; y += 3)
                    player.Ask<HomeBaseObjectUpdateResponse>("home_base/object/update",
                        new HomeBaseObjectUpdateRequest { ElementUid = element, Position = new() { X = x, Y = y }, Yaw = 90 });
        // Read anew after the requests, so that the changes below go into what the player holds
        // now.
        inventory = player.Inventory;
        // The condition is checked as each record's turn comes, so it sees the heroes added just
        // before.
        foreach (var record in Records.World.Heroes.Heroes_.Where(record => inventory.Heroes.All(hero => hero.Id != record.Id)))
            inventory.Heroes.Add(Session.NewHero(record));
        foreach (var hero in inventory.Heroes)
        {
            (hero.Level, hero.StarRank, hero.SpecialAbilityLevel) = (hero.Level + 10, 5, Records.AbilityUpgradesOf(hero.Id));
            foreach (var skill in hero.PassivesOwned) skill.Level++;
            if (Records.World.HeroSkins.HeroSkins_.FirstOrDefault(skin => skin.HeroId == hero.Id) is not { } skin) continue;
            hero.VisualVariantSkin = skin.VisualVariantSkin;
            // The player may own the skin already, and a second entry would not be a real state.
            if (!inventory.Customizations.HeroSkinIds.Contains(skin.Id)) inventory.Customizations.HeroSkinIds.Add(skin.Id);
        }
        var inbox = player.Documents.Account.Inbox;
        foreach (var chest in Records.World.ChestData.Chests)
        {
            // Every chest comes in two ways, as the letter's own chest and within a prize. The
            // counter goes up for each letter, so no two of these share a number.
            inbox.Add(new InboxItem { Id = ++player.Documents.Local.InboxCounter, ChestId = chest.Id });
            inbox.Add(new InboxItem { Id = ++player.Documents.Local.InboxCounter,
                Prize = new() { Keys = 2, ChestPrizes = { new ChestPrize { Id = chest.Id } },
                    GameCurrencies = { inventory.GameCurrencies.Select(held => new GameCurrencyStack { CurrencyEnumId = held.CurrencyEnumId, Count = 5 }) },
                    HeroCards = { inventory.Heroes.Select(hero => new HeroCardStack { Id = hero.Id, Count = 5 }) } } });
        }
        // One more start with whole records, so that whatever it makes of the changes made by hand
        // is settled before anything is compared.
        return Open(player.Documents, Records);
    }
}
