namespace Game.Backend;

public enum NetworkProvider
{
    ProviderSocialNetwork, ProviderIosGameService, ProviderDummy, ProviderZarvoAccount, ProviderGamesService, ProviderGameserver, ProviderIosSignIn,
    ProviderPcStore,
}

public sealed record NetworkCredentials(NetworkProvider m_networkProvider, string m_credentials)
{
    public override string ToString() => m_networkProvider.ToString();
}
