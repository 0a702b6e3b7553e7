using Google.Protobuf;
using Proto;
using Proto.Api.Game;

namespace Game.Meta;

/// How the events' screens ask the backend: the game waits, and a refusal is told and changes nothing.
internal static class EventCalls
{
    public static void Send<TRequest, TReply>(ApiCall<TRequest, TReply> call, Func<TReply, ResponseError?> errorOf, Action<TReply> done, Action? refused = null)
        where TRequest : class, IMessage where TReply : class, IMessage, new()
    {
        var actions = Shell.Instance!.GameActions;
        actions.Queue(WaitFor(call, errorOf, done, refused));
        actions.Start(false);
    }

    /// For rewards that are shown while the backend answers.
    public static GameActionBase WaitFor<TRequest, TReply>(ApiCall<TRequest, TReply> call, Func<TReply, ResponseError?> errorOf, Action<TReply> done, Action? refused = null)
        where TRequest : class, IMessage where TReply : class, IMessage, new() =>
        new GameActionWaitForServer<ApiCall<TRequest, TReply>>(call, (answered, action) =>
        {
            var reply = answered.Response!;
            if (errorOf(reply) is { Error: not Error.Ok } error)
            {
                refused?.Invoke();
                action.QueueFront(new GameActionWaitForModal(ErrorBroker.ReportServerError(error, answered)));
            }
            else done(reply);
        }, (_, _) => refused?.Invoke());
}
