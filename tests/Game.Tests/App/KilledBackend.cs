using System.Diagnostics;
using Engine;
using LocalBackend;
using Proto;
using Proto.Api.Game;
using Google.Protobuf;

namespace Game.Tests.App;

/// A backend that grants without a pause until somebody kills it. By hand: `dotnet Game.Tests.dll kill 100`.
internal static class KilledBackend
{
    /// In the process that will be killed: says each grant once it was answered.
    public static async Task Grant(string folder)
    {
        EngineConsole.Output = null;
        using var backend = await BackendServer.Start(folder, Path.Combine(ContentIndex.Default.Folder!, "world"));
        using var client = new HttpClient { BaseAddress = new Uri(backend.Address + "api/") };
        client.DefaultRequestHeaders.Add(BackendServer.KeyHeader, backend.Key);
        var login = LoginResponse.Parser.ParseFrom((await Post("login", new LoginRequest())).AsSpan(1).ToArray());
        client.DefaultRequestHeaders.Add("Cookie", "ses=" + login.Cookie);
        for (int id = 1; id < 4000; id++)
        {
            await Post("completed_story", new CompletedStoryRequest { StoryIds = { (StoryId)id } });
            Console.WriteLine(id);
        }

        async Task<byte[]> Post(string path, IMessage message) =>
            await (await client.PostAsync(path, new ByteArrayContent(message.ToByteArray()))).Content.ReadAsByteArrayAsync();
    }

    /// What is wrong afterwards; empty when nothing is.
    public static string Try(string folder, int milliseconds)
    {
        var start = new ProcessStartInfo(Environment.ProcessPath!.Contains("dotnet") ? Environment.ProcessPath! : "dotnet",
            [typeof(KilledBackend).Assembly.Location, "grant", folder]) { RedirectStandardOutput = true };
        using var process = Process.Start(start)!;
        int granted = 0;
        if (process.StandardOutput.ReadLine() is not { } first) return "The backend did not grant anything.";
        granted = int.Parse(first);
        using var killer = new Timer(_ => process.Kill(), null, milliseconds, Timeout.Infinite);
        while (process.StandardOutput.ReadLine() is { } line)
            if (int.TryParse(line, out int id)) granted = id;
        process.WaitForExit();

        using var store = new PlayerStore(folder);
        if (Directory.GetFiles(folder, "*damaged*").Length > 0 || store.Load("") is not { } documents) return "The documents are gone or damaged.";
        var seen = documents.State.SnapshotUpdate.Inventory.StoriesSeenBitmask;
        return Enumerable.Range(1, granted).All(id => (seen[id / 64] >> id % 64 & 1) == 1) ? "" : $"Something up to grant {granted} is lost.";
    }
}
