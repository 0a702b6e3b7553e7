/*
 * Fuzzes a server with altered messages while two honest clients play on it, and throws if their
 * play, a foreign hero or the memory suffers. The attacker logs in with the cookie of client 2,
 * who owns the prey, so it may hit the prey but not the hero. Samples gives well-formed messages,
 * Mutate spoils most of them, and Play moves the host, the server and the honest clients on
 * together. The result is a line of figures.
 */
using System.Diagnostics;
using Engine;
using Game.Battle;

namespace Game.Tests.Battle.Network;

/// Random and mutated messages against a server on which others play.
public static class Attack
{
    private const int MessagesAFrame = 100;
    private const long MostGrowth = 32 << 20;

    /// <summary>
    /// The console output is static, so it is silenced for the run and put back even when the run
    /// throws. The seed makes the choice of messages repeatable.
    /// </summary>
    public static string Run(int count, int seed = 1)
    {
        var output = EngineConsole.Output;
        EngineConsole.Output = null;
        try
        {
            using var host = new Host();
            return Run(host, count, new Random(seed));
        }
        finally { EngineConsole.Output = output; }
    }

    private static string Run(Host host, int count, Random random)
    {
        var transport = new LocalServerTransport();
        var server = new ServerSide(true, transport);
        var (hero, prey) = (server.Add("hero", 0), server.Add("prey", (ClientId)2));
        var honest = new[] { ClientSide.Of(server, 0), ClientSide.Of(server, 1) };
        // Lets the honest clients log in and receive both pieces before the attack and the memory
        // count begin.
        Play(60);
        var samples = Samples(hero, prey);
        var watch = Stopwatch.StartNew();
        long before = GC.GetTotalMemory(true);
        int logins = 0;

        LocalEndpointConnection? attacker = null;
        for (int sent = 1; sent <= count; sent++)
        {
            // Holds for the first message and again whenever the server has hung up, so the attack
            // goes on over a new connection.
            if (attacker is not { Connected: true })
            {
                transport.ConnectToClient(attacker = new LocalEndpointConnection());
                if (random.Next(4) > 0) attacker.PushClient2ServerSegment(samples[0]);      // else it stays a stranger
                logins++;
            }
            attacker.PushClient2ServerSegment(Mutate(samples[random.Next(samples.Length)], random));
            server.Endpoint.Update();      // one by one: a dropped connection hears no second message
            // Replies are thrown away, or they would pile up and count as grown memory.
            while (attacker.PopServer2ClientSegment(out _)) { }
            if (sent % MessagesAFrame != 0) continue;

            Play(1);
            prey.Forget();      // the attacker may hit what is its own
            foreach (var client in honest) client["prey"]!.Forget();
        }

        // The hero's hits are not forgotten during the attack, unlike the prey's, so any hit
        // counted here came from the attacker. The honest hit sent next must then arrive as
        // exactly one more, on the server and on both clients.
        int hits = hero.Hits.Count;
        honest[0]["hero"]!.BuildCommand(Piece.CmdHit).WriteInt(123).Send();
        Play(60);
        long grown = 0;
        // Measures anew until the growth is at most 32 MB or the wait ends; the last measurement
        // is the one judged below.
        RealTime.Until(() => (grown = GC.GetTotalMemory(true) - before) <= MostGrowth);      // what earlier tests left goes in time
        if (hero.Hits.Count != hits + 1
            || honest.Any(client => !client["hero"]!.Hits.SequenceEqual(hero.Hits) || client.Endpoint.State != ClientEndpoint.ConnectState.Connected))
            throw new InvalidOperationException("The honest clients no longer play.");
        if (hits > 0) throw new InvalidOperationException("The attacker hit somebody else's hero.");
        if (grown > MostGrowth) throw new InvalidOperationException($"Memory grew by {grown >> 20} MB.");
        return $"{count} messages in {watch.Elapsed.TotalSeconds:F1} s, {logins} connections, {grown >> 10} KB more memory";

        void Play(int frames)
        {
            for (int i = 0; i < frames; i++)
            {
                host.Step(1 / 60f);
                server.Endpoint.Update();
                foreach (var client in honest) client.Endpoint.UpdateNetwork();
            }
        }
    }

    /// What a client may rightly say, the login first.
    private static byte[][] Samples(Piece hero, Piece prey)
    {
        // The login must stay first, because Run sends it by its index. The hit and the despawn
        // aimed at the hero are well formed but concern a piece that the attacker does not own.
        return
        [
            Message(new LoginReqCmd(ServerSide.CookieOf(2), 0)),
            Message(new ObjCmdCall(hero.SyncedObjectId, Piece.CmdHit)),
            Message(new ObjCmdCall(prey.SyncedObjectId, Piece.CmdHit)),
            Message(new ObjCmdCallWithNetworkTime(prey.SyncedObjectId, Piece.CmdHit)),
            Message(new PingCmd(5, 6)),
            Message(new ObjCmdDespawn(hero.SyncedObjectId)),
        ];

        static byte[] Message<T>(T cmd) where T : struct, ICmd
        {
            var writer = new TypedBinaryWriter();
            writer.PackCmd(cmd);
            writer.WriteInt(5);
            return writer.ArraySegment.ToArray();
        }
    }

    private static byte[] Mutate(byte[] message, Random random)
    {
        // Works on a copy, since the samples are used again. Of the five draws only four have a
        // case, so about one message in five goes out unchanged.
        byte[] mutated = [.. message];
        switch (random.Next(5))
        {
            case 0:      // noise
                mutated = new byte[random.Next(40)];
                random.NextBytes(mutated);
                break;
            case 1:      // cut off
                mutated = mutated[..random.Next(mutated.Length)];
                break;
            case 2:      // grown in the middle
                int at = random.Next(mutated.Length);
                // Four bytes of 255 are pushed in: 1, 2 split at 1 becomes 1, 255, 255, 255, 255,
                // 2.
                mutated = [.. mutated[..at], 255, 255, 255, 255, .. mutated[at..]];
                break;
            case 3:      // other bytes here and there
                for (int i = random.Next(1, 4); i > 0; i--) mutated[random.Next(mutated.Length)] = (byte)random.Next(256);
                break;
        }
        return mutated;
    }
}
