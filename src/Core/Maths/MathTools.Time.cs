namespace Core;

public static partial class MathTools
{
    /// Neither marked as local time nor as UTC.
    public static DateTime ParseUnixTime(long unixTime) => new DateTime(1970, 1, 1).AddSeconds(unixTime);

    /// Days such as "12-24" come back every year, and may go on into the next one. Without a first or a last day there is no end on that side.
    public static bool IsWithinYear(string day, string? from, string? until)
    {
        bool hasBegun = string.IsNullOrEmpty(from) || string.CompareOrdinal(day, from) >= 0;
        if (string.IsNullOrEmpty(until)) return hasBegun;
        bool lasts = string.CompareOrdinal(day, until) <= 0;
        return string.CompareOrdinal(from, until) > 0 ? hasBegun || lasts : hasBegun && lasts;
    }
}
