using Google.Protobuf;
using Google.Protobuf.Reflection;
using Proto;

namespace Game.Backend;

/// The one way to ask the backend. A refusal is told, and what the reply says of the player's documents is taken over before the caller goes on.
/// `done` hears of success alone. `refused` takes the refusals that it knows and answers true; `failed` puts things back after all others.
/// `takesOver` off leaves the documents to the caller, who shows something first and then calls `Player.TakeOver`.
public static class Ask
{
    /// The game waits for the reply, behind what it does already.
    public static void Backend<TReq, TResp>(ApiCall<TReq, TResp> call, Action<TResp>? done = null, Func<Error, TResp, bool>? refused = null, Action? failed = null, bool takesOver = true)
        where TReq : class, IMessage where TResp : class, IMessage, new()
    {
        var actions = Shell.Instance!.GameActions;
        actions.Queue(InTurn(call, done, refused, failed, takesOver));
        actions.Start(false);
    }

    /// To be put into a queue where it belongs.
    public static GameActionBase InTurn<TReq, TResp>(ApiCall<TReq, TResp> call, Action<TResp>? done = null, Func<Error, TResp, bool>? refused = null, Action? failed = null, bool takesOver = true)
        where TReq : class, IMessage where TResp : class, IMessage, new() =>
        GameActionWaitForServer.New(call, action => Hear(call, done, refused, failed, takesOver, dialog => action.QueueFront(new GameActionWaitForModal(dialog()))), _ => failed?.Invoke());

    /// The player goes on playing meanwhile, and hears of no refusal.
    public static void Quietly<TReq, TResp>(ApiCall<TReq, TResp> call, Action<TResp>? done = null, Action? failed = null)
        where TReq : class, IMessage where TResp : class, IMessage, new()
    {
        call.OnFailure = _ =>
        {
            failed?.Invoke();
            return OnFailureResult.IgnoreError;
        };
        call.OnSuccess = _ => Hear(call, done, Refused, failed, takesOver: true, _ => { });

        bool Refused(Error error, TResp reply)
        {
            Log.Player?.Warning($"{call.Url.PathAndQuery} was refused: {error}");
            failed?.Invoke();
            return true;
        }
    }

    private static void Hear<TReq, TResp>(ApiCall<TReq, TResp> call, Action<TResp>? done, Func<Error, TResp, bool>? refused, Action? failed, bool takesOver, Action<Func<Modal>> show)
        where TReq : class, IMessage where TResp : class, IMessage, new()
    {
        string name = call.Url.PathAndQuery;
        try
        {
            var reply = call.Response ?? new TResp();
            var error = ErrorOf(reply);
            if (takesOver && error is null) Rozaru.Player.Get()?.TakeOver(reply, name);
            if (error is null) done?.Invoke(reply);
            else if (refused?.Invoke(error.Error, reply) != true)
            {
                show(() => ErrorBroker.ReportServerError(error, call));
                failed?.Invoke();
            }
        }
        catch (Exception fault)
        {
            // Something is missing in the answer: it costs the screen that asked, not the game.
            ErrorBroker.SilentClientError(ErrorBroker.ClientErrorCode.IncompleteResponse, name, fault);
            show(() => ErrorBroker.ReportClientError(ErrorBroker.ClientErrorCode.IncompleteResponse, name));
            failed?.Invoke();
        }
    }

    /// None when all is well.
    public static ResponseError? ErrorOf(IMessage reply)
    {
        foreach (var field in reply.Descriptor.Fields.InDeclarationOrder())
        {
            if (field.IsRepeated || field.FieldType is not (FieldType.Message or FieldType.Enum)) continue;
            switch (field.Accessor.GetValue(reply))
            {
                case ResponseError { Error: not Error.Ok } error: return error;
                case Error and not Error.Ok and var code: return new ResponseError { Error = code };
            }
        }
        return null;
    }
}
