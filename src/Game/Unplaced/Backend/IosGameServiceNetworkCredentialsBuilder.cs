namespace Game.Backend.Sdk;

/// For another platform than this one.
public sealed class IosGameServiceNetworkCredentialsBuilder
{
    public void AuthenticateV2(Action<NetworkCredentials> onSuccess, Action<string> onFailure) =>
        throw new NotImplementedException("This platform has no such games service.");
}
