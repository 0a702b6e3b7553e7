/*
 * Runs the level-up action against an HTTP listener in the same process and counts the requests it
 * makes. The test points a made-up player's client at the listener, queues one action and steps
 * the host until the sequencer is done. Meanwhile Answer replies to each request with a level one
 * above the number of requests so far.
 */
using System.Net;
using System.Net.Sockets;
using Engine;
using Game.Floor;
using Game.Meta;
using Google.Protobuf;
using Proto.Api.Game;

[Collection("Player")]
public class PlayerLevelUpTests
{
    [Theory]
    [InlineData(true, 2, 3)]        // two levels, one after the other
    [InlineData(false, 1, 1)]       // a reply that raises nothing is not asked for again
    public void The_player_rises_as_far_as_the_experience_goes(bool bringsInventory, int calls, int level)
    {
        using var server = new HttpListener();
        string address = Listen(server);
        // The 200 experience meets the two entries of 100 but not the 900 after them, and the
        // replies take none of it away, so the player stops at level 3.
        using var player = new MadeUpPlayer(made => made.World.PlayerProfileSettings[0].PlayerLevelUpSettings.LevelUpXpRequirements.Add([100, 100, 900, 900]),
            server: address);
        player.Has(MadeUpPlayer.PlayerXp, 200);

        int asked = 0;
        // Not awaited: it runs up to its first wait and goes on as requests come in, until the
        // listener is disposed.
        _ = Answer();
        var actions = new GameActionSequencer();
        actions.Queue(new GameActionPlayerLevelUpAll());
        actions.Start(true);
        Assert.True(Host.Current.RunUntil(() =>
        {
            player.Player.APIClient.Update();
            actions.Update();
            return !actions.IsRunning;
        }));
        Assert.Equal((calls, level), (asked, player.Player.Inventory.Player.Level));

        async Task Answer()
        {
            while (server.IsListening)
            {
                var context = await server.GetContextAsync();
                asked++;
                var reply = new PlayerLevelUpResponse { NewLevel = asked + 1 };
                // Without an inventory in the reply the player stays at level 1, and the action
                // must end after that one request.
                if (bringsInventory)
                {
                    reply.NewInventory = player.Inventory.Clone();
                    reply.NewInventory.Player.Level = asked + 1;
                }
                context.Response.OutputStream.Write([2, .. reply.ToByteArray()]);
                context.Response.Close();
            }
        }
    }

    private static string Listen(HttpListener server)
    {
        // Port 0 lets the system pick a free port. The probe has to let go of it before the HTTP
        // listener, whose prefix needs a definite number, can take it.
        using var free = new TcpListener(IPAddress.Loopback, 0);
        free.Start();
        string address = $"http://127.0.0.1:{((IPEndPoint)free.LocalEndpoint).Port}/";
        free.Stop();
        server.Prefixes.Add(address);
        server.Start();
        return address;
    }
}
