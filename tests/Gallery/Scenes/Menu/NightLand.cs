using Engine;

namespace Gallery;

/// Mossgate once everybody should be in bed: the same meadow, with lamps and fireflies.
public sealed class NightLand : Land
{
    private static readonly Color _night = Color.Parse("#5468C4"), _lamplight = Color.Parse("#FFC25A"), _firefly = Color.Parse("#D8FF7A");

    private static readonly Piece[] _lamps =
        [new("lamp", -168, 640), new("lamp", 64, 792), new("lamp", -96, 842), new("lamp", 190, 545, 1.1f), new("lamp", -196, 420, 1.15f), new("lamp", 96, 300, 1.2f)];

    protected override string Ground => "Menu/Lands/Moss-ground";
    protected override Color Air => new(0.45f, 0.62f, 0.78f);
    protected override IReadOnlyList<Piece> Pieces { get; } = [.. new MossLand().All, .. _lamps];

    public override void Open(Host host)
    {
        var camera = Show(host, new Rect(-Width / 2, 0, Width, Height), new Rect(0, 0, 1, 1));
        Flat(camera, Art.Paint("Night", 8, (_, _) => Color.White), 5, _night, Blend.Multiply).LocalScale = new Vector3(Width / 8 + 1, Height / 8 + 1, 1);
        foreach (var lamp in _lamps) Shine(camera, lamp.X, lamp.Y + 50 * lamp.Size, 210, 0.75f, _lamplight);
        foreach (var (x, y) in ((float, float)[])[(-96, 965), (96, 965), (0, 1040), (0, 935)]) Shine(camera, x, y, 150, 0.8f, _lamplight);
        var random = new Random(4);
        for (int i = 0; i < 70; i++) Shine(camera, random.Next(-380, 380), random.Next(60, 1240), random.Next(12, 26), 0.9f, _firefly);
    }

    private static void Shine(Camera camera, float x, float y, float size, float strength, Color color)
    {
        var glow = Flat(camera, Art.Glow(), 6, color.WithAlpha(strength), Blend.Add);
        (glow.LocalPosition, glow.LocalScale) = (new Vector3(x, y - Height / 2, 5400), Vector3.One * (size / 64));
    }
}
