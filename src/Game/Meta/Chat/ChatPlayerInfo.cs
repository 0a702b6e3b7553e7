/*
 * Holds the name, icon and frame under which a chat box shows a player, and tells whether newer
 * data differs from them.
 */
using Game.Floor;
using Proto.OrrishChat;

namespace Game.Meta;

/// A player whom a box of the chat names. An invalid icon or frame stands for none.
public partial record struct ChatPlayerInfo
{
    public string id, displayName;
    public PlayerIconEnum iconId;
    public PlayerIconFrameEnum frameId;

    public ChatPlayerInfo(string id, string displayName, ChatUserMessageData? messageData)
    {
        (this.id, this.displayName) = (id, displayName);
        // Without message data both ids become the invalid value, which the comparison below
        // skips.
        iconId = (PlayerIconEnum)(messageData?.PlayerIconIdV2 ?? VantorTools.InvalidEnumValueId);
        frameId = (PlayerIconFrameEnum)(messageData?.PlayerIconFrameIdV2 ?? VantorTools.InvalidEnumValueId);
    }

    /// <summary>
    /// The check has a direction: invalid pictures in the argument don't count as a change. With
    /// equal names and an invalid new icon and frame, the answer is false.
    /// </summary>
    public readonly bool AnythingChanged(ChatPlayerInfo info) =>
        info.displayName != displayName || !info.iconId.IsInvalid && info.iconId != iconId || !info.frameId.IsInvalid && info.frameId != frameId;

    public readonly bool AnythingChanged(string displayName, ChatUserMessageData? data) => AnythingChanged(new ChatPlayerInfo(id, displayName, data));
}
