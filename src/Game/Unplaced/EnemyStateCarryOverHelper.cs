/*
 * Makes the default value the invalid enemy state, so a state nobody filled in equals it.
 */
namespace Game.Battle;

public sealed partial class EnemyStateCarryOverHelper
{
    public partial record struct EnemyState
    {
        public static readonly EnemyState Invalid = default;
    }
}
