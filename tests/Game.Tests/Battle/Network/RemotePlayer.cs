/*
 * Runs a client in a process of its own, so that a test can play over a real connection. The
 * constructor starts this same assembly with the kind of transport and the port, and Play is the
 * client's side of it. The test steers the player through hits on its hero and then reads its
 * output through Sees, which waits until the player has left.
 */
using System.Diagnostics;
using Engine;
using Game.Battle;

namespace Game.Tests.Battle.Network;

/// A player in another process. It hits its hero once, comes back anew when its hero is hit with 500, and says in the end what it saw.
public sealed class RemotePlayer : IDisposable
{
    public const int ComeBack = 500, Greeting = 77;

    private const int LongestBattle = 120_000;      // milliseconds

    private readonly Process _process;
    private readonly Task<string> _output, _errors;

    public RemotePlayer(string kind, int port)
    {
        var start = new ProcessStartInfo(Environment.GetEnvironmentVariable("DOTNET_HOST_PATH") ?? "dotnet") { RedirectStandardOutput = true,
            RedirectStandardError = true };
        // The arguments go in one by one, so a path with spaces needs no quotes.
        foreach (string argument in new[] { typeof(RemotePlayer).Assembly.Location, "battle-client", kind, $"{port}" }) start.ArgumentList.Add(argument);
        _process = Process.Start(start)!;
        // Both streams are read from the start, as a process that fills an unread pipe would hang.
        _output = Task.Run(_process.StandardOutput.ReadToEnd);
        _errors = Task.Run(_process.StandardError.ReadToEnd);
    }

    /// What it saw, once it has left.
    public string Sees => _output.Wait(LongestBattle) ? _output.Result.Trim() : "The player does not leave.";

    /// Why a test waits for it in vain.
    public string Trouble =>
        _process.HasExited ? $"The player left with {_process.ExitCode}, saw \"{Sees}\" and said: {_errors.Result}" : "The player is still there.";

    public void Dispose()
    {
        if (!_process.HasExited) _process.Kill();
        _process.Dispose();
    }

    public static string Play(string kind, int port)
    {
        // Logs go to the error stream, where Trouble finds them, and stay out of the output that
        // Sees returns.
        Game.Battle.Quorvel.Logger.Log = Game.Battle.Quorvel.Logger.LogWarning = Console.Error.WriteLine;
        using var host = new Host();
        var client = TransportTests.Join(kind, 0, port);
        var (hasGreeted, isBack) = (false, false);
        // Each continue below still passes through the sleep, which is as long as the 0.005 s that
        // the host steps.
        for (var watch = Stopwatch.StartNew(); watch.ElapsedMilliseconds < LongestBattle
            && client.Endpoint.State != ClientEndpoint.ConnectState.Disconnected; Thread.Sleep(5))
        {
            host.Step(0.005f);
            client.Endpoint.UpdateNetwork();
            if (client["hero"] is not { } hero) continue;

            if (!hasGreeted) hero.BuildCommand(Piece.CmdHit, true).WriteInt(Greeting).Send();
            // Stays true after the return, so the greeting is sent only once although the client
            // is a new one.
            hasGreeted = true;
            // The server's hero keeps its 500, so the new client sees it too. Without isBack it
            // would leave and return forever.
            if (isBack || !hero.Hits.Contains(ComeBack)) continue;
            isBack = true;
            client.Endpoint.Disconnect();
            // From here on the loop asks the new client for its state, so the end of the old one
            // does not end the battle.
            client = TransportTests.Join(kind, 0, port);
        }
        return client.Sees;
    }
}
