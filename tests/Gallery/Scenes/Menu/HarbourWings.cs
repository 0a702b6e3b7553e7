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

        new("snow pine", 947, 1289, 0.65f), new("snow fir", -1180, 1288, 0.67f), new("snow pine", 568, 1287, 0.66f), new("snow fir", 1397, 1284, 0.61f),
        new("snow fir", 794, 1283, 0.62f), new("snow fir", -1023, 1281, 0.63f), new("snow fir", -836, 1275, 0.63f), new("snow fir", 1326, 1274, 0.59f),
        new("snow fir", -1109, 1273, 0.68f), new("snow fir", -1411, 1273, 0.63f), new("snow pine", -705, 1272, 0.63f), new("snow fir", 867, 1272, 0.66f),
        new("snow pine", -1298, 1271, 0.58f), new("snow pine", -772, 1270, 0.63f), new("snow boulder", 703, 1268, 0.59f), new("snow pine", 624, 1268, 0.64f),
        new("snow fir", -914, 1266, 0.59f), new("snow fir", 1257, 1265, 0.65f), new("snow fir", 1468, 1257, 0.66f), new("snow pine", 483, 1252, 0.62f),
        new("snow fir", -1362, 1250, 0.63f), new("snow fir", -1218, 1241, 0.6f), new("snow fir", 1412, 1239, 0.68f), new("snow fir", 1344, 1238, 0.62f),
        new("snow fir", -1017, 1236, 0.66f), new("snow fir", -1159, 1234, 0.62f), new("snow boulder", 571, 1232, 0.61f), new("snow fir", -790, 1230, 0.61f),
        new("snow fir", -1426, 1229, 0.68f), new("snow fir", -1095, 1227, 0.69f), new("snow fir", 626, 1226, 0.62f), new("snow fir", 1284, 1223, 0.64f),
        new("snow fir", -950, 1223, 0.67f), new("snow fir", 751, 1221, 0.71f), new("snow fir", -887, 1216, 0.62f), new("snow pine", -1265, 1215, 0.68f),
        new("snow pine", -699, 1212, 0.7f), new("snow fir", 809, 1210, 0.67f), new("snow fir", 452, 1207, 0.66f), new("snow fir", -1338, 1204, 0.68f),
        new("snow fir", 1339, 1195, 0.63f), new("snow fir", 698, 1192, 0.7f), new("snow boulder", -584, 1190, 0.69f), new("snow fir", -1122, 1188, 0.65f),
        new("snow fir", -1458, 1186, 0.71f), new("snow fir", 610, 1183, 0.74f), new("snow fir", 517, 1181, 0.68f), new("snow fir", -524, 1180, 0.65f),
        new("snow fir", -1050, 1176, 0.69f), new("snow fir", -1214, 1172, 0.67f), new("snow fir", 1278, 1171, 0.69f), new("snow pine", -1279, 1170, 0.7f),
        new("snow fir", 1380, 1169, 0.68f), new("snow fir", 780, 1167, 0.65f), new("snow fir", -764, 1166, 0.66f), new("snow fir", -902, 1166, 0.72f),
        new("snow fir", -991, 1157, 0.71f), new("snow fir", 569, 1153, 0.66f), new("snow fir", -1391, 1149, 0.72f), new("snow fir", 707, 1145, 0.72f),
        new("snow pine", -1326, 1142, 0.73f), new("snow fir", 1457, 1142, 0.67f), new("snow fir", -507, 1141, 0.68f), new("snow fir", 1328, 1139, 0.66f),
        new("snow fir", -1128, 1138, 0.7f), new("snow fir", -833, 1136, 0.73f), new("snow boulder", 509, 1136, 0.66f), new("snow fir", -626, 1135, 0.69f),
        new("snow fir", 404, 1133, 0.73f), new("snow fir", -432, 1131, 0.77f), new("snow fir", -1462, 1130, 0.73f), new("snow fir", -1194, 1127, 0.74f),
        new("snow fir", -895, 1122, 0.67f), new("snow pine", -691, 1121, 0.69f), new("small crate", -574, 1113, 0.76f), new("snow fir", 1406, 1113, 0.71f),
        new("snow pine", 460, 1110, 0.7f), new("snow fir", -1055, 1107, 0.69f), new("snow pine", 573, 1105, 0.7f), new("snow pine", -1367, 1101, 0.7f),
        new("snow boulder", 1107, 1098, 0.7f, 120), new("snow fir", -506, 1098, 0.76f), new("snow fir", -976, 1097, 0.73f),
        new("snow pine", -1264, 1096, 0.71f), new("snow fir", 633, 1094, 0.69f), new("snow pine", -747, 1093, 0.69f), new("snow fir", -1442, 1089, 0.74f),
        new("snow pine", 719, 1086, 0.73f), new("snow fir", 401, 1077, 0.77f), new("snow fir", -430, 1076, 0.72f), new("snow fir", 1310, 1070, 0.77f),
        new("snow pine", 541, 1068, 0.76f), new("snow pine", -1190, 1067, 0.79f), new("snow boulder", -1078, 1066, 0.74f),
        new("snow pine", -833, 1064, 0.74f), new("snow fir", 1440, 1056, 0.82f), new("snow pine", 468, 1054, 0.75f), new("snow pine", -660, 1052, 0.74f),
        new("snow fir", -930, 1050, 0.75f), new("snow fir", -481, 1049, 0.75f), new("snow pine", -1293, 1046, 0.8f), new("snow pine", -560, 1041, 0.82f),
        new("snow pine", -1375, 1039, 0.73f), new("snow pine", -763, 1036, 0.75f), new("snow pine", 598, 1035, 0.75f), new("snow fir", 705, 1028, 0.73f),
        new("snow pine", 533, 1024, 0.73f), new("snow pine", -1449, 1021, 0.75f), new("snow pine", 1305, 1014, 0.77f), new("snow pine", -655, 1004, 0.79f),
        new("snow pine", -840, 1003, 0.83f), new("snow fir", -447, 998, 0.78f), new("fish box", 1462, 998, 0.83f), new("snow fir", -583, 990, 0.86f),
        new("snow pine", 402, 987, 0.82f), new("snow fir", 1370, 984, 0.86f), new("snow pine", 544, 961, 0.86f), new("snow pine", 640, 959, 0.77f),
        new("snow pine", -732, 955, 0.77f), new("snow boulder", 924, 938, 0.75f), new("snow pine", 402, 935, 0.9f), new("snow pine", -799, 935, 0.81f),
        new("snow pine", -474, 922, 0.81f), new("snow pine", 471, 895, 0.92f), new("snow fir", -426, 884, 0.87f), new("snow pine", 623, 883, 0.88f),
        new("snow fir", 544, 877, 0.83f), new("snow pine", -515, 870, 0.82f), new("snow pine", 425, 839, 0.84f), new("snow boulder", 602, 823, 0.93f),
        new("snow fir", 512, 810, 0.97f), new("snow pine", 419, 780, 0.98f), new("snow fir", -418, 474, 1.06f), new("snow pine", -588, 422, 1.12f),
        new("snow boulder", 494, 398, 1.1f), new("snow boulder", -1354, 386, 1.18f), new("snow boulder", 800, 385, 1.12f, 40),
        new("snow fir", -455, 377, 1.28f), new("snow pine", -1468, 361, 1.26f), new("snow pine", -1217, 355, 1.15f), new("snow pine", 1275, 354, 1.16f),
        new("snow boulder", -1002, 325, 1.03f, 40), new("snow fir", 1413, 313, 1.17f), new("snow fir", -624, 301, 1.18f), new("snow fir", -513, 286, 1.3f),
        new("fish box", -1287, 270, 1.34f), new("snow boulder", -1427, 269, 1.35f), new("snow fir", 1218, 268, 1.18f), new("snow fir", -404, 257, 1.25f),
        new("snow pine", -665, 210, 1.3f), new("snow fir", 1329, 195, 1.34f), new("snow fir", -516, 191, 1.39f), new("snow fir", 1459, 185, 1.23f),
        new("snow fir", -1469, 184, 1.31f), new("snow fir", 469, 158, 1.31f), new("snow boulder", 884, 156, 1.24f, 20), new("snow fir", -749, 155, 1.33f),
        new("snow fir", 1376, 100, 1.3f), new("snow pine", -1458, 98, 1.29f), new("snow fir", 1253, 93, 1.44f), new("snow pine", 409, 65, 1.38f),
        new("snow pine", 551, 33, 1.48f), new("fish box", -592, 20, 1.19f), new("snow fir", 1416, 11, 1.31f), new("snow pine", -912, -31, 1.41f),
        new("snow pine", 429, -46, 1.44f), new("snow pine", 616, -47, 1.48f), new("snow pine", -1453, -49, 1.4f), new("snow fir", 814, -50, 1.51f),
        new("snow pine", -1238, -54, 1.41f), new("snow pine", -1032, -58, 1.44f),
    ];
}
