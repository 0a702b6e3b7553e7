/*
 * Reports tracking as authorized without asking.
 */
namespace Game.Backend.Sdk;

public sealed partial class TrackingAuthorization
{
    public static Status GetStatus() => Status.Authorized;

    /// <summary>
    /// The answer goes through Application.Post rather than a direct call.
    /// </summary>
    public void RequestAuthorization(Action<Status> onComplete) => Application.Post(() => onComplete(Status.Authorized));
}
