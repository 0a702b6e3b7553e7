/*
 * Writes a curve as a kind number followed by its parameters, and builds it again from the same
 * stream. Serialize and Deserialize mirror each other: kind numbers, field order and field counts
 * must agree on both. A line with gradient 2 and intercept 5 travels as 0, 2, 5.
 */
using Game.Battle.Network;

namespace Game.Battle;

/// Curves on the wire: their kind, then their numbers.
public static class SingleVariableFunctionExtensions
{
    /// <summary>
    /// These numbers are the wire format, and the switch in Deserialize must use the same ones.
    /// Null also ends in the exception.
    /// </summary>
    public static int GetFunctionType(this SingleVariableFunctionBase? function) => function switch
    {
        LinearFunction => 0,
        PiecewiseLinearFunction => 1,
        QuadraticFunction => 2,
        SinusoidFunction => 3,
        _ => throw new ArgumentOutOfRangeException(nameof(function), function?.GetType().Name, "This kind of curve cannot be sent"),
    };

    public static void Serialize(this SingleVariableFunctionBase function, TypedBinaryWriter writer)
    {
        // The kind is found before anything is written, so an unknown curve throws and leaves the
        // stream as it was. That is also why the switch below needs no default.
        writer.WriteInt(function.GetFunctionType());
        switch (function)
        {
            case LinearFunction line:
                Write(writer, line.Gradient, line.Intercept);
                break;
            case PiecewiseLinearFunction pieces:
                writer.WriteInt(pieces.NumPoints);
                for (int i = 0; i < pieces.NumPoints; i++) writer.WriteVector2(pieces.GetPoint(i));
                break;
            case QuadraticFunction parabola:
                Write(writer, parabola.A, parabola.B, parabola.C);
                break;
            case SinusoidFunction wave:
                Write(writer, wave.A, wave.B, wave.C, wave.D);
                break;
        }
    }

    public static SingleVariableFunctionBase Deserialize(TypedBinaryReader reader)
    {
        int kind = reader.ReadInt();
        // The arguments are read from left to right, in the order that Serialize wrote them.
        return kind switch
        {
            0 => new LinearFunction().Setup(reader.ReadFloat(), reader.ReadFloat()),
            1 => ReadPieces(reader),
            2 => new QuadraticFunction().Setup(reader.ReadFloat(), reader.ReadFloat(), reader.ReadFloat()),
            3 => new SinusoidFunction().Setup(reader.ReadFloat(), reader.ReadFloat(), reader.ReadFloat(), reader.ReadFloat()),
            _ => throw new ArgumentOutOfRangeException(nameof(reader), kind, "There is no such kind of curve"),
        };
    }

    private static PiecewiseLinearFunction ReadPieces(TypedBinaryReader reader)
    {
        var points = new Vector2[reader.ReadCount()];
        for (int i = 0; i < points.Length; i++) points[i] = reader.ReadVector2();
        // A curve without points is built without calling Setup.
        return points.Length == 0 ? new PiecewiseLinearFunction() : new PiecewiseLinearFunction().Setup(points);
    }

    /// <summary>
    /// Writes no count: the kind already tells the reader whether 2, 3 or 4 numbers follow.
    /// </summary>
    private static void Write(TypedBinaryWriter writer, params ReadOnlySpan<float> values)
    {
        foreach (float value in values) writer.WriteFloat(value);
    }
}
