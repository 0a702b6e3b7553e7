/*
 * Holds the data that Chat hands to its callers. Operations return a result with its Exception set
 * when the request fails, so callers test the result before they use its id or list, which stay
 * empty on failure. Messages and channels are built from the server's JSON, with empty defaults
 * for what is missing.
 */
namespace Game.Backend.Sdk;

public sealed partial class Chat
{
    public enum MessageUpdateMode { SlowInterval, FastInterval }
    /// <summary>
    /// ReportMessage sends the reason as its number, so reordering these changes what the server
    /// receives.
    /// </summary>
    public enum ReportReason { Harassment, Profanity, UserNickname, UserAvatarPicture, Other }
    public enum Role { Admin, Moderator, Member, Guest }

    public sealed partial record Message
    {
        public string Id { get; init; } = "";
        public string ChannelId { get; init; } = "";
        public string? AuthorPlayerId { get; init; }
        public string? AuthorNickname { get; init; }
        public string Text { get; init; } = "";
        public DateTimeOffset CreatedAt { get; init; }
        public IReadOnlyDictionary<string, string> Properties { get; init; } = new Dictionary<string, string>();
    }

    public sealed record PlayerChannel(string ChannelId, DateTimeOffset ReadMarker, Role Role);
    public sealed record MessagesReceivedEventData(string ChannelId, IReadOnlyList<Message> Messages);

    public partial class OperationResult
    {
        /// <summary>
        /// A ChatException when the request failed or was refused, or a JsonException when the
        /// reply could not be read.
        /// </summary>
        public Exception? Exception { get; init; }
        public virtual bool Successful => Exception is null;

        /// <summary>
        /// Lets a caller write if (result); a null result throws here.
        /// </summary>
        public static implicit operator bool(OperationResult result) => result.Successful;
    }

    public sealed class CreateMessageResult : OperationResult
    {
        public string MessageId { get; init; } = "";
    }

    public sealed partial class GetPlayerChannelsResult : OperationResult
    {
        public IReadOnlyList<PlayerChannel> PlayerChannels { get; init; } = [];
    }

    public sealed class ReportMessageResult : OperationResult
    {
        public string ReportId { get; init; } = "";
    }

    /// `status` is 0 when nobody answered.
    public sealed class ChatException(int status, string message) : Exception(message)
    {
        public int Status { get; } = status;
    }
}
