/*
 * Runs a WebSocketClient against a local HttpListener and checks that split messages arrive whole
 * and in order, even after a callback throws. The server task waits for the client's greeting,
 * sends three messages and closes; the host is run until the client reports the loss.
 */
using System.Net;
using System.Net.WebSockets;
using Engine;
using Game.Backend;
using Google.Protobuf;
using Proto.Api.Game;

namespace Game.Tests.App;

public class WebSocketClientTests
{
    [Fact]
    public void Messages_arrive_whole_whatever_their_size_and_their_readers_do()
    {
        using var host = new Host();
        using var server = new HttpListener();
        int port = Ports.Free();
        server.Prefixes.Add($"http://127.0.0.1:{port}/");
        server.Start();
        string cookie = "";
        var served = Task.Run(async () =>
        {
            var context = await server.GetContextAsync();
            cookie = context.Request.Headers["Cookie"]!;
            using var socket = (await context.AcceptWebSocketAsync(null)).WebSocket;
            // The greeting goes out from OnConnectSuccess, so its arrival shows that the callback
            // ran.
            var asked = await socket.ReceiveAsync(new byte[64], CancellationToken.None);
            Assert.True(asked.EndOfMessage);
            foreach (int size in new[] { 3, 20000, 5 })
            {
                byte[] message = new HelloResponse { Hello = new string('x', size) }.ToByteArray();
                // The first frame carries only two bytes and isn't marked as the end, so a client
                // that parses frame by frame would fail.
                await socket.SendAsync(message.AsMemory(0, 2), WebSocketMessageType.Binary, false, CancellationToken.None);
                await socket.SendAsync(message.AsMemory(2), WebSocketMessageType.Binary, true, CancellationToken.None);
            }
            await socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, "", CancellationToken.None);
        });

        var client = new WebSocketClient(new Uri($"ws://127.0.0.1:{port}/api/ws/mm/watch"), "biscuit", []);
        var sizes = new List<int>();
        bool isLost = false;
        client.OnConnectSuccess = () => client.SendAsync(new HelloRequest { Hello = "hi" });
        client.OnNetworkError = () => isLost = true;
        client.OnRecv = message =>
        {
            sizes.Add(message.As<HelloResponse>().Hello.Length);
            // Thrown at the first message only; the two after it must still arrive.
            if (sizes.Count == 1) throw new InvalidOperationException("The reader stumbles.");
        };
        // The server closes after its last message, so the loss marks the end of the traffic.
        Assert.True(host.RunUntil(() => isLost));
        Assert.Equal([3, 20000, 5], sizes.Take(3));
        Assert.Equal("ses=biscuit", cookie);
        Assert.True(host.RunUntil(() => served.IsCompleted));
        // Brings up a failed assertion inside the server task, which would otherwise pass
        // unnoticed.
        Assert.Null(served.Exception);
    }
}
