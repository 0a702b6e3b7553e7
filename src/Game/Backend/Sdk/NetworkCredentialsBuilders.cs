/*
 * Pairs a provider with the string that proves a sign-in there, and gives each provider its name.
 * LocalIdentities puts that name before the colon of its stored keys, so a renamed network would
 * no longer find the sign-ins saved before.
 */
using System.Text.Json.Nodes;

namespace Game.Backend.Sdk;

public static class DummyNetworkCredentialsBuilder
{
    public static NetworkCredentials Create(string id) => new(NetworkProvider.ProviderDummy, id);
}

public static class ZarvoAccountNetworkCredentialsBuilder
{
    /// <summary>
    /// Tokens change between sign-ins, so LocalIdentities looks for the account inside this one
    /// before it makes a key.
    /// </summary>
    public static NetworkCredentials Create(string accessToken) => new(NetworkProvider.ProviderZarvoAccount, accessToken);
}

public static class GamesServiceNetworkCredentialsBuilder
{
    /// <summary>
    /// LocalIdentities hashes this whole text for its key: another order of the properties would
    /// make another key.
    /// </summary>
    public static NetworkCredentials Create(string webAppClientId, string idToken) =>
        new(NetworkProvider.ProviderGamesService, new JsonObject { ["applicationClientId"] = webAppClientId, ["accessToken"] = idToken }.ToJsonString());
}

public static class NetworkNames
{
    /// What requests call a network.
    public static string GetNetworkName(this NetworkProvider provider) => provider switch
    {
        NetworkProvider.ProviderSocialNetwork => "social",
        NetworkProvider.ProviderIosGameService => "iosGameService",
        NetworkProvider.ProviderDummy => "dummy",
        NetworkProvider.ProviderZarvoAccount => "zarvoAccount",
        NetworkProvider.ProviderGamesService => "gamesService",
        NetworkProvider.ProviderGameserver => "gameserver",
        NetworkProvider.ProviderIosSignIn => "iosSignIn",
        NetworkProvider.ProviderPcStore => "pcStore",
        _ => throw new ArgumentOutOfRangeException(nameof(provider), provider, null),
    };

    public static string GetNetworkName(this NetworkCredentials credentials) => credentials.m_networkProvider.GetNetworkName();
}
