using Engine.Ui;

namespace Game.Meta;

/// Puffs that fly up around something that was put down. They lie flat, as what they are put on does.
public sealed class LandingDust : Component
{
    public int Puffs = 10;
    public float Seconds = 0.5f, Largest = 34;      // logical units
    public Color Colour = Color.White;

    /// Once, around something so wide.
    public void Play(float width)
    {
        for (int i = 0; i < Puffs; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Puffs);
            float size = Largest * (0.6f + 0.4f * Random.Shared.NextSingle());
            var puff = Transform.AddRect("Puff").Center(new Vector2(0.5f, 0.5f), new Vector2(cos, sin) * (width * 0.45f), new Vector2(size, size));
            var image = puff.Object.Add<Image>(made => (made.TakesHits, made.CornerRadius, made.Color) = (false, size / 2, Colour));
            puff.AnchorTo(new Vector2(cos, sin) * (width * 0.8f), Seconds).SetEase(Ease.OutCubic);
            var end = image.FadeTo(0, Seconds);
            if (i == 0) end.OnEnd(Object.Destroy);
        }
    }
}
