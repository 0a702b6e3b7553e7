namespace Engine.Ui;

/// The colours of the interface, by what they mean.
public static class Palette
{
    public static readonly Color Ink = Color.Parse("#251736");
    public static readonly Color Night = Color.Parse("#4B4EA8");
    public static readonly Color NightLight = Color.Parse("#8087EA");
    public static readonly Color NightDark = Color.Parse("#2E2C6C");
    public static readonly Color Birch = Color.Parse("#FFF1D2");
    public static readonly Color BirchRow = Color.Parse("#FFE9C0");
    public static readonly Color SecondText = Color.Parse("#7A5238");
    public static readonly Color Resting = Color.Parse("#D8DAFF");      // captions of pages and tabs that are not selected
    public static readonly Color Gain = Color.Parse("#2E8B3A");          // what grows, on birch
    public static readonly Color Marked = Color.Parse("#BDE9FF");        // one's own, among others; chosen text
    public static readonly Color TooDear = Color.Parse("#FF8A78");
    public static readonly Color Critical = Color.Parse("#FFD23F");
    public static readonly Color Healing = Color.Parse("#9BF06A");
    public static readonly Color OwnLoss = Color.Parse("#FF7A66");
    public static readonly Color Dim = Ink.WithAlpha(0.68f);
}
