/*
 * Plays seeded random players against the backend and returns the first broken rule as text, with
 * an empty string or null standing for none. PlayAll runs the players in parallel; each Play lets
 * time pass, sends bursts of wishes through Try and Ask, reopens the game after each burst, and
 * finally checks that a battle can still be played. Ask compares the player's documents before and
 * after a request, using reflection over the message fields, so new fields are covered without
 * changes here. The unreported battle, the random source and the counts in Tried belong to one
 * player and carry over from burst to burst.
 */
using Economy;
using Google.Protobuf;
using Google.Protobuf.Reflection;
using LocalBackend;
using Proto;
using Proto.Api.Game;
using Proto.ClientStateSnapshot;
using Proto.Player;

/// A random player who tries everything for days, and what may never happen to them. By hand: `dotnet Game.Tests.dll crowd 1000 30`.
internal sealed class Crowd(ulong seed)
{
    /// Gifts that exist once: the same wish again must be refused.
    private static readonly HashSet<string> OnlyOnce =
        ["collect_daily_login", "bonuses/consume", "quests/collect_reward", "quests/consume_totalizer", "tp/consume", "inbox/accept", "scratch_reward",
            "voucher/accept", "gamemode/totalizer_consume", "season/pass_collect", "daily_spin/totalizer/consume", "exp/consume"];

    /// <summary>
    /// The seed also drives the wishes, pauses and choices, so the player number in a fault is what
    /// is needed to replay it.
    /// </summary>
    private readonly RandomWishes _wishes = new(new Random((int)seed));
    /// <summary>
    /// The last battle that began and is not yet reported. Ask sets it on an accepted start, and
    /// Try clears it before reporting.
    /// </summary>
    private GameModeStartResponse? _battle;

    public BackendPlayer Player { get; } = new(seed);
    /// <summary>
    /// Counts by operation path. A request that throws is not counted, nor is the repeat that Ask
    /// sends to test for double gifts.
    /// </summary>
    public Dictionary<string, (int Done, int Refused)> Tried { get; } = [];

    /// What is wrong; empty when nothing is.
    public string Play(int days)
    {
        // The hours advance by random pauses below 12, about 6 on average, so 30 days make some
        // 120 rounds of 16 wishes. The last pause may run past the end, and with zero days only
        // the dead end check is left.
        for (double hour = 0; hour < days * 24;)
        {
            double pause = _wishes.Random.NextDouble() * 12;
            hour += pause;
            Player.Wait(pause);
            if (_wishes.Random.Next(3) == 0) Player.Login();
            else Player.Ask<EmptyResponse>("ping", new EmptyRequest());      // what time has changed is none of the wishes' doing
            for (int i = 0; i < 16; i++)
                if (Try() is { } fault) return $"Player {seed}, hour {hour:F0}: {fault}";
            if (OpenAgain() is { } change) return $"Player {seed}, hour {hour:F0}: when the game was opened again, {change}";
        }
        return FindDeadEnd() is { } end ? $"Player {seed}: {end}" : "";
    }

    /// The faults that so many players meet, and how often each operation was done and refused.
    public static List<string> PlayAll(int players, int days, int atOnce, out Dictionary<string, (int Done, int Refused)> tried)
    {
        var (faults, sum) = (new List<string>(), new Dictionary<string, (int Done, int Refused)>());
        // The upper bound is exclusive, so players + 1 gives the seeds 1 to players.
        Parallel.For(1, players + 1, new ParallelOptions { MaxDegreeOfParallelism = atOnce }, seed =>
        {
            var player = new Crowd((ulong)seed);
            string fault = player.Play(days);
            // This one lock guards both the list and the sums. Faults therefore stand in the order
            // in which players finish, not by seed.
            lock (sum)
            {
                if (fault.Length > 0) faults.Add(fault);
                foreach (var (path, (done, refused)) in player.Tried) sum[path] = (sum.GetValueOrDefault(path).Done + done,
                    sum.GetValueOrDefault(path).Refused + refused);
            }
        });
        tried = sum;
        return faults;
    }

    /// That alone changes nothing but what villagers still have to say, and which ends of lands are still to be told.
    private string? OpenAgain()
    {
        // Logging in first puts what a login changes into the copy, so that it is not taken for an
        // effect of the restart. The copy must be a deep one, because its bitmasks are overwritten
        // below.
        Player.Login();
        var before = Player.Documents.State.Clone();
        Player.Restart();
        var (then, now) = (before.SnapshotUpdate.Inventory, Player.Inventory);
        // Takes both bitmasks over from the state after the restart, so that the comparison finds
        // them equal and reports only other changes.
        foreach (var (told, toldNow) in new[] { (then.DialoguesSeenBitmask, now.DialoguesSeenBitmask), (then.StoriesSeenBitmask, now.StoriesSeenBitmask) })
        {
            told.Clear();
            told.Add(toldNow);
        }
        return Difference(before, Player.Documents.State, "");
    }

    /// <summary>
    /// With a battle open, two times in three it is reported, with 0 to 11 rooms and 0 to 3 lives
    /// left. Otherwise a random wish goes out and the battle stays open.
    /// </summary>
    private string? Try()
    {
        if (_battle is { } battle && _wishes.Random.Next(3) > 0)
        {
            _battle = null;
            Player.Wait(12 * BackendPlayer.SecondsARoom / 3600d);
            return Ask("gamemode/end", BackendPlayer.Report(battle, _wishes.Random.Next(12), _wishes.Random.Next(4)));
        }
        var (path, request) = _wishes.Next(Player);
        return Ask(path, request);
    }

    /// <summary>
    /// Returns the first fault of one request, or null. The order matters: the count comes first,
    /// then negative amounts, which a refused request may not leave either, then the rules for
    /// refused and for accepted requests.
    /// </summary>
    private string? Ask(string path, IMessage request)
    {
        // Held without a copy: the comparisons below only work as long as a request puts new
        // documents in place instead of altering these.
        var before = Player.Documents;
        IMessage reply;
        try { reply = Player.Ask<IMessage>(path, request); }
        catch (Exception error) { return $"{path} {request}: {error}"; }
        if (reply is GameModeStartResponse { Error: null } start) _battle = start;

        string? refusal = RefusalOf(reply);
        var (done, refused) = Tried.GetValueOrDefault(path);
        Tried[path] = refusal is null ? (done + 1, refused) : (done, refused + 1);
        if (FindNegative(Player.Inventory, "") is { } negative) return $"{path} {request} leaves {negative}";
        // A refusal must leave the documents equal. If no field of the state differs, the change
        // is reported as lying beside it.
        if (refusal is not null)
            return Player.Documents == before
                ? null
                : $"{path} {request} was refused ({refusal}) and changed {Difference(before.State, Player.Documents.State, "") ?? "what lies beside the state"}";
        if (FindUnexplained(before, Player.Inventory, path, request, reply) is { } gift) return $"{path} {request}: {gift}";
        // A season pass request with exactly one entry, a stretch goal, is exempt from the repeat;
        // with two entries it is not.
        if (!OnlyOnce.Contains(path) || request is CollectSeasonPassRewardRequest { Entries: [{ RewardType: SeasonPassReward.StretchGoal }] }) return null;
        // Goes straight to the player instead of through Ask, which would otherwise repeat an
        // accepted request again.
        return RefusalOf(Player.Ask<IMessage>(path, request)) is null ? $"{path} {request} gave twice" : null;
    }

    /// <summary>
    /// Replies carry errors in two forms: a ResponseError message, where unset or Ok means
    /// accepted, or a bare Error enum, where 0 does. Returns null if neither form holds an error.
    /// </summary>
    public static string? RefusalOf(IMessage reply)
    {
        foreach (var field in reply.Descriptor.Fields.InDeclarationOrder())
            if (field.FieldType == FieldType.Message && field.MessageType == ResponseError.Descriptor
                && field.Accessor.GetValue(reply) is ResponseError { Error: not Error.Ok } error)
                return $"{error.Error}: {error.DevError}";
            else if (field.FieldType == FieldType.Enum && field.EnumType.ClrType == typeof(Error) && (int)field.Accessor.GetValue(reply) is not 0 and var code)
                return ((Error)code).ToString();
        return null;
    }

    /// <summary>
    /// Returns the path to the first differing field with both values, such as "a.b[2].c: 3 -&gt;
    /// 4", or null. Lists are compared item by item only at equal length; lists of other lengths,
    /// maps, and messages set on one side only are shown whole.
    /// </summary>
    private static string? Difference(IMessage before, IMessage now, string at)
    {
        foreach (var field in now.Descriptor.Fields.InDeclarationOrder())
        {
            var (old, value) = (field.Accessor.GetValue(before), field.Accessor.GetValue(now));
            if (Equals(old, value)) continue;
            if (old is IMessage part && value is IMessage next) return Difference(part, next, $"{at}{field.Name}.");
            if (old is System.Collections.IList list && value is System.Collections.IList other && list.Count == other.Count)
                for (int i = 0; i < list.Count; i++)
                    if (!Equals(list[i], other[i]))
                        return list[i] is IMessage item ? Difference(item, (IMessage)other[i]!, $"{at}{field.Name}[{i}].") : $"{at}{field.Name}[{i}]";
            return $"{at}{field.Name}: {old} -> {value}";
        }
        return null;
    }

    /// <summary>
    /// Searches depth first for an int or long below zero. Maps, repeated numbers and floating
    /// point values are not looked at.
    /// </summary>
    private static string? FindNegative(IMessage message, string at)
    {
        if (message is Proto.Player.Progress.GameModePointer) return null;      // -1 stands for a whole area
        foreach (var field in message.Descriptor.Fields.InDeclarationOrder())
        {
            object? value = field.Accessor.GetValue(message);
            if (value is int and < 0 or long and < 0) return $"{at}{field.Name} {value}";
            if (field.FieldType != FieldType.Message || field.IsMap) continue;
            // Brings repeated, single and unset message fields into one form; an unset one gives
            // an empty sequence.
            foreach (var part in value is System.Collections.IList list ? list.Cast<IMessage>() : value is IMessage one ? [one] : [])
                if (FindNegative(part, $"{at}{field.Name}.") is { } found) return found;
        }
        return null;
    }

    /// Currencies and cards grow only by what the reply shows, or by the rules for experience.
    private static string? FindUnexplained(Documents documents, Inventory after, string path, IMessage request, IMessage reply)
    {
        var before = documents.State.SnapshotUpdate.Inventory;
        var shown = new Dictionary<(string Kind, ulong Id), long>();
        Gather(reply, shown);
        // The gift lies in the letter, not in the reply, so the letter is read from the documents
        // before the request.
        if (request is InboxAcceptRequest letter) Gather(documents.Account.Inbox.First(item => item.Id == letter.InboxId), shown);      // shown since it came
        foreach (var held in after.GameCurrencies)
        {
            // A currency not held before counts from 0. Going from 100 to 130 passes if 30 or more
            // was shown and is a fault if 20 was.
            long gain = held.Count - (before.GameCurrencies.FirstOrDefault(old => old.CurrencyEnumId == held.CurrencyEnumId)?.Count ?? 0);
            // && binds tighter than ||: the first three paths excuse only player experience, while
            // those after || excuse every currency.
            bool isByRule = held.CurrencyEnumId == Currencies.PlayerExperience && path is "hero_levelup" or "hero_power_upgrade" or "spell_levelup"
                || path is "gamemode/end" or "gamemode/start" or "home_base/object/delete" or "currency/buy" or "purchase_product" or "gamemode/trade"
                    or "levelup";
            if (gain > shown.GetValueOrDefault(("currency", held.CurrencyEnumId)) && !isByRule)
                return $"currency {held.CurrencyEnumId} grew by {gain}, and {shown.GetValueOrDefault(("currency", held.CurrencyEnumId))} was shown";
        }
        foreach (var cards in after.HeroCards)
        {
            long gain = cards.CardsOwned - (before.HeroCards.FirstOrDefault(old => old.Id == cards.Id)?.CardsOwned ?? 0);
            if (gain > shown.GetValueOrDefault(("hero", (ulong)cards.Id)) && path is not ("gamemode/end" or "gamemode/start" or "gamemode/trade" or "levelup"))
                return $"{gain} cards of {cards.Id} came unseen";
        }
        return null;
    }

    /// <summary>
    /// Adds up currencies and hero cards over the whole message tree, so two stacks of 10 explain a
    /// gain of 20.
    /// </summary>
    private static void Gather(IMessage message, Dictionary<(string, ulong), long> shown)
    {
        // These hold what the player owns afterwards, not what was given. Counting them would
        // explain any gain.
        if (message is SnapshotUpdate or Inventory) return;
        if (message is GameCurrencyStack money)
            shown[("currency", money.CurrencyEnumId)] = shown.GetValueOrDefault(("currency", money.CurrencyEnumId)) + money.Count;
        // This message is not read for an amount, so the currency may grow by up to int.MaxValue.
        // The sums are long, so a stack added later does not overflow.
        if (message is GameCurrencyMultiple multiple) shown[("currency", multiple.CurrencyEnumId)] = int.MaxValue;
        if (message is HeroCardStack cards) shown[("hero", (ulong)cards.Id)] = shown.GetValueOrDefault(("hero", (ulong)cards.Id)) + cards.Count;
        foreach (var field in message.Descriptor.Fields.InDeclarationOrder())
            if (field.FieldType == FieldType.Message && !field.IsMap)
                foreach (var part in field.Accessor.GetValue(message) is var value && value is System.Collections.IList list
                    ? list.Cast<IMessage>() : value is IMessage one ? [one] : [])
                    Gather(part, shown);
    }

    /// Whoever waits can always play on, and learns from it.
    private string? FindDeadEnd()
    {
        Player.Wait(3);
        var start = Player.Start(isFirst: true);      // a trade may be next on the way
        if (RefusalOf(start) is { } refusal) return $"No battle begins: {refusal}";
        // Read after the start, so that only experience from finishing the battle counts.
        int before = Player[Currencies.HeroExperience];
        Player.End(start);
        return Player[Currencies.HeroExperience] > before ? null : "A battle taught nothing";
    }
}
