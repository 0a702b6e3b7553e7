using Economy;
using Proto;
using Proto.ClientStateSnapshot;
using Proto.GameData;
using Proto.GameData.Currency;
using Proto.Player;
using Kind = Proto.InventoryTransaction.InventoryTransactionType;

namespace LocalBackend;

/// What a player begins with.
internal sealed class NewPlayers : Chapter
{
    private const int TeamSlots = 8;

    private readonly CatchingUp _catchingUp;

    public NewPlayers(Session session, CatchingUp catchingUp) : base(session) => _catchingUp = catchingUp;

    public Documents Make(int utcOffset)
    {
        // Half an update: who began with less would never get the rest.
        if (!Records.IsWhole) throw new InvalidDataException("Nobody can begin while content is missing or can't be read: errors above name it.");
        var start = Records.World.PlayerStartingSettings.FirstOrDefault()
            ?? throw new InvalidDataException("Nobody can begin without content/world/export/player_settings/player_starting_settings.");
        var heroes = start.StartingHeroes.FirstOrDefault() ?? new();
        var inventory = new Inventory
        {
            Player = new() { Level = 1, CurrentIconV2 = start.StartingPlayerIcons.FirstOrDefault(),
                CurrentIconFrameV2 = start.StartingPlayerIconFrames.FirstOrDefault() },
            Customizations = new() { PlayerIconsV2 = { start.StartingPlayerIcons }, PlayerIconFramesV2 = { start.StartingPlayerIconFrames } },
            Heroes = { heroes.Heroes.Select(id =>
                Records.RecordOf(id) is { } record ? Session.NewHero(record) : new Inventory.Types.Hero { Id = id, Level = 1, StarRank = 1 }) },
                HeroesNotOwned = { heroes.HeroesNotOwned },
            Teams = new() { ActiveSlot = SavedLoadout.Types.SavedLoadoutSlot.One },
        };
        // Slots count from one; the first entry is never used.
        var teams = new LoadoutInfo { SavedLoadouts = { new SavedLoadout() } };
        foreach (var team in heroes.Teams.Take(TeamSlots))
            teams.SavedLoadouts.Add(new SavedLoadout { Heroes = { team.Heroes.Select(id => new SavedLoadout.Types.SavedLoadoutHero { HeroId = id }) },
                HeroLeader = team.Heroes.FirstOrDefault() });
        while (teams.SavedLoadouts.Count <= TeamSlots) teams.SavedLoadouts.Add(new SavedLoadout());

        var documents = new Documents { State = { SnapshotUpdate = new SnapshotUpdate { Inventory = inventory, LoadoutInfo = teams } },
            Local = { UtcOffset = utcOffset, FirstUtcOffset = utcOffset } };
        documents.State.Fill(depth: 3);
        _catchingUp.CatchUp(documents);
        Account.Inbox.Add(Records.NewAccount.Inbox.Select(letter => letter.Clone()));
        Local.InboxCounter = Account.Inbox.Select(letter => letter.Id).DefaultIfEmpty().Max();
        Account.TamperLog = new() { CreatedTime = Now };
        Session.Grant(start.CommonStartingResources, Kind.Init);
        Inventory.NewItems = new();
        return documents;
    }
}
