/*
 * Scans the nine cells in rows and columns 0 to 2 and stops at the first NaN.
 */
using Engine;

namespace Core;

public static class Matrix4x4Extensions
{
    /// Looks at turn and scale only.
    public static bool ContainsAnyNans(this Matrix mat)
    {
        for (int row = 0; row < 3; row++)
            for (int column = 0; column < 3; column++)
                if (float.IsNaN(mat[row, column])) return true;
        return false;
    }
}
