/*
 * Gives hooks for level start and finish that do nothing unless a subclass overrides them.
 */
namespace Game.Floor;

public partial class AnalyticsBase
{
    public virtual void StartedPlayingLevel(string levelRef, int difficulty) { }
    public virtual void FinishedPlayingLevel(string levelRef, int difficulty, bool success, bool first) { }
}
