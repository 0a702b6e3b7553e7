using Engine;

namespace Gallery;

/// The Cold Harbour: a bay with ships at anchor.
public sealed class HarbourWings : Wings
{
    protected override string Ground => "Menu/Lands/Harbour-wide-ground";
    protected override Color Air => new(0.84f, 0.94f, 0.99f);
    protected override Color Shadow => new(0.13f, 0.25f, 0.50f, 0.34f);

    protected override Color Night => Color.Parse("#161F52");

    protected override IReadOnlyList<Piece> Front { get; } =
    [
        new("snow pine", 456, -6, 1.3f), new("snow boulder", 414, -10, 1.2f), new("barrel", -420, 0, 0.8f),
        new("small crate", -470, -8, 1.2f, 20),
    ];

    protected override IReadOnlyList<Piece> Pieces { get; } =
    [
        new("trading ship", -830, 690, 1.2f, -16), new("trading ship", 930, 760, 1.1f, 20), new("buoy", -560, 640, 0.9f), new("buoy", 700, 560, 0.9f),
        new("dock crane", -620, 905, 1.05f, -16), new("dock crane", 1130, 990, 0.9f, 190),

        new("snow pine", 524, 1289, 0.64f), new("snow pine", 947, 1289, 0.65f), new("snow fir", 1332, 1288, 0.66f), new("snow fir", -941, 1286, 0.59f),
        new("snow fir", 1257, 1285, 0.62f), new("snow fir", 699, 1283, 0.64f), new("snow boulder", 1168, 1280, 0.52f, 120), new("snow fir", 866, 1280, 0.67f),
        new("snow fir", -1411, 1279, 0.64f), new("snow pine", 588, 1278, 0.58f), new("snow fir", -1220, 1276, 0.59f), new("fish box", -754, 1276, 0.67f),
        new("snow fir", 778, 1275, 0.63f), new("snow fir", 1425, 1273, 0.65f), new("snow fir", -1109, 1273, 0.68f), new("snow fir", -823, 1273, 0.67f),
        new("snow pine", -1298, 1271, 0.58f), new("snow fir", -1163, 1270, 0.59f), new("snow fir", -889, 1265, 0.61f), new("snow fir", 646, 1264, 0.63f),
        new("snow fir", -1038, 1260, 0.66f), new("snow fir", -1458, 1257, 0.64f), new("snow fir", 1368, 1254, 0.59f), new("snow pine", 483, 1252, 0.62f),
        new("snow fir", 1276, 1250, 0.64f), new("snow pine", -1337, 1248, 0.65f), new("snow pine", -687, 1247, 0.6f), new("snow fir", 695, 1244, 0.67f),
        new("snow fir", -790, 1230, 0.61f), new("snow fir", 1456, 1227, 0.65f), new("snow fir", -1148, 1226, 0.68f), new("snow fir", 832, 1224, 0.69f),
        new("snow fir", -966, 1224, 0.67f), new("snow fir", 751, 1221, 0.71f), new("snow fir", 1339, 1218, 0.66f), new("snow fir", -887, 1216, 0.62f),
        new("snow pine", -1265, 1215, 0.68f), new("snow fir", -1430, 1214, 0.64f), new("snow pine", -699, 1212, 0.7f), new("snow fir", 452, 1207, 0.66f),
        new("snow fir", 1268, 1204, 0.71f), new("snow fir", 601, 1203, 0.62f), new("snow fir", 545, 1202, 0.63f), new("snow fir", 662, 1201, 0.67f),
        new("snow fir", -1088, 1200, 0.7f), new("snow fir", -1367, 1185, 0.69f), new("snow fir", -962, 1180, 0.67f), new("snow fir", -524, 1180, 0.65f),
        new("snow fir", -1028, 1180, 0.67f), new("snow fir", -606, 1179, 0.73f), new("snow pine", 501, 1172, 0.64f), new("snow fir", -1175, 1170, 0.65f),
        new("snow fir", -1235, 1168, 0.73f), new("snow fir", -456, 1167, 0.71f), new("snow fir", 780, 1167, 0.65f), new("snow fir", 1367, 1163, 0.72f),
        new("snow boulder", -718, 1158, 0.68f), new("snow fir", -802, 1157, 0.71f), new("snow fir", 1440, 1155, 0.67f), new("snow fir", 645, 1149, 0.66f),
        new("snow fir", 706, 1147, 0.76f), new("snow pine", -1326, 1142, 0.73f), new("snow fir", 1299, 1140, 0.7f), new("snow fir", 583, 1139, 0.75f),
        new("snow fir", -1128, 1138, 0.7f), new("snow fir", -989, 1138, 0.67f), new("snow fir", -1421, 1136, 0.74f), new("snow fir", -626, 1135, 0.69f),
        new("snow pine", 461, 1131, 0.72f), new("snow fir", -1194, 1127, 0.74f), new("snow fir", -895, 1122, 0.67f), new("snow pine", -1265, 1121, 0.71f),
        new("snow fir", -473, 1115, 0.72f), new("snow pine", -710, 1114, 0.75f), new("small crate", -574, 1113, 0.76f), new("snow fir", 1443, 1106, 0.73f),
        new("snow fir", -951, 1105, 0.68f), new("snow pine", -1367, 1101, 0.7f), new("fish box", 521, 1097, 0.69f), new("snow pine", -785, 1095, 0.72f),
        new("snow pine", 596, 1093, 0.76f), new("snow boulder", 1324, 1093, 0.78f), new("snow pine", -656, 1093, 0.69f), new("snow pine", 719, 1086, 0.73f),
        new("snow fir", -1470, 1085, 0.7f), new("snow pine", -1200, 1081, 0.73f), new("snow fir", -523, 1080, 0.73f), new("snow pine", -1307, 1077, 0.74f),
        new("snow fir", -1013, 1076, 0.72f), new("snow pine", -1410, 1070, 0.71f), new("snow fir", -872, 1068, 0.8f), new("snow boulder", -1078, 1066, 0.74f),
        new("snow fir", -952, 1058, 0.73f), new("snow fir", 1385, 1054, 0.72f), new("snow pine", 468, 1054, 0.75f), new("snow pine", -660, 1052, 0.74f),
        new("fish box", -1250, 1049, 0.72f), new("snow pine", 667, 1047, 0.73f), new("snow pine", -560, 1041, 0.82f), new("snow pine", 598, 1035, 0.75f),
        new("snow pine", -1450, 1034, 0.81f), new("snow pine", -798, 1030, 0.77f), new("snow pine", -725, 1029, 0.8f), new("snow pine", 533, 1024, 0.73f),
        new("snow pine", 1440, 1017, 0.85f), new("snow fir", -1381, 1016, 0.76f), new("snow pine", 1305, 1014, 0.77f), new("snow fir", -608, 1007, 0.79f),
        new("snow pine", -872, 1005, 0.81f), new("snow fir", -451, 1001, 0.85f), new("snow pine", 699, 999, 0.76f), new("snow fir", 1370, 984, 0.86f),
        new("snow pine", 622, 973, 0.77f), new("snow pine", 474, 972, 0.76f), new("snow pine", -561, 966, 0.82f), new("snow pine", -777, 963, 0.78f),
        new("snow pine", -481, 953, 0.82f), new("snow pine", -699, 952, 0.83f), new("snow pine", 529, 928, 0.81f), new("snow pine", 630, 908, 0.84f),
        new("snow pine", -513, 905, 0.84f), new("snow pine", 471, 895, 0.92f), new("snow pine", 575, 851, 0.84f), new("snow pine", 459, 824, 0.96f),
        new("snow boulder", 665, 440, 0.95f, 40), new("snow pine", -588, 422, 1.12f), new("snow pine", -458, 419, 1.18f), new("snow pine", -1183, 405, 1.17f),
        new("snow pine", -1287, 366, 1.18f), new("snow pine", -1468, 361, 1.26f), new("snow pine", -536, 361, 1.11f), new("snow fir", 1312, 339, 1.28f),
        new("snow pine", 1185, 333, 1.22f), new("snow fir", 1413, 313, 1.17f), new("snow fir", -624, 301, 1.18f), new("snow fir", -501, 282, 1.15f),
        new("snow pine", -1304, 268, 1.17f), new("snow boulder", 1242, 238, 1.3f), new("snow fir", 1455, 237, 1.32f), new("snow fir", -1404, 222, 1.22f),
        new("snow fir", -655, 204, 1.28f), new("snow fir", -516, 191, 1.39f), new("snow fir", -749, 155, 1.33f), new("snow fir", 1206, 155, 1.3f),
        new("snow fir", 453, 153, 1.37f), new("snow fir", 1469, 152, 1.22f), new("snow fir", -1411, 148, 1.31f), new("snow fir", 1339, 141, 1.36f),
        new("snow fir", -615, 134, 1.25f), new("snow fir", -1451, 69, 1.32f), new("snow pine", 508, 68, 1.45f), new("snow fir", 1362, 62, 1.34f),
        new("snow pine", 612, -22, 1.48f), new("snow pine", -938, -25, 1.49f), new("snow pine", 474, -32, 1.43f), new("snow pine", -1108, -41, 1.36f),
        new("snow pine", -1453, -49, 1.4f), new("snow pine", -1238, -54, 1.41f), new("snow fir", 806, -54, 1.34f), new("snow fir", 1399, -58, 1.48f),
    ];
}
