using Engine.Ui;
using Game.Ui;

namespace Game.Meta;

public abstract partial class ChatMessage
{
    public ChatMessage SetMsgId(long msgId)
    {
        MsgId = msgId;
        return this;
    }
}
