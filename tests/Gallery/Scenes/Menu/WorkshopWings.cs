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

        new("teal ball tree", 1208, 1290, 0.62f), new("teal ball tree", -1141, 1288, 0.57f), new("teal ball tree", 1308, 1288, 0.6f),
        new("lime ball tree", 1006, 1282, 0.62f), new("teal ball tree", -1064, 1278, 0.58f), new("lime ball tree", 945, 1278, 0.62f),
        new("teal ball tree", -1231, 1277, 0.64f), new("lime ball tree", -939, 1275, 0.59f), new("lime ball tree", 850, 1274, 0.62f),
        new("teal ball tree", 1126, 1264, 0.64f), new("teal ball tree", 1338, 1257, 0.59f), new("standing cog", -1316, 1253, 0.66f),
        new("teal ball tree", 1261, 1253, 0.69f), new("lime ball tree", 982, 1246, 0.65f), new("lime ball tree", -974, 1246, 0.68f),
        new("small crate", -911, 1243, 0.64f), new("teal ball tree", 1059, 1242, 0.64f), new("teal ball tree", -1185, 1240, 0.64f),
        new("standing cog", 892, 1239, 0.65f), new("standing cog", 1418, 1235, 0.67f), new("teal ball tree", -1127, 1234, 0.68f),
        new("teal ball tree", -1278, 1220, 0.63f), new("teal ball tree", 1204, 1217, 0.67f), new("lime ball tree", 1100, 1217, 0.62f),
        new("lime ball tree", -1353, 1215, 0.63f), new("lime ball tree", 823, 1212, 0.71f), new("teal ball tree", 1333, 1211, 0.64f),
        new("lime ball tree", -1054, 1206, 0.72f), new("teal ball tree", 1275, 1205, 0.69f), new("teal ball tree", -1215, 1204, 0.72f),
        new("lime ball tree", 991, 1202, 0.71f), new("lime ball tree", 1053, 1198, 0.71f), new("steam pot", -998, 1193, 0.68f),
        new("lime ball tree", -936, 1189, 0.69f), new("lime ball tree", 1379, 1187, 0.71f), new("lime ball tree", -1287, 1182, 0.7f),
        new("standing cog", 936, 1180, 0.7f), new("lime ball tree", 1146, 1175, 0.71f), new("lime ball tree", -1352, 1171, 0.68f),
        new("ball tree", -1432, 1168, 0.7f), new("lime ball tree", 1455, 1162, 0.72f), new("lime ball tree", -1053, 1162, 0.65f),
        new("ball tree", 779, 1160, 0.66f), new("ball tree", 850, 1160, 0.73f), new("teal ball tree", 1274, 1158, 0.69f),
        new("teal ball tree", -1146, 1157, 0.71f), new("standing cog", 1046, 1155, 0.69f), new("ball tree", -905, 1155, 0.65f),
        new("lime ball tree", -1217, 1145, 0.76f), new("small crate", -1305, 1140, 0.67f), new("ball tree", 984, 1138, 0.71f),
        new("lime ball tree", 1375, 1137, 0.72f), new("lime ball tree", 1125, 1123, 0.73f), new("ball tree", -969, 1117, 0.71f),
        new("ball tree", -1428, 1117, 0.69f), new("lime ball tree", 1321, 1112, 0.73f), new("ball tree", 815, 1108, 0.74f),
        new("lime ball tree", -1052, 1106, 0.74f), new("teal ball tree", -1119, 1105, 0.73f), new("ball tree", 1050, 1101, 0.77f),
        new("lime ball tree", 1205, 1098, 0.73f), new("teal ball tree", 1451, 1097, 0.74f), new("ball tree", 974, 1096, 0.77f),
        new("ball tree", 878, 1092, 0.74f), new("ball tree", -1354, 1090, 0.8f), new("lime ball tree", -1195, 1087, 0.7f),
        new("standing cog", 552, 1076, 0.66f), new("ball tree", -1272, 1071, 0.73f), new("ball tree", -1460, 1070, 0.8f), new("ball tree", -943, 1068, 0.72f),
        new("ball tree", 1407, 1065, 0.73f), new("ball tree", -1018, 1064, 0.7f), new("ball tree", 1117, 1062, 0.76f),
        new("teal ball tree", 1282, 1056, 0.71f), new("lime ball tree", -1084, 1051, 0.74f), new("lime ball tree", 984, 1045, 0.72f),
        new("ball tree", -1385, 1036, 0.82f), new("lime ball tree", -1228, 1035, 0.8f), new("standing cog", 1447, 1032, 0.74f),
        new("ball tree", 1070, 1030, 0.75f), new("ball tree", -898, 1025, 0.77f), new("lime ball tree", 1338, 1023, 0.81f),
        new("ball tree", -835, 1003, 0.78f), new("ball tree", -994, 999, 0.79f), new("ball tree", -1288, 999, 0.85f), new("ball tree", -1455, 996, 0.84f),
        new("ball tree", 474, 995, 0.75f), new("lime ball tree", 1093, 983, 0.75f), new("ball tree", 1453, 965, 0.77f), new("ball tree", -1392, 962, 0.87f),
        new("lime ball tree", 1323, 962, 0.87f), new("standing cog", -948, 962, 0.78f), new("ball tree", -839, 953, 0.77f),
        new("lime ball tree", -1260, 951, 0.89f), new("lime ball tree", 1092, 935, 0.77f), new("teal ball tree", 1265, 935, 0.79f),
        new("lime ball tree", 1383, 925, 0.79f), new("lime ball tree", -1340, 922, 0.85f), new("ball tree", -1462, 920, 0.82f),
        new("lime ball tree", -980, 919, 0.81f), new("standing cog", -723, 912, 0.85f), new("ball tree", -900, 908, 0.86f),
        new("teal ball tree", -1138, 905, 0.81f), new("teal ball tree", 1204, 905, 0.82f), new("standing cog", 1447, 892, 0.83f),
        new("teal ball tree", 1133, 890, 0.84f), new("teal ball tree", -657, 887, 0.88f), new("teal ball tree", -1035, 886, 0.81f),
        new("standing cog", -1386, 880, 0.86f), new("teal ball tree", -1202, 872, 0.92f), new("lime ball tree", -1286, 865, 0.86f),
        new("lime ball tree", -850, 864, 0.94f), new("bronze cog", 1262, 864, 0.87f), new("ball tree", -740, 862, 0.86f),
        new("lime ball tree", -946, 856, 0.93f), new("teal ball tree", 1381, 849, 0.86f), new("teal ball tree", -650, 835, 0.86f),
        new("steam pot", -1154, 822, 0.98f), new("lime ball tree", -891, 818, 0.87f), new("lime ball tree", -816, 807, 0.98f),
        new("steam pot", -1044, 807, 0.92f), new("teal ball tree", -599, 797, 0.91f), new("standing cog", -691, 787, 0.99f),
        new("bronze cog", -960, 763, 0.99f), new("teal ball tree", -1102, 731, 0.89f), new("lime ball tree", -805, 725, 0.95f),
        new("lime ball tree", -896, 709, 1.02f), new("lime ball tree", -988, 707, 0.92f), new("ball tree", 832, 557, 1.02f),
        new("lime ball tree", 742, 522, 1.05f), new("ball tree", 959, 507, 1.09f), new("small crate", 572, 503, 0.93f, -20),
        new("ball tree", 847, 469, 1.06f), new("lime ball tree", 755, 414, 1.11f), new("teal ball tree", 653, 409, 1.1f),
        new("wind-up key", -1099, 399, 1.07f, 20), new("lime ball tree", 1088, 386, 1.27f), new("teal ball tree", 1198, 385, 1.18f),
        new("teal ball tree", 1320, 378, 1.21f), new("lime ball tree", -1366, 372, 1.15f), new("lime ball tree", 847, 371, 1.15f),
        new("teal ball tree", 569, 359, 1.23f), new("teal ball tree", 738, 345, 1.25f), new("lime ball tree", -1454, 321, 1.29f),
        new("teal ball tree", -1301, 307, 1.14f), new("lime ball tree", 924, 302, 1.3f), new("lime ball tree", 1054, 293, 1.33f),
        new("teal ball tree", 1299, 287, 1.33f), new("lime ball tree", 1437, 284, 1.34f), new("teal ball tree", 1189, 270, 1.18f),
        new("lime ball tree", -1376, 254, 1.34f), new("steam pot", -1225, 251, 1.32f), new("bronze cog", -608, 241, 1.14f, 20),
        new("lime ball tree", 971, 204, 1.31f), new("teal ball tree", 1319, 192, 1.37f), new("lime ball tree", -1442, 189, 1.27f),
        new("lime ball tree", 1095, 173, 1.33f), new("ball tree", -781, 164, 1.35f), new("ball tree", 1470, 160, 1.28f),
        new("lime ball tree", -1330, 158, 1.3f), new("teal ball tree", 1221, 147, 1.31f), new("lime ball tree", -1197, 144, 1.26f),
        new("ball tree", -1021, 135, 1.27f), new("ball tree", 919, 118, 1.27f), new("ball tree", -860, 88, 1.34f), new("ball tree", -1457, 83, 1.39f),
        new("ball tree", 1443, 79, 1.45f), new("ball tree", -693, 79, 1.29f), new("ball tree", 1066, 79, 1.45f), new("lime ball tree", 1278, 67, 1.44f),
        new("lime ball tree", -1128, 57, 1.47f), new("ball tree", -970, 37, 1.38f), new("ball tree", 926, 14, 1.5f), new("ball tree", 1434, -5, 1.34f),
        new("lime ball tree", -1174, -26, 1.37f), new("lime ball tree", 1128, -32, 1.32f), new("lime ball tree", -1021, -42, 1.51f),
        new("ball tree", -766, -47, 1.51f), new("teal ball tree", 1299, -53, 1.53f),
    ];
}
