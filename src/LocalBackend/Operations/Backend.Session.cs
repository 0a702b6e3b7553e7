using System.Security.Cryptography;
using Economy;
using Proto;
using Proto.Api.Game;
using Proto.ClientStateSnapshot;
using Proto.Player;
using static Proto.ClientStateSnapshot.SnapshotUpdate;
using StickyBits = Proto.Player.Inventory.Types.ClientStickyBitsType;

namespace LocalBackend;

/// Login, what clients ask for again and again, what the player has seen, and the teams.
public sealed partial class Backend
{
    private const int TeamSize = 3, TeamNameLength = 24, HighestSeenId = 4095;

    private void DefineSession()
    {
        On(Operations.Hello, request => new() { Hello = request.Hello });
        On(Operations.Login, Login);
        On(Operations.Ping, _ => new());
        On(Operations.AcceptEula, _ => new());
        On(Operations.GetPendingNotifications, _ => new() { InboxItemCount = Account.Inbox.Count, AdPlacementStatus = DescribeAdverts() });
        On(Operations.SnapshotRefresh, Refresh);
        On(Operations.StickyBits, SetStickyBits);
        On(Operations.CompletedTutorial, CompleteTutorial);
        On(Operations.CompletedStory, request => MarkSeen<CompletedStoryResponse>(Inventory.StoriesSeenBitmask, request.StoryIds.Select(id => (int)id)));
        On(Operations.DismissDialogue, request => MarkSeen<DialogueDismissResponse>(Inventory.DialoguesSeenBitmask, [(int)request.DialogueId]));
        On(Operations.NewItemsConsume, Consume);
        On(Operations.DismissReminder, DismissReminder);
        On(Operations.RatedTheGame, Rate);
        On(Operations.StoreSavedLoadout, StoreTeam);
        On(Operations.SetActiveTeam, SetActiveTeam);
    }

    /// The player's key stands before the first dot of the token.
    private static string KeyOf(LoginRequest request) => request.OrrishAccessToken.Split('.') is [var key, _, ..] ? key : "";

    private static int OffsetOf(LoginRequest request) => Math.Clamp(request.UtcOffset, -14 * 3600, 14 * 3600);

    private LoginResponse Login(LoginRequest request)
    {
        bool isNew = Account.TotalNumLogins++ == 0;
        Travel(OffsetOf(request));
        Local.Language = request.Locale.Length >= 2 ? request.Locale[..2] : "en";
        if (isNew && People.Town.TryGetValue(Local.Language, out string? town)) State.HomeBase.Cities[0].Name = town;
        Local.ServerTag = request.ServerTag;
        Local.Search = null;
        if (OpenRun is { } run && !IsOnTheMap(run))
        {
            Post(new InboxItem { Type = InboxItem.Types.Type.SystemInfo, Title = TextOf("inbox:cut_short"), Message = TextOf("inbox:cut_short_message") });
            EndOpenRun();
        }
        Cookie = Convert.ToHexString(RandomNumberGenerator.GetBytes(32));

        (_shown, _showing) = (new(), new());      // a client that logs in knows nothing, also when one has before
        var state = new ClientStateSnapshot { SnapshotUpdate = Changes(), RateTheGame = Account.RateTheGame ?? new(), AdPlacementStatus = DescribeAdverts(), ChatConfig = new() };
        state.Fill(depth: 3);
        if (_showing.PlayerClanInfo is null) state.SnapshotUpdate.PlayerClanInfo = null;
        return new LoginResponse
        {
            Error = LoginError.Ok, Cookie = Cookie, ServerNow = Now, CreateTime = Account.TamperLog?.CreatedTime ?? Now, UtcOffset = Local.UtcOffset,
            DisplayName = Local.DisplayName, NewPlayer = isNew, TotalNumLogins = Account.TotalNumLogins, AnalyticsValues = new() { ServerVersion = "local" },
            GameConfigurationBytes = _world.ConfigurationAt(Now), ClientState = state, PlayerConstants = new() { TeamMaxHeroCount = TeamSize }, InboxItemCount = Account.Inbox.Count,
            ProductPlacement = Promote(), MapPakUrl = request.MapPakDigest.Span.SequenceEqual(_world.MapsDigest) ? "" : BackendServer.MapsPath,
        };
    }

    private SnapshotRefreshResponse Refresh(SnapshotRefreshRequest request)
    {
        var parts = new HashSet<int>();
        foreach (var subsystem in request.SubsystemsToUpdate)
            parts.UnionWith(subsystem switch
            {
                Subsystem.Inventory or Subsystem.Currencies or Subsystem.Quests => [InventoryFieldNumber],
                Subsystem.Shop => [ShopInventoryFieldNumber, InventoryFieldNumber],
                Subsystem.ActiveGameModes => [ActiveGameModesFieldNumber],
                Subsystem.ActiveDailySpin => [ActiveDailySpinFieldNumber],
                Subsystem.HomeBaseMetaData => CityParts,
                _ => throw new Refusal(Error.UnknownSubsystem, $"There is no subsystem {subsystem}."),
            });
        return new SnapshotRefreshResponse { SnapshotUpdate = Changes([.. parts]) };
    }

    private StickyBitsResponse SetStickyBits(StickyBitsRequest request)
    {
        ulong before = Inventory.ClientStickyBits;
        foreach (var bit in request.ClientBitsToSet)
            if (bit != StickyBits.None && Enum.IsDefined(bit)) Inventory.ClientStickyBits |= 1ul << (int)bit;
        return new StickyBitsResponse { BitsSetBefore = before };
    }

    private CompletedTutorialResponse CompleteTutorial(CompletedTutorialRequest request)
    {
        Require((int)request.Tutorial is >= 0 and < 64, Error.InvalidData, $"There is no tutorial {(int)request.Tutorial}.");
        Inventory.TutorialsSeen |= 1ul << (int)request.Tutorial;
        return new();
    }

    private static TReply MarkSeen<TReply>(IList<ulong> mask, IEnumerable<int> ids) where TReply : new()
    {
        foreach (int id in ids)
        {
            Require(id is >= 0 and <= HighestSeenId, Error.InvalidData, $"Ids end at {HighestSeenId}, not at {id}.");
            while (mask.Count <= id / 64) mask.Add(0);
            mask[id / 64] |= 1ul << (id % 64);
        }
        return new();
    }

    private ConsumeNewItemsResponse Consume(ConsumeNewItemsRequest request)
    {
        if (request.ItemsToConsume is not { } seen) return new();
        var marks = Inventory.NewItems;
        Remove(marks.Heroes, seen.Heroes);
        Remove(marks.Spells, seen.Spells);
        Remove(marks.PendingNotifications, seen.PendingNotifications);
        Remove(marks.NewSpecialEvents, seen.NewSpecialEvents);
        Remove(marks.Offers, seen.Offers);
        Remove(marks.Plans, seen.Plans);
        Remove(marks.HeroPowerUpgrades, seen.HeroPowerUpgrades);
        Remove(marks.GameModes, seen.GameModes);
        Remove(marks.HeroesAutoUnlocked, seen.HeroesAutoUnlocked);
        marks.Features &= ~seen.Features;
        return new() { SnapshotUpdate = Changes(InventoryFieldNumber) };

        static void Remove<T>(ICollection<T> from, IEnumerable<T> gone)
        {
            foreach (var item in gone) from.Remove(item);
        }
    }

    private ReminderDismissResponse DismissReminder(ReminderDismissRequest request)
    {
        if (_world.World.Reminders.FirstOrDefault(reminder => reminder.Id == request.ReminderId) is not { } reminder) throw new Refusal(Error.InvalidData, "There is no such reminder.");
        var tracking = Inventory.ReminderTracking;
        if (tracking.ReminderData.FirstOrDefault(data => data.Id == request.ReminderId) is not { } shown) tracking.ReminderData.Add(shown = new() { Id = request.ReminderId });
        shown.TimesShown++;
        bool isLast = reminder.TimesShownMax > 0 && shown.TimesShown >= reminder.TimesShownMax;
        shown.LastShown = isLast ? DateTimeOffset.MaxValue.ToUnixTimeSeconds() : Now;       // clients know no limit, only a rest since the last time
        tracking.GlobalCooldownEnds = Now + (_world.World.MetaGame?.ReminderRules?.GlobalCooldownHours ?? 0) * 3600L;
        return new();
    }

    private RatedTheGameResponse Rate(RatedTheGameRequest request)
    {
        var rating = Account.RateTheGame ??= new();
        rating.HasRated |= request.Rated;
        rating.NumTimesAsked++;
        rating.TotalLoginsAtLastAsk = Account.TotalNumLogins;
        return new() { RateTheGame = rating };
    }

    private SavedLoadout TeamAt(SavedLoadout.Types.SavedLoadoutSlot slot)
    {
        Require((int)slot is >= 1 and <= 8, Error.InvalidData, $"Teams lie in slots 1 to 8, not in {(int)slot}.");
        return State.LoadoutInfo.SavedLoadouts[(int)slot];
    }

    private bool IsFull(SavedLoadout team) => team.Heroes.Count == TeamSize;

    /// Clients send neither name nor spells, and not always a leader: what isn't sent stays.
    private StoreSavedLoadoutResponse StoreTeam(StoreSavedLoadoutRequest request)
    {
        var (old, wanted) = (TeamAt(request.Slot), request.Loadout ?? new());
        var heroes = wanted.Heroes.Select(hero => hero.HeroId).ToList();
        Require(heroes.Count == TeamSize && heroes.Distinct().Count() == TeamSize, Error.InvalidData, $"A team has {TeamSize} different heroes.");
        Require(heroes.TrueForAll(id => Inventory.Heroes.Any(hero => hero.Id == id)), Error.NotUnlocked, "The player doesn't own all of these heroes.");
        Require(wanted.Spells.Distinct().Count() == wanted.Spells.Count && wanted.Spells.All(id => Inventory.Spells.Any(spell => spell.TypeId == id)), Error.NotUnlocked, "The player doesn't own all of these spells.");
        Require(wanted.HeroLeader == 0 || heroes.Contains(wanted.HeroLeader), Error.InvalidData, "The leader isn't in the team.");
        Require(wanted.GivenName.Length <= TeamNameLength, Error.InvalidData, $"A team's name has {TeamNameLength} characters at most.");

        State.LoadoutInfo.SavedLoadouts[(int)request.Slot] = new SavedLoadout
        {
            GivenName = wanted.GivenName.Length > 0 ? wanted.GivenName : old.GivenName, Heroes = { heroes.Select(id => new SavedLoadout.Types.SavedLoadoutHero { HeroId = id }) }, Spells = { new[] { wanted, old, TeamAt(Inventory.Teams.ActiveSlot) }.First(team => team.Spells.Count > 0 || team.Equals(TeamAt(Inventory.Teams.ActiveSlot))).Spells },
            HeroLeader = wanted.HeroLeader != 0 ? wanted.HeroLeader : heroes.Contains(old.HeroLeader) ? old.HeroLeader : 0,
        };
        _showing.LoadoutInfo = State.LoadoutInfo;
        return new() { SavedLoadouts = { State.LoadoutInfo.SavedLoadouts } };
    }

    private SetActiveTeamResponse SetActiveTeam(SetActiveTeamRequest request)
    {
        Require(IsFull(TeamAt(request.Slot)), Error.InvalidData, "There is no full team in this slot.");
        Inventory.Teams.ActiveSlot = request.Slot;
        return new();
    }
}
