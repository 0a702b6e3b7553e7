namespace Game.Battle;

/// Straightens paths. Characters walk from cell to cell, so nobody asks for it yet.
public sealed partial class AStar
{
    private const float StraightEnough = 0.95f;      // the cosine of a bend

    private struct OptimizerNode
    {
        public Vector2 pos, directionToNext;
        public float bendAngle;
    }
}
