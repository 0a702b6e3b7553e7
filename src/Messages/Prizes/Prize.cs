using System.Diagnostics.CodeAnalysis;
using Proto.GameCurrency;

namespace Proto;

/// A prize is also a price: sums and products reach its currencies only, and stop at the limits of a count.
public sealed partial class Prize
{
    public void AddCurrency(ulong currencyEnumId, int count)
    {
        foreach (var stack in GameCurrencies)
        {
            if (stack.CurrencyEnumId != currencyEnumId) continue;
            stack.Count = Limited((long)stack.Count + count);
            return;
        }
        GameCurrencies.Add(new GameCurrencyStack { CurrencyEnumId = currencyEnumId, Count = count });
    }

    public void AddPrize(Prize? other)
    {
        if (other is null) return;
        foreach (var stack in other.GameCurrencies) AddCurrency(stack.CurrencyEnumId, stack.Count);
    }

    [return: NotNullIfNotNull(nameof(price))]
    public static implicit operator Prize?(GameCurrencyPrice? price)
    {
        if (price is null) return null;
        var prize = new Prize();
        foreach (var item in price.Items) prize.AddCurrency(item.CurrencyEnumId, item.Amount);
        return prize;
    }

    public static Prize operator *(Prize prize, int factor) => prize.WithCounts(count => Limited((long)count * factor));

    /// Rounds up: a share of a price is never free.
    public static Prize operator *(Prize prize, float factor) => prize.WithCounts(count => (int)MathF.Ceiling(count * factor));

    public static Prize? operator +(Prize? a, Prize? b)
    {
        if (a is null) return b?.Clone();
        var sum = a.Clone();
        sum.AddPrize(b);
        return sum;
    }

    private Prize WithCounts(Func<int, int> change)
    {
        var copy = Clone();
        foreach (var stack in copy.GameCurrencies) stack.Count = change(stack.Count);
        return copy;
    }

    private static int Limited(long count) => (int)System.Math.Clamp(count, int.MinValue, int.MaxValue);
}
