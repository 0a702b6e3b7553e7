namespace Core;

public static partial class MathTools
{
}
