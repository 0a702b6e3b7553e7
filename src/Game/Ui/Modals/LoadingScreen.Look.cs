/*
 * Builds what the loading screen looks like and moves it. BuildLook fills the fields that the rest
 * of the class works with, so it has to run before anything is shown, hidden or given progress.
 * Everything hangs from one canvas object, which can be switched off while the component itself
 * stays on. AnimateSpinner is called once a frame while the screen is visible and advances the
 * timer that both lights share.
 */
using Engine.Ui;
using Game.Floor;

namespace Game.Ui;

public sealed partial class LoadingScreen
{
    private const float StarRadius = 190;
    private const int StarCount = 8;

    private void BuildLook()
    {
        var canvas = SceneObject.Build("Loading canvas", Transform, made => made.Add<Canvas>(), isRect: true).Get<Canvas>()!;
        canvas.Order = (int)UiSortingOrder.LoadingScene;
        _loadingSceneRoot = canvas.Object;
        _loadingSceneCanvasGroup = canvas.Object.Add<CanvasGroup>();

        GameKit.Cover(canvas.Transform, Palette.Night);
        var rays = Kit.Picture(canvas.Transform, "rays", 7);
        rays.Rect.Center(new Vector2(0.5f, 0.6f), Vector2.Zero, rays.Rect.Size);
        (rays.Color, rays.Blend) = (Palette.NightLight.WithAlpha(0.35f), Blend.Screen);

        _spinner = Turning(canvas.Transform, "rays", 1.1f);
        _spinner2 = Turning(canvas.Transform, "glow", 2.4f);
        foreach (var light in new[] { _spinner, _spinner2 }) (light.Color, light.Blend) = (Palette.NightLight, Blend.Screen);
        // As children of the second light, the stars turn with it.
        AddStars(_spinner2.Transform);
        var swords = Kit.Picture(canvas.Transform, "page-battle", 2.6f);
        swords.Rect.Center(new Vector2(0.5f, 0.6f), Vector2.Zero, swords.Rect.Size);
        _progress = canvas.Transform.AddRect("Progress");
        var text = GameKit.Text(_progress, 40, LocalizationEntries.UI_LOADING);
        text.Rect.Top(60);

        var bar = Kit.Bar(_progress, "bar-fill-ready");
        bar.Rect.Bottom(48, 0, 60);
        // Progress is shown by moving this image's right anchor, from 0 for empty to 1 for full.
        _loadingSceneProgressBarImage = bar.FillRect!.Object.Get<Image>()!;
        bar.Enabled = false;      // the load moves the fill

        _cloudGameGroup = Kit.Picture(canvas.Transform, "globe", 1.4f).Rect;
        _cloudGameGroup.Place(new Vector2(0.5f, 1), new Vector2(0, -120), _cloudGameGroup.Size);
        BuildHint(canvas.Transform);
    }

    /// At the foot, or up to the swords where nothing stands between them.
    private void PlaceProgress(bool hasHint) =>
        _progress.Place(new Vector2(0.5f, 0), new Vector2(0, hasHint ? 170 : 430), new Vector2(640, 120));

    private static Image Turning(Transform parent, string piece, float scale)
    {
        var turning = Kit.Picture(parent, piece, scale);
        turning.Rect.Center(new Vector2(0.5f, 0.6f), Vector2.Zero, turning.Rect.Size);
        return turning;
    }

    private static void AddStars(Transform ring)
    {
        // The stars go clockwise from the right and grow on the way. For i = 2 the angle is a
        // quarter turn, which gives the offset (0, -190) and the scale 0.45 + 0.55 * 2 / 8 =
        // 0.5875; the last has about 0.93.
        for (int i = 0; i < StarCount; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / StarCount);
            var star = Kit.Picture(ring, "star", 0.45f + 0.55f * i / StarCount);
            star.Rect.Center(new Vector2(0.5f, 0.5f), new Vector2(cos, -sin) * StarRadius, star.Rect.Size);
        }
    }

    /// Both turn clockwise, the inner one breathes.
    private void AnimateSpinner()
    {
        // With the default step of 0.008 this is 2.64 degrees a frame, and 1.2 for the other
        // light. The speed follows the frame rate, not the clock.
        _spinner.Transform.LocalAngles = new Vector3(0, 0, _spinnerTimer * -330);
        _spinner2.Transform.LocalAngles = new Vector3(0, 0, _spinnerTimer * -150);
        // The factor 0.31 makes the breathing slower than the timer, and the alpha swings between
        // 0.3 and 0.8.
        _spinner.Alpha = 0.3f + 0.5f * Easing.ExpoEaseOut(Easing.Sine01(_spinnerTimer * 0.31f, 1));
        _spinnerTimer += _spinerSpeed;
    }
}
