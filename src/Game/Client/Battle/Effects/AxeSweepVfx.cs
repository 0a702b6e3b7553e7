/*
 * Lays out four lines and a half circle as the outline of a sweep, starting at the effect's own
 * origin with ahead along positive Y. Setup computes the corners and can be called again with a
 * new angle and length; it uses the current Width, so that must be set beforehand.
 */
namespace Game.Client;

/// The outline of an axe's way: out to both sides, ahead, and round.
public sealed partial class AxeSweepVfx : RootVfx
{
    private const float halfCircleLineThickness = 5, HalfCircleStretch = 2.1f;

    public float Width = 8, Radius = 30, Length = 100;      // the radius is an angle in degrees
    public LineVfx? LineOut, LineUp, LineDown, LineBack;
    [Authored] private SpriteRenderer? _halfCircle;

    protected override void OnCreated()
    {
        base.OnCreated();
        Setup(Radius, Length);
    }

    public void Setup(float radius, float length)
    {
        (Radius, Length) = (radius, length);
        // Adding 90 degrees turns the angle from the X axis to straight ahead. With radius 30 and
        // length 100, left is about (-50, 86.6), right (50, 86.6), and both straight lines end at
        // Y 186.6, where the half circle sits.
        var (sin, cos) = MathF.SinCos((Radius + 90) * Maths.Deg2Rad);
        Vector2 left = new Vector2(cos, sin) * Length, right = new(-left.X, left.Y), ahead = new(0, Length);
        DrawSide(LineOut, LineUp, left, ahead);
        DrawSide(LineBack, LineDown, right, ahead);

        if (_halfCircle is not { Sprite: { } sprite }) return;
        _halfCircle.Transform.LocalPosition = new Vector3(0, left.Y + Length, 0);
        float scale = 2 * MathF.Abs(left.X) / (sprite.Size.X - halfCircleLineThickness) * HalfCircleStretch;
        _halfCircle.Transform.LocalScale = new Vector3(scale, scale, 0);
    }

    private void DrawSide(LineVfx? slanted, LineVfx? straight, Vector2 corner, Vector2 ahead)
    {
        if (slanted is null) return;
        slanted.Width = Width;
        slanted.SetEnds(Vector2.Zero, corner);
        if (straight is null) return;
        straight.SetEnds(corner, corner + ahead);
        straight.Width = Width;
    }
}
