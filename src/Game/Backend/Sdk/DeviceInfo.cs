/*
 * Builds the JSON that describes app and device, which Session turns into its environment strings.
 * Describe takes the app's half from the session parameters and the device's half from the
 * runtime, and puts the same installation id into both. That id comes from the preferences, or is
 * made up once and shared through a static field.
 */
using System.Text.Json.Nodes;
using Game.Floor;

namespace Game.Backend.Sdk;

/// What the publisher hears about the app and the device.
internal static class DeviceInfo
{
    public const string InstallationKey = "Orrish.installationId", SdkVersion = "1.0";

    private static string? _madeUp;

    /// <summary>
    /// A made-up id is not stored here, so it lasts as long as the process; a stored, non-empty one
    /// takes precedence as soon as there is one.
    /// </summary>
    public static string InstallationId => Preferences.Get(InstallationKey) is { Length: > 0 } known ? known : _madeUp ??= Guid.NewGuid().ToString("N");

    public static JsonObject Describe(IdentitySessionParameters parameters)
    {
        var app = new JsonObject
        {
            ["appId"] = parameters.ClientId,
            ["version"] = parameters.ClientVersion,
            ["distributionChannel"] = parameters.DistributionChannel,
            ["orrishSdkVersion"] = SdkVersion,
            ["installationId"] = InstallationId,
        };
        // An empty build id or definition leaves its key out altogether.
        if (parameters.BuildId.Length > 0) app["buildId"] = parameters.BuildId;
        if (parameters.Definition.Length > 0) app["definition"] = parameters.Definition;
        return new JsonObject
        {
            ["app"] = app,
            ["device"] = new JsonObject
            {
                ["deviceType"] = System.Runtime.InteropServices.RuntimeInformation.OSArchitecture.ToString(),
                ["os"] = Environment.OSVersion.Platform.ToString(),
                ["osVersion"] = Environment.OSVersion.Version.ToString(),
                ["id"] = InstallationId,      // nothing that would tell the machine itself
                ["utcOffset"] = (int)TimeZoneInfo.Local.GetUtcOffset(DateTimeOffset.UtcNow).TotalSeconds,
                ["locale"] = parameters.Locale.Length > 0 ? parameters.Locale : System.Globalization.CultureInfo.InstalledUICulture.Name,
            },
        };
    }
}
