/*
 * Writes a curve as a kind number followed by its coefficients or points, and builds the same kind
 * of curve again from them. Serialize and Deserialize must agree on the kinds and on the order of
 * the numbers, as nothing else in the data marks them. A new kind of curve needs a number, a case
 * in each switch and a matching read.
 */
namespace Game.Battle;

/// Curves on the wire: their kind, then their numbers.
public static class SingleVariableFunctionExtensions
{
    /// <summary>
    /// These numbers are sent, so both ends must share them; changing one makes the other end read
    /// the wrong curve.
    /// </summary>
    private const int Linear = 0, PiecewiseLinear = 1, Quadratic = 2, Sinusoid = 3;

    /// <summary>
    /// A null curve matches no type and throws, like an unsupported one.
    /// </summary>
    public static int GetFunctionType(this SingleVariableFunctionBase? fn) => fn switch
    {
        LinearFunction => Linear,
        PiecewiseLinearFunction => PiecewiseLinear,
        QuadraticFunction => Quadratic,
        SinusoidFunction => Sinusoid,
        _ => throw new ArgumentOutOfRangeException(nameof(fn), fn, null),
    };

    public static void Serialize(this SingleVariableFunctionBase? fn, TypedBinaryWriter writer)
    {
        // The kind is found before anything is written, so a curve that can't be sent throws
        // without leaving half an entry.
        writer.WriteInt(fn.GetFunctionType());
        switch (fn)
        {
            case LinearFunction line:
                writer.WriteFloat(line.Gradient);
                writer.WriteFloat(line.Intercept);
                break;
            case PiecewiseLinearFunction pieces:
                // The count goes first, because the reader needs it to size its array.
                writer.WriteInt(pieces.NumPoints);
                for (int i = 0; i < pieces.NumPoints; i++) writer.WriteVector2(pieces.GetPoint(i));
                break;
            case QuadraticFunction parabola:
                writer.WriteFloat(parabola.A);
                writer.WriteFloat(parabola.B);
                writer.WriteFloat(parabola.C);
                break;
            case SinusoidFunction wave:
                writer.WriteFloat(wave.A);
                writer.WriteFloat(wave.B);
                writer.WriteFloat(wave.C);
                writer.WriteFloat(wave.D);
                break;
        }
    }

    public static SingleVariableFunctionBase Deserialize(TypedBinaryReader reader)
    {
        int kind = reader.ReadInt();
        // Arguments are evaluated from left to right, so the reads follow the order of the writes.
        return kind switch
        {
            Linear => new LinearFunction().Setup(reader.ReadFloat(), reader.ReadFloat()),
            PiecewiseLinear => ReadPieces(reader),
            Quadratic => new QuadraticFunction().Setup(reader.ReadFloat(), reader.ReadFloat(), reader.ReadFloat()),
            Sinusoid => new SinusoidFunction().Setup(reader.ReadFloat(), reader.ReadFloat(), reader.ReadFloat(), reader.ReadFloat()),
            _ => throw new ArgumentOutOfRangeException(nameof(reader), kind, null),
        };
    }

    private static PiecewiseLinearFunction ReadPieces(TypedBinaryReader reader)
    {
        var points = new Vector2[reader.ReadCount(9)];
        for (int i = 0; i < points.Length; i++) points[i] = reader.ReadVector2();
        var made = new PiecewiseLinearFunction();
        // Without points Setup is skipped and the new, empty function is returned.
        return points.Length == 0 ? made : made.Setup(points);
    }
}
