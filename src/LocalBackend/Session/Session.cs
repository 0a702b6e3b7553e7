using Proto.ClientStateSnapshot;
using Proto.Player;
using Proto.Player.Progress;

namespace LocalBackend;

/// The player who is served: the documents, the moment, and what all chapters do with them, a file for each kind.
internal sealed partial class Session
{
    public Session(GameRecords records) => (Records, Calendar, Chance) = (records, new Calendar(this), new Chance(this));

    public GameRecords Records { get; }
    public Calendar Calendar { get; }
    public Chance Chance { get; }

    /// What can be asked, by its path.
    public Dictionary<string, OperationWork> Operations { get; } = [];

    /// Makes a new player's luck repeatable.
    public ulong? Seed { get; set; }

    /// Only developers have a store behind the client.
    public bool SellsForMoney { get; set; }

    /// Nor does a video pay anybody else.
    public bool ShowsAdverts { get; set; }

    /// They see why something was refused, and features in the making.
    public bool IsForDevelopers { get; set; }

    /// Whether a developer lays out the town for everybody, and builds for nothing. The client's switch: it turns while both run.
    public Func<bool> EditsMap { get; set; } = static () => false;

    public string PlayerKey { get; private set; } = "";

    /// What its client calls the running operation; a repeated one has the same name, also after a new start. None where nobody names it.
    public string Call { get; set; } = "";

    /// The moment of the running operation.
    public long Now { get; private set; }

    /// As they were saved last; none before the first login.
    public Documents? Held { get; private set; }

    /// The copy that the running operation changes: each has its own, so keep none of its parts.
    public Documents Documents { get; private set; } = new();

    public DbPlayer Account => Documents.Account;
    public SnapshotUpdate State => Documents.State.SnapshotUpdate;
    public Inventory Inventory => State.Inventory;
    public GameProgress Progress => State.Progress;
    public ShopData ShopData => Documents.Shop;
    public LocalState Local => Documents.Local;

    /// The player goes: nobody may play on with these documents.
    public void Leave() => Held = null;

    public void Enter(string player, long now) => (PlayerKey, Now) = (player.Length > 0 ? player : "player", now);

    public void Use(Documents documents) => Documents = documents;

    public void Begin(long now) => (Documents, Now) = ((Held ?? throw new InvalidOperationException("Nobody has logged in.")).Copy(), now);

    public void Keep() => Held = Documents;

    /// Clients take a shop only with a higher number.
    public void RenewShop() => Inventory.ShopInventoryVersion++;
}
