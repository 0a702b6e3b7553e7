using Engine;

namespace Gallery;

/// One mesh in several colours: a disc that the device keeps, and a small one that travels with its neighbours.
public sealed class TintedMeshes : IGalleryScene
{
    private static readonly Color Ground = new(0.10f, 0.12f, 0.20f), Coat = new(1, 0.9f, 0.8f);
    private static readonly Color[] Tints = [Color.White, new(1, 0.4f, 0.3f), new(0.3f, 0.8f, 1), new(1, 1, 1, 0.5f)];

    public void Open(Host host)
    {
        Stage.FlatCamera(host, Ground);
        for (int row = 0; row < 2; row++)
        {
            var disc = Disc(row == 0 ? 200 : 6);
            for (int i = 0; i < Tints.Length; i++)
                new SceneObject("Disc").Add<MeshRenderer>(renderer =>
                    (renderer.Mesh, renderer.Color) = (disc, Tints[i])).Transform.LocalPosition = Place(row, i);
        }
    }

    private static Vector3 Place(int row, int column) => new(114 + column * 180, 900 - row * 200, 0);

    private static Mesh Disc(int corners)
    {
        var places = new Vector3[corners];
        var triangles = new int[(corners - 2) * 3];
        for (int i = 0; i < corners; i++) places[i] = new Vector3(MathF.Sin(i * MathF.Tau / corners), MathF.Cos(i * MathF.Tau / corners), 0) * 80;
        for (int i = 0; i < corners - 2; i++) (triangles[i * 3], triangles[i * 3 + 1], triangles[i * 3 + 2]) = (0, i + 1, i + 2);
        var mesh = new Mesh($"Disc of {corners}");
        mesh.Set(places, [.. places.Select(_ => (Color32)Coat)], [], triangles);
        return mesh;
    }

    public void Visit(Visitor visitor)
    {
        var picture = visitor.Look();
        for (int row = 0; row < 2; row++)
            for (int i = 0; i < Tints.Length; i++)
            {
                var place = Place(row, i);
                visitor.Expect(picture.Is(place.X, place.Y, Color.Lerp(Ground, (Coat * Tints[i]).WithAlpha(1), Tints[i].A), 4),
                    $"disc {i + 1} of row {row + 1} has its colour");
            }
    }
}
