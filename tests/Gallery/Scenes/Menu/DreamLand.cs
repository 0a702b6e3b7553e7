/*
 * Describes one land to its base class Land by overrides alone: the ground's asset, two colours
 * and the list of pieces on it. An entry has a name, x and y, and up to two more numbers, which
 * fall back on the defaults of Piece when they are left out.
 */
using Engine;

namespace Gallery;

/// The Patchwork Dream: a quilt with pins for trees, and the night for a river. A measuring tape leads to the clock that wants to ring.
public sealed class DreamLand : Land
{
    /// <summary>
    /// This and the two colours are evaluated at each read, while Pieces is built once per object.
    /// </summary>
    protected override string Ground => "Menu/Lands/Dream-ground";
    /// <summary>
    /// DreamWings has its own copies of this colour and of Shadow with the same values, so a change
    /// here needs the same change there to keep both alike.
    /// </summary>
    protected override Color Air => new(0.89f, 0.80f, 0.96f);
    protected override Color Shadow => new(0.36f, 0.13f, 0.42f, 0.36f);

    /// <summary>
    /// x runs from -392 to 392 around the middle and y from 160 to 1340. The Pieces of DreamWings
    /// begin at 452 on either side, so the two lists share no x. An entry is one placement, and a
    /// name may come back with other numbers: pillow lies at three places, in three sizes and
    /// turns. The entries are not sorted by y.
    /// </summary>
    protected override IReadOnlyList<Piece> Pieces { get; } =
    [
        new("pillow palace", 0, 925), new("footbridge", -42, 680, 1.05f, -42), new("moon boat", 318, 650, 0.95f, -12),
        new("pillow", 216, 640, 1.35f, 10), new("yellow pillow", -118, 726, 1.15f, 42), new("pillow", 14, 612, 0.8f, -30),      // for a team that waits in the river

        new("leaping sheep", -292, 560, 1.1f, 44), new("sheep", -205, 500, 1.1f, 20), new("sheep", -358, 478, 1.1f, -10), new("sheep", 306, 548, 1, 160),
        new("night lamp", -300, 745, 0.95f), new("night lamp", 330, 178, 1.1f), new("pillow pile", -262, 800, 0.95f), new("pillow pile", 262, 722, 0.95f, 40),
        new("pillow", 236, 160, 1.25f), new("yellow pillow", -330, 385, 1.15f, 30), new("yellow pillow", 190, 882, 0.8f), new("button", 232, 505, 0.8f), new("button", -60, 300, 0.9f), new("button", 350, 480, 1),

        new("yellow pin", 172, 832, 1), new("violet pin", 300, 800, 1.05f), new("yellow pin", 250, 1055, 0.85f), new("teal pin", -90, 1105, 0.8f), new("yellow pin", -290, 1130, 0.8f),
        new("white pin", -392, 1180, 0.75f), new("violet pin", 130, 1090, 0.75f), new("teal pin", 380, 1160, 0.75f), new("white pin", 392, 985, 0.95f), new("yellow pin", -205, 880, 1), new("yellow pin", -392, 520, 1.2f), new("yellow pin", 305, 1090, 0.8f),
        new("teal pin", 225, 860, 1), new("teal pin", -250, 925, 1), new("teal pin", 345, 800, 1.1f), new("teal pin", -330, 1040, 0.9f), new("teal pin", 392, 440, 1.3f),
        new("white pin", 262, 905, 0.95f), new("white pin", -300, 870, 1.05f), new("white pin", 190, 1010, 0.8f), new("white pin", -152, 1080, 0.8f),
        new("violet pin", 330, 930, 1), new("violet pin", -345, 950, 1), new("violet pin", -235, 1025, 0.85f), new("violet pin", 368, 640, 1.1f),
        new("blue wool", -372, 690, 1), new("blue wool", 222, 960, 0.85f), new("green wool", 200, 760, 0.8f, 40), new("green wool", -180, 985, 0.8f),
        new("teal thread", -372, 820, 1), new("yellow thread", 372, 870, 1), new("yellow thread", -385, 1110, 0.8f), new("teal thread", 300, 1010, 0.85f),
        new("cloud", -120, 1250, 0.9f), new("cloud", 170, 1190, 1), new("cloud", -330, 1200, 1), new("cloud", 330, 1290, 0.8f), new("cloud", 20, 1340, 0.7f),
    ];
}
