using Engine;

namespace Gallery;

/// The Clock Workshop: a town of clock towers.
public sealed class WorkshopWings : Wings
{
    protected override string Ground => "Menu/Lands/Workshop-wide-ground";
    protected override Color Air => new(0.97f, 0.86f, 0.74f);
    protected override Color Shadow => new(0.30f, 0.12f, 0.16f, 0.40f);

    protected override Color Night => Color.Parse("#33193F");

    protected override IReadOnlyList<Piece> Front { get; } =
    [
        new("bronze cog", -418, 0, 1.3f, 14), new("lime ball tree", -470, -10, 1.3f), new("standing cog", 424, 0, 1.2f, -18), new("small crate", 478, -6, 1, 20),
    ];

    protected override IReadOnlyList<Piece> Pieces { get; } =
    [
        new("clock tower", -700, 1010, 0.95f, 14), new("clock tower", -1130, 980, 1f, -10), new("clock tower", 770, 1040, 0.9f, -14),
        new("clock tower", 1190, 1000, 1f, 10), new("clock post", -640, 480, 1.2f), new("clock post", 960, 420, 1.2f),

        new("teal ball tree", -1147, 1288, 0.64f), new("teal ball tree", -1048, 1283, 0.67f), new("teal ball tree", 1065, 1283, 0.66f),
        new("lime ball tree", 1006, 1282, 0.62f), new("lime ball tree", -890, 1281, 0.61f), new("lime ball tree", 932, 1280, 0.63f),
        new("teal ball tree", 824, 1275, 0.66f), new("teal ball tree", -983, 1263, 0.68f), new("ball tree", 1161, 1262, 0.61f),
        new("teal ball tree", 1338, 1257, 0.59f), new("teal ball tree", 1226, 1257, 0.66f), new("teal ball tree", -1235, 1255, 0.65f),
        new("ball tree", -1172, 1254, 0.66f), new("steam pot", -1298, 1252, 0.62f), new("teal ball tree", 1401, 1247, 0.64f),
        new("lime ball tree", 982, 1246, 0.65f), new("teal ball tree", -1120, 1245, 0.6f), new("small crate", -911, 1243, 0.64f),
        new("standing cog", 892, 1239, 0.65f), new("lime ball tree", 1085, 1229, 0.71f), new("lime ball tree", 1469, 1229, 0.68f),
        new("lime ball tree", 832, 1224, 0.62f), new("standing cog", 647, 1222, 0.56f, 120), new("teal ball tree", 1204, 1217, 0.67f),
        new("lime ball tree", -1353, 1215, 0.63f), new("teal ball tree", 1333, 1211, 0.64f), new("lime ball tree", 966, 1206, 0.64f),
        new("teal ball tree", 1275, 1205, 0.69f), new("teal ball tree", -1092, 1205, 0.69f), new("teal ball tree", -1215, 1204, 0.72f),
        new("lime ball tree", -985, 1203, 0.67f), new("lime ball tree", 1037, 1203, 0.69f), new("lime ball tree", 901, 1200, 0.66f),
        new("lime ball tree", -1289, 1195, 0.69f), new("teal ball tree", -1149, 1194, 0.67f), new("lime ball tree", 794, 1188, 0.66f),
        new("lime ball tree", 1379, 1187, 0.71f), new("lime ball tree", 1109, 1187, 0.7f), new("bronze cog", 468, 1186, 0.66f, 20),
        new("ball tree", -1425, 1176, 0.66f), new("lime ball tree", -920, 1174, 0.72f), new("lime ball tree", 1450, 1173, 0.66f),
        new("teal ball tree", 1326, 1171, 0.66f), new("teal ball tree", -1193, 1167, 0.65f), new("teal ball tree", -1075, 1160, 0.69f),
        new("lime ball tree", -995, 1158, 0.73f), new("ball tree", 1024, 1151, 0.74f), new("lime ball tree", 758, 1149, 0.69f),
        new("teal ball tree", 1247, 1144, 0.73f), new("ball tree", -1277, 1143, 0.74f), new("ball tree", 856, 1135, 0.68f),
        new("teal ball tree", -1354, 1134, 0.68f), new("lime ball tree", 1134, 1134, 0.68f), new("ball tree", 958, 1133, 0.68f),
        new("lime ball tree", 1414, 1132, 0.74f), new("lime ball tree", 1316, 1132, 0.67f), new("lime ball tree", -1135, 1129, 0.68f),
        new("ball tree", 1069, 1122, 0.68f), new("ball tree", -1428, 1117, 0.69f), new("lime ball tree", 1189, 1116, 0.76f),
        new("lime ball tree", -1039, 1111, 0.71f), new("lime ball tree", -1197, 1106, 0.73f), new("ball tree", -901, 1104, 0.69f),
        new("small crate", 797, 1103, 0.75f), new("lime ball tree", 1264, 1101, 0.71f), new("ball tree", -965, 1096, 0.8f),
        new("ball tree", 913, 1093, 0.78f), new("lime ball tree", -1262, 1090, 0.7f), new("lime ball tree", -1125, 1089, 0.73f),
        new("ball tree", 1378, 1084, 0.71f), new("ball tree", 1100, 1077, 0.74f), new("ball tree", 982, 1074, 0.75f), new("ball tree", 1458, 1069, 0.75f),
        new("ball tree", -912, 1062, 0.77f), new("ball tree", -1386, 1062, 0.81f), new("lime ball tree", 1241, 1062, 0.71f),
        new("lime ball tree", 1311, 1056, 0.77f), new("lime ball tree", -1047, 1048, 0.77f), new("ball tree", -1462, 1047, 0.72f),
        new("ball tree", 1013, 1029, 0.77f), new("ball tree", -1323, 1028, 0.82f), new("steam pot", -430, 1018, 0.68f, -20),
        new("small crate", 415, 1016, 0.79f), new("ball tree", -952, 1008, 0.81f), new("ball tree", 1386, 1008, 0.73f), new("ball tree", -1443, 1002, 0.76f),
        new("lime ball tree", -879, 1001, 0.83f), new("lime ball tree", -1230, 999, 0.81f), new("ball tree", -1375, 995, 0.74f),
        new("standing cog", 1316, 993, 0.78f), new("lime ball tree", -1027, 993, 0.77f), new("ball tree", 1087, 978, 0.79f),
        new("lime ball tree", 1454, 976, 0.83f), new("standing cog", 610, 968, 0.71f), new("ball tree", -768, 962, 0.85f), new("ball tree", -847, 954, 0.8f),
        new("lime ball tree", -1260, 951, 0.89f), new("ball tree", -1409, 948, 0.84f), new("lime ball tree", -980, 933, 0.87f),
        new("lime ball tree", 1383, 925, 0.79f), new("teal ball tree", -1192, 918, 0.91f), new("lime ball tree", -1334, 915, 0.82f),
        new("steam pot", -759, 911, 0.81f), new("ball tree", -900, 908, 0.86f), new("teal ball tree", -1109, 904, 0.81f),
        new("teal ball tree", 1153, 902, 0.86f), new("teal ball tree", 1268, 898, 0.88f), new("standing cog", 1447, 892, 0.83f),
        new("teal ball tree", -657, 887, 0.88f), new("teal ball tree", -1035, 886, 0.81f), new("lime ball tree", 1083, 882, 0.86f),
        new("standing cog", -1386, 880, 0.86f), new("lime ball tree", -850, 864, 0.94f), new("teal ball tree", -1209, 860, 0.82f),
        new("lime ball tree", -946, 856, 0.93f), new("teal ball tree", -1103, 849, 0.89f), new("teal ball tree", 1381, 849, 0.86f),
        new("lime ball tree", -722, 848, 0.96f), new("lime ball tree", -812, 811, 0.91f), new("standing cog", -614, 802, 0.85f),
        new("teal ball tree", -1147, 801, 0.91f), new("lime ball tree", -958, 797, 0.95f), new("standing cog", -691, 787, 0.99f),
        new("steam pot", 718, 777, 0.88f, 20), new("lime ball tree", -867, 769), new("teal ball tree", -1054, 752, 1.03f),
        new("lime ball tree", -762, 742, 0.92f), new("lime ball tree", -988, 707, 0.92f), new("teal ball tree", -870, 707, 1.04f),
        new("ball tree", 832, 557, 1.02f), new("lime ball tree", 742, 522, 1.05f), new("lime ball tree", 638, 516, 1.09f), new("ball tree", 959, 507, 1.09f),
        new("standing cog", 1392, 494, 0.98f), new("small crate", -1375, 483, 0.95f, 120), new("ball tree", 847, 469, 1.06f),
        new("teal ball tree", 557, 459, 1.11f), new("lime ball tree", 692, 442, 1.06f), new("lime ball tree", 1088, 386, 1.27f),
        new("teal ball tree", 1198, 385, 1.18f), new("teal ball tree", 596, 374, 1.11f), new("teal ball tree", 708, 369, 1.14f),
        new("bronze cog", -438, 360, 1.16f, -20), new("lime ball tree", 811, 338, 1.23f), new("teal ball tree", -1266, 338, 1.28f),
        new("teal ball tree", 1286, 335, 1.16f), new("lime ball tree", -1383, 323, 1.18f), new("lime ball tree", 1039, 319, 1.27f),
        new("teal ball tree", 1390, 310, 1.15f), new("lime ball tree", 924, 302, 1.3f), new("steam pot", 1196, 295, 1.29f),
        new("steam pot", -940, 272, 1.14f, -20), new("steam pot", -1225, 251, 1.32f), new("lime ball tree", -1441, 241, 1.2f),
        new("teal ball tree", 1383, 235, 1.29f), new("lime ball tree", 1087, 225, 1.26f), new("teal ball tree", 1269, 224, 1.29f),
        new("lime ball tree", 918, 205, 1.31f), new("lime ball tree", -699, 174, 1.21f), new("ball tree", -822, 165, 1.25f),
        new("lime ball tree", -1360, 162, 1.25f), new("ball tree", 1014, 160, 1.27f), new("lime ball tree", -1197, 144, 1.26f),
        new("lime ball tree", 1391, 143, 1.36f), new("lime ball tree", -976, 141, 1.23f), new("lime ball tree", -592, 112, 1.4f),
        new("ball tree", 915, 109, 1.38f), new("lime ball tree", 1172, 105, 1.45f), new("lime ball tree", -1086, 102, 1.42f),
        new("ball tree", -860, 88, 1.34f), new("ball tree", -730, 88, 1.32f), new("lime ball tree", 1309, 68, 1.37f), new("teal ball tree", 1050, 66, 1.45f),
        new("ball tree", -985, 59, 1.28f), new("ball tree", -1443, 58, 1.41f), new("lime ball tree", -1104, 16, 1.31f), new("ball tree", 1414, 11, 1.42f),
        new("teal ball tree", 915, 8, 1.38f), new("steam pot", 420, -15, 1.37f, 40), new("lime ball tree", 1128, -32, 1.32f),
        new("ball tree", -755, -32, 1.51f), new("teal ball tree", -911, -40, 1.47f), new("lime ball tree", 1264, -46, 1.47f),
        new("lime ball tree", -1188, -48, 1.44f), new("bronze cog", -420, -50, 1.19f),
    ];
}
