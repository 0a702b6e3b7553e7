/*
 * Holds the default port number for connections.
 */
namespace Game.Battle;

public static partial class ProjConnectionConfig
{
    public const int DefaultPort = 17002;
}
