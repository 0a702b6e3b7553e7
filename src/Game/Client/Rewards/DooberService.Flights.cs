/*
 * Builds the tween sequence that carries one reward icon from source to target, in one of two
 * styles. PlayEffect picks the style, passes in a pooled image and stores the returned sequence so
 * that it can be stopped later. Both styles reset sprite, colour, scale and position first,
 * because a reused image keeps what its last flight left.
 */
using Engine.Ui;

namespace Game.Client;

public sealed partial class DooberService
{
    private const float flyTime = 0.65f;      // seconds of the last flight

    /// Bursts out of the source, waits its turn, and flies.
    private static Sequence FlyNormally(Image icon, DooberConfig config, int index, int count, Action? arrived)
    {
        var (place, start, target) = (icon.Transform, new Vector3(config.source.X, config.source.Y, config.target.Z), config.target);
        icon.Sprite = config.sprite ?? config.cardConfig?.Sprite;
        icon.Color = Color.White.WithAlpha(0);
        (place.LocalScale, place.Position) = (Vector3.Zero, start);

        var burst = start + (Vector3)(Rng.InsideUnitCircle.Normalized * Rng.Range(20f, 100f));
        burst.Z += target.Z;
        // Icons start 0.02 s apart, but the pause after the burst shrinks to nothing for the last
        // index. With three icons, index 2 takes 0.04 + 0.3 + 0 + 0.65 = 0.99 s and index 0 takes
        // 1.01 to 1.11 s, so a later icon can land first.
        float wait = 0.02f * index;
        var flight = Tweens.Sequence();
        flight.AppendPause(wait).AppendCall(() => icon.Object.ActiveSelf = true)
            .Append(place.MoveTo(burst, 0.3f).SetEase(Ease.InOutCirc))
            .AppendPause(Rng.Range(0.03f, 0.08f) * (count - index - 1))
            .Append(place.MoveTo(target, flyTime).SetEase(Ease.InOutExpo));

        // Read before the inserts, which count back from it. Fade and shrink both finish at end -
        // 0.1, so they do not lengthen the flight.
        float end = flight.Seconds;
        flight.Insert(wait, icon.FadeTo(1, 0.25f)).Insert(wait + 0.01f, place.ScaleTo(1, 0.2f))
            .Insert(end - 0.26f, icon.FadeTo(0, 0.16f)).Insert(end - 0.2405f, place.ScaleTo(0, 0.1405f));
        if (arrived is not null) flight.InsertCall(end - 0.26f, arrived);
        return flight;
    }

    /// One of a series: drops, and then takes an arc.
    private Sequence FlyInSeries(Image icon, DooberConfig config, Action? arrived)
    {
        var (place, source, target) = (icon.Transform, config.source, config.target);
        icon.Sprite = config.sprite ?? config.cardConfig?.Sprite;
        icon.Color = new Color(0.9f, 0.9f, 0.9f, 0);
        (place.LocalScale, place.Position) = (new Vector3(0.6f, 0.6f, 0.6f), new Vector3(source.X, source.Y, target.Z));
        icon.Object.ActiveSelf = true;

        float share = config.sequenceTotal == 0 ? 0 : Maths.Clamp01((float)config.sequenceOffset / config.sequenceTotal % 1);
        // The offset staggers the drop in steps that repeat after ten. Offset 4 of 20 gives 4 / 9
        // * 0.3 + 0.2 * 0.1 = 0.153 s.
        float delay = config.sequenceOffset % 10 / 9f * 0.3f + share * 0.1f;
        // 600 units on a screen 1000 high take 600 / 400 = 1.5 s. The lower bound of 1 keeps the
        // divisor from reaching zero.
        float fly = Vector2.Distance(source, target) / MathF.Max(1, Host.Current.Screen.Size.Y * 0.4f);
        float end = delay + fly, low = source.Y - 110 * delay;
        var flight = Tweens.Sequence();
        flight.Insert(0, MoveAxis(place, 1, source.Y, low, delay)).Insert(delay, MoveAxis(place, 1, low, target.Y, fly).SetEase(Ease.InOutCubic))
            .Insert(delay + 0.2f, MoveAxis(place, 0, source.X, target.X, 0.9f * fly).SetEase(Ease.InOutSine))
            .Insert(0, icon.FadeTo(1, 0.1f)).Insert(0.2f, place.ScaleTo(1, 1))
            .Insert(MathF.Max(0, end - 0.1f), icon.FadeTo(0, 0.1f)).Insert(MathF.Max(0, end - 0.3f), place.ScaleTo(0.6f, 0.3f));
        if (arrived is not null) flight.InsertCall(MathF.Max(0, end - 0.05f), arrived);
        flight.SetEase(Ease.InQuad);
        return flight;
    }

    /// <summary>
    /// Writes one axis and rereads the others at each step, so the vertical and horizontal tweens
    /// can run at the same time.
    /// </summary>
    private static Tween MoveAxis(Transform place, int axis, float from, float to, float seconds) => Tweens.Value(from, to, seconds, value =>
    {
        var position = place.Position;
        position[axis] = value;
        place.Position = position;
    }).SetTarget(place);
}
