/*
 * Hands out the client flow that came with the start arguments.
 */
namespace Game.Client;

public sealed partial class ClientLevelLoader
{
    public override ClientLevelFlow? GetClientFlow() => _startArgs.ClientFlow;
}
