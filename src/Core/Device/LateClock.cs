namespace Core;

/// A device's clock that was behind, and shows a later time all at once. All in seconds.
public static class LateClock
{
    private const long Month = 30 * 24 * 3600;

    /// The game is from this month: a clock that has shown an earlier one was wrong.
    private static readonly long FirstBelieved = new DateTimeOffset(2026, 12, 1, 0, 0, 0, TimeSpan.Zero).ToUnixTimeSeconds();

    /// Who sets it right by hand is some minutes off, or hours: that isn't the time for a leap of years.
    public static bool IsRightAgain(long behind, long leap) => behind <= 0 || behind * 12 < leap;

    /// After a date that was wrong for sure, months don't pass at once: the next one is wrong, too.
    public static bool IsWrongAgain(long before, long leap) => before < FirstBelieved && leap > Month;
}
