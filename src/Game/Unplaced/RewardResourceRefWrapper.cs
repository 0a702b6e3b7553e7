/*
 * Copies the proto's fields into proxy fields before serialization, so that the stored data
 * follows the proto.
 */
namespace Game.Floor;

public sealed partial class RewardResourceRefWrapper
{
    /// <summary>
    /// The two tuples pair up by position, so a new field must go into the same place in both.
    /// </summary>
    public void OnBeforeSerialize() =>
        (proxyResourceType, proxyRarity, proxyElement, proxyEssenceType, proxyCharacterId, proxySpellId, proxyResourceIndex) =
        (Proto.Type, Proto.Rarity, Proto.Element, Proto.Token, Proto.Character, Proto.Spell, Proto.ResourceIndex);
}
