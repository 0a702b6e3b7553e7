/*
 * Holds the state of a session: its parameters, status, player and access token, which the sign-in
 * methods fill. The constructor copies the parameters and encodes the environment once; the static
 * methods describe it anew for whatever parameters they get.
 */
using System.Text;
using System.Text.Json.Nodes;
using Game.Floor;

namespace Game.Backend.Sdk;

/// Who plays: the publisher's player behind this device, and the token that proves it.
public sealed partial class Session : AsyncService
{
    public enum ErrorCode
    {
        ErrorInvalidParameters, ErrorPlayerNotFound, ErrorPlayerDeleted, ErrorNotAvailable, ErrorNetworkFailure, ErrorSessionAlreadyInitialized, ErrorBanned,
        ErrorOtherReason,
    }

    public enum Status { NotInitialized, InProgress, Initialized }

    public delegate void NewSessionSuccessCallback();
    public delegate void FailureCallback(ErrorCode error);
    public delegate void FindPlayerSuccessCallback(string playerId);

    private readonly IdentitySessionParameters _parameters;
    private readonly string m_appEnv;
    /// <summary>
    /// Until a sign-in succeeds callers get this empty token, not null.
    /// </summary>
    private AccessToken _accessToken = new("", 0);
    private Player? _player;
    private Action? _attachRequested = null;

    public Session(IdentitySessionParameters parameters)
    {
        Application.Initialize();
        // A copy, so that setting a property on the caller's object later does not make Parameters
        // differ from the encoded environment.
        _parameters = parameters with { };
        m_appEnv = GetEncodedAppEnvStatic(parameters);
    }

    public event Action? OnInitialized, OnAccessTokenUpdated;

    public Status InitializationStatus { get; private set; }
    public string EncodedAppEnv => m_appEnv;
    public IdentitySessionParameters Parameters => _parameters;

    /// <summary>
    /// Only asks; unlike Restore, it writes nothing to the preferences.
    /// </summary>
    public static bool HasRestorableSession() => LocalIdentities.Restorable is not null;

    public Player? GetCurrentPlayer() => _player;
    public AccessToken GetAccessToken() => _accessToken with { };

    /// Seconds.
    public static long GetTime() => ToSeconds(DateTimeOffset.UtcNow.ToUnixTimeMilliseconds());
    /// <summary>
    /// Whole seconds, with the rest cut off: 1999 gives 1.
    /// </summary>
    public static long ToSeconds(long milliseconds) => milliseconds / 1000;

    public static string GetEnvironment(IdentitySessionParameters parameters) => DeviceInfo.Describe(parameters).ToJsonString();

    public static string GetEnvironmentV2(IdentitySessionParameters parameters)
    {
        var environment = DeviceInfo.Describe(parameters);
        // Describe returns a new object on each call, so this key does not show up in
        // GetEnvironment.
        environment["deviceAccountId"] = DeviceInfo.InstallationId;
        return new JsonObject { ["appEnv"] = environment, ["orrishSdkVersion"] = DeviceInfo.SdkVersion }.ToJsonString();
    }

    /// <summary>
    /// Base64 of the UTF-8 bytes of the first form, not of V2.
    /// </summary>
    public static string GetEncodedAppEnvStatic(IdentitySessionParameters parameters) =>
        Convert.ToBase64String(Encoding.UTF8.GetBytes(GetEnvironment(parameters)));
}
