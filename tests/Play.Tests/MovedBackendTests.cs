/*
 * Follows a redirect given at login from one backend to another, and checks that the game still
 * uses the new address after a restart.
 */
using Game.Backend;
using Game.Floor;
using Proto;
using Proto.Api.Game;

namespace Play.Tests;

public sealed class MovedBackendTests : IDisposable
{
    /// <summary>
    /// Static state: a redirect left behind would lead later tests away from their own backend.
    /// </summary>
    public void Dispose() => Player.ClearTempRedirect();

    [Fact]
    public void A_moved_backend_is_followed_and_remembered()
    {
        using SpoiltBackend old = new(), moved = new();
        old.Spoil = path => path != "login" ? null : SpoiltBackend.Reply.Of(new LoginResponse
        {
            Error = LoginError.Ok, LoginAction = new() { Action = LoginAction.Types.Action.Redirect, Url = moved.Address },
        });
        using var player = new PlayerOfTheGame(old.Address);
        player.ReachMenu();
        Assert.Equal(moved.Address, Player.EffectiveServerUrl);

        Shell.Instance!.AddDelayedAction(() => Shell.RestartGame("test", true));
        // The restart is delayed, so the old menu must go first, or ReachMenu would be content
        // with it.
        player.Until(() => !player.IsInMenu, "A new start");
        player.ReachMenu();
        Assert.Equal(moved.Address, Player.EffectiveServerUrl);
    }
}
