/*
 * Measures anew at each read how far the character is from its aim position.
 */
namespace Game.Battle;

public sealed partial class TrackTargetComponent
{
    public float DistanceToAimPos => MathTools.Distance(_character.Position, _aimPos);
}
