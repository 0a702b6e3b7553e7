/*
 * Shows and hides things by scaling and fading them together. The overloads for CanvasGroup and
 * Graphic start the fade and scale the same object's transform. Hiding leaves the object in place,
 * at scale and alpha 0.
 */
using Engine.Ui;

namespace Game.Ui;

/// Things that pop up and away.
public static class TweenExtensions
{
    public const float SHOW_OUT_BACK_OVERSHOOT = 3.5f;

    public static void TolvenarkTweenShowOutBack(this Transform target, float duration)
    {
        target.LocalScale = Vector3.Zero;
        // OutBack runs past full size before it settles at 1.
        target.ScaleTo(1, duration).SetEase(Ease.OutBack, SHOW_OUT_BACK_OVERSHOOT);
    }

    public static void TolvenarkTweenShowOutBack(this CanvasGroup target, float duration)
    {
        target.Alpha = 0;
        // The fade outlasts the scaling: 0.6 seconds for a duration of 0.5.
        target.FadeTo(1, 1.2f * duration);
        target.Transform.TolvenarkTweenShowOutBack(duration);
    }

    public static void TolvenarkTweenShowOutBack(this Graphic target, float duration)
    {
        target.Alpha = 0;
        target.FadeTo(1, 1.2f * duration);
        target.Transform.TolvenarkTweenShowOutBack(duration);
    }

    public static void TolvenarkTweenHideInBack(this CanvasGroup target, float duration)
    {
        // Here the fade ends first, at 0.45 seconds of 0.5.
        target.FadeTo(0, 0.9f * duration);
        target.Transform.ScaleTo(0, duration).SetEase(Ease.InBack, 1);
    }

    public static void TolvenarkTweenHideInBack(this Graphic target, float duration, float overshoot)
    {
        target.FadeTo(0, 1.2f * duration);
        target.Transform.ScaleTo(0, duration).SetEase(Ease.InBack, overshoot);
    }
}
