/*
 * Distinguishes marking messages as read up to a feed index from marking a single one.
 */
namespace Game.Backend.Sdk;

public sealed partial class PlayerComm
{
    public enum MessageStatusUpdateMode { ReadUpToFeedIndex, ReadSingleMessage }
}
