namespace Game.Battle;

/// Straightens paths. Characters walk from cell to cell, so nobody asks for it yet.
public sealed partial class AStar
{
}
