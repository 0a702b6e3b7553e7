/*
 * Plays a store in memory, with a fixed catalogue, a wallet of goods paid for but not granted, and
 * a Purchase whose end the developer's setting picks. Purchase prepares a paid record, then posts
 * the outcome through Application.Post, so callers hear of it by callback and not by return value.
 * Paid goods enter the wallet through Keep before the game is told, and stay until ForgetGranted
 * empties it. Delays and hanging are polls that Ask posts again and again until their condition
 * holds.
 */
using Game.Floor;
using static Game.Backend.Sdk.Billing;

namespace Game.Backend.Sdk;

/// There is no store on this device. This one has a catalogue with prices and sells nothing, unless a developer wants to see what purchases do.
public sealed class StoreStandIn
{
    /// How a purchase ends. `Late` is paid after the player has gone on, `Verified` fails first and then arrives after all.
    public enum Behaviour { Closed, Succeeds, Fails, Cancels, Hangs, Late, Verified, Offline }

    private const float VerificationTime = 1, LateTime = 5;      // seconds

    private static readonly StoreStandIn _instance = new();
    /// <summary>
    /// In order of payment. Wallet hands out this same list, so a caller holding it sees later
    /// purchases, and sees it emptied by ForgetGranted.
    /// </summary>
    private readonly List<Consumable> _wallet = [];

    public static StoreStandIn Instance => _instance;

    /// The developer's setting.
    public static Behaviour Wanted => Enum.TryParse<Behaviour>(Settings.SimulatedStore, true, out var wanted) ? wanted : Behaviour.Closed;

    /// <summary>
    /// Worked out at each read, so it follows the setting while the game runs.
    /// </summary>
    public ErrorCode? InitializationError => Wanted == Behaviour.Offline ? ErrorCode.ErrorNetwork : null;
    public IReadOnlyList<Consumable> Wallet => _wallet;

    public IReadOnlyList<Product> Products { get; } =
    [
        Make("gem_few", 0.99m), Make("gem_sack", 4.99m), Make("gem_barrel", 9.99m), Make("gem_barrel_full_price", 14.99m),
    ];

    /// <summary>
    /// Decimal keeps the sum exact: 0.99 becomes 990000 millionths and the label "$0.99", with a
    /// point in any culture. UsdDefaultPrice is not set here, so it takes the same price.
    /// </summary>
    private static Product Make(string tag, decimal dollars) =>
        new(tag, "virtual." + tag, tag, "store." + tag, new CatalogPrice("USD", (ulong)(dollars * 1_000_000), "US", FormattableString.Invariant($"${dollars}")))
    {
        Properties = new Dictionary<string, string> { [OrrishIntegration.ORRISH_BILLING_CATALOG_TAG_PROPERTY_NAME] = tag },
    };

    internal void Purchase(PurchaseInfo begun, PurchaseSuccessCallback onSuccess, PurchaseErrorCallback onError, Action<PurchaseInfo> onPending)
    {
        // A copy with an id of its own; begun stays as it was, and the unpaid outcomes below are
        // made from it.
        var paid = begun with { Status = PurchaseStatus.Succeeded, PurchaseId = Guid.NewGuid().ToString("N") };
        // The setting is read once per call, so changing it during the wait of Late or Verified
        // doesn't alter that purchase. Closed has no case and fails through default.
        switch (Wanted)
        {
            case Behaviour.Succeeds:
                Application.Post(() =>
                {
                    // Kept first, so that the wallet already holds the goods when onSuccess looks
                    // there.
                    Keep(paid);
                    onSuccess(paid);
                });
                break;
            case Behaviour.Late:
                // The game first hears Pending through onSuccess; five seconds later the paid
                // record comes through onPending instead.
                Application.Post(() => onSuccess(begun with { Status = PurchaseStatus.Pending }));
                After(LateTime, () => Arrive(paid, onPending));
                break;
            case Behaviour.Verified:
                Application.Post(() => onError(ErrorCode.ErrorOperationFailed, begun with { Status = PurchaseStatus.Failed }));
                After(VerificationTime, () => Arrive(paid, onPending));
                break;
            case Behaviour.Hangs:
                // No callback comes while the setting stays at Hangs. Once it changes, the
                // purchase starts over with the same callbacks and ends as the new setting says.
                Application.Post(() => Ask(() => Wanted != Behaviour.Hangs, () => Purchase(begun, onSuccess, onError, onPending)));
                break;
            case Behaviour.Cancels: Application.Post(() => onError(ErrorCode.ErrorOperationCanceled, begun with { Status = PurchaseStatus.Canceled })); break;
            case Behaviour.Offline: Application.Post(() => onError(ErrorCode.ErrorNetwork, begun with { Status = PurchaseStatus.Failed })); break;
            default: Application.Post(() => onError(ErrorCode.ErrorOperationFailed, begun with { Status = PurchaseStatus.Failed })); break;
        }
    }

    private void Arrive(PurchaseInfo paid, Action<PurchaseInfo> onPending)
    {
        Keep(paid);
        onPending(paid);
    }

    /// <summary>
    /// Needs a purchase with a product: without one this throws, and the callback after it isn't
    /// reached.
    /// </summary>
    private void Keep(PurchaseInfo paid) =>
        _wallet.Add(new Consumable(paid.Product!.VirtualProductName, paid.Product.StoreProductName,
            new PurchaseDetails(paid.PurchaseId, paid.Product.VirtualProductId, paid.Product.UsdDefaultPrice)));

    /// The game asks for it only after the backend has granted what it named.
    internal void ForgetGranted() => _wallet.Clear();

    private static void After(float seconds, Action then)
    {
        // Unscaled time, so slowing or pausing the game's clock doesn't hold up a payment. Called
        // at 100 with 5 seconds, it is due at 105.
        double due = Clock.UnscaledTime + seconds;
        Application.Post(() => Ask(() => Clock.UnscaledTime >= due, then));
    }

    /// Once a frame.
    private static void Ask(Func<bool> isDue, Action then)
    {
        // Each check posts at most one more, and none once the condition holds, so a wait ends by
        // itself after running its action once.
        if (isDue()) then();
        else Application.Post(() => Ask(isDue, then));
    }
}
