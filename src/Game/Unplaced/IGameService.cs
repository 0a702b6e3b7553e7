/*
 * Answers two separate questions about a game service: whether it is authenticated, and whether it
 * supports logging out.
 */
namespace Game.Backend;

public partial interface IGameService
{
    bool LogoutSupported { get; }
    bool IsAuthenticated();
}
