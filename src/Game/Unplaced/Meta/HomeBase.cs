using Proto.Player.PlayerHomeBase;

namespace Game.Meta;

public sealed partial class AddBuildingModal
{
    private const float Width = 736;
}

public sealed partial class CurrencyInfoModal
{
    public void Setup(CurrencyEnum currencyEnumId, int requiredAmount) => _good.Show(currencyEnumId, requiredAmount);
}

public partial interface IHomeBaseObject
{
    uint Uid { get; }
    ulong ObjectId { get; }
    CityElement LocalData { get; }

    /// Placed, but not bought yet.
    bool IsLocalObject { get; }

    float Yaw { get; }
}
