namespace Core;

public static partial class MathTools
{
    public static long GetUnixTime() => DateTimeOffset.UtcNow.ToUnixTimeSeconds();

    /// Neither marked as local time nor as UTC.
    public static DateTime ParseUnixTime(long unixTime) => new DateTime(1970, 1, 1).AddSeconds(unixTime);

    /// Minutes and seconds: 02:05.
    public static string TimeSpanToString(float seconds) => string.Format("{0:00}:{1:00}", (int)(seconds / 60), (int)(seconds % 60));
}
