namespace Game.Backend.Sdk;

/// The platform's store. This device has none.
public sealed class Billing : AsyncService
{
    public enum Provider { Default, Simulator, PlatformStore }

    public Billing(Session session, Provider provider, bool migrateOldWallet) => ArgumentNullException.ThrowIfNull(session);
}

public enum PurchaseStatus { Succeeded, Failed, Canceled, Pending, Restored, Waiting, Expired, Refunded, Unavailable }

public sealed record PurchaseInfo
{
    public PurchaseStatus Status { get; init; }
    public string PurchaseId { get; init; } = "";
    public string StorePurchaseId { get; init; } = "";
    public string TransactionId { get; init; } = "";
    public IReadOnlyDictionary<string, string> ReceiptData { get; init; } = new Dictionary<string, string>();
}
