/*
 * Holds the fixed width used for this modal.
 */
namespace Game.Meta;

public sealed partial class AddBuildingModal
{
    private const float Width = 736;
}
