/*
 * Carries a flag, fixed at creation, for whether the purchase is personalized.
 */
namespace Game.Backend.Sdk;

public sealed partial record PurchaseMeta
{
    public bool IsPersonalized { get; init; }
}
