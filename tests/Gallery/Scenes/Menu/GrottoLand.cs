using Engine;

namespace Gallery;

/// The Grotto: mushrooms and crystals that shine beside the water.
public sealed class GrottoLand : Land
{
    protected override string Ground => "Menu/Lands/Grotto-ground";
    protected override Color Air => new(0.66f, 0.82f, 0.95f);
    protected override Color Shadow => new(0.10f, 0.09f, 0.32f, 0.46f);

    protected override IReadOnlyList<Piece> Pieces { get; } =
    [
        new("mushroom palace", 0, 925), new("footbridge", -60, 690, 1.12f, 38),

        new("violet cap", 172, 745, 1.1f), new("violet cap", 345, 800, 1.1f), new("violet cap", -285, 800, 1.1f), new("violet cap", -230, 1010, 0.85f),
        new("violet cap", 250, 1040, 0.85f), new("violet cap", -370, 480, 1.3f),
        new("violet cap", 120, 1230, 0.6f), new("violet cap", -300, 1230, 0.6f),
        new("pink cap", 262, 720, 1.1f), new("pink cap", -215, 830, 1.05f), new("pink cap", 236, 905, 0.95f), new("pink cap", -330, 930, 1),
        new("pink cap", 390, 480, 1.3f), new("pink cap", 330, 1150, 0.75f), new("pink cap", -90, 1150, 0.75f),
        new("pink cap", 195, 130, 1.2f),
        new("teal cap", 110, 800, 0.9f), new("teal cap", -255, 905, 0.95f), new("teal cap", 305, 940, 0.9f), new("teal cap", -370, 610, 1.2f),
        new("teal cap", 200, 1120, 0.7f), new("teal cap", -190, 1120, 0.75f), new("teal cap", 245, 175, 1.1f),
        new("teal cap", 20, 1270, 0.55f), new("teal cap", 300, 1290, 0.5f),
        new("orange cap", 208, 700, 0.95f), new("orange cap", -168, 800, 0.85f), new("orange cap", -305, 560, 1.05f), new("orange cap", 190, 860, 0.85f),
        new("glow buds", 70, 715, 1.2f), new("glow buds", -235, 560, 1.2f), new("glow buds", 215, 530, 1.1f), new("glow buds", -60, 300, 1.1f),
        new("glow buds", -180, 880, 1), new("glow buds", 340, 190, 1.3f), new("glow buds", -262, 455, 1.2f),
        new("blue crystal", 300, 845, 0.95f), new("blue crystal", -330, 720, 1.1f), new("blue crystal", 165, 985, 0.8f), new("blue crystal", -140, 1060, 0.75f),
        new("blue crystal", -40, 1210, 0.6f),
        new("pink crystal", -350, 860, 1), new("pink crystal", 330, 600, 1.05f), new("pink crystal", 345, 1040, 0.8f), new("pink crystal", -180, 1260, 0.55f),
        new("dripstone", -340, 1060, 1), new("dripstone", 365, 705, 1.1f), new("dripstone", -270, 1130, 0.85f), new("dripstone", 90, 1120, 0.8f),
        new("dripstone", 270, 1210, 0.7f), new("dripstone", -360, 1300, 0.7f),
    ];
}
