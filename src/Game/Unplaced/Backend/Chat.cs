/*
 * Holds the chat client's limits and data types. Lists and texts given a default here start out
 * empty, so readers need no null check for an unset one.
 */
namespace Game.Backend.Sdk;

public sealed partial class Chat
{
    public const int ProfanityErrorStatusCode = 470, DefaultQueryLimit = 100, MaxQueryLimit = 200;

    public sealed record InvitedToChannel(string ChannelId, DateTimeOffset InvitedAt);

    public sealed partial record Message
    {
        public string TranslatedText { get; init; } = "";

        public bool Deleted { get; init; }
    }

    public partial class OperationResult
    {
        /// <summary>
        /// A ChatException with status 470 is an HTTP error and one with 0 a network error; other
        /// exceptions are neither.
        /// </summary>
        public bool IsHttpError => Exception is ChatException { Status: not 0 };
        public bool IsNetworkError => Exception is ChatException { Status: 0 };
    }

    public sealed partial class GetPlayerChannelsResult
    {
        public IReadOnlyList<InvitedToChannel> InvitedToChannels { get; init; } = [];
    }
}
