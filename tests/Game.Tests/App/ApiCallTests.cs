using Engine;
using Game.Backend;
using Game.Floor;
using Google.Protobuf;
using Proto.Api.Game;

namespace Game.Tests.App;

public class ApiCallTests
{
    private static readonly byte[] Hello = new HelloResponse { Hello = "ho" }.ToByteArray();

    public static TheoryData<int, byte[], string, Session.State, Session.Error, string?> Replies => new()
    {
        { 200, [2, .. Hello], "", Session.State.Success, Session.Error.Ok, "ho" },
        { 200, [3, .. Snappier.Snappy.CompressToArray(Hello)], "", Session.State.Success, Session.Error.Ok, "ho" },
        { 200, Hello, "raw", Session.State.Success, Session.Error.Ok, "ho" },
        { 200, [2], "", Session.State.Success, Session.Error.Ok, "" },
        { 200, [], "", Session.State.Success, Session.Error.Ok, null },
        { 200, [7, 1], "", Session.State.Failed, Session.Error.Unknown, null },
        { 401, [], "", Session.State.Failed, Session.Error.NotAuthenticated, null },
        { 409, [], "", Session.State.Failed, Session.Error.LoginConflict, null },
        { 503, [], "", Session.State.Failed, Session.Error.Unknown, null },
    };

    [Theory]
    [MemberData(nameof(Replies))]
    public void A_reply_ends_the_call_as_its_status_and_framing_say(int status, byte[] body, string format, Session.State state, Session.Error error,
        string? text)
    {
        GameFiles.Folder = Directory.CreateTempSubdirectory().FullName;
        using var host = new Host();
        using var backend = new FakeBackend(status, body, format);
        var client = new APIClient(backend.Address);
        var call = client.Queue(Operations.Hello, new() { Hello = "hi" });
        _ = call.Task;      // who awaits a call gets no error screen
        Run(host, client, call);
        Assert.Equal((state, error, "77ab", text), (call.State, call.Error, call.CallId, call.Response?.Hello));
        Assert.Equal("ses=", backend.Cookies[0]);
    }

    [Fact]
    public void Calls_run_one_after_another_and_an_aborted_one_never_begins()
    {
        GameFiles.Folder = Directory.CreateTempSubdirectory().FullName;
        using var host = new Host();
        using var backend = new FakeBackend(200, [2]);
        var client = new APIClient(backend.Address);
        var ended = new List<string>();
        var first = client.Queue(Operations.Hello, new());
        var dropped = client.Queue(Operations.Ping, new());
        var last = client.Queue(Operations.Ping, new());
        first.OnSuccess = _ => ended.Add("first");
        dropped.OnSuccess = _ => ended.Add("dropped");
        last.OnSuccess = _ => ended.Add("last");
        dropped.Abort();
        Run(host, client, last);
        Assert.Equal(["first", "last"], ended);
        Assert.Equal((Session.State.Pending, 2), (dropped.State, backend.Cookies.Count));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]      // in the frame in which it was asked for
    public void An_aborted_exchange_tells_who_waits(bool hasBegun)
    {
        GameFiles.Folder = Directory.CreateTempSubdirectory().FullName;
        using var host = new Host();
        using var backend = new FakeBackend(200, [2]);
        var client = new APIClient(backend.Address);
        var call = client.Queue(Operations.Ping, new());
        var (told, task) = (Session.Error.Ok, call.Task);
        call.OnFailure = error =>
        {
            told = error;
            return OnFailureResult.RestartGame;      // nobody asks for that after an abort
        };
        if (hasBegun) client.Update();
        call.Abort();
        Run(host, client, call);
        Assert.Equal((Session.State.Failed, Session.Error.Aborted, true, 0), (call.State, told, task.IsCanceled, client.GetQueueSize()));
        Assert.Same(task, call.Task);
    }

    private static void Run(Host host, APIClient client, ApiCallBase until) => Assert.True(host.RunUntil(() =>
    {
        client.Update();
        return !until.KeepWaiting;
    }));
}
