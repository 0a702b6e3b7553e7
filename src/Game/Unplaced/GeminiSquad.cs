/*
 * Counts the squad's members, the living ones afresh on each read, and keeps its attack target.
 */
namespace Game.Battle;

public sealed partial class GeminiSquad
{
    public int NumMembers => _allMembers.Count;

    public int NumberAlive
    {
        get
        {
            int alive = 0;
            foreach (var member in _allMembers)
                if (Lives(member)) alive++;
            return alive;
        }
    }

    /// <summary>
    /// Null clears the target; interactionId is not used.
    /// </summary>
    public void SetAttackOrderTarget(CharacterGo? target, int interactionId) => _attackOrderTarget = target;
}
