/*
 * Carries what the game and its backend services exchange: consents, messages, products, purchases
 * and support requests. The records are filled through init-only properties, and their texts and
 * collections start empty, so a reader meets an empty value rather than null where nothing was
 * set. Nullable properties mark what may be missing. The support wrapper's methods have empty
 * bodies, so calling them changes nothing.
 */
namespace Game.Backend.Sdk;

public sealed partial record Consent
{
    public IReadOnlyList<string> Grants { get; init; } = [];
    public bool AnswerEnabled { get; init; } = true;
}

public sealed partial class Consents
{
    /// <summary>
    /// Worked out from _cache at each read, so there is no second flag to keep in step. A cache
    /// that is set counts as loaded whatever it holds.
    /// </summary>
    public static LocalCacheState CacheState => _cache is null ? LocalCacheState.NotChecked : LocalCacheState.Loaded;

    public enum LocalCacheState { NotChecked, NotPresent, Loaded }
}

public partial record ContentElement
{
    public string TypeDefinitionName { get; init; } = "";
}

public partial record Message
{
    /// <summary>
    /// Null means that no schedule came with the message, which differs from a schedule with both
    /// ends open.
    /// </summary>
    public MessageSchedule? Schedule { get; init; }
}

/// When a message is shown; a missing end is open.
public sealed record MessageSchedule(DateTimeOffset? StartTime, DateTimeOffset? EndTime);

public sealed partial class PlayerComm
{
    public enum MessageStatusUpdateMode { ReadUpToFeedIndex, ReadSingleMessage }
}

public sealed partial record PurchaseInfo
{
    public string StorePurchaseId { get; init; } = "";
    public string TransactionId { get; init; } = "";

    public IReadOnlyDictionary<string, string> ReceiptData { get; init; } = new Dictionary<string, string>();
}

public sealed partial record PurchaseMeta
{
    public bool IsPersonalized { get; init; }
}

public sealed partial class Session
{
    /// <summary>
    /// Replaces the callback set before; it does not add to it.
    /// </summary>
    public void SetAttachRequestedCallback(Action attachRequested) => _attachRequested = attachRequested;
}

public sealed partial record Product
{
    public string ProductType { get; init; } = "";
    public string LocalizedTitle { get; init; } = "";

    /// What it puts into the wallet, by name.
    public IReadOnlyDictionary<string, uint> Items { get; init; } = new Dictionary<string, uint>();

    /// <summary>
    /// Independent of EligibleForIntroductoryPrice: nothing here ties the two together, so test
    /// this for null even when the flag is true.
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
    /// <summary>
    /// Without an initializer this starts as the enum's zero value.
    /// </summary>
    public PurchaseStatus State { get; init; }
    public IReadOnlyDictionary<string, uint> Items { get; init; } = new Dictionary<string, uint>();
}

public sealed partial class SupportSDKWrapper
{
    public void AddChatTextFieldValue(string chat) { }

    public void DeleteChatTextFieldValue() { }

    public void SetCustomContextField(string key, string value) { }

    public void DeleteCustomContextField(string key) { }

    public void SetCustomFields(Dictionary<long, string> fields) { }

    public void OpenHelpCenter() { }

    public void ShowRequestList() { }
}
