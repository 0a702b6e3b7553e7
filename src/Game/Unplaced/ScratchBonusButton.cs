/*
 * Exposes the current position of the key reward's transform.
 */
namespace Game.Meta;

public sealed partial class ScratchBonusButton
{
    public Vector3 KeyRewardPosition => _keyRewardPosition.Position;
}
