using Google.Protobuf.Reflection;
using Proto;

namespace Game.Floor;

/// Questions about what chests hold and how they look.
public static class ChestRewardExtensions
{
    private static EnumDescriptor? _enumDesc;

    /// As the schema writes it: addresses are made of it. None for an unknown number.
    public static string? GetOriginalEnumValueName(this ChestVisual chestVisual)
    {
        _enumDesc ??= ChestRewardReflection.Descriptor.EnumTypes.FirstOrDefault(known => known.ClrType == typeof(ChestVisual));
        return _enumDesc?.FindValueByNumber((int)chestVisual)?.Name;
    }

    public static bool ContainsCurrencyType(this ChestReward chestReward, CurrencyEnum currencyType) =>
        chestReward.GameCurrencies.Any(stack => stack.CurrencyEnumId == currencyType && stack.Count > 0);
}
