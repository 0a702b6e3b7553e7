/*
 * Carries store data: a product's texts, prices and contents, and a consumable's purchase state
 * and contents. Values are set at creation, and strings and dictionaries start empty rather than
 * null, so readers can loop over them without a check.
 */
namespace Game.Backend.Sdk;

public sealed partial record Product
{
    public string ProductType { get; init; } = "";
    public string LocalizedTitle { get; init; } = "";

    /// What it puts into the wallet, by name.
    public IReadOnlyDictionary<string, uint> Items { get; init; } = new Dictionary<string, uint>();

    /// <summary>
    /// Null when no such price is given. The eligibility flag is set independently of it.
    /// </summary>
    public CatalogPrice? IntroductoryPrice { get; init; }
    public bool EligibleForIntroductoryPrice { get; init; }

    /// As in "P1M", a month.
    public string SubscriptionPeriod { get; init; } = "";

    public IReadOnlyDictionary<string, string> ManageRules { get; init; } = new Dictionary<string, string>();
    public IReadOnlyDictionary<string, string> CampaignProductDetails { get; init; } = new Dictionary<string, string>();
}

public sealed partial record Consumable
{
    public PurchaseStatus State { get; init; }
    public IReadOnlyDictionary<string, uint> Items { get; init; } = new Dictionary<string, uint>();
}
