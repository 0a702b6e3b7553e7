namespace Game.Battle;

/// How an aim becomes the position that is used, by the kind of its target.
public sealed partial class TargetProcessingDef
{
    public enum TargetUsage { UseDefault, Unmodified, InFrontOf, PlaceMeInFrontOf, AsPosition, PlaceMeBehind }

    public static readonly TargetProcessingDef DefaultValue = new();

    public TargetUsage Default = TargetUsage.Unmodified;
    public TargetUsage IfCharacter, IfBuilding, IfPosition, IfSelf, IfGiant;
    public float DistanceOffsetTowardsTarget, DistanceOffsetTowardsSelf;
}
