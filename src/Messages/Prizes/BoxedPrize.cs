using System.Collections;
using Google.Protobuf;
using Google.Protobuf.Reflection;

namespace Proto.Extensions;

/// An opened chest holds the same things as a prize, in fields of the same names: what both messages have is in both, and listed nowhere.
public static class BoxedPrize
{
    private static readonly (FieldDescriptor InPrize, FieldDescriptor InChest)[] Shared =
    [
        .. from field in Prize.Descriptor.Fields.InDeclarationOrder()
           let same = ChestReward.Descriptor.FindFieldByName(field.Name == "game_currency_multiples" ? "game_currencies_multiples" : field.Name)
           where same is not null
           select (field, same),
    ];

    public static ChestReward Boxed(this Prize prize)
    {
        var chest = new ChestReward();
        foreach (var (inPrize, inChest) in Shared) Copy(prize, inPrize, chest, inChest);
        return chest;
    }

    public static Prize Unboxed(this ChestReward chest)
    {
        var prize = new Prize();
        foreach (var (inPrize, inChest) in Shared) Copy(chest, inChest, prize, inPrize);
        return prize;
    }

    /// Something that no counter shows.
    public static bool HasCards(this Prize prize)
    {
        var chest = prize.Boxed();
        chest.Keys = 0;
        chest.GameCurrencies.Clear();
        chest.GameCurrenciesMultiples.Clear();
        return chest.CalculateSize() > 0;
    }

    private static void Copy(IMessage from, FieldDescriptor field, IMessage to, FieldDescriptor same)
    {
        object value = field.Accessor.GetValue(from);
        if (value is not IList list) same.Accessor.SetValue(to, value);
        else foreach (object item in list) ((IList)same.Accessor.GetValue(to)).Add(item);
    }
}
