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
        new("windmill", -880, 1010, 0.9f, 20), new("apple tree", -600, 470, 1.2f), new("apple tree", 905, 420, 1.25f), new("stump", -560, 430),
        new("sailing boat", 1010, 560, 1f, -20),

        new("young fir", 1081, 1289, 0.64f), new("old fir", -652, 1289, 0.67f), new("fir", -954, 1288, 0.58f), new("young fir", 1286, 1288, 0.65f),
        new("boulder", 1013, 1282, 0.67f), new("fir", -1387, 1282, 0.58f), new("fir", -1456, 1280, 0.6f), new("young fir", -715, 1278, 0.61f),
        new("young fir", -1331, 1278, 0.59f), new("boulder", 1178, 1276, 0.66f), new("fir", -804, 1275, 0.58f), new("old fir", -1210, 1275, 0.6f),
        new("old fir", -1263, 1272, 0.66f), new("fir", -1021, 1267, 0.67f), new("young fir", 1237, 1265, 0.67f), new("fir", 1453, 1264, 0.59f),
        new("fir", 1382, 1261, 0.6f), new("fir", -900, 1259, 0.69f), new("young fir", -553, 1259, 0.69f), new("young fir", -1082, 1257, 0.67f),
        new("young fir", 1051, 1252, 0.64f), new("young fir", 1324, 1249, 0.68f), new("old fir", -1161, 1247, 0.64f), new("young fir", 1130, 1247, 0.65f),
        new("young fir", -1378, 1242, 0.62f), new("old fir", -1310, 1241, 0.62f), new("young fir", -771, 1240, 0.62f), new("fir", -828, 1235, 0.69f),
        new("old fir", 1194, 1233, 0.67f), new("old fir", -1216, 1232, 0.66f), new("fir", -977, 1226, 0.64f), new("old fir", -657, 1226, 0.68f),
        new("fir", -1449, 1222, 0.66f), new("old fir", 1426, 1216, 0.63f), new("young fir", -1062, 1215, 0.64f), new("boulder", -879, 1208, 0.63f),
        new("young fir", 1003, 1207, 0.63f), new("young fir", -1382, 1205, 0.62f), new("old fir", 1121, 1203, 0.63f), new("young fir", -794, 1203, 0.65f),
        new("young fir", 1368, 1199, 0.71f), new("boulder", -576, 1199, 0.66f), new("old fir", 1309, 1199, 0.66f), new("old fir", 1215, 1195, 0.65f),
        new("old fir", -1319, 1195, 0.73f), new("old fir", -504, 1194, 0.66f), new("old fir", -723, 1192, 0.64f), new("young fir", -1007, 1192, 0.66f),
        new("old fir", -1236, 1187, 0.71f), new("old fir", -1117, 1179, 0.66f), new("young fir", -901, 1172, 0.69f), new("old fir", 1263, 1164, 0.72f),
        new("young fir", -816, 1161, 0.73f), new("maple", 1127, 1160, 0.69f), new("old fir", -538, 1153, 0.72f), new("young fir", 1037, 1151, 0.74f),
        new("young fir", 1389, 1148, 0.73f), new("toadstool", -651, 1148, 0.65f), new("old fir", -474, 1138, 0.7f), new("young fir", -971, 1133, 0.75f),
        new("maple", 1192, 1132, 0.7f), new("maple", -744, 1132, 0.69f), new("old fir", -1046, 1123, 0.69f), new("maple", 1277, 1118, 0.7f),
        new("old fir", 1340, 1116, 0.71f), new("maple", -687, 1112, 0.68f), new("old fir", -803, 1105, 0.69f), new("old fir", 958, 1100, 0.7f),
        new("old fir", -864, 1099, 0.78f), new("maple", -535, 1098, 0.72f), new("young fir", 892, 1094, 0.7f), new("young fir", 1089, 1090, 0.75f),
        new("maple", -614, 1089, 0.7f), new("old fir", -1068, 1084, 0.71f), new("toadstool", -933, 1080, 0.77f), new("maple", 1195, 1076, 0.76f),
        new("maple", -735, 1075, 0.73f), new("maple", 1272, 1075, 0.7f), new("maple", 1017, 1061, 0.78f), new("old fir", -821, 1059, 0.75f),
        new("old fir", -1009, 1058, 0.77f), new("young fir", 860, 1056, 0.75f), new("toadstool", 1116, 1049, 0.73f), new("maple", -672, 1042, 0.72f),
        new("maple", -1088, 1037, 0.75f), new("old fir", -588, 1034, 0.77f), new("maple", -763, 1027, 0.8f), new("young fir", 904, 1020, 0.77f),
        new("old fir", 988, 1014, 0.79f), new("maple", 1206, 1008, 0.85f), new("old fir", -1039, 1007, 0.81f), new("maple", 1129, 1004, 0.76f),
        new("young fir", 832, 998, 0.76f), new("maple", -713, 988, 0.8f), new("boulder", 749, 985, 0.77f), new("boulder", 420, 980, 0.75f),
        new("young fir", -983, 976, 0.84f), new("old fir", 1071, 964, 0.84f), new("old fir", -1074, 962, 0.87f), new("young fir", 972, 956, 0.84f),
        new("young fir", 820, 945, 0.82f), new("stump", -1420, 916, 0.79f, 120), new("old fir", 1114, 914, 0.79f), new("young fir", 735, 909, 0.82f),
        new("stump", 1018, 908, 0.86f), new("fir", 925, 896, 0.86f), new("toadstool", -459, 892, 0.73f), new("fir", 801, 863, 0.91f),
        new("toadstool", 1086, 860, 0.85f), new("young fir", 699, 854, 0.94f), new("fir", 942, 840, 0.96f), new("young fir", 1142, 816, 0.98f),
        new("stump", 438, 816, 0.85f, 40), new("fir", 866, 812, 0.87f), new("young fir", 1017, 794, 0.99f), new("young fir", 712, 783, 0.97f),
        new("young fir", 1237, 765, 0.93f), new("old fir", 1082, 746, 0.96f), new("young fir", 1327, 736, 0.97f), new("fir", 926, 732, 1.03f),
        new("fir", 835, 732, 0.93f), new("old fir", 1169, 731, 0.96f), new("young fir", 729, 727, 0.96f), new("young fir", 1418, 688, 0.96f),
        new("old fir", 1013, 688, 1.05f), new("young fir", 834, 676, 0.95f), new("maple", 1170, 656, 0.96f), new("old fir", 1358, 634, 0.97f),
        new("maple", 1254, 629, 0.96f), new("maple", 1084, 629), new("maple", -1293, 626, 1.01f), new("old fir", -1062, 612),
        new("boulder", -1198, 587, 1.01f), new("old fir", -1351, 583, 0.98f), new("old fir", -1450, 568, 1.15f), new("maple", -1118, 547, 1.06f),
        new("maple", -1283, 542, 1.05f), new("old fir", -1006, 526, 1.08f), new("maple", -1181, 500, 1.08f), new("young fir", -888, 496, 1.1f),
        new("young fir", -1350, 493, 1.09f), new("boulder", -1084, 479, 1.14f), new("old fir", -795, 457, 1.05f), new("maple", -1246, 445, 1.18f),
        new("young fir", -1431, 443, 1.07f), new("young fir", -995, 431, 1.1f), new("young fir", -878, 425, 1.13f), new("old fir", -1112, 410, 1.21f),
        new("fir", 1451, 392, 1.1f), new("young fir", 1053, 391, 1.17f), new("fir", 1348, 370, 1.18f), new("young fir", -780, 369, 1.28f),
        new("old fir", -1221, 362, 1.15f), new("boulder", 414, 346, 1.02f), new("fir", -944, 340, 1.3f), new("young fir", -1093, 322, 1.25f),
        new("young fir", 1060, 319, 1.16f), new("young fir", 1195, 308, 1.13f), new("young fir", -1199, 294, 1.16f), new("fir", -816, 283, 1.19f),
        new("fir", -940, 259, 1.16f), new("toadstool", 831, 251, 1.1f), new("boulder", -1465, 238, 1.1f, -20), new("old fir", -1235, 222, 1.38f),
        new("boulder", -1036, 222, 1.31f), new("fir", -883, 193, 1.25f), new("old fir", -1131, 174, 1.3f), new("young fir", -983, 154, 1.22f),
        new("maple", -1273, 129, 1.44f), new("old fir", 736, 126, 1.28f), new("maple", 531, 107, 1.4f), new("maple", -1115, 98, 1.26f),
        new("old fir", 1415, 73, 1.4f), new("old fir", 830, 48, 1.33f), new("boulder", -992, 47, 1.35f), new("maple", -1352, 36, 1.3f),
        new("maple", 693, 36, 1.35f), new("old fir", 403, 35, 1.42f), new("maple", -1231, 33, 1.34f), new("maple", 530, 24, 1.35f),
        new("fir", 1466, -5, 1.46f), new("toadstool", -406, -11, 1.36f, 120), new("maple", 1120, -23, 1.51f), new("old fir", -1112, -24, 1.39f),
        new("young fir", 1345, -36, 1.44f), new("young fir", -942, -36, 1.48f), new("boulder", -1438, -45, 1.49f), new("maple", -1246, -49, 1.41f),
        new("maple", 602, -50, 1.52f), new("old fir", 441, -50, 1.43f), new("fir", 946, -56, 1.38f), new("young fir", 754, -56, 1.31f),
    ];
}
