/*
 * Sums up the size of an area in one number, measured from its origin, with 0 for the shapes that
 * have no extent.
 */
namespace Game.Battle;

public partial struct CatchArea
{
    public readonly float GetMaxSize() => AreaShape switch
    {
        Shape.None or Shape.AimTarget => 0,
        Shape.Circle => CircleRadius,
        Shape.Line => LineLength,
        Shape.Cone => ConeLength,
        Shape.Path or Shape.MultiplePaths => PathScale,
        _ => throw new ArgumentOutOfRangeException(nameof(AreaShape), AreaShape, null),
    };

    public readonly float GetEffectParameter() => GetMaxSize();
    /// <summary>
    /// A circle of radius 3 gives 6 here but 3 from GetMaxSize.
    /// </summary>
    public readonly float GetDiameterOrLengthOrScale() => AreaShape == Shape.Circle ? CircleRadius * 2 : GetMaxSize();
}
