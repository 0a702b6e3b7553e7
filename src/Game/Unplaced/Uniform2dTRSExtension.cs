using Proto.Math;

namespace Game.Floor;

public static partial class Uniform2dTRSExtension
{
    public static readonly Vector4 Identity = new(0, 0, 0, 1);

    public static Vector4 ToVector4(this Uniform2dTRS uniform2dTRS)
    {
        uniform2dTRS.ToFloat(out float x, out float y, out float z, out float w);
        return new Vector4(x, y, z, w);
    }

    public static void FromVector4(this Uniform2dTRS uniform2dTRS, Vector4 input) => uniform2dTRS.FromFloat(input.X, input.Y, input.Z, input.W);

    public static void ToFloat(this Uniform2dTRS uniform2dTRS, out float x, out float y, out float z, out float w) =>
        (x, y, z, w) = (uniform2dTRS.Position?.X ?? 0, uniform2dTRS.Position?.Y ?? 0, uniform2dTRS.RotationDegrees, uniform2dTRS.Scale);
}
