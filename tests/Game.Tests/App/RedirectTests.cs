/*
 * Checks that a login reply cannot send the player anywhere it likes: plain http to another host
 * is refused, and a backend that redirects to itself is given up after five times.
 */
using Engine;
using Game.Backend;
using Game.Floor;
using Google.Protobuf;
using Proto;
using Proto.Api.Game;
using Game.Tests.App;

[Collection("Player")]
public sealed class RedirectTests : IDisposable
{
    /// <summary>
    /// The redirect is static state of Player and would otherwise reach into the next test.
    /// </summary>
    public void Dispose() => Player.ClearTempRedirect();

    [Theory]
    [InlineData("http://192.0.2.1/", "unsafe address")]      // the player's token would travel in the open
    [InlineData("", "more than 5 times")]                    // back to the same backend
    public void Nobody_is_sent_astray(string address, string fault)
    {
        // The port is chosen before the backend starts, because the reply has to contain the
        // backend's own address.
        int port = Ports.Free();
        var reply = new LoginResponse { Error = LoginError.Ok,
            LoginAction = new() { Action = LoginAction.Types.Action.Redirect, Url = address.Length > 0 ? address : $"http://127.0.0.1:{port}/" } };
        using var backend = new FakeBackend(200, [2, .. reply.ToByteArray()], port: port);
        using var made = new MadeUpPlayer(server: backend.Address);
        made.Player.LoginAsync();
        // The condition never becomes true, so only the exception can end the wait as the test
        // wants.
        var error = Assert.ThrowsAny<SomethingWentWrongException>(() => Host.Current.RunUntil(() =>
        {
            made.Player.APIClient.Update();
            return false;
        }));
        Assert.Contains(fault, error.Message);
    }
}
