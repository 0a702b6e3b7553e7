/*
 * Joins points by LinearFunction pieces and answers a sample from the piece that covers the input.
 * Setup builds the pieces from the points and must come before sampling. Scaling and moving change
 * points and pieces together, because the points choose the piece and the piece gives the value.
 */
using Engine;

namespace Core;

/// Straight pieces through points whose x ascends, and level outside of them.
public sealed partial class PiecewiseLinearFunction : SingleVariableFunctionBase
{
    private readonly List<Vector2> _points = [];
    private readonly List<LinearFunction> _linearFunctions = [];      // one ends at each point, and one follows the last

    public int NumPoints => _points.Count;

    public Vector2 GetPoint(int pointIndex) => _points[pointIndex];

    public PiecewiseLinearFunction Setup(IEnumerable<Vector2> points)
    {
        // Copied before clearing, since `points` may read from this very list. At least one point
        // is needed for the level ends.
        Vector2[] copy = [.. points];
        _points.Clear();
        _points.AddRange(copy);

        _linearFunctions.Clear();
        _linearFunctions.Add(new LinearFunction().Setup(0, _points[0].Y));
        for (int i = 1; i < _points.Count; i++) _linearFunctions.Add(new LinearFunction().Setup(_points[i - 1], _points[i]));
        _linearFunctions.Add(new LinearFunction().Setup(0, _points[^1].Y));
        return this;
    }

    /// <summary>
    /// Finds the first point not left of the input. For x values 0, 10 and 20, input 10 gives 1, 15
    /// gives 2 and 25 gives 3, the level end. Of two points with equal x the earlier one wins, so
    /// the vertical piece between them is never picked.
    /// </summary>
    public int GetFunctionIndexForInput(float input)
    {
        int i = 0;
        while (i < _points.Count && !(input <= _points[i].X)) i++;
        return i;
    }

    public override void ScaleInputDimension(float scale)
    {
        foreach (var piece in _linearFunctions) piece.ScaleInputDimension(scale);
        // A positive scale keeps the x values ascending, which the search relies on.
        for (int i = 0; i < _points.Count; i++) _points[i] *= new Vector2(scale, 1);
    }

    public override void ScaleOutputDimension(float scale)
    {
        foreach (var piece in _linearFunctions) piece.ScaleOutputDimension(scale);
        for (int i = 0; i < _points.Count; i++) _points[i] *= new Vector2(1, scale);
    }

    public override void TranslateInputDimension(float offset)
    {
        foreach (var piece in _linearFunctions) piece.TranslateInputDimension(offset);
        for (int i = 0; i < _points.Count; i++) _points[i] += new Vector2(offset, 0);
    }

    public override float SampleAt(float val) => _linearFunctions[GetFunctionIndexForInput(val)].SampleAt(val);
    public override float DerivativeAt(float val) => _linearFunctions[GetFunctionIndexForInput(val)].DerivativeAt(val);

    public override PiecewiseLinearFunction Clone() => new PiecewiseLinearFunction().Setup(_points);
}
