/*
 * Offers one entry point each for join, leave and kick messages; all three pass through Setup,
 * differ in the message type alone and return its result for chaining.
 */
namespace Game.Meta;

public sealed partial class ChatJoinLeaveMessage
{
    public ChatJoinLeaveMessage SetupJoinMessage(string playerId, string playerDisplayName) => Setup(MessageType.Join, playerId, playerDisplayName);

    public ChatJoinLeaveMessage SetupLeaveMessage(string playerId, string playerDisplayName) => Setup(MessageType.Leave, playerId, playerDisplayName);

    public ChatJoinLeaveMessage SetupKickMessage(string playerId, string playerDisplayName) => Setup(MessageType.Kick, playerId, playerDisplayName);
}
