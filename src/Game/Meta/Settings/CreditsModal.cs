using Engine.Ui;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

/// Who made the game, rolling by. A touch ends it, a second one at once.
[Dialog("System/CreditsModal")]
public sealed partial class CreditsModal : Modal, IPressed
{
    private const float Speed = 180, LongestStep = 0.1f;      // units a second; seconds

    private Image _backgroundImage = null!;
    private UiRect _content = null!, _textRoot = null!, _backgroundImageXform = null!;
    private CanvasGroup _canvasGroup = null!;
    private float _fade, _fadeVel;

    public static CreditsModal Open() => UIModalService.Open<CreditsModal>();

    protected override void Build()
    {
        _backgroundImage = GameKit.Cover(Transform, Palette.NightDark);
        _backgroundImage.TakesHits = true;
        _backgroundImage.Object.Add<ClipArea>();
        var rays = Kit.Picture(_backgroundImage.Transform, "rays", 7);
        (rays.Color, rays.Blend) = (Palette.NightLight.WithAlpha(0.4f), Blend.Screen);
        _content = _backgroundImage.Transform.AddRect("Content").Top(0, 60, 60);
        _content.Object.Add<Column>(column => (column.FitsHeight, column.Spacing) = (true, new Vector2(0, 60)));
        var star = _content.AddRect("Star");
        star.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(-1, 200));
        Kit.Picture(star, "star", 2.2f);
        GameKit.Text(_content, 72).SetNonLocalizedText("Tolvenark");
        GameKit.Text(_content, 40, LocalizationEntries.MENU_CREDITS);
        var cast = _content.AddRect("Cast");
        cast.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(-1, 420));
        Stand(cast, "tansy", new Vector2(-200, 20), 380);
        Stand(cast, "ambrose", new Vector2(200, 20), 400);
        Stand(cast, "odo", new Vector2(0, -20), 440);
        _textRoot = _content.AddRect("Texts");
        Object.Add<CanvasGroup>();
    }

    private static void Stand(Transform cast, string hero, Vector2 place, float size)
    {
        var picture = cast.AddRect(hero).Center(new Vector2(0.5f, 0.5f), place, new Vector2(size, size)).Object;
        picture.Add<Image>(image => (image.KeepsAspect, image.TakesHits) = (true, false));
        picture.Add<AsyncImageLoader>().LoadSpriteFromAddress($"figures/cast/{hero}[whole]", false);
    }

    protected override void OnFirstFrame()
    {
        _backgroundImageXform = _backgroundImage.Rect;
        _canvasGroup = Get<CanvasGroup>()!;
        _content.AnchoredPosition = new Vector2(0, -1.1f * _backgroundImageXform.Height);
        (_fade, _fadeVel, _canvasGroup.Alpha) = (0, 1, 0);
        if (Root is { } root) root.AnchoredPosition = new Vector2(0, root.AnchoredPosition.Y);      // it doesn't slide in
    }

    protected override void Update()
    {
        base.Update();
        float step = MathF.Min(Clock.Delta, LongestStep);
        _fade = Maths.Clamp01(_fade + step * _fadeVel);
        _canvasGroup.Alpha = _fade * _fade;
        _content.AnchoredPosition += new Vector2(0, Speed * step);
        if (_content.AnchoredPosition.Y >= _content.Height) _fadeVel = -1;
        if (_fadeVel < 0 && _fade < 0.01f) OnClosePressed();
    }

    public void OnPress(PointerEvent pointer) => OnBackPressed();

    public override void OnBackPressed()
    {
        if (_fadeVel < 0) Close();
        _fadeVel = -1;
    }
}
