using System.Globalization;

namespace Engine;

/// Which of the forms that a text has for numbers fits one, as its language counts: "hero|heroes" in English, "karta|karty|kart" in Polish.
internal sealed record Plurals(int Forms, Func<long, int> Of, string Examples)
{
    private static readonly Plurals OneOrMany = new(2, static n => n == 1 ? 0 : 1, "1|2");
    private static readonly Plurals UpToOne = new(2, static n => n < 2 ? 0 : 1, "1|2");
    private static readonly Plurals Polish = new(3, static n => n == 1 ? 0 : IsFew(n) ? 1 : 2, "1|2|5");
    private static readonly Plurals EastSlavic = new(3, static n => n % 10 == 1 && n % 100 != 11 ? 0 : IsFew(n) ? 1 : 2, "1|2|5");
    private static readonly Plurals Czech = new(3, static n => n == 1 ? 0 : n is >= 2 and <= 4 ? 1 : 2, "1|2|5");
    private static readonly Plurals Lithuanian =
        new(3, static n => n % 100 is >= 11 and <= 19 || n % 10 == 0 ? 2 : n % 10 == 1 ? 0 : 1, "1|2|10");
    private static readonly Plurals Romanian = new(3, static n => n == 1 ? 0 : n == 0 || n % 100 is >= 1 and <= 19 ? 1 : 2, "1|2|20");
    private static readonly Plurals Slovene = new(4, static n => (n % 100) switch { 1 => 0, 2 => 1, 3 or 4 => 2, _ => 3 }, "1|2|3|5");

    /// A language that isn't named here has one form for one, and another for all other numbers.
    public static Plurals In(string language) => language.Split('-')[0] switch
    {
        "fr" or "pt" => UpToOne,
        "pl" => Polish,
        "ru" or "uk" or "be" or "sr" or "hr" or "bs" => EastSlavic,
        "cs" or "sk" => Czech,
        "lt" => Lithuanian,
        "ro" => Romanian,
        "sl" => Slovene,
        _ => OneOrMany,
    };

    /// Truth takes the first form and its opposite the last, as does what can't be counted in whole numbers.
    public int Choose(object? value, int forms) => value switch
    {
        null or false or "" => forms - 1,
        string text => text.Equals("false", StringComparison.OrdinalIgnoreCase) ? forms - 1 : 0,
        true => 0,
        IConvertible number when number.ToDouble(CultureInfo.InvariantCulture) is var count =>
            Math.Abs(count) < long.MaxValue && count == Math.Truncate(count) ? Math.Min(Of((long)Math.Abs(count)), forms - 1) : forms - 1,
        _ => 0,
    };

    private static bool IsFew(long n) => n % 10 is >= 2 and <= 4 && n % 100 is not (>= 12 and <= 14);
}
