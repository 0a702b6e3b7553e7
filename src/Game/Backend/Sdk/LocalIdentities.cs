using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Game.Floor;

namespace Game.Backend.Sdk;

/// Stands in for the publisher's identity service: the players of this device, and whom their sign-ins belong to.
internal static class LocalIdentities
{
    private const string RefreshTokenKey = "Orrish.refreshToken", PlayerKey = "Orrish.playerId", NetworksKey = "Orrish.networks";

    private static string _signedIn = "";      // since the program began; the backend may not have heard of them yet

    /// The player to go on with; none on a new device, or after they were forgotten on purpose.
    public static string? Restorable =>
        IsForgotten ? Settings.LastPlayer : Preferences.Get(RefreshTokenKey).Length > 0 && Preferences.Get(PlayerKey) is { Length: > 0 } player ? player : null;

    /// The preferences are gone, damaged or somebody else's, but not the player.
    private static bool IsForgotten => Settings.LastPlayer.Length > 0 && (!Preferences.Has(PlayerKey) || Preferences.Get(PlayerKey) is { Length: > 0 } named
        && (Preferences.Get(RefreshTokenKey).Length == 0 || named != _signedIn && !Settings.KnowsPlayer(named)));

    public static string? Restore()
    {
        string? player = Restorable;
        if (player is not null && IsForgotten) Remember(player);
        return player;
    }

    public static string Register()
    {
        string player = Guid.NewGuid().ToString("N");
        Remember(player);
        return player;
    }

    public static void Remember(string player)
    {
        Preferences.Set(PlayerKey, _signedIn = player);
        Preferences.Set(RefreshTokenKey, NewToken());
    }

    public static void Forget()
    {
        Preferences.Set(PlayerKey, "");
        Preferences.Delete(RefreshTokenKey);
    }

    public static string NewToken() => Convert.ToHexString(RandomNumberGenerator.GetBytes(16));

    public static string? FindPlayer(NetworkCredentials credentials) => Networks.GetValueOrDefault(KeyOf(credentials)) ?? FindSimulated(credentials);

    /// Some of the developers' accounts have been played with elsewhere.
    private static string? FindSimulated(NetworkCredentials credentials)
    {
        if (!Settings.SimulatedAccounts.Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries).Any(IsOf)) return null;
        string player = Guid.NewGuid().ToString("N");
        AddNetwork(player, credentials);
        return player;

        bool IsOf(string name) => credentials == DummyNetworkCredentialsBuilder.Create(name)
            || credentials.m_networkProvider == NetworkProvider.ProviderZarvoAccount && AccountOf(credentials) == name
            || credentials == GamesServiceNetworkCredentialsBuilder.Create(Settings.GamesServiceWebClientId, name);
    }

    public static bool HasNetwork(string player, string network) =>
        Networks.Any(known => known.Value == player && known.Key.StartsWith(network + ":", StringComparison.Ordinal));

    /// As "provider:account".
    public static IEnumerable<string> NetworksOf(string player) => Networks.Where(known => known.Value == player).Select(known => known.Key);

    public static void AddNetwork(string player, NetworkCredentials credentials)
    {
        var networks = Networks;
        networks[KeyOf(credentials)] = player;
        Save(networks);
    }

    public static void RemoveNetwork(string player, string network)
    {
        var networks = Networks;
        foreach (string key in networks.Keys.Where(key => networks[key] == player && key.StartsWith(network + ":", StringComparison.Ordinal)).ToArray())
            networks.Remove(key);
        Save(networks);
    }

    private static void Save(Dictionary<string, string> networks) => Preferences.Set(NetworksKey, JsonSerializer.Serialize(networks));

    private static Dictionary<string, string> Networks
    {
        get
        {
            try { return JsonSerializer.Deserialize<Dictionary<string, string>>(Preferences.Get(NetworksKey, "{}")) ?? []; }
            catch (JsonException) { return []; }
        }
    }

    /// Each sign-in on the web brings a new token of the same account.
    private static string AccountOf(NetworkCredentials credentials)
    {
        if (credentials.m_networkProvider != NetworkProvider.ProviderZarvoAccount) return credentials.m_credentials;
        try { return (string?)Game.Backend.AccountTokens.ReadClaims(credentials.m_credentials)?["sub"] ?? credentials.m_credentials; }
        catch (Exception error) when (error is JsonException or FormatException or InvalidOperationException) { return credentials.m_credentials; }
    }

    /// Credentials can be tokens of others: only their fingerprint is kept.
    private static string KeyOf(NetworkCredentials credentials) =>
        $"{credentials.GetNetworkName()}:{Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(AccountOf(credentials))))}";
}
