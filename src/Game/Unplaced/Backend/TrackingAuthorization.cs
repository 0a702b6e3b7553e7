namespace Game.Backend.Sdk;

/// Whether the platform lets the game follow its player. This one never asks.
public sealed partial class TrackingAuthorization
{
    public enum Status { NotDetermined, Restricted, Denied, Authorized }

    public static Status GetStatus() => Status.Authorized;

    public void RequestAuthorization(Action<Status> onComplete) => Application.Post(() => onComplete(Status.Authorized));
}
