namespace Core;

public static partial class MathTools
{
    /// Neither marked as local time nor as UTC.
    public static DateTime ParseUnixTime(long unixTime) => new DateTime(1970, 1, 1).AddSeconds(unixTime);
}
