using System.Security.Cryptography;
using Google.Protobuf;
using Proto;
using Proto.Api.Game;
using Proto.ClientStateSnapshot;
using Proto.Player;
using StickyBits = Proto.Player.Inventory.Types.ClientStickyBitsType;

namespace LocalBackend;

public sealed partial class BackendServer
{
    private SnapshotUpdate Documents => _store.State.SnapshotUpdate;
    private Inventory Inventory => Documents.Inventory;

    private void DefineOperations()
    {
        On<HelloRequest>("hello", request => new HelloResponse { Hello = request.Hello });
        On<LoginRequest>("login", Login);
        On<EmptyRequest>("ping", _ => new EmptyResponse());
        On<EmptyRequest>("accept_eula", _ => new EmptyResponse());
        On<PendingNotificationsRequest>("get_pending_notifications", _ => new PendingNotificationsResponse
        {
            InboxItemCount = _store.Account.Inbox.Count, PlayerClanInfo = Documents.PlayerClanInfo, AdPlacementStatus = new(),
        });
        On<SnapshotRefreshRequest>("snapshot/refresh", Refresh);
        On<StoreSavedLoadoutRequest>("store_saved_loadout", StoreLoadout);
        On<SetActiveTeamRequest>("teams/set_active", SetActiveTeam);
        On<StickyBitsRequest>("sticky_bits", SetStickyBits);
        On<CompletedTutorialRequest>("completed_tutorial", request => Keep(() => Inventory.TutorialsSeen |= 1ul << ((int)request.Tutorial & 63), new CompletedTutorialResponse { NewInventory = Inventory }));
        On<CompletedStoryRequest>("completed_story", request => Keep(() => Mark(Inventory.StoriesSeenBitmask, request.StoryIds.Select(id => (int)id)), new CompletedStoryResponse { Inventory = Inventory }));
        On<DialogueDismissRequest>("dismiss_dialogue", request => Keep(() => Mark(Inventory.DialoguesSeenBitmask, [(int)request.DialogueId]), new DialogueDismissResponse { Inventory = Inventory }));
        On<GameModeStartRequest>("gamemode/start", StartGameMode);
        On<GameModeEndRequest>("gamemode/end", EndGameMode);
        On<ConsumeNewItemsRequest>("newitems/consume", request => Keep(() => Consume(request.ItemsToConsume), new ConsumeNewItemsResponse { SnapshotUpdate = new() { Inventory = Inventory } }));
    }

    /// Written before it is answered.
    private IMessage Keep(Action change, IMessage reply)
    {
        change();
        _store.Save();
        return reply;
    }

    private LoginResponse Login(LoginRequest request)
    {
        bool isNew = _store.Account.TotalNumLogins++ == 0;
        Documents.ActiveGameModes = DescribeModes();
        _store.Save();
        _cookie = Convert.ToHexString(RandomNumberGenerator.GetBytes(32));
        return new LoginResponse
        {
            Error = LoginError.Ok, Cookie = _cookie, ServerNow = Now, CreateTime = _store.Account.TamperLog?.CreatedTime ?? Now, UtcOffset = request.UtcOffset,
            DisplayName = DisplayName, NewPlayer = isNew, TotalNumLogins = _store.Account.TotalNumLogins, AnalyticsValues = new() { ServerVersion = "local" },
            GameConfigurationBytes = _configuration, ClientState = _store.State, PlayerConstants = new() { TeamMaxHeroCount = 3 }, InboxItemCount = _store.Account.Inbox.Count,
            MapPakUrl = request.MapPakDigest.Span.SequenceEqual(_mapsDigest) ? "" : MapsPath,
        };
    }

    private static string DisplayName => "Hero";

    private SnapshotRefreshResponse Refresh(SnapshotRefreshRequest request)
    {
        var update = new SnapshotUpdate();
        foreach (var part in request.SubsystemsToUpdate)
            switch (part)
            {
                case Subsystem.Inventory or Subsystem.Currencies or Subsystem.Quests: update.Inventory = Inventory; break;
                case Subsystem.Shop: update.ShopInventory = Documents.ShopInventory; break;
                case Subsystem.ActiveGameModes: update.ActiveGameModes = Documents.ActiveGameModes; break;
                case Subsystem.ActiveDailySpin: update.ActiveDailySpin = Documents.ActiveDailySpin; break;
                case Subsystem.HomeBaseMetaData: update.HomeBaseMetadata = Documents.HomeBaseMetadata; break;
            }
        return new SnapshotRefreshResponse { SnapshotUpdate = update };
    }

    /// Only heroes and spells that the player owns, each once, and no more than fit.
    private StoreSavedLoadoutResponse StoreLoadout(StoreSavedLoadoutRequest request)
    {
        var loadouts = Documents.LoadoutInfo.SavedLoadouts;
        int slot = (int)request.Slot;
        var heroes = request.Loadout?.Heroes.Select(hero => hero.HeroId).ToList() ?? [];
        bool isValid = slot > 0 && slot < loadouts.Count && heroes.Count is > 0 and <= 3 && heroes.Distinct().Count() == heroes.Count
            && heroes.TrueForAll(id => Inventory.Heroes.Any(hero => hero.Id == id)) && (request.Loadout!.HeroLeader == 0 || heroes.Contains(request.Loadout.HeroLeader))
            && request.Loadout.Spells.Distinct().Count() == request.Loadout.Spells.Count && request.Loadout.Spells.All(id => Inventory.Spells.Any(spell => spell.TypeId == id));
        if (!isValid) return new StoreSavedLoadoutResponse { Error = Refusal(Error.InvalidData, "This team can't be stored.") };
        loadouts[slot] = request.Loadout;
        _store.Save();
        return new StoreSavedLoadoutResponse { SavedLoadouts = { loadouts } };
    }

    private SetActiveTeamResponse SetActiveTeam(SetActiveTeamRequest request)
    {
        int slot = (int)request.Slot;
        if (slot <= 0 || slot >= Documents.LoadoutInfo.SavedLoadouts.Count || Documents.LoadoutInfo.SavedLoadouts[slot].Heroes.Count == 0)
            return new SetActiveTeamResponse { Error = Refusal(Error.InvalidData, "There is no team in this slot.") };
        Inventory.Teams.ActiveSlot = request.Slot;
        _store.Save();
        return new SetActiveTeamResponse();
    }

    private StickyBitsResponse SetStickyBits(StickyBitsRequest request)
    {
        ulong before = Inventory.ClientStickyBits;
        foreach (var bit in request.ClientBitsToSet)
            if (bit != StickyBits.None) Inventory.ClientStickyBits |= 1ul << ((int)bit & 63);
        _store.Save();
        return new StickyBitsResponse { BitsSetBefore = before, NewInventory = Inventory };
    }

    private static void Mark(IList<ulong> mask, IEnumerable<int> ids)
    {
        const int largest = 4096;
        foreach (int id in ids)
        {
            if (id is < 0 or >= largest) continue;
            while (mask.Count <= id / 64) mask.Add(0);
            mask[id / 64] |= 1ul << (id % 64);
        }
    }

    private void Consume(NewItems? seen)
    {
        if (seen is null) return;
        var items = Inventory.NewItems;
        Remove(items.Heroes, seen.Heroes);
        Remove(items.Spells, seen.Spells);
        Remove(items.PendingNotifications, seen.PendingNotifications);
        Remove(items.NewSpecialEvents, seen.NewSpecialEvents);
        Remove(items.Offers, seen.Offers);
        Remove(items.Plans, seen.Plans);
        Remove(items.HeroPowerUpgrades, seen.HeroPowerUpgrades);
        Remove(items.GameModes, seen.GameModes);
        Remove(items.HeroesAutoUnlocked, seen.HeroesAutoUnlocked);
        items.Features &= ~seen.Features;

        static void Remove<T>(ICollection<T> from, IEnumerable<T> gone)
        {
            foreach (var item in gone) from.Remove(item);
        }
    }
}
