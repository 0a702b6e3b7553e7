using Engine;
using Game.Tests.App;
using Game.Tests.Battle.Network;

// Tests start this program again where a battle needs two processes.
// By hand: `dotnet Game.Tests.dll attack 1000000` sends so many bad messages to a battle server,
// `files 1000` starts the game so often with damaged files and full disks (`files 1 SEED` repeats one start; a FOLDER behind it has another player's files),
// `crowd 1000 30` lets so many random players play against the local backend for so many days, `kill 100` kills it so often while it saves,
// `days 35` prints what somebody meets who comes back on each of these days.

switch (args)
{
    case ["battle-client", var kind, var port]:
        Console.WriteLine(RemotePlayer.Play(kind, int.Parse(port)));
        return 0;
    case ["attack", var count]:
        Console.WriteLine(Attack.Run(int.Parse(count)));
        return 0;
    case ["grant", var folder]:
        await KilledBackend.Grant(folder);
        return 0;
    case ["crowd", var players, var days]:
        Console.WriteLine(Crowd.PlayAll(int.Parse(players), int.Parse(days), Environment.ProcessorCount, out _) is { Count: > 0 } faults
            ? string.Join('\n', faults) : $"{players} players found nothing in {days} days.");
        return 0;
    case ["days", var count]:
        Console.WriteLine(Almanac.Print(int.Parse(count)));
        return 0;
    case ["kill", var count]:
        for (int i = 0; i < int.Parse(count); i++)
            Console.WriteLine($"{i + 1}: {KilledBackend.Try(Directory.CreateTempSubdirectory().FullName, Random.Shared.Next(1000)) switch { "" => "fine", var fault => fault }}");
        return 0;
    case ["files", var count, ..]:
        EngineConsole.Output = null;
        using (var files = new DamagedFiles(args.Length > 3 ? args[3] : null))
            for (int i = 0, first = args.Length > 2 ? int.Parse(args[2]) : Random.Shared.Next(1 << 30); i < int.Parse(count); i++)
                Console.WriteLine(files.Try(first + i) is { Length: > 0 } fault ? $"FAULT {fault}" : $"{first + i}: {files.Story}");
        return 0;
    default:
        return 0;
}
