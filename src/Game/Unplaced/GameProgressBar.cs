/*
 * Shorter Setup that passes null for the second argument.
 */
namespace Game.Meta;

public sealed partial class GameProgressBar
{
    public void Setup(float progress, int numGradations, GoalParams goalParams) => Setup(progress, null, numGradations, goalParams);
}
