/*
 * Offers the parts of a reward reference as public fields and copies them into the wrapped message
 * after loading. A field changed later reaches the message only when OnAfterDeserialize runs
 * again.
 */
using Proto;

namespace Game.Floor;

/// A reference to a reward as fields that can be edited.
[Authored]
public sealed partial class RewardResourceRefWrapper : ProtoWrapper<RewardResourceRef>
{
    public RewardResourceRef.Types.RewardResourceType proxyResourceType;
    public Rarity proxyRarity;
    public ElementalType proxyElement;
    public TokenType proxyEssenceType;
    public CharacterTypeId proxyCharacterId;
    public SpellTypeId proxySpellId;
    public int proxyResourceIndex;

    /// <summary>
    /// The two lists pair up by position, so a new field needs the same place in both.
    /// </summary>
    public void OnAfterDeserialize() =>
        (Proto.Type, Proto.Rarity, Proto.Element, Proto.Token, Proto.Character, Proto.Spell, Proto.ResourceIndex) =
        (proxyResourceType, proxyRarity, proxyElement, proxyEssenceType, proxyCharacterId, proxySpellId, proxyResourceIndex);
}
