namespace Gallery;

/// Somebody wants to get up.
public sealed class SevenPage : DreamPage
{
    protected override void Tell()
    {
        Person("tockmar", 0, 640, 1600, 1.25f, motion: "Taunt");
        Thing("great bed", 0, 500, 1000, 1.3f);
        string[] sleepers = ["hulda", "odo", "ambrose", "nix", "minna"];
        string[] pillows = ["pillow", "yellow pillow", "pillow", "yellow pillow", "pillow"];
        for (int i = 0; i < sleepers.Length; i++)
        {
            Person(sleepers[i], -248 + i * 124, 455, 700, 1.3f, (2 - i) * 7);
            Thing(pillows[i], -248 + i * 124, 560 + i % 2 * 14, 450, 1.45f, i * 9 - 18);
        }
        Thing("great blanket", 0, 370, 300, 1.3f);
    }
}
