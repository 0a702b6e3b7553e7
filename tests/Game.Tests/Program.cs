using Game.Tests.App;
using Game.Tests.Battle.Network;

// Tests start this program again where a battle needs two processes.
// By hand: `dotnet Game.Tests.dll attack 1000000` sends so many bad messages to a battle server.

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
    case ["kill", var count]:
        for (int i = 0; i < int.Parse(count); i++) Console.WriteLine($"{i + 1}: {KilledBackend.Try(Directory.CreateTempSubdirectory().FullName, Random.Shared.Next(1000)) switch { "" => "fine", var fault => fault }}");
        return 0;
    default:
        return 0;
}
