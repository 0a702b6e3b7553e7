/*
 * Draws debug arrows for the pulls on a character, then for the one with top priority if there is
 * one.
 */
namespace Game.Battle;

public sealed partial class PullComponent
{
    public override void DebugDraw()
    {
        foreach (var pull in _pulls) Draw(pull);
        if (_topPriorityPull is { } top) Draw(top);

        void Draw(PullRequest pull)
        {
            // White shows the pull as requested, from its own starting point.
            DebugTools.DrawArrow(pull.PullFromPosition, pull.PullTowardsPosition, 30, Color.White);
            // This one starts at the character's current position, and is green once the target is
            // reached and red until then.
            DebugTools.DrawArrow(_character.Position, pull.PullTowardsPosition, 30, pull.ReachedTarget ? Color.Green : Color.Red);
        }
    }
}
