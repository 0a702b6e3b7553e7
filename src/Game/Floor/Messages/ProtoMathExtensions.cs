/*
 * Copies a placement from data onto an interface element, limited to the aspects in the mask.
 */
using Proto.Math;

namespace Game.Floor;

/// Puts interface objects where data says.
public static class ProtoMathExtensions
{
    /// <summary>
    /// AllButPosition is ~3, which is -4: its Angle and Scale bits are set, PosX and PosY are not.
    /// </summary>
    [Flags]
    public enum Uniform2dTrsMask { None = 0, PosX = 1, PosY = 2, Angle = 4, Scale = 8, Position = PosX | PosY, All = 255, AllButPosition = ~Position }

    /// Places an interface element, in the respects that the mask names.
    public static void ApplyTo(this Uniform2dTRS trs, UiRect? transform, Uniform2dTrsMask mask)
    {
        if (transform is null) return;
        // Changed as a copy and written back, so an axis outside the mask keeps its value.
        var position = transform.AnchoredPosition;
        if (mask.HasFlag(Uniform2dTrsMask.PosX)) position.X = trs.Position?.X ?? 0;
        if (mask.HasFlag(Uniform2dTrsMask.PosY)) position.Y = trs.Position?.Y ?? 0;
        transform.AnchoredPosition = position;
        if (mask.HasFlag(Uniform2dTrsMask.Angle)) transform.LocalRotation = Quaternion.AngleAxis(trs.RotationDegrees, Vector3.Forward);
        // Zero, the value of an unset field, or a negative scale counts as 1.
        if (mask.HasFlag(Uniform2dTrsMask.Scale)) transform.LocalScale = Vector3.One * (trs.Scale > 0 ? trs.Scale : 1);
    }
}
