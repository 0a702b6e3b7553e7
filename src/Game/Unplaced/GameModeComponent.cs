/*
 * Offers empty hooks, so a component overrides only those it needs.
 */
namespace Game.Battle;

public abstract partial class GameModeComponent
{
    public virtual void OnGamePhaseChange(LevelPhase.Phase fromPhase, LevelPhase.Phase toPhase) { }
    public virtual void Update() { }
}
