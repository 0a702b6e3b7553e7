using Game.Floor;
using Game.Ui;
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
    public static void Backend<TReq, TResp>(ApiCall<TReq, TResp> call, Action<TResp>? done = null, Func<Error, TResp, bool>? refused = null,
        Action? failed = null, bool takesOver = true)
        where TReq : class, IMessage where TResp : class, IMessage, new()
    {
        var actions = Shell.Instance!.GameActions;
        actions.Queue(InTurn(call, done, refused, failed, takesOver));
        actions.Start(false);
    }

    /// To be put into a queue where it belongs.
    public static GameActionBase InTurn<TReq, TResp>(ApiCall<TReq, TResp> call, Action<TResp>? done = null, Func<Error, TResp, bool>? refused = null,
        Action? failed = null, bool takesOver = true)
        where TReq : class, IMessage where TResp : class, IMessage, new() =>
        GameActionWaitForServer.New(call, action => Hear(call, done, refused, failed, takesOver, action), _ => failed?.Invoke());

    /// The player goes on playing meanwhile, and hears of no refusal, unless it `tells`. `refused` has its own words for the log. With `mustArrive`,
    /// a call that fails for good ends the game like any other.
    public static void Quietly<TReq, TResp>(ApiCall<TReq, TResp> call, Action<TResp>? done = null, Action? failed = null, bool tells = false,
        Action<ResponseError>? refused = null, bool mustArrive = false)
        where TReq : class, IMessage where TResp : class, IMessage, new()
    {
        if (!mustArrive)
            call.OnFailure = _ =>
            {
                failed?.Invoke();
                return OnFailureResult.IgnoreError;
            };
        call.OnSuccess = _ =>
        {
            try { Hear(call, done, Refused, failed, takesOver: true, null); }
            catch (Exception fault) when (fault is not SomethingWentWrongException)      // no dialog asked, so none pays for it
            {
                ErrorBroker.SilentClientError(ErrorBroker.ClientErrorCode.IncompleteResponse, call.Url.PathAndQuery, fault);
            }
        };

        bool Refused(Error error, TResp reply)
        {
            if (refused is not null) refused(ErrorOf(reply)!);
            else Log.Player?.Warning($"{call.Url.PathAndQuery} was refused: {error}");
            if (tells) ErrorBroker.ReportServerError(ErrorOf(reply)!, call);
            failed?.Invoke();
            return true;
        }
    }

    /// What goes wrong in here is told by `ReplyGuard`.
    private static void Hear<TReq, TResp>(ApiCall<TReq, TResp> call, Action<TResp>? done, Func<Error, TResp, bool>? refused, Action? failed, bool takesOver,
        GameActionBase? waiting)
        where TReq : class, IMessage where TResp : class, IMessage, new()
    {
        var reply = call.Reply;
        try
        {
            if (ErrorOf(reply) is not { } error)
            {
                if (takesOver) Rozaru.Player.Get()?.TakeOver(reply, call.Reason ?? call.Url.PathAndQuery);
                done?.Invoke(reply);
                return;
            }
            if (refused?.Invoke(error.Error, reply) == true) return;
            waiting?.QueueFront(new GameActionWaitForModal(ErrorBroker.ReportServerError(error, call)));
        }
        catch
        {
            failed?.Invoke();
            throw;
        }
        failed?.Invoke();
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
