/*
 * Checks that a redirect in the login reply moves the game to another backend and outlasts a
 * restart, while an unencrypted address or the backend's own ends in error C7. Ask has to set the
 * reply before the frames run in which the game logs in.
 */
using Game.App;
using Game.Backend;
using Proto;
using Proto.Api.Game;
using Action = Proto.LoginAction.Types.Action;

namespace Play.Tests;

/// What a backend may ask for before it lets the player in.
public sealed class LoginActionTests : IDisposable
{
    private readonly SpoiltBackend _backend = new();

    public void Dispose()
    {
        // The redirect is static and would send the next test's game to a backend that is gone.
        Player.ClearTempRedirect();
        _backend.Dispose();
    }

    [Fact]
    public void A_moved_backend_is_followed_and_remembered()
    {
        using var moved = new SpoiltBackend();
        using var player = new PlayerOfTheGame(_backend.Address);
        Ask(Action.Redirect, moved.Address);
        player.ReachMenu();
        Assert.Equal(moved.Address, Player.EffectiveServerUrl);
        Init.Instance!.AddDelayedAction(() => Init.RestartGame("test", true));
        // Without this wait ReachMenu would return at once, still in the old menu.
        player.Until(() => !player.IsInMenu, "A new start");
        player.ReachMenu();
        Assert.Equal(moved.Address, Player.EffectiveServerUrl);
    }

    [Theory]
    [InlineData("http://192.0.2.1/")]       // the player's token would travel in the open
    [InlineData("self")]                    // round in circles
    public void Nobody_is_sent_astray(string address)
    {
        using var player = new PlayerOfTheGame(_backend.Address);
        Ask(Action.Redirect, address == "self" ? _backend.Address : address);
        player.Until(() => player.Sees("Error Code: C7"), "C7");
    }

    /// <summary>
    /// Null leaves a path to the backend's usual answer.
    /// </summary>
    private void Ask(Action action, string address) => _backend.Spoil = path => path != "login" ? null : SpoiltBackend.Reply.Of(new LoginResponse
    {
        Error = LoginError.Ok, LoginAction = new LoginAction { Action = action, Url = address },
    });
}
