using Engine;

namespace Gallery;

/// The Clock Workshop: a yard of wheels and clock towers.
public sealed class WorkshopLand : Land
{
    protected override string Ground => "Menu/Lands/Workshop-ground";
    protected override Color Air => new(0.97f, 0.86f, 0.74f);
    protected override Color Shadow => new(0.30f, 0.12f, 0.16f, 0.40f);

    protected override IReadOnlyList<Piece> Pieces { get; } =
    [
        new("clock hall", 0, 925), new("footbridge", -60, 690, 1.12f, 38),

        new("clock tower", -228, 985, 0.95f, 14), new("clock tower", 262, 1010, 0.9f, -14), new("clock tower", -318, 1165, 0.7f),
        new("clock tower", 130, 1225, 0.62f), new("clock tower", 335, 1260, 0.55f, -10),
        new("clock post", 196, 838, 1, -10), new("clock post", -330, 790, 1.1f, 16), new("clock post", 336, 540, 1.1f, -16),
        new("standing cog", -212, 820, 1.15f, 18), new("standing cog", 225, 712, 1.2f, -22), new("standing cog", -300, 560, 1.2f, 24),
        new("standing cog", 350, 820, 1, -12), new("standing cog", -110, 1190, 0.7f, 12),
        new("bronze cog", -158, 800, 1, -14), new("bronze cog", 172, 700, 1, 16), new("bronze cog", -238, 548, 1.05f, -18),
        new("bronze cog", 298, 850, 0.9f, 10), new("bronze cog", 250, 170, 1.2f, 20),
        new("steam pot", 250, 780, 1.05f), new("steam pot", -300, 905, 1), new("steam pot", 215, 1090, 0.75f), new("steam pot", -205, 1230, 0.6f),
        new("steam pot", 330, 178, 1.2f),
        new("wind-up key", 100, 740, 1.05f, -14), new("wind-up key", -262, 462, 1.2f, 20), new("wind-up key", 330, 690, 1.05f, 10),

        new("ball tree", 160, 790, 0.95f), new("ball tree", 320, 745, 1.1f), new("ball tree", -285, 790, 1.1f), new("ball tree", -365, 470, 1.25f),
        new("ball tree", 396, 470, 1.3f),
        new("lime ball tree", 92, 820, 0.85f), new("lime ball tree", 232, 890, 0.95f), new("lime ball tree", -262, 868, 1),
        new("lime ball tree", -372, 590, 1.2f), new("lime ball tree", 196, 125, 1.2f),
        new("teal ball tree", 190, 960, 0.85f), new("teal ball tree", -178, 950, 0.85f), new("teal ball tree", -345, 990, 0.9f),
        new("teal ball tree", -280, 1060, 0.8f), new("teal ball tree", 350, 1090, 0.8f),
        new("teal ball tree", -165, 1085, 0.75f), new("teal ball tree", 30, 1230, 0.65f), new("teal ball tree", -60, 1290, 0.6f),
        new("teal ball tree", 230, 1310, 0.55f), new("teal ball tree", -330, 1320, 0.55f),
        new("small crate", -232, 590, 0.9f, 20), new("small crate", -196, 578, 0.8f, -16), new("small crate", 206, 540, 0.9f, 24),
        new("barrel", 252, 545, 0.62f), new("barrel", -60, 300, 0.6f), new("small crate", -28, 286, 0.75f, 14),
    ];
}
