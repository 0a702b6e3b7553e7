/*
 * Draws a path of three joined lines from the origin to a point straight ahead, and can be laid
 * out again through Setup.
 */
namespace Game.Client;

/// The zigzag that bladed fans fly.
public sealed class BladedFansVfx : RootVfx
{
    public float Width = 8, Length = 500, SideDistance = 300;
    public LineVfx? FirstLine, SidelLine, EndLine;

    protected override void OnCreated()
    {
        base.OnCreated();
        Setup(Length, SideDistance, Width);
    }

    public void Setup(float length, float sideDistance, float width)
    {
        (Length, SideDistance, Width) = (length, sideDistance, width);
        // Both turns lie at half the length. With length 500 and side distance 300 the path runs
        // (0, 0), (150, 250), (-150, 250), (0, 500).
        Vector2 right = new(SideDistance / 2, Length / 2), left = new(-SideDistance / 2, Length / 2);
        Draw(FirstLine, Vector2.Zero, right);
        Draw(SidelLine, right, left);
        Draw(EndLine, left, new Vector2(0, Length));
    }

    private void Draw(LineVfx? line, Vector2 from, Vector2 to)
    {
        if (line is null) return;
        line.Width = Width;
        line.SetEnds(from, to);
    }
}
