/*
 * Base of the chat messages: it carries the id and gives subclasses empty hooks for changed
 * players and deletion.
 */
namespace Game.Meta;

public abstract partial class ChatMessage
{
    public ChatMessage SetMsgId(long msgId)
    {
        MsgId = msgId;
        return this;
    }

    public long MsgId { get; set; }
    public virtual void PatchPlayer(ChatPlayerInfo newInfo) { }
    public virtual void OnMessageDeleted() { }

    public void SetButtonEnabled(bool enable)
    {
        // Messages without a button ignore the call.
        if (_button is not null) _button.Interactable = enable;
    }
}
