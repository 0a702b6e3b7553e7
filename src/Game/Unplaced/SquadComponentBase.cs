/*
 * Keeps the squad that a squad component works on, for its subclasses to use.
 */
namespace Game.Battle;

public abstract partial class SquadComponentBase
{
    protected readonly ISquad _squad = squad;
}
