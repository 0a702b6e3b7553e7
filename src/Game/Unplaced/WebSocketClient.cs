using System.Net.WebSockets;
using Google.Protobuf;

namespace Game.Backend;

public sealed partial class WebSocketClient
{
    public void SendAsync(IMessage msg) => SendAsync(msg.ToByteArray());

    public async void SendAsync(byte[] data, int count = -1)
    {
        if (_socket is not { } socket) return;
        var send = Send();
        await EndOf(send);
        Log.SessionClient?.Log($"[websock] send complete. Uri={_uri} {StateOf(send)}");
        if (send.IsFaulted) Fail();

        // A socket that is not open raises at once instead of in its task.
        async Task Send() =>
            await socket.SendAsync(new ArraySegment<byte>(data, 0, count < 0 ? data.Length : count), WebSocketMessageType.Binary, true, CancellationToken.None);
    }
}
