using System.Globalization;

namespace Engine.Desktop;

/// Where a player has the window: its inside, as large as it last was beside other windows, counted from the upper left.
public readonly record struct WindowPlace(RectInt Area, bool IsMaximised = false, bool IsFull = false)
{
    private const float MostOfScreen = 0.84f;      // a taskbar and the window's title want some of it
    private const int Grip = 100;                  // of its upper edge that one must see to move it

    /// A screen that it lay on may be gone now, or have become smaller.
    public WindowPlace On(IReadOnlyList<RectInt> screens)
    {
        if (screens.Count == 0) return this;
        var area = Area;
        var screen = screens.MaxBy(screen => Shared(screen, area) is var (width, height) ? width * (long)height : 0);
        bool isInReach = screens.Any(screen => area.Y > screen.Y && area.Y < screen.YMax - Grip && Shared(screen, area).Width >= Grip);
        return isInReach && area.Width <= screen.Width && area.Height <= screen.Height ? this : this with { Area = In(screen, area.Size) };
    }

    /// In the middle and rather high up, smaller where it has to be.
    public static RectInt In(in RectInt screen, Vector2Int size)
    {
        float share = MathF.Min(1, MostOfScreen * MathF.Min(screen.Width / (float)size.X, screen.Height / (float)size.Y));
        var (width, height) = ((int)(size.X * share), (int)(size.Y * share));
        return new RectInt(screen.X + (screen.Width - width) / 2, screen.Y + (screen.Height - height) / 3, width, height);
    }

    private static (int Width, int Height) Shared(in RectInt a, in RectInt b) =>
        (Math.Max(0, Math.Min(a.XMax, b.XMax) - Math.Max(a.X, b.X)), Math.Max(0, Math.Min(a.YMax, b.YMax) - Math.Max(a.Y, b.Y)));

    public override string ToString() =>
        string.Create(CultureInfo.InvariantCulture, $"{Area.X} {Area.Y} {Area.Width} {Area.Height}{(IsMaximised ? " maximised" : "")}{(IsFull ? " full" : "")}");

    /// None where nothing was kept, or nothing sensible.
    public static WindowPlace? Parse(string kept)
    {
        var words = kept.Split(' ');
        var numbers = new int[4];
        for (int i = 0; i < numbers.Length; i++)
            if (words.Length <= i || !int.TryParse(words[i], CultureInfo.InvariantCulture, out numbers[i]) || Math.Abs(numbers[i]) > 100_000) return null;
        if (numbers[2] <= 0 || numbers[3] <= 0) return null;
        return new WindowPlace(new RectInt(numbers[0], numbers[1], numbers[2], numbers[3]), words.Contains("maximised"), words.Contains("full"));
    }
}
