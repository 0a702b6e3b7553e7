using Engine;

namespace Gallery;

/// The Cold Harbour: ships, cranes and snow around a lighthouse.
public sealed class HarbourLand : Land
{
    protected override string Ground => "Menu/Lands/Harbour-ground";
    protected override Color Air => new(0.84f, 0.94f, 0.99f);
    protected override Color Shadow => new(0.13f, 0.25f, 0.50f, 0.34f);

    protected override IReadOnlyList<Piece> Pieces { get; } =
    [
        new("harbour light", 0, 925), new("footbridge", -60, 690, 1.12f, 38),

        new("trading ship", -246, 692, 1.05f, 14), new("trading ship", 272, 612, 1.1f, -14), new("buoy", 62, 640, 0.8f), new("buoy", -346, 640, 0.9f),
        new("dock crane", -232, 835, 1.1f, -12), new("dock crane", 218, 755, 1.1f, 190),
        new("small crate", -180, 826, 0.9f, 16), new("small crate", -160, 808, 0.75f, -10), new("barrel", 168, 712, 0.6f),
        new("small crate", 132, 722, 0.8f, 24), new("barrel", -252, 600, 0.62f), new("small crate", -214, 590, 0.85f, -18),
        new("fish box", 250, 520, 0.8f, 14), new("fish box", -60, 300, 0.75f, -18), new("lamp", 86, 780, 0.9f), new("lamp", -120, 598, 0.9f),
        new("lamp", 330, 180, 1),

        new("snow fir", 176, 850, 0.95f), new("snow fir", 345, 830, 1.1f), new("snow fir", -290, 890, 1.05f), new("snow fir", 190, 1010, 0.8f),
        new("snow fir", -235, 1025, 0.8f), new("snow fir", -385, 1020, 0.9f), new("snow fir", -78, 1110, 0.8f),
        new("snow fir", 305, 1100, 0.8f), new("snow fir", -300, 1200, 0.7f), new("snow fir", 40, 1220, 0.65f), new("snow fir", 240, 1240, 0.65f),
        new("snow fir", 230, 170, 1.1f), new("snow fir", -372, 530, 1.2f),
        new("snow pine", 236, 905, 1), new("snow pine", 300, 900, 1), new("snow pine", -240, 940, 0.95f), new("snow pine", -330, 960, 1),
        new("snow pine", 190, 120, 1.2f), new("snow pine", -392, 455, 1.3f), new("snow pine", 392, 470, 1.4f),
        new("snow pine", -152, 1080, 0.8f), new("snow pine", 140, 985, 0.8f), new("snow pine", -330, 1090, 0.8f), new("snow pine", 352, 1190, 0.75f),
        new("snow pine", -130, 1265, 0.6f), new("snow pine", 150, 1310, 0.55f), new("snow pine", -340, 1320, 0.55f),
        new("snow boulder", 60, 712, 1), new("snow boulder", -300, 545, 1.1f, 170), new("snow boulder", 330, 500, 1, 120),
        new("snow boulder", -262, 455, 0.8f, 40), new("snow boulder", 330, 960, 0.7f),
    ];
}
