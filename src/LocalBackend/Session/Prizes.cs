/*
 * Builds prices and prizes as Prize messages and adds them up. Gold makes one, SumOf reduces one
 * to a total for each currency, and Together folds many into a new one. SumOf and Together take
 * null for an empty prize.
 */
using Economy;
using Google.Protobuf.Reflection;
using Proto;
using static LocalBackend.Refusal;

namespace LocalBackend;

/// Prices and prizes are lists of the same things.
internal static class Prizes
{
    /// <summary>
    /// Read from the descriptor, so a single int32 field that is added to Prize is summed by
    /// Together without a change here.
    /// </summary>
    private static readonly IFieldAccessor[] Numbers =
    [
        .. from field in Prize.Descriptor.Fields.InDeclarationOrder()
           where field is { IsRepeated: false, FieldType: FieldType.Int32 }
           select field.Accessor,
    ];

    public static Prize Gold(int amount)
    {
        Require(amount != Upgrades.NotAvailable, Error.MisconfiguredProductError, "Nothing sets a price for this.");
        return new Prize { GameCurrencies = { new GameCurrencyStack { CurrencyEnumId = Currencies.Gold, Count = amount } } };
    }

    /// A currency that stands there twice is asked for once.
    public static IEnumerable<(ulong Currency, int Count)> SumOf(Prize? price) =>
        from stack in price?.GameCurrencies ?? []
        where stack.Count > 0
        group stack.Count by stack.CurrencyEnumId into counts
        select (counts.Key, (int)Math.Min(counts.Sum(count => (long)count), int.MaxValue));

    public static Prize Together(IEnumerable<Prize?> prizes)
    {
        var sum = new Prize();
        foreach (var prize in prizes.OfType<Prize>())
        {
            // The merge overwrites numbers, so the earlier ones are kept: 2 before and 3 in this
            // prize leave 3, and the loop below sets 5.
            var before = sum.Clone();
            sum.MergeFrom(prize);      // of two numbers, that leaves one
            foreach (var number in Numbers) number.SetValue(sum, (int)number.GetValue(before) + (int)number.GetValue(prize));
            // The merge has appended this prize's stacks; AddPrize has to start from the list as
            // it was before.
            sum.GameCurrencies.Clear();
            sum.GameCurrencies.Add(before.GameCurrencies);
            sum.AddPrize(prize);
        }
        return sum;
    }
}
