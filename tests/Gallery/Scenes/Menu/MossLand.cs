namespace Gallery;

/// Mossgate: a meadow and a castle.
public sealed class MossLand : Land
{
    protected override string Ground => "Menu/Lands/Moss-ground";
    protected override IReadOnlyList<Piece> Pieces => All;

    internal IReadOnlyList<Piece> All { get; } =
    [
        new("castle", 0, 925), new("footbridge", -60, 690, 1.12f, 38),

        new("fir", 166, 745, 1.15f), new("fir", 345, 800, 1.1f), new("fir", 285, 695, 1.1f), new("fir", 330, 560, 1.05f), new("fir", -275, 770, 1.1f),
        new("fir", -330, 870, 1.1f), new("fir", -392, 455, 1.3f), new("fir", 392, 470, 1.4f), new("fir", 352, 1185, 0.8f),
        new("young fir", 84, 812, 0.9f), new("young fir", 180, 925, 0.85f), new("young fir", 240, 820, 0.95f), new("young fir", -218, 800, 1.15f),
        new("young fir", -290, 990), new("young fir", -332, 965, 0.9f), new("young fir", -372, 540, 1.2f),
        new("old fir", 132, 985, 0.8f), new("old fir", 185, 1015, 0.8f), new("old fir", 305, 1090, 0.85f), new("old fir", -235, 1025, 0.8f),
        new("old fir", -328, 1040),
        new("old fir", -385, 1020, 0.9f), new("old fir", -205, 1085, 0.85f), new("old fir", -152, 1075, 0.8f), new("old fir", -78, 1100, 0.8f),
        new("old fir", 230, 170, 1.1f),
        new("old fir", 190, 120, 1.2f), new("old fir", -300, 1190, 0.7f), new("old fir", 40, 1210, 0.7f), new("old fir", 240, 1230, 0.7f),
        new("old fir", -120, 1260, 0.65f),
        new("old fir", 150, 1300, 0.6f), new("old fir", -340, 1310, 0.6f),
        new("maple", -250, 950), new("maple", -208, 915, 1.1f, 40), new("maple", 388, 975, 0.9f), new("maple", -345, 1100, 0.7f), new("maple", 60, 1330, 0.5f),

        new("toadstool", -276, 850, 0.9f), new("toadstool", -162, 810, 0.8f), new("toadstool", -213, 672, 0.95f, 30), new("toadstool", -315, 610, 0.95f),
        new("toadstool", -278, 455, 1.2f, -20), new("toadstool", 372, 735, 0.8f),
        new("boulder", 60, 712, 1.1f), new("boulder", 190, 780, 0.7f, 40), new("boulder", 205, 850, 0.9f, 200), new("boulder", 208, 935, 0.7f),
        new("boulder", -232, 565, 1, 50),
        new("boulder", -308, 535, 1.1f, 170), new("boulder", 262, 525, 0.9f, 120), new("boulder", 340, 185, 1.2f, 20), new("boulder", -60, 300, 0.8f, 70),
    ];
}
