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
    default:
        return 0;
}
