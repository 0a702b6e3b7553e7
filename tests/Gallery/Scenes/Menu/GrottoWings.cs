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
        new("violet cap", -700, 860, 1.9f), new("pink cap", -800, 905, 1.3f), new("teal cap", -610, 840, 1.1f), new("glow buds", -660, 800, 1.2f),
        new("blue crystal", -760, 815, 1.1f), new("teal cap", 620, 420, 1.9f), new("orange cap", 540, 385, 1.1f), new("glow buds", 690, 370, 1.3f),
        new("pink crystal", 560, 440, 1.1f),

        new("orange cap", 1357, 1288, 0.65f), new("pink cap", -697, 1288, 0.66f), new("pink cap", -761, 1288, 0.58f), new("pink cap", 997, 1288, 0.62f),
        new("orange cap", -1146, 1287, 0.58f), new("violet cap", 1455, 1286, 0.57f), new("pink crystal", 1144, 1284, 0.65f),
        new("orange cap", -566, 1284, 0.6f), new("pink cap", -1370, 1280, 0.65f), new("blue crystal", -882, 1278, 0.54f, 40),
        new("violet cap", -1432, 1277, 0.61f), new("pink cap", -1301, 1276, 0.62f), new("teal cap", -1197, 1274, 0.65f), new("orange cap", 1279, 1274, 0.62f),
        new("violet cap", 845, 1274, 0.6f), new("teal cap", 1199, 1274, 0.6f), new("teal cap", -632, 1270, 0.61f), new("orange cap", -465, 1270, 0.6f),
        new("pink cap", 1061, 1257, 0.69f), new("violet cap", 920, 1256, 0.63f), new("teal cap", -549, 1248, 0.65f), new("glow buds", -1252, 1248, 0.63f),
        new("teal cap", 1158, 1244, 0.61f), new("violet cap", -1468, 1242, 0.64f), new("violet cap", 982, 1237, 0.68f), new("violet cap", -720, 1235, 0.65f),
        new("violet cap", -786, 1234, 0.68f), new("orange cap", 848, 1232, 0.66f), new("teal cap", 1275, 1229, 0.65f), new("violet cap", -1406, 1223, 0.7f),
        new("pink crystal", -1335, 1220, 0.64f), new("violet cap", 1070, 1217, 0.68f), new("teal cap", -455, 1207, 0.63f), new("teal cap", -621, 1204, 0.66f),
        new("violet cap", -695, 1198, 0.66f), new("violet cap", 896, 1196, 0.67f), new("violet cap", 971, 1191, 0.72f), new("teal cap", 1225, 1190, 0.71f),
        new("violet cap", -770, 1185, 0.63f), new("teal cap", -568, 1181, 0.71f), new("pink cap", 1154, 1177, 0.67f), new("pink cap", -641, 1165, 0.68f),
        new("violet cap", -720, 1161, 0.67f), new("violet cap", -1403, 1158, 0.72f), new("teal cap", -453, 1152, 0.75f), new("violet cap", 865, 1149, 0.74f),
        new("violet cap", 1050, 1148, 0.7f), new("violet cap", 932, 1146, 0.68f), new("pink cap", 787, 1144, 0.71f), new("pink cap", 1121, 1142, 0.71f),
        new("violet cap", -581, 1137, 0.77f), new("teal cap", 1207, 1122, 0.78f), new("violet cap", -1470, 1114, 0.73f), new("pink cap", 995, 1112, 0.78f),
        new("violet cap", 897, 1111, 0.69f), new("pink cap", 1140, 1102, 0.71f), new("violet cap", 782, 1092, 0.75f), new("pink crystal", 1067, 1077, 0.78f),
        new("teal cap", 1194, 1075, 0.73f), new("orange cap", 922, 1063, 0.74f), new("pink cap", -1448, 1061, 0.7f), new("orange cap", 719, 1049, 0.74f),
        new("teal cap", 844, 1049, 0.8f), new("teal cap", 1133, 1042, 0.82f), new("pink cap", -1387, 1040, 0.79f), new("pink cap", -1322, 1035, 0.73f),
        new("pink crystal", 1223, 1032, 0.8f), new("pink cap", 1055, 1029, 0.78f), new("pink cap", -1468, 1021, 0.79f), new("pink cap", 940, 1015, 0.83f),
        new("teal cap", -1277, 1005, 0.83f), new("orange cap", -1184, 1005, 0.76f), new("teal cap", -1361, 991, 0.83f), new("teal cap", 875, 989, 0.85f),
        new("dripstone", 682, 981, 0.77f), new("pink cap", 1147, 979, 0.77f), new("pink crystal", -1083, 968, 0.81f), new("teal cap", 963, 963, 0.84f),
        new("dripstone", 778, 958, 0.76f), new("orange cap", -1265, 956, 0.89f), new("teal cap", 1073, 949, 0.81f), new("teal cap", -1431, 936, 0.79f),
        new("teal cap", -1359, 931, 0.8f), new("teal cap", 1005, 923, 0.83f), new("dripstone", 741, 918, 0.87f), new("dripstone", 1166, 914, 0.89f),
        new("dripstone", -1173, 913, 0.82f), new("violet cap", 894, 909, 0.82f), new("dripstone", -1097, 896, 0.88f), new("teal cap", -1394, 881, 0.81f),
        new("orange cap", -1246, 880, 0.81f), new("orange cap", 806, 880, 0.88f), new("glow buds", 1047, 869, 0.9f), new("dripstone", -1168, 862, 0.95f),
        new("teal cap", -1334, 851, 0.9f), new("violet cap", 955, 851, 0.87f), new("dripstone", 737, 843, 0.85f), new("pink cap", -1446, 836, 0.9f),
        new("teal cap", 859, 836, 0.96f), new("teal cap", -1265, 823, 0.9f), new("orange cap", -1022, 822, 0.97f), new("orange cap", -1128, 799, 0.95f),
        new("orange cap", 736, 787, 0.87f), new("teal cap", -1205, 764, 0.99f), new("glow buds", -1318, 755, 0.89f), new("teal cap", -1079, 743, 0.93f),
        new("violet cap", -1436, 739), new("pink cap", 1161, 611, 1.07f), new("glow buds", 1352, 604, 0.99f), new("pink cap", 1441, 592, 1.08f),
        new("orange cap", 1246, 571, 0.98f), new("pink cap", 1095, 559, 1.14f), new("pink cap", -788, 530, 1.03f), new("orange cap", 1160, 508, 1.11f),
        new("orange cap", 1364, 506, 1.07f), new("violet cap", 1470, 505, 1.15f), new("dripstone", 1271, 493, 1.03f), new("teal cap", -923, 493, 1.11f),
        new("glow buds", -1023, 461, 1.17f), new("teal cap", -761, 450, 1.1f), new("dripstone", -1138, 439, 1.16f), new("violet cap", -939, 394, 1.19f),
        new("blue crystal", -827, 376, 1.21f), new("teal cap", -1140, 333, 1.27f), new("teal cap", 851, 333, 1.21f), new("orange cap", -1016, 315, 1.27f),
        new("teal cap", 785, 266, 1.16f), new("teal cap", 625, 250, 1.19f), new("pink cap", 904, 249, 1.23f), new("teal cap", -1205, 248, 1.34f),
        new("teal cap", -989, 234, 1.36f), new("violet cap", 693, 192, 1.26f), new("pink cap", 574, 182, 1.33f), new("violet cap", 982, 182, 1.27f),
        new("glow buds", -1186, 170, 1.25f), new("pink cap", 825, 169, 1.27f), new("violet cap", -1308, 167, 1.24f), new("violet cap", 462, 155, 1.23f),
        new("teal cap", -1020, 147, 1.3f), new("violet cap", 1045, 106, 1.39f), new("violet cap", -1375, 102, 1.27f), new("teal cap", 604, 96, 1.31f),
        new("teal cap", -1219, 87, 1.42f), new("teal cap", 760, 79, 1.33f), new("orange cap", -1087, 75, 1.35f), new("pink cap", 885, 65, 1.43f),
        new("pink cap", 488, 59, 1.29f), new("teal cap", 1449, 37, 1.36f), new("pink cap", 1053, 17, 1.45f), new("orange cap", 619, 16, 1.33f),
        new("orange cap", 1175, 5, 1.33f), new("dripstone", 1322, 1, 1.47f), new("teal cap", -1345, -1, 1.33f), new("dripstone", -1177, -13, 1.5f),
        new("teal cap", -1466, -18, 1.38f), new("orange cap", -647, -43, 1.36f), new("orange cap", 1446, -46, 1.34f), new("teal cap", 761, -47, 1.46f),
        new("teal cap", 938, -48, 1.34f), new("dripstone", -504, -49, 1.33f),
    ];
}
