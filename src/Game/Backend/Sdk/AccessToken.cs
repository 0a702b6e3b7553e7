namespace Game.Backend.Sdk;

/// Proves to others who plays. Never logged.
public sealed record AccessToken(string m_accesstoken, long m_expiresAt)
{
    public override string ToString() => $"expires at {m_expiresAt}";
}
