/*
 * Asks a battle client's transport to flush and tells the outcome by a bool.
 */
namespace Game.Battle;

public partial interface IClientTransport
{
    bool Flush();
}
