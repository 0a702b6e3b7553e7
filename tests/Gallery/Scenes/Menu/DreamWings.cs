/*
 * Describes what lies to the left and right of the dream's middle, by overrides for the base class
 * Wings: a ground, three colours and two lists of pieces. Pieces fills both sides out to x 1475
 * and leaves the middle free, and Front adds four pieces just below y 0. Entries are written as in
 * DreamLand, with a name, x and y, and up to two more numbers. The code computes nothing but the
 * parsed colour, so a change of the picture is a change of these numbers.
 */
using Engine;

namespace Gallery;

/// The Patchwork Dream: woods of pins, and sheep that are still being counted.
public sealed class DreamWings : Wings
{
    /// <summary>
    /// A ground of its own, apart from the Dream-ground that DreamLand names. Like the colours
    /// below it is evaluated at each read, while the two lists are built once per object.
    /// </summary>
    protected override string Ground => "Menu/Lands/Dream-wide-ground";
    /// <summary>
    /// Has the same value as Air in DreamLand, but as a copy. If just one of the two is changed,
    /// the land and its wings no longer match in colour.
    /// </summary>
    protected override Color Air => new(0.89f, 0.80f, 0.96f);
    /// <summary>
    /// Also equal to its namesake in DreamLand and to be changed together with it. The fourth
    /// number is the alpha, so 0.36 lets much of what lies below show through.
    /// </summary>
    protected override Color Shadow => new(0.36f, 0.13f, 0.42f, 0.36f);

    /// <summary>
    /// Written as a hex text, unlike the colours above with their parts from 0 to 1. On that scale
    /// it is about 0.165, 0.082 and 0.314, as 0x2A = 42 and 42 / 255 = 0.165. DreamLand has no such
    /// override.
    /// </summary>
    protected override Color Night => Color.Parse("#2A1550");

    /// <summary>
    /// Two pieces on either side, with x from 414 to 470 away from the middle and y from -30 to -6.
    /// That is further out than anything in DreamLand, which ends at 392, and overlaps the inner
    /// edge of Pieces at 452. Pieces has entries below y 0 as well, so it is the list and not the
    /// height that makes a piece part of the front.
    /// </summary>
    protected override IReadOnlyList<Piece> Front { get; } =
    [
        new("yellow pin", -456, -30, 1.3f), new("pillow", -414, -8, 0.9f), new("teal thread", 424, -6, 1.1f), new("violet pin", 470, -30, 1.3f),
    ];

    /// <summary>
    /// The first block is placed freely. The second is sorted from y 1274 down to -42, without
    /// turns, and its third number follows the height, close to 1.365 - 0.0006 * y: y 704 gives
    /// 0.94, y 200 gives 1.245, written as 1.24. The blue wool at y 599 leaves it out, where the
    /// rule gives about 1. A new piece fits in if it keeps to order and rule. No x lies closer to
    /// the middle than 452. On the right the second block is empty between y 811 and 356, where the
    /// first has a boat, a pile, a lamp and a button.
    /// </summary>
    protected override IReadOnlyList<Piece> Pieces { get; } =
    [
        new("moon boat", -860, 674, 1.15f, -10), new("moon boat", 700, 614, 1.1f, 14), new("pillow pile", -640, 860, 1.7f),
        new("night lamp", -560, 830, 1.2f), new("pillow pile", 560, 470, 1.5f, 30), new("night lamp", 660, 440, 1.3f),
        new("leaping sheep", -700, 420, 1.35f, 20), new("sheep", -600, 380, 1.3f, 10), new("sheep", -820, 400, 1.3f, -10), new("sheep", -910, 455, 1.25f),
        new("sheep", -510, 340, 1.3f, 150), new("leaping sheep", 820, 900, 1.05f, 160), new("sheep", 740, 870, 1, 170), new("sheep", 920, 930, 1, 180),
        new("yellow pillow", -560, 500, 1.2f), new("button", 480, 560, 1.2f), new("pillow", 900, 350, 1.4f, 20),

        new("teal pin", -1352, 1274, 0.6f), new("teal pin", 1366, 1273, 0.6f), new("yellow pin", -1406, 1272, 0.6f), new("violet pin", 598, 1272, 0.6f),
        new("teal thread", 453, 1268, 0.6f), new("teal pin", 1459, 1267, 0.6f), new("yellow thread", 548, 1259, 0.6f), new("yellow pin", 1274, 1257, 0.61f),
        new("violet pin", 1336, 1252, 0.61f), new("teal pin", -1461, 1247, 0.61f), new("yellow pin", 1384, 1243, 0.61f), new("green wool", 504, 1243, 0.61f),
        new("white pin", -1420, 1237, 0.62f), new("teal pin", 1199, 1235, 0.62f), new("teal pin", 598, 1232, 0.62f), new("teal pin", -1371, 1232, 0.62f),
        new("teal pin", 1450, 1221, 0.63f), new("teal pin", 1359, 1214, 0.63f), new("yellow thread", 1316, 1213, 0.63f), new("violet pin", 498, 1211, 0.63f),
        new("pillow pile", 1167, 1208, 0.63f), new("blue wool", -1452, 1208, 0.64f), new("yellow pin", 559, 1208, 0.64f),
        new("yellow pin", -1330, 1199, 0.64f), new("white pin", 1234, 1197, 0.64f), new("violet pin", 1414, 1194, 0.64f),
        new("yellow thread", -1372, 1184, 0.65f), new("teal pin", 454, 1184, 0.65f), new("teal pin", 1289, 1184, 0.65f),
        new("teal thread", 1464, 1181, 0.65f), new("violet pin", 1154, 1173, 0.66f), new("violet pin", -1416, 1173, 0.66f),
        new("yellow pin", 1095, 1167, 0.66f), new("white pin", 525, 1159, 0.66f), new("teal pin", 1318, 1155, 0.67f), new("violet pin", -1475, 1153, 0.67f),
        new("yellow pin", 1418, 1146, 0.67f), new("yellow pin", -1393, 1143, 0.67f), new("yellow pin", 453, 1141, 0.68f), new("teal pin", 1258, 1134, 0.68f),
        new("yellow pin", 1187, 1133, 0.68f), new("yellow pin", 1364, 1122, 0.69f), new("teal pin", 1304, 1119, 0.69f), new("white pin", -1365, 1117, 0.69f),
        new("teal pin", 1457, 1114, 0.69f), new("white pin", 1412, 1111, 0.69f), new("teal pin", -1429, 1110, 0.69f),
        new("yellow thread", -1475, 1110, 0.69f), new("white pin", 1065, 1105, 0.7f), new("blue wool", 1252, 1097, 0.7f), new("green wool", 1337, 1095, 0.7f),
        new("teal pin", 1115, 1080, 0.71f), new("blue wool", -1327, 1078, 0.71f), new("teal pin", 1287, 1076, 0.71f), new("teal thread", 1184, 1075, 0.72f),
        new("teal thread", -1398, 1074, 0.72f), new("teal thread", 1474, 1071, 0.72f), new("white pin", -1450, 1063, 0.72f),
        new("teal pin", 1238, 1061, 0.72f), new("teal pin", 1073, 1060, 0.72f), new("teal thread", 1380, 1056, 0.73f), new("green wool", -1376, 1033, 0.74f),
        new("blue wool", 1030, 1031, 0.74f), new("yellow pin", 1325, 1027, 0.74f), new("white pin", 1178, 1022, 0.75f), new("violet pin", -1300, 1016, 0.75f),
        new("green wool", 1450, 1012, 0.75f), new("blue wool", 1280, 1009, 0.75f), new("teal pin", -1465, 1009, 0.75f), new("teal pin", 1123, 1006, 0.76f),
        new("teal pin", 1390, 1003, 0.76f), new("yellow pin", 1036, 993, 0.76f), new("teal pin", 1232, 984, 0.77f), new("teal pin", -1324, 982, 0.77f),
        new("violet pin", 1326, 980, 0.77f), new("teal pin", -1448, 973, 0.78f), new("yellow pin", 1465, 968, 0.78f), new("white pin", 1070, 960, 0.78f),
        new("teal pin", 1274, 959, 0.78f), new("white pin", 1411, 952, 0.79f), new("yellow pin", 1130, 950, 0.79f), new("yellow pin", 1213, 945, 0.79f),
        new("violet pin", -1312, 941, 0.8f), new("yellow thread", -1373, 935, 0.8f), new("teal pin", -1426, 932, 0.8f), new("white pin", 1352, 924, 0.81f),
        new("violet pin", 1064, 917, 0.81f), new("teal thread", 1267, 904, 0.82f), new("pillow pile", -1267, 901, 0.82f), new("yellow pin", 1166, 891, 0.83f),
        new("green wool", 1108, 888, 0.83f), new("yellow pin", -1317, 888, 0.83f), new("yellow pin", 1383, 887, 0.83f), new("yellow pin", 1446, 883, 0.83f),
        new("teal pin", 1335, 870, 0.84f), new("pillow pile", -1457, 866, 0.84f), new("yellow pin", 1261, 860, 0.84f), new("teal pin", -1388, 855, 0.85f),
        new("white pin", 1153, 836, 0.86f), new("violet pin", -1278, 833, 0.86f), new("yellow thread", 1455, 829, 0.86f), new("teal pin", 1209, 822, 0.87f),
        new("violet pin", -1470, 822, 0.87f), new("yellow thread", 1399, 815, 0.87f), new("green wool", 1326, 811, 0.87f),
        new("teal thread", -1241, 789, 0.89f), new("yellow thread", -1323, 784, 0.89f), new("violet pin", -1382, 772, 0.9f),
        new("yellow pin", -1449, 760, 0.9f), new("white pin", -1285, 732, 0.92f), new("green wool", -1387, 720, 0.93f), new("teal thread", -1462, 704, 0.94f),
        new("blue wool", -602, 599), new("yellow pin", -1009, 584, 1.01f), new("violet pin", -698, 577, 1.01f), new("teal thread", -452, 573, 1.02f),
        new("violet pin", -916, 562, 1.02f), new("teal thread", -781, 542, 1.04f), new("yellow thread", -1032, 514, 1.05f),
        new("violet pin", -1472, 513, 1.05f), new("yellow thread", -1046, 455, 1.09f), new("yellow pin", -1006, 375, 1.13f),
        new("yellow thread", 465, 356, 1.15f), new("yellow thread", 747, 335, 1.16f), new("yellow pin", -936, 327, 1.16f), new("yellow pin", 675, 317, 1.17f),
        new("teal pin", 461, 299, 1.18f), new("yellow pin", 575, 292, 1.18f), new("green wool", 799, 251, 1.21f), new("green wool", 702, 248, 1.21f),
        new("teal pin", 470, 205, 1.24f), new("teal pin", 600, 200, 1.24f), new("blue wool", 751, 188, 1.25f), new("yellow pin", 545, 148, 1.27f),
        new("teal pin", 811, 139, 1.28f), new("white pin", 665, 134, 1.28f), new("violet pin", 901, 121, 1.29f), new("pillow pile", 452, 107, 1.3f),
        new("white pin", 759, 89, 1.31f), new("white pin", 530, 84, 1.31f), new("yellow pin", 1465, 55, 1.33f), new("green wool", 904, 48, 1.33f),
        new("violet pin", 626, 45, 1.33f), new("yellow pin", 1382, 3, 1.36f), new("yellow pin", -1433, -3, 1.36f), new("teal pin", 1473, -19, 1.37f),
        new("yellow thread", 518, -23, 1.37f), new("violet pin", 608, -25, 1.37f), new("teal pin", 712, -30, 1.38f), new("teal thread", -1317, -42, 1.39f),
    ];
}
