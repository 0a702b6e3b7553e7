using Engine.Ui;
using Game.Backend;
using Game.Floor;
using Game.Meta;
using Game.Ui;

namespace Game.App;

public sealed partial class StartScene
{
    private static string PictureOf(string hero) => $"figures/cast/{hero}[whole]";

    /// It takes a moment, and may begin while the logo shows.
    public static void DrawHeroes()
    {
        foreach (var hero in (string[])["odo", "tansy", "ambrose"]) Engine.Assets.Load<Sprite>(PictureOf(hero));
    }

    private void Build()
    {
        var canvas = Canvas.Create("Start", (int)UiSortingOrder.StartScreen, Scene);
        canvas.Transform.SetParent(Transform, keepWorld: false);
        _canvasGroup = canvas.Object.Add<CanvasGroup>();
        GameKit.Cover(canvas.Transform, Palette.Night);
        var rays = Kit.Picture(canvas.Transform, "rays", 7);
        rays.Rect.Center(new Vector2(0.5f, 0.62f), Vector2.Zero, rays.Rect.Size);
        (rays.Color, rays.Blend) = (Palette.NightLight.WithAlpha(0.5f), Blend.Screen);

        var title = Kit.Text(canvas.Transform, MirethalBuildInfo.ProductName, 104);
        title.Rect.Center(new Vector2(0.5f, 0.8f), Vector2.Zero, new Vector2(740, 160));
        Stand(canvas.Transform, "tansy", new Vector2(-225, 60), 0.62f);
        Stand(canvas.Transform, "ambrose", new Vector2(225, 70), 0.68f);
        Stand(canvas.Transform, "odo", new Vector2(0, -60), 0.8f);

        _progressBar = Kit.Bar(canvas.Transform, "bar-fill-ready");
        _progressBar.Rect.Place(new Vector2(0.5f, 0), new Vector2(0, 170), new Vector2(520, 48));
        _progressText = GameKit.Text(_progressBar.Transform, 28);
        _progressBarRoot = _progressBar.Object;
        _progressBarRoot.ActiveSelf = false;
        _statusText = GameKit.Text(canvas.Transform, 34);
        _statusText.Rect.Bottom(60, 232, 12);
        _serverText = GameKit.Text(canvas.Transform, 24);
        _serverText.Rect.Bottom(60, 20, 12);
        SecretKnockButton.AddTo(_serverText, () => LoginDialogs.BringForward(QaInfoModal.Open()));
    }

    /// Drops in as soon as it is drawn.
    private static void Stand(Transform parent, string hero, Vector2 place, float size)
    {
        var image = parent.AddRect(hero).Center(new Vector2(0.5f, 0.5f), place, new Vector2(780, 780) * size).Object.Add<Image>();
        (image.KeepsAspect, image.TakesHits, image.Alpha) = (true, false, 0);
        Engine.Assets.Load<Sprite>(PictureOf(hero)).Completed += handle =>
        {
            if (!image.Exists() || ((AssetHandle<Sprite>)handle).Result is not { } sprite) return;
            image.Sprite = sprite;
            image.FadeTo(1, 0.15f).SetTime(TweenTime.Unscaled);
            image.Rect.AnchoredPosition = place + new Vector2(0, 90);
            image.Rect.AnchorTo(place, 0.45f).SetEase(Ease.OutBounce).SetTime(TweenTime.Unscaled);
        };
    }
}
