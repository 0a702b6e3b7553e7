using System.Collections;
using Google.Protobuf;

namespace Game.Floor;

/// One operation of the backend: what is asked, and what has come of it so far. A routine can wait for it.
public abstract partial class ApiCallBase(string endpointShorthand, Uri url, IMessage request) : IWait
{
    public Uri Url { get; } = url;

    /// `call` stays the same in all tries, so that the backend does once what it is asked twice.
    public Dictionary<string, string> RequestHeaders { get; } = new() { ["call"] = Guid.NewGuid().ToString("N") };
    public Session.State State { get; protected set; }
    public Session.Error Error { get; protected set; }
    public string EndpointShorthand { get; } = endpointShorthand;

    /// The backend's name for this call, for players who report an error.
    public string? CallId { get; protected set; }

    /// Why the player's documents change with its reply, for the log.
    public string? Reason { get; init; }
    public IMessage Request { get; } = request;
    public IMessage? Response { get; protected set; }

    /// The reply is the message itself, without the byte that tells its framing.
    public bool ResponseIsRaw { get; init; }
    public bool HasOnFailure { get; protected set; }
    public bool HasOnSuccess { get; protected set; }

    /// Off: a late time-out ends the call quietly.
    public bool FailOnTimeout { get; init; } = true;

    /// Takes effect while an exchange is in flight, or before the call has begun.
    public void Abort() => Error = Session.Error.Aborted;

    public bool KeepWaiting => State is Session.State.Pending or Session.State.Running;

    public abstract IEnumerator RunAsync();
    public abstract OnFailureResult CallOnFailure();
    public abstract void CallOnSuccess();
    public abstract IMessage NewResponse();
}
