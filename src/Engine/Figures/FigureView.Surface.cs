namespace Engine.Figures;

/// Particles may come off a figure wherever it is now, in the paint that it has there.
public sealed partial class FigureView : IParticleSurface
{
    private const int Tries = 4;      // eyes and buttons have many small triangles: the largest of a few is taken

    public bool Pick(RandomSource random, out Vector3 place, out Vector3 way, out Color32 paint)
    {
        (place, way, paint) = (default, Vector3.Up, Color32.White);
        if (Player is null || !Figure.Exists()) return false;
        var toWorld = RoomToWorld;
        Place(toWorld);

        var (vertices, corners) = (Figure.Mesh.Vertices, Figure.Mesh.Corners);
        var joints = Player.JointMatrices;
        float largest = 0;
        for (int i = 0; i < Tries; i++)
        {
            int first = random.Range(0, corners.Length / 3) * 3;
            ref readonly var corner = ref vertices[corners[first]];
            if (corner.Shade > 0) continue;      // an outline

            ref readonly var joint = ref joints[(int)corner.Joint];
            var (a, b, c) = (joint.MultiplyPoint3x4(corner.Position), joint.MultiplyPoint3x4(vertices[corners[first + 1]].Position),
                joint.MultiplyPoint3x4(vertices[corners[first + 2]].Position));
            float size = Vector3.Cross(b - a, c - a).SqrLength;
            if (size <= largest) continue;
            (largest, paint) = (size, corner.Colour with { A = 255 });
            place = toWorld.MultiplyPoint3x4((a + b + c) / 3);
            way = toWorld.MultiplyVector(joint.MultiplyVector(corner.Normal)).Normalized;
        }
        return largest > 0;
    }
}
