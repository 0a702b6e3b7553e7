using Proto.Orrish;

namespace Game.Floor;

/// What a purchase carries along, as the shop wants it.
public static class PayloadExtension
{
    public static Dictionary<string, string> ToDictionary(this Payload payload) => new()
    {
        ["product_id"] = payload.ProductId,
        ["unique_product_id"] = payload.UniqueProductId,
        ["virtual_product_id"] = payload.VirtualProductId,
        ["timestamp"] = payload.Timestamp,
    };
}
