/*
 * Describes a purchase by its store id, transaction id and receipt data, which default to empty
 * values instead of null.
 */
namespace Game.Backend.Sdk;

public sealed partial record PurchaseInfo
{
    public string StorePurchaseId { get; init; } = "";
    public string TransactionId { get; init; } = "";

    public IReadOnlyDictionary<string, string> ReceiptData { get; init; } = new Dictionary<string, string>();
}
