/*
 * Turns the build's version and the backend's address into text for logs and for the screen.
 * ServerMap leaves out empty addresses and keeps the first label of an address listed twice,
 * because ToDictionary throws on a repeated key. Lookups compare the whole address, so a missing
 * final slash makes it unknown.
 */
using Game.Backend;

namespace Game.Floor;

public abstract partial class Shell
{
    /// Labels of the backends that developers know. Their addresses are settings.
    public static Dictionary<string, string> ServerMap { get; } = new[]
    {
        ("http://127.0.0.1:7010/", "localhost"), (Settings.DefaultDevServerUrl, "dev"), (Settings.DefaultBetaServerUrl, "beta"),
        (Settings.DefaultPlaytestServerUrl, "playtest"), (Settings.Test1ServerUrl, "test1"), (Settings.Test2ServerUrl, "test2"),
        (Settings.DefaultStagingServerUrl, "dev-staging"), (Settings.DefaultProdServerUrl, "dev-prod"),
    }.Where(server => server.Item1.Length > 0).DistinctBy(server => server.Item1).ToDictionary();

    public static string GetShortVersion() => MirethalBuildInfo.Version;
    public static string GetLongVersion() => $"{MirethalBuildInfo.Version}.{MirethalBuildInfo.BuildTag}";
    /// <summary>
    /// An address without a label comes back unchanged.
    /// </summary>
    public static string GetServerName(string serverUrl) => ServerMap.GetValueOrDefault(serverUrl, serverUrl);
    /// <summary>
    /// Gives "?" for an address without a label, where GetServerName would give the address.
    /// </summary>
    public static string GetCurrentServerName() => ServerMap.GetValueOrDefault(Player.EffectiveServerUrl, "?");
    /// <summary>
    /// Empty until a login has been answered, since any missing link in the chain ends in "".
    /// </summary>
    public static string GetServerVersion() => Rozaru.Player.Get()?.LastLoginRequest?.Req?.Response?.AnalyticsValues?.ServerVersion ?? "";
    public static string GetLogableVersionString() => $"Client: {GetLongVersion()} - Server: {GetServerName(Player.EffectiveServerUrl)}, {GetServerVersion()}";

    /// Names the account: for the screen only.
    public static string GetPrintableVersionString_NotForLogging() => LocalizationEntries.UI_PLAYER_LOGGING_2.GetLocalizedString(
        [Rozaru.Player.Get()?.DisplayName is { Length: > 0 } name ? name : "?", Rozaru.Orrish.Get()?.GetCustomerId() ?? "", GetLongVersion(),
            GetCurrentServerName(), GetServerVersion()]);
}
