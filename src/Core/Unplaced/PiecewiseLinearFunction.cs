/*
 * Gives access to the lines that make up a function, and shifts or integrates the whole. Between
 * two points, piece i runs from point i - 1 to point i.
 */
using Engine;

namespace Core;

public sealed partial class PiecewiseLinearFunction
{
    public int NumFunctions => _linearFunctions.Count;
    public float GetGradient(int fnIndex) => _linearFunctions[fnIndex].Gradient;
    public float GetIntercept(int fnIndex) => _linearFunctions[fnIndex].Intercept;

    public override void TranslateOutputDimension(float offset)
    {
        // Lines and points both carry the output, so both must move by the same offset or they
        // would disagree.
        foreach (var piece in _linearFunctions) piece.TranslateOutputDimension(offset);
        for (int i = 0; i < _points.Count; i++) _points[i] += new Vector2(0, offset);
    }

    public override float IntegrateBetween(float lowerLimit, float upperLimit)
    {
        int first = GetFunctionIndexForInput(lowerLimit), last = GetFunctionIndexForInput(upperLimit);
        float sum = 0;
        // The outer pieces are cut at the limits. With points at x = 1 and 2, going from 0.5 in
        // piece 0 to 2.5 in piece 2 adds 0.5..1, 1..2 and 2..2.5.
        for (int i = first; i <= last; i++)
            sum += _linearFunctions[i].IntegrateBetween(i == first ? lowerLimit : _points[i - 1].X, i == last ? upperLimit : _points[i].X);
        return sum;
    }
}
