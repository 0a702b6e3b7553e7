namespace Game.Floor;

public static partial class Settings
{
    public static string OrrishStagingClientId => OrrishDevClientId;

    public static string OrrishStagingClientSecret => OrrishDevClientSecret;
}
