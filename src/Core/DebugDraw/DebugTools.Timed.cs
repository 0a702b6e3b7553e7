namespace Core;

// Shapes for so many seconds. This build shows none of them: the calls may stay in the code they help to read.
public static partial class DebugTools
{
}
