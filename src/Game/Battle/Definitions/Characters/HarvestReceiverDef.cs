namespace Game.Battle;

/// What a character takes from a harvest, and the projectile that brings it.
public sealed class HarvestReceiverDef
{
    public enum HarvestResourceType { Anything, Charge, Hitpoints }

    public int ProjectileIndex;
    public int SpellProjectileIndex = -1;       // of the spell that harvested
    public HarvestResourceType Product;
}
