/*
 * Holds one player's four documents together; Copy clones each, so that changes to a copy leave
 * the source as it was.
 */
using Proto.ClientStateSnapshot;
using Proto.Player;

namespace LocalBackend;

/// Everything that is kept about one player.
public sealed record Documents(DbPlayer Account, ClientStateSnapshot State, ShopData Shop, LocalState Local)
{
    public Documents() : this(new(), new(), new(), new()) { }

    public Documents Copy() => new(Account.Clone(), State.Clone(), Shop.Clone(), Local.Clone());
}
