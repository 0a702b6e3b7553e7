using Engine;

namespace Gallery;

/// Mossgate: woods around a mill.
public sealed class MossWings : Wings
{
    protected override string Ground => "Menu/Lands/Moss-wide-ground";

    protected override Color Night => Color.Parse("#0F2C46");

    protected override IReadOnlyList<Piece> Front { get; } =
    [
        new("young fir", -452, -6, 1.3f), new("toadstool", -414, -10, 1.3f), new("boulder", -500, -14, 1.1f, 60),
        new("toadstool", 418, -8, 1.5f, 30), new("boulder", 462, -12, 1.3f, 120),
    ];

    protected override IReadOnlyList<Piece> Pieces { get; } =
    [
        new("windmill", -650, 890, 1f, 20), new("apple tree", -600, 470, 1.2f), new("apple tree", 880, 470, 1.25f), new("stump", -560, 430),
        new("sailing boat", 1010, 560, 1f, -20),

        new("young fir", -675, 1288, 0.62f), new("young fir", -1291, 1287, 0.67f), new("young fir", 1309, 1286, 0.64f), new("old fir", 1147, 1285, 0.66f),
        new("old fir", -923, 1284, 0.61f), new("fir", -1387, 1282, 0.58f), new("fir", 1434, 1281, 0.59f), new("boulder", 520, 1280, 0.55f),
        new("young fir", -741, 1278, 0.58f), new("fir", -845, 1277, 0.67f), new("fir", -1470, 1271, 0.64f), new("fir", -1021, 1267, 0.67f),
        new("young fir", 996, 1267, 0.65f), new("toadstool", 1241, 1265, 0.6f), new("young fir", -1105, 1264, 0.61f), new("old fir", -612, 1264, 0.6f),
        new("young fir", -793, 1263, 0.6f), new("fir", 1382, 1261, 0.6f), new("old fir", -1197, 1259, 0.64f), new("young fir", -554, 1258, 0.63f),
        new("old fir", 1084, 1252, 0.62f), new("young fir", -1308, 1250, 0.64f), new("young fir", 1283, 1241, 0.7f), new("old fir", 1169, 1240, 0.65f),
        new("old fir", -669, 1240, 0.62f), new("fir", -915, 1238, 0.7f), new("fir", -828, 1235, 0.69f), new("young fir", -738, 1235, 0.61f),
        new("fir", -1443, 1234, 0.64f), new("old fir", -1143, 1232, 0.64f), new("old fir", -1015, 1230, 0.62f), new("young fir", -1386, 1228, 0.69f),
        new("young fir", 992, 1225, 0.67f), new("boulder", -493, 1225, 0.68f), new("old fir", -559, 1219, 0.62f), new("young fir", 1434, 1212, 0.71f),
        new("young fir", -1094, 1206, 0.62f), new("old fir", 1121, 1203, 0.63f), new("young fir", 1368, 1199, 0.71f), new("old fir", 1309, 1199, 0.66f),
        new("old fir", -1289, 1199, 0.66f), new("young fir", -776, 1198, 0.66f), new("old fir", 1215, 1195, 0.65f), new("old fir", -625, 1192, 0.71f),
        new("young fir", 1025, 1191, 0.66f), new("young fir", -864, 1190, 0.63f), new("old fir", -712, 1189, 0.71f), new("old fir", -1195, 1185, 0.74f),
        new("old fir", -1013, 1180, 0.64f), new("young fir", -938, 1180, 0.73f), new("old fir", -549, 1171, 0.7f), new("old fir", -1135, 1169, 0.64f),
        new("old fir", 1263, 1164, 0.72f), new("maple", 1101, 1164, 0.66f), new("young fir", -816, 1161, 0.73f), new("old fir", -753, 1157, 0.65f),
        new("old fir", -486, 1155, 0.73f), new("old fir", -1061, 1155, 0.7f), new("young fir", -893, 1153, 0.67f), new("young fir", 1389, 1148, 0.73f),
        new("toadstool", -651, 1148, 0.65f), new("old fir", 987, 1145, 0.68f), new("young fir", -980, 1137, 0.68f), new("maple", -543, 1124, 0.76f),
        new("maple", 1215, 1123, 0.76f), new("maple", 1062, 1123, 0.67f), new("maple", -1130, 1122, 0.68f), new("old fir", -815, 1107, 0.72f),
        new("old fir", -1077, 1103, 0.74f), new("old fir", 958, 1100, 0.7f), new("young fir", -895, 1099, 0.71f), new("young fir", -1004, 1098, 0.74f),
        new("old fir", 1300, 1096, 0.78f), new("young fir", 892, 1094, 0.7f), new("old fir", -644, 1086, 0.78f), new("maple", -735, 1075, 0.73f),
        new("maple", 1214, 1066, 0.74f), new("maple", 1048, 1065, 0.75f), new("maple", -556, 1062, 0.73f), new("maple", 1144, 1062, 0.77f),
        new("toadstool", -1090, 1059, 0.71f), new("old fir", -821, 1059, 0.75f), new("young fir", 860, 1056, 0.75f), new("toadstool", -939, 1046, 0.82f),
        new("old fir", 978, 1040, 0.76f), new("old fir", -750, 1030, 0.77f), new("maple", -641, 1023, 0.83f), new("young fir", 904, 1020, 0.77f),
        new("old fir", -1014, 1019, 0.74f), new("young fir", 811, 1013, 0.77f), new("maple", 1206, 1008, 0.85f), new("maple", 1121, 1007, 0.81f),
        new("old fir", -1087, 1001, 0.74f), new("maple", -713, 988, 0.8f), new("old fir", 997, 978, 0.8f), new("old fir", 756, 978, 0.82f),
        new("old fir", -831, 974, 0.85f), new("young fir", -933, 964, 0.82f), new("young fir", -1025, 963, 0.81f), new("old fir", 1059, 946, 0.84f),
        new("young fir", 911, 943, 0.77f), new("young fir", 832, 935, 0.82f), new("toadstool", 983, 925, 0.82f), new("young fir", 747, 917, 0.79f),
        new("fir", 905, 890, 0.83f), new("old fir", 1119, 884, 0.82f), new("young fir", 1040, 876, 0.93f), new("fir", 801, 863, 0.91f),
        new("fir", 942, 840, 0.96f), new("young fir", 1087, 830, 0.86f), new("young fir", 688, 822, 0.91f), new("fir", 774, 811, 0.92f),
        new("old fir", 1157, 797, 0.91f), new("fir", 995, 781, 0.89f), new("fir", 867, 773, 0.91f), new("young fir", 1237, 765, 0.93f),
        new("old fir", 682, 737, 0.92f), new("young fir", 1327, 736, 0.97f), new("old fir", 1169, 731, 0.96f), new("fir", 798, 725, 0.92f),
        new("fir", 1461, 703, 0.94f), new("fir", 1070, 695, 1.06f), new("fir", 872, 687, 1.04f), new("young fir", 973, 686, 0.97f),
        new("old fir", 1234, 672, 0.99f), new("young fir", 1376, 671, 1.01f), new("young fir", 1454, 633, 1.07f), new("maple", -1286, 631, 0.97f),
        new("old fir", 1302, 630, 0.97f), new("boulder", -1145, 629, 1.04f), new("maple", 1142, 621, 0.96f), new("old fir", -1081, 582, 0.99f),
        new("maple", -1337, 567, 1.04f), new("old fir", -1432, 557, 1.02f), new("maple", -1215, 550), new("old fir", -1006, 526, 1.08f),
        new("maple", -1101, 521, 1.13f), new("boulder", -1317, 501, 1.14f), new("old fir", -803, 471, 1.04f), new("maple", -1178, 468, 1.16f),
        new("boulder", -1438, 467, 1.21f), new("toadstool", -900, 458, 1.09f), new("young fir", -995, 431, 1.1f), new("young fir", -1335, 431, 1.19f),
        new("young fir", 1038, 401, 1.12f), new("old fir", -1244, 394, 1.16f), new("old fir", -1134, 392, 1.2f), new("fir", 1370, 391, 1.14f),
        new("fir", -798, 380, 1.24f), new("fir", -910, 376, 1.13f), new("fir", 1000, 340, 1.13f), new("young fir", 1306, 332, 1.26f),
        new("fir", -995, 325, 1.16f), new("young fir", 1143, 316, 1.32f), new("old fir", -834, 314, 1.16f), new("old fir", -1236, 299, 1.28f),
        new("young fir", -1118, 280, 1.34f), new("fir", -940, 259, 1.16f), new("old fir", -1214, 214, 1.33f), new("young fir", -1050, 208, 1.22f),
        new("fir", -932, 185, 1.23f), new("maple", -1289, 138, 1.41f), new("toadstool", 458, 112, 1.27f), new("young fir", -971, 104, 1.38f),
        new("maple", -1162, 101, 1.3f), new("old fir", 730, 91, 1.4f), new("young fir", 1434, 84, 1.4f), new("maple", 569, 81, 1.46f),
        new("maple", -1352, 36, 1.3f), new("old fir", 1337, 35, 1.29f), new("old fir", -984, 21, 1.43f), new("maple", -1116, 18, 1.5f),
        new("fir", 691, 10, 1.45f), new("young fir", 1466, -5, 1.49f), new("fir", 561, -15, 1.51f), new("maple", 1120, -23, 1.51f),
        new("young fir", 814, -24, 1.33f), new("maple", -1224, -35, 1.42f), new("boulder", -1438, -45, 1.49f), new("fir", 946, -56, 1.38f),
        new("stump", -783, -56, 1.36f), new("young fir", -1036, -57, 1.43f), new("old fir", 1257, -60, 1.46f),
    ];
}
