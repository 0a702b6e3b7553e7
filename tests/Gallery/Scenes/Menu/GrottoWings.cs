using Engine;

namespace Gallery;

/// The Grotto: mushrooms as tall as houses.
public sealed class GrottoWings : Wings
{
    protected override string Ground => "Menu/Lands/Grotto-wide-ground";
    protected override Color Air => new(0.66f, 0.82f, 0.95f);
    protected override Color Shadow => new(0.10f, 0.09f, 0.32f, 0.46f);

    protected override Color Night => Color.Parse("#1B1446");

    protected override IReadOnlyList<Piece> Front { get; } =
    [
        new("pink cap", -456, -10, 1.2f), new("glow buds", -414, -6, 1.4f), new("blue crystal", 418, -4, 1.1f), new("glow buds", 462, -12, 1.4f),
    ];

    protected override IReadOnlyList<Piece> Pieces { get; } =
    [
        new("pink cap", 876, 1288, 0.65f), new("pink cap", -761, 1288, 0.58f), new("pink cap", 997, 1288, 0.62f), new("violet cap", 1455, 1286, 0.57f),
        new("orange cap", -1184, 1284, 0.6f), new("teal cap", -1238, 1282, 0.65f), new("violet cap", 1088, 1280, 0.6f), new("violet cap", -1432, 1277, 0.61f),
        new("glow buds", 1255, 1277, 0.62f), new("pink cap", -1301, 1276, 0.62f), new("teal cap", 1393, 1275, 0.61f), new("violet cap", -1376, 1274, 0.6f),
        new("teal cap", 1199, 1274, 0.6f), new("pink crystal", -579, 1272, 0.58f), new("teal cap", -632, 1270, 0.61f), new("pink cap", -714, 1268, 0.66f),
        new("orange cap", 1315, 1267, 0.61f), new("violet cap", -852, 1263, 0.59f), new("pink cap", -405, 1262, 0.69f), new("orange cap", -475, 1261, 0.67f),
        new("violet cap", 920, 1256, 0.63f), new("teal cap", 1158, 1244, 0.61f), new("teal cap", -564, 1236, 0.63f), new("teal cap", 1281, 1235, 0.64f),
        new("violet cap", -786, 1234, 0.68f), new("violet cap", -712, 1230, 0.63f), new("teal cap", 1059, 1230, 0.61f), new("violet cap", -843, 1227, 0.61f),
        new("pink cap", -626, 1226, 0.7f), new("pink crystal", -1335, 1220, 0.64f), new("violet cap", -461, 1216, 0.7f), new("violet cap", 926, 1213, 0.64f),
        new("pink cap", 867, 1211, 0.71f), new("violet cap", 993, 1208, 0.71f), new("violet cap", 1100, 1207, 0.72f), new("pink cap", -400, 1206, 0.69f),
        new("teal cap", -522, 1205, 0.68f), new("violet cap", -1447, 1203, 0.63f), new("violet cap", -1384, 1197, 0.66f), new("teal cap", 1225, 1190, 0.71f),
        new("violet cap", -770, 1185, 0.63f), new("violet cap", 1040, 1182, 0.66f), new("pink cap", -606, 1177, 0.67f), new("pink cap", -664, 1172, 0.66f),
        new("violet cap", 902, 1168, 0.67f), new("teal cap", -454, 1166, 0.71f), new("violet cap", -1403, 1158, 0.72f), new("violet cap", -532, 1155, 0.67f),
        new("violet cap", 966, 1152, 0.74f), new("violet cap", 1095, 1150, 0.72f), new("pink cap", 802, 1145, 0.73f), new("violet cap", -726, 1143, 0.72f),
        new("violet cap", -604, 1135, 0.67f), new("teal cap", 1199, 1133, 0.72f), new("pink cap", -419, 1129, 0.76f), new("violet cap", 925, 1114, 0.77f),
        new("glow buds", -977, 1113, 0.63f, 40), new("orange cap", 1005, 1108, 0.72f), new("violet cap", 1075, 1107, 0.68f),
        new("pink cap", 1140, 1102, 0.71f), new("pink cap", 792, 1097, 0.75f), new("violet cap", -1437, 1091, 0.8f), new("dripstone", 1220, 1074, 0.72f),
        new("teal cap", 844, 1049, 0.8f), new("violet cap", 961, 1047, 0.82f), new("orange cap", 707, 1041, 0.83f), new("orange cap", 1182, 1037, 0.78f),
        new("violet cap", 1087, 1035, 0.82f), new("pink cap", -1439, 1024, 0.8f), new("orange cap", 769, 1023, 0.77f), new("teal cap", -1335, 1007, 0.81f),
        new("teal cap", 869, 1000, 0.77f), new("orange cap", -1216, 995, 0.76f), new("dripstone", 682, 981, 0.77f), new("teal cap", 1146, 976, 0.84f),
        new("violet cap", -1129, 975, 0.75f), new("dripstone", 772, 966, 0.79f), new("blue crystal", 1419, 966, 0.71f), new("teal cap", 963, 963, 0.84f),
        new("dripstone", -1051, 962, 0.82f), new("teal cap", 1066, 960, 0.83f), new("teal cap", -1458, 957, 0.85f), new("orange cap", -1299, 953, 0.84f),
        new("glow buds", -1379, 949, 0.81f), new("dripstone", -1179, 929, 0.86f), new("teal cap", 692, 925, 0.85f), new("dripstone", 1182, 925, 0.79f),
        new("teal cap", 1005, 923, 0.83f), new("orange cap", 889, 910, 0.8f), new("orange cap", 1082, 901, 0.84f), new("dripstone", -1097, 896, 0.88f),
        new("teal cap", -1452, 896, 0.93f), new("orange cap", 816, 882, 0.87f), new("pink crystal", -691, 879, 0.82f, 40),
        new("orange cap", 1166, 878, 0.83f), new("teal cap", -1305, 874, 0.85f), new("blue crystal", 1007, 864, 0.88f), new("dripstone", 743, 862, 0.94f),
        new("dripstone", -1168, 862, 0.95f), new("dripstone", -1031, 861, 0.86f), new("teal cap", 889, 854, 0.93f), new("blue crystal", 491, 849, 0.79f, 20),
        new("pink cap", -1440, 831, 0.9f), new("teal cap", -1257, 813, 0.88f), new("pink cap", -1338, 810, 0.88f), new("orange cap", -1029, 801, 0.99f),
        new("orange cap", 736, 787, 0.87f), new("pink cap", -1110, 778, 0.95f), new("teal cap", -1205, 764, 0.99f), new("teal cap", -1010, 747, 0.88f),
        new("violet cap", -1436, 739), new("violet cap", -1291, 731), new("teal cap", -1148, 720, 0.95f), new("teal cap", 1333, 600, 1.01f),
        new("pink cap", 1434, 586, 1.11f), new("pink cap", 1119, 583, 1.03f), new("orange cap", 1246, 571, 0.98f), new("pink cap", -804, 530, 1.03f),
        new("pink crystal", 760, 524, 1.02f), new("orange cap", 1141, 512, 1.03f), new("blue crystal", 1362, 505, 1.19f), new("orange cap", -965, 487, 1.03f),
        new("pink crystal", 501, 477, 1.04f, 20), new("teal cap", -748, 467, 1.06f), new("dripstone", -1053, 460, 1.11f), new("teal cap", -875, 460, 1.22f),
        new("dripstone", -1167, 442, 1.22f), new("violet cap", -939, 394, 1.19f), new("blue crystal", -827, 376, 1.21f), new("dripstone", -1110, 375, 1.13f),
        new("teal cap", 874, 319, 1.18f), new("teal cap", -888, 309, 1.18f), new("violet cap", 715, 299, 1.27f), new("glow buds", -597, 293, 1.08f, 20),
        new("orange cap", -1156, 288, 1.33f), new("orange cap", -1038, 286, 1.16f), new("violet cap", 976, 274, 1.24f), new("teal cap", 814, 254, 1.25f),
        new("teal cap", 613, 241, 1.2f), new("teal cap", -1068, 217, 1.21f), new("teal cap", -1267, 208, 1.33f), new("blue crystal", 892, 198, 1.32f),
        new("pink crystal", 1444, 198, 1.07f, 40), new("glow buds", -811, 197, 1.12f, 120), new("violet cap", 693, 192, 1.26f),
        new("pink cap", 542, 162, 1.35f), new("violet cap", -1399, 157, 1.23f), new("teal cap", -1164, 139, 1.3f), new("teal cap", 752, 123, 1.45f),
        new("violet cap", 920, 109, 1.42f), new("glow buds", -1050, 107, 1.38f), new("violet cap", 1045, 106, 1.39f), new("violet cap", -1438, 67, 1.48f),
        new("teal cap", -1226, 61, 1.48f), new("pink cap", 808, 45, 1.36f), new("teal cap", 521, 42, 1.41f), new("dripstone", 661, 17, 1.41f),
        new("orange cap", 1363, 17, 1.43f), new("pink cap", 959, 4, 1.39f), new("orange cap", 1156, -8, 1.45f), new("dripstone", -1104, -13, 1.39f),
        new("teal cap", -1428, -36, 1.38f), new("orange cap", 1444, -43, 1.31f), new("orange cap", -643, -45, 1.44f), new("teal cap", 761, -47, 1.46f),
        new("dripstone", -504, -49, 1.33f), new("orange cap", -1300, -59, 1.47f),
    ];
}
