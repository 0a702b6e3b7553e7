namespace Game.Backend.Sdk;

public sealed partial class Chat
{
    public const int ProfanityErrorStatusCode = 470, DefaultQueryLimit = 100, MaxQueryLimit = 200;

    public enum MessageUpdateMode { SlowInterval, FastInterval }
    public enum ReportReason { Harassment, Profanity, UserNickname, UserAvatarPicture, Other }
    public enum Role { Admin, Moderator, Member, Guest }

    public sealed record Message
    {
        public string Id { get; init; } = "";
        public string ChannelId { get; init; } = "";
        public string? AuthorPlayerId { get; init; }
        public string? AuthorNickname { get; init; }
        public string Text { get; init; } = "";
        public string TranslatedText { get; init; } = "";
        public DateTimeOffset CreatedAt { get; init; }
        public bool Deleted { get; init; }
        public IReadOnlyDictionary<string, string> Properties { get; init; } = new Dictionary<string, string>();
    }

    public sealed record PlayerChannel(string ChannelId, DateTimeOffset ReadMarker, Role Role);
    public sealed record InvitedToChannel(string ChannelId, DateTimeOffset InvitedAt);
    public sealed record MessagesReceivedEventData(string ChannelId, IReadOnlyList<Message> Messages);

    public class OperationResult
    {
        public Exception? Exception { get; init; }
        public virtual bool Successful => Exception is null;
        public bool IsHttpError => Exception is ChatException { Status: not 0 };
        public bool IsNetworkError => Exception is ChatException { Status: 0 };

        public static implicit operator bool(OperationResult result) => result.Successful;
    }

    public sealed class CreateMessageResult : OperationResult
    {
        public string MessageId { get; init; } = "";
    }

    public sealed class GetPlayerChannelsResult : OperationResult
    {
        public IReadOnlyList<PlayerChannel> PlayerChannels { get; init; } = [];
        public IReadOnlyList<InvitedToChannel> InvitedToChannels { get; init; } = [];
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
