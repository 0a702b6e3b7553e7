namespace Game.Battle;

public partial class Blackboard
{
    /// How a character enters the battle.
    public enum ArrivalBehaviourType { None, Spawning, FollowPath, GetOntoPathfinder, Animate, ReachGroundAltitude }
}
