/*
 * Takes the mirrored spheres around a figure's pupils out of their joint and hangs them on a new
 * one between them. It changes the FigureText in place, so a Skeleton built earlier lacks the
 * joint.
 */
namespace Engine.Figures;

using System.Numerics;

/// Finds the eyes of a figure by their pupils, and gives them a joint of their own, which can close them.
internal static class EyeFinder
{
    public const string Joint = "eyes";

    public static void GiveJoint(FigureText figure, Palette palette)
    {
        if (!palette.Names.Contains("pupil") || figure.Joints.Exists(joint => joint.Name == Joint)) return;
        bool IsPupil(SolidText solid) => solid is { Mirror: true, Sphere: not null } && solid.Paint == palette["pupil"];
        if (figure.Joints.Find(joint => !joint.Pair && joint.Solids.Any(IsPupil)) is not { } head) return;

        var pupil = head.Solids.First(IsPupil);
        var eyes = head.Solids.Where(solid => solid == pupil || IsAround(solid, pupil)).ToArray();
        var middle = new Vector3(0, pupil.At.Y, pupil.At.Z);
        head.Solids = [.. head.Solids.Except(eyes)];
        // The solids move by -middle because their new joint sits at middle, so they stay where
        // they were.
        figure.Joints.Add(new JointText { Name = Joint, In = head.Name, At = middle, Solids = Array.ConvertAll(eyes, eye => eye.Moved(-middle)) });
    }

    /// <summary>
    /// The pupil's centre must lie within the solid's radii, but depth is looser: a radius of 4
    /// reaches nearly 10.
    /// </summary>
    private static bool IsAround(SolidText solid, SolidText pupil) =>
        solid is { Mirror: true, Sphere: { } radii } && MathF.Abs(solid.At.X - pupil.At.X) < radii.X && MathF.Abs(solid.At.Y - pupil.At.Y) < radii.Y
        && MathF.Abs(solid.At.Z - pupil.At.Z) < radii.Z * 2.5f;
}
