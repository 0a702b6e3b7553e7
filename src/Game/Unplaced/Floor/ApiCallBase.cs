/*
 * Sets what an API call must supply: an empty response message to fill and handlers for success
 * and failure.
 */
using Google.Protobuf;

namespace Game.Floor;

public abstract partial class ApiCallBase
{
    public abstract OnFailureResult CallOnFailure();
    public abstract void CallOnSuccess();
    public abstract IMessage NewResponse();
}
