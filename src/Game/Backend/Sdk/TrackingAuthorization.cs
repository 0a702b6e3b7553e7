namespace Game.Backend.Sdk;

/// Whether the platform lets the game follow its player. This one never asks.
public sealed partial class TrackingAuthorization
{
    public enum Status { NotDetermined, Restricted, Denied, Authorized }
}
