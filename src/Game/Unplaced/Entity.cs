/*
 * Adds two flags to an entity that are marked as not authored and start as false.
 */
namespace Game.Battle;

public partial class Entity
{
    [NotAuthored] public bool isInvulnerable;
    [NotAuthored] public bool isPartOfAnEncounter;
}
