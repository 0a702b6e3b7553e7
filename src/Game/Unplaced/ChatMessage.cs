namespace Game.Meta;

public abstract partial class ChatMessage
{
    public ChatMessage SetMsgId(long msgId)
    {
        MsgId = msgId;
        return this;
    }
}
