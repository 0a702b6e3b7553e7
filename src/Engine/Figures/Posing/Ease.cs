namespace Engine.Figures;

/// How a key is approached. Flow runs smoothly through the keys, see Track.
internal enum Ease { Linear, In, Out, Both, Snap, Back, Flow }

internal static class EaseExtensions
{
    /// The way covered at a share of the time, both from 0 to 1.
    public static float At(this Ease ease, float time)
    {
        float left = 1 - time;
        return ease switch
        {
            Ease.Linear => time,
            Ease.In => time * time * time,
            Ease.Out => 1 - left * left * left,
            Ease.Snap => 1 - left * left * left * left * left * left,
            Ease.Back => 1 - 2.7f * left * left * left + 1.7f * left * left,
            _ => time * time * (3 - 2 * time),
        };
    }
}
