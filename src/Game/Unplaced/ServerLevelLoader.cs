/*
 * Answers that there is no client flow on the server, so callers must expect null.
 */
using Game.Client;

namespace Game.Battle;

public sealed partial class ServerLevelLoader
{
    public override ClientLevelFlow? GetClientFlow() => null;
}
