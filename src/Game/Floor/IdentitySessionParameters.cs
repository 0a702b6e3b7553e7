namespace Game.Floor;

/// How a session with the publisher's identity service is opened.
public sealed record IdentitySessionParameters
{
    public string ServerUrl { get; init; } = "";
    public string ClientId { get; init; } = "";
    public string ClientVersion { get; init; } = "";
    public string ClientSecret { get; init; } = "";
    public string Locale { get; init; } = "";
    public string DistributionChannel { get; init; } = "";
    public string Definition { get; init; } = "";
    public string BuildId { get; init; } = "";

    public override string ToString() => $"{ClientId} {ClientVersion}";      // no secrets in logs
}
