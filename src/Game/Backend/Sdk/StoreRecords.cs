namespace Game.Backend.Sdk;

public enum PurchaseStatus { Succeeded, Failed, Canceled, Pending, Restored, Waiting, Expired, Refunded, Unavailable }

/// In millionths of the currency's unit.
public record Price(string CurrencyCode, ulong PriceAmountMicros);

/// As the store writes it.
public sealed record CatalogPrice(string CurrencyCode, ulong PriceAmountMicros, string CountryCode, string LocalizedPrice)
    : Price(CurrencyCode, PriceAmountMicros);

/// What the store sells. The game knows it by a tag among its properties.
public sealed partial record Product(string VirtualProductName, string VirtualProductId, string StoreProductName, string StoreProductId, CatalogPrice Price)
{
    public Price UsdDefaultPrice { get; init; } = Price;
    public IReadOnlyDictionary<string, string> Properties { get; init; } = new Dictionary<string, string>();
}

public sealed partial record PurchaseMeta
{
    public IReadOnlyDictionary<string, string> Properties { get; init; } = new Dictionary<string, string>();
}

public sealed partial record PurchaseInfo
{
    public PurchaseStatus Status { get; init; }
    public string PurchaseId { get; init; } = "";
    public PurchaseMeta Meta { get; init; } = new();
    public Product? Product { get; init; }
}

public sealed record PurchaseDetails(string PurchaseId, string VirtualProductId, Price UsdPrice);

/// Paid, and not handed out yet.
public sealed partial record Consumable(string VirtualProductName, string StoreProductName, PurchaseDetails PurchaseDetails);
