namespace Game.Floor;

/// What ties a build to its deployment. Values come from the file settings.json beside the program or in the game's folder,
/// or from environment variables named TOLVENARK_ and the setting; none stands in the code.
public static partial class Settings
{
    private const string FileName = "settings.json";

    private static readonly Lazy<Dictionary<string, string>> Values = new(Read);

    public static string DefaultDevServerUrl => Get(nameof(DefaultDevServerUrl));
    public static string DefaultPlaytestServerUrl => Get(nameof(DefaultPlaytestServerUrl));
    public static string DefaultBetaServerUrl => Get(nameof(DefaultBetaServerUrl));
    public static string Test1ServerUrl => Get(nameof(Test1ServerUrl));
    public static string Test2ServerUrl => Get(nameof(Test2ServerUrl));
    public static string DefaultStagingServerUrl => Get(nameof(DefaultStagingServerUrl));
    public static string DefaultProdServerUrl => Get(nameof(DefaultProdServerUrl));

    /// The backend when nothing else is chosen; the program sets the embedded one.
    public static string DefaultServerUrl { get => field ?? DefaultProdServerUrl; set; }

    /// The embedded backend serves only who shows this; nobody else hears it.
    public static string DefaultServerKey { get; set; } = "";

    /// Who played last by the embedded backend's files: goes on where the device has forgotten it.
    public static string LastPlayer { get; set; } = "";

    /// Whether the embedded backend's files know a player. Settings that were copied from elsewhere can name a stranger.
    public static Func<string, bool> KnowsPlayer { get; set; } = static _ => true;

    public static string OrrishDevClientId => Get(nameof(OrrishDevClientId));
    public static string OrrishDevClientSecret => Get(nameof(OrrishDevClientSecret));
    public static string OrrishProdClientId => Get(nameof(OrrishProdClientId));
    public static string OrrishProdClientSecret => Get(nameof(OrrishProdClientSecret));
    public static string OrrishServerUrl => Get(nameof(OrrishServerUrl));
    public static string OrrishDistributionChannel => Get(nameof(OrrishDistributionChannel));
    public static string PrivacyPageUrl => Get(nameof(PrivacyPageUrl));
    public static string HelpDeskUrl => Get(nameof(HelpDeskUrl));
    public static string GamesServiceWebClientId => Get(nameof(GamesServiceWebClientId));
    public static string StorePageUrl => Get(nameof(StorePageUrl));

    /// For developers: how purchases for money end, by a name of `StoreStandIn.Behaviour`. Nothing: there is no store.
    public static string SimulatedStore { get => field ?? Get(nameof(SimulatedStore)); set; }

    /// For developers: "watch" or "cancel" makes every ad ready, and lets it be over at once.
    public static string SimulatedAds { get => field ?? Get(nameof(SimulatedAds)); set; }

    /// For developers: names of accounts that already have a game of their own. Any other name is a free account, "offline" never answers. Nothing: there are
    /// no accounts.
    public static string SimulatedAccounts { get => field ?? Get(nameof(SimulatedAccounts)); set; }

    /// For developers: content to wait for, as `SimulatedDownloads` explains. Nothing: all is there.
    public static string SimulatedDownload { get => field ?? Get(nameof(SimulatedDownload)); set; }

    /// For developers: "on" keeps notifications as a phone would; the name of one opens the game from it. Nothing: the device has none.
    public static string SimulatedNotifications { get => field ?? Get(nameof(SimulatedNotifications)); set; }

    /// For developers: "on" hands out a token for push messages, "refused" and "off" answer so. Nothing: nobody pushes anything.
    public static string SimulatedPush { get => field ?? Get(nameof(SimulatedPush)); set; }

    /// For developers: which consents are asked for, of "tos age ads".
    public static string SimulatedConsents => Get(nameof(SimulatedConsents));

    /// The publisher's name for the platform's push service.
    public static string PushServiceType => Get(nameof(PushServiceType));

    /// Where the account's pages say that they lead back to; nobody follows it.
    public static string ZarvoAccountRedirectUrl => Get(nameof(ZarvoAccountRedirectUrl));

    /// Key (32 bytes) and vector (16 bytes) of the account's token file, in Base64. Without them tokens are kept in memory alone.
    public static string ZarvoAccountEncryptionKey { get => field ?? Get(nameof(ZarvoAccountEncryptionKey)); set; }
    public static string ZarvoAccountAesIv { get => field ?? Get(nameof(ZarvoAccountAesIv)); set; }

    /// Stored server addresses below this domain are forgotten at start.
    public static string DevelopmentServerDomain => Get(nameof(DevelopmentServerDomain));

    /// The development pair for its own app, the production pair for all others.
    public static IdentitySessionParameters GetOrrishParameters(string? appId) => appId is not null && appId == OrrishDevClientId
        ? new() { ClientId = OrrishDevClientId, ClientSecret = OrrishDevClientSecret }
        : new() { ClientId = OrrishProdClientId, ClientSecret = OrrishProdClientSecret };

    private static string Get(string name) =>
        Environment.GetEnvironmentVariable("TOLVENARK_" + name) ?? Values.Value.GetValueOrDefault(name) ?? "";

    private static Dictionary<string, string> Read()
    {
        foreach (var folder in new[] { Path.GetDirectoryName(Environment.ProcessPath) ?? "", AppContext.BaseDirectory, GameFiles.Folder })
        {
            string path = Path.Combine(folder, FileName);
            if (!File.Exists(path)) continue;
            try { return System.Text.Json.JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllBytes(path)) ?? []; }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException or System.Text.Json.JsonException)
            {
                EngineConsole.Error(error, path);
            }
        }
        return [];
    }
}
