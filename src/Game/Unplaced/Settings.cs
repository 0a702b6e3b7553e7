/*
 * Gives named access to settings. Those read through Get use the property's own name as the key,
 * so renaming a property changes what it looks up.
 */
namespace Game.Floor;

public static partial class Settings
{
    /// <summary>
    /// Staging shares the dev client, id and secret alike, so a change to dev reaches it too.
    /// </summary>
    public static string OrrishStagingClientId => OrrishDevClientId;

    public static string OrrishStagingClientSecret => OrrishDevClientSecret;

    public static string ANDROID_PACKAGE_NAME => Get(nameof(ANDROID_PACKAGE_NAME));
    public static string STORE_PUBLIC_KEY => Get(nameof(STORE_PUBLIC_KEY));
    public static string HelpDeskAppId => Get(nameof(HelpDeskAppId));
    public static string HelpDeskClientId => Get(nameof(HelpDeskClientId));
}
