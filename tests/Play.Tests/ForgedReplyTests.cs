/*
 * Touches the screen 300 times at random while the backend's replies are damaged by Forgery, and
 * collects the exceptions written to the console and the showings of "Oh no!". After such a
 * showing the test restarts and goes on, so one run can report several faults. The list must be
 * empty at the end.
 */
using Engine;

namespace Play.Tests;

/// Whatever a reply lacks or claims: it may cost the screen that asked, never the session.
public sealed class ForgedReplyTests
{
    /// By hand with others: FORGED=from-to.
    public static TheoryData<int> Seeds =>
        Environment.GetEnvironmentVariable("FORGED")?.Split('-') is [var from, var to]
            ? [.. Enumerable.Range(int.Parse(from), int.Parse(to) - int.Parse(from) + 1)] : [1, 2];

    [Theory]
    [MemberData(nameof(Seeds))]
    public void A_forged_reply_ends_no_session(int seed)
    {
        var past = new BackendPlayer((ulong)seed);
        for (int dungeon = 0; dungeon < 4; dungeon++) past.End(past.Start());
        past.Inventory.Player.Level = 13;
        past.Inventory.TutorialsSeen = ulong.MaxValue;
        // Raises a currency to 5000 or to its cap, whichever is less, and never lowers it: 200
        // held with a cap of 1000 becomes 1000.
        foreach (var held in past.Inventory.GameCurrencies) held.Count = Math.Max(held.Count, Math.Min(held.Cap, 5000));
        using var backend = new SpoiltBackend(past.Documents, time: new MovedClock(past.GetUtcNow()));
        using var player = new PlayerOfTheGame(backend.Address);
        player.ReachQuietMenu();

        // Touches and forgeries draw from separate generators, so the number of replies does not
        // change which random numbers the touches get.
        var (random, forger, thrown, paths) = (new Random(seed), new Random(seed), new List<string>(), new Queue<string>());
        backend.Forge = (path, reply) =>
        {
            if (path is "login" or "hello" || path.Contains('/') && path.StartsWith("/chat", StringComparison.Ordinal)
                || path.Contains("mpak", StringComparison.Ordinal) || reply.Length < 2 || reply[0] != 2)
                return reply;
            // Replies may be forged on several threads, and neither Random nor Queue bears that.
            // The queue keeps the last three paths for the report.
            lock (forger)
            {
                paths.Enqueue(path);
                if (paths.Count > 3) paths.Dequeue();
                return [2, .. Forgery.Of(reply.AsSpan(1), forger, forger.Next(1, 5))];
            }
        };
        EngineConsole.Written += Listen;
        try
        {
            for (int i = 0; i < 300; i++)
            {
                player.TouchSomething(random);
                if (!player.Sees("Oh no!")) continue;
                thrown.Add($"AFTER {string.Join(' ', paths)}");
                player.Press("Restart");
                player.ReachMenu();
            }
        }
        finally { EngineConsole.Written -= Listen; }
        Nothing.IsWrong(thrown);

        void Listen(string text, string stack, ConsoleKind kind)
        {
            if (kind == ConsoleKind.Exception) thrown.Add($"{text} {string.Join(' ', stack.Split('\n').Take(4))}");
        }
    }
}
