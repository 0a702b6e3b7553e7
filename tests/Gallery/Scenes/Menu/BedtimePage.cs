/*
 * Builds one picture out of props and figures, layered by depth: sheep at 1500, the bed at 1000,
 * two figures at 900, the sleepers at 700 and the blanket over them at 300.
 */
namespace Gallery;

/// One bed, one blanket, and one dream for all.
public sealed class BedtimePage : DreamPage
{
    protected override void Tell()
    {
        Thing("great bed", 0, 530, 1000, 1.3f);
        string[] sleepers = ["hulda", "odo", "ambrose", "nix", "minna"];
        // x goes from -248 to 248, and the turn from 14 to -14, mirrored around ambrose in the
        // middle.
        for (int i = 0; i < sleepers.Length; i++) Person(sleepers[i], -248 + i * 124, 505, 700, 1.3f, (2 - i) * 7);
        Thing("great blanket", 0, 400, 300, 1.3f);
        Person("gustel", 168, 792, 900, 1.2f, 24);
        Person("hushlet", -290, 800, 900, 1.15f, -20);
        Thing("sheep", 20, 1010, 1500, 0.95f, -8);
        Thing("sheep", -130, 1060, 1500, 0.8f);
        Thing("sheep", 160, 940, 1500, 1.1f, -12);
    }
}
