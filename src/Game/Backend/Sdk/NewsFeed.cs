/*
 * Holds feed messages and their content elements as records. LocalNews fills them, and PlayerComm
 * keeps them, replaces them with changed copies when they are read, and sets the FilePath of
 * assets.
 */
namespace Game.Backend.Sdk;

public partial record Message
{
    public string Name { get; init; } = "";
    public string Id { get; init; } = "";
    public IReadOnlyList<ContentElement> ContentElements { get; init; } = [];
    public IReadOnlyDictionary<string, string> Properties { get; init; } = new Dictionary<string, string>();

    /// <summary>
    /// The list is new but its elements are the message's own, so a FilePath set on one of them
    /// stays with the message.
    /// </summary>
    public IReadOnlyList<AssetContentElement> GetAssetContentElements() => [.. ContentElements.OfType<AssetContentElement>()];
    public IReadOnlyList<TextContentElement> GetTextContentElements() => [.. ContentElements.OfType<TextContentElement>()];
}

public sealed record FeedMessage : Message
{
    public string FeedId { get; init; } = "";
    public long FeedPosition { get; init; }
    public bool IsFeedIndexRead { get; init; }
    public bool IsMessageRead { get; init; }
    public DateTimeOffset CreationTime { get; init; }
    /// <summary>
    /// Follows the feed index, not IsMessageRead: marking a later message covers the earlier ones
    /// too.
    /// </summary>
    public bool MarkedAsRead => IsFeedIndexRead;
}

public enum ContentElementType { Link, Text, Reward, Asset, Survey, Custom }

public partial record ContentElement
{
    public string Name { get; init; } = "";
    public ContentElementType Type { get; init; }
    public IReadOnlyDictionary<string, string> Properties { get; init; } = new Dictionary<string, string>();
}

public sealed record TextContentElement : ContentElement
{
    public string Value { get; init; } = "";
}

public sealed record AssetContentElement : ContentElement
{
    public long Size { get; init; }
    public string Id { get; init; } = "";
    public string CdnUrl { get; init; } = "";
    public string MimeType { get; init; } = "";
    public string FilePath { get; set; } = "";
    /// <summary>
    /// Tells only that a path was set; it does not look for the file.
    /// </summary>
    public bool IsLoaded => FilePath.Length > 0;
}
