using Game.Battle.Definitions;
using Game.Battle.Network;

namespace Game.Battle;

/// Turns the damage of a spell into charge or health for friends.
public sealed class MagicHarvestComponent(MagicInstanceGo magicInstance, SpellHarvesterDef def) : MagicComponentBase(magicInstance)
{
    private readonly SpellHarvesterDef _def = def;

    public void Harvest(PowerDef power, CharacterGo target, float damageAmount, Combat.PowerTags powerTags, uint powerClusterTicket) => throw new NotImplementedException();
    public void OnSpellEnded() => throw new NotImplementedException();
}
