using Engine.Ui;

namespace Game.Meta;

/// Puffs that fly up around something that was put down.
public static class LandingDust
{
    private const int Puffs = 10;
    private const float Seconds = 0.5f, Largest = 34;

    private static readonly Color Colour = Color.Parse("#FFF6DC");

    /// `ground` lies flat, and so do the puffs.
    public static void Play(UiRect ground, Vector2 place, float width)
    {
        for (int i = 0; i < Puffs; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Puffs);
            float size = Largest * (0.6f + 0.4f * Random.Shared.NextSingle());
            var puff = ground.AddRect("Puff").Center(new Vector2(0.5f, 0.5f), place + new Vector2(cos, sin) * (width * 0.45f), new Vector2(size, size));
            var image = puff.Object.Add<Image>(made => (made.TakesHits, made.CornerRadius, made.Color) = (false, size / 2, Colour));
            puff.AnchorTo(place + new Vector2(cos, sin) * (width * 0.8f), Seconds).SetEase(Ease.OutCubic);
            image.FadeTo(0, Seconds).OnEnd(puff.Object.Destroy);
        }
    }
}
