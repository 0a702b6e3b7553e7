/*
 * Shows a squad's size and survivors, and takes an attack order whose target may be null.
 */
namespace Game.Battle;

public partial interface ISquad
{
    void SetAttackOrderTarget(CharacterGo? target, int interactionId);
    int NumMembers { get; }
    int NumberAlive { get; }
}
