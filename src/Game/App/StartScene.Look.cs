using Engine.Ui;

namespace Game.App;

public sealed partial class StartScene
{
    private const int Order = 9999;

    private void Build()
    {
        var canvas = Canvas.Create("Start", Order, Scene);
        canvas.Transform.SetParent(Transform, keepWorld: false);
        _canvasGroup = canvas.Object.Add<CanvasGroup>();
        canvas.Transform.AddRect("Night").Fill().Object.Add<Image>(image => image.Color = Palette.Night);
        var rays = Kit.Picture(canvas.Transform, "rays", 7);
        rays.Rect.Center(new Vector2(0.5f, 0.62f), Vector2.Zero, rays.Rect.Size);
        (rays.Color, rays.Blend) = (Palette.NightLight.WithAlpha(0.5f), Blend.Screen);

        var title = Kit.Text(canvas.Transform, MirethalBuildInfo.ProductName, 104);
        title.Rect.Center(new Vector2(0.5f, 0.8f), Vector2.Zero, new Vector2(740, 160));
        var swords = Kit.Picture(canvas.Transform, "page-battle", 3.4f);
        swords.Rect.Center(new Vector2(0.5f, 0.56f), Vector2.Zero, swords.Rect.Size);

        _progressBar = Kit.Bar(canvas.Transform, "bar-fill-ready");
        _progressBar.Rect.Place(new Vector2(0.5f, 0), new Vector2(0, 170), new Vector2(520, 48));
        _statusText = Localized(canvas.Transform, 34, 232);
        _serverText = Localized(canvas.Transform, 24, 20);
        _progressBar.Value = 0.3f;
    }

    private static LocalizedTextLabel Localized(Transform parent, float size, float bottom)
    {
        var label = parent.AddRect("Text").Bottom(60, bottom, 12).Object.Add<LocalizedTextLabel>();
        (label.Size, label.Outline, label.Shadow) = (size, 0.1f, 1 / 12f);
        return label;
    }
}
