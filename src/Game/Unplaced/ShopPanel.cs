/*
 * Makes the shop panel report its energy display as being in the upper position.
 */
namespace Game.Meta;

public sealed partial class ShopPanel
{
    public override bool ShowsEnergyInUpperPosition() => true;
}
