using Engine;

namespace Core;

// Shapes for so many seconds. This build shows none of them: the calls may stay in the code they help to read.
public static partial class DebugTools
{
    public static void AddCircle(float timeout, Vector2 center, float radius, Color color, int segments = -1) { }
    public static void AddLine(float timeout, Vector2 a, Vector2 b, Color color, float offset = 0) { }
    public static void AddRect(float timeout, Vector2 center, Vector2 size, Vector2 dir, Color color, float offset = 0) { }
    public static void AddArrow(float timeout, Vector2 from, Vector2 to, float arrowSize, Color color) { }
    public static void Update() { }
}
