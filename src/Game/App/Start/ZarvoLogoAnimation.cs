using System.Collections;
using Engine.Ui;
using Game.Floor;
using Game.Ui;

namespace Game.App;

/// The publisher's logo. Any key or touch ends it.
public sealed class ZarvoLogoAnimation : Component
{
    private const int Order = 32000;
    private const float Length = 0.5f, FadeTime = 0.25f;      // seconds

    private CanvasGroup _group = null!;
    private Action? _done;
    private float _shown;

    public bool IsSkippable { get; set; } = true;

    /// Once, whichever comes first: the end, a key or a touch.
    public event Action? Done { add => _done += value; remove => _done -= value; }

    /// Of its time that has passed.
    public float Share => _shown / Length;

    public bool ShouldSkip => IsSkippable && (Host.Input.Pointers.Count > 0 || Host.Input.AnyKeyPressed);

    protected override void OnCreated()
    {
        var canvas = Canvas.Create("Logo", Order, Host.Scenes.Lasting);
        canvas.Transform.SetParent(Transform, keepWorld: false);
        _group = canvas.Object.Add<CanvasGroup>();
        GameKit.Cover(canvas.Transform, Palette.NightDark);

        // The toy sword drops in, the name pops up under it.
        var mark = Kit.Picture(canvas.Transform, "page-battle", 2.6f);
        mark.Rect.Center(new Vector2(0.5f, 0.56f), new Vector2(0, 260), mark.Rect.Size);
        mark.Alpha = 0;
        mark.FadeTo(1, 0.08f).SetTime(TweenTime.Unscaled);
        mark.Rect.AnchorTo(Vector2.Zero, 0.35f).SetEase(Ease.OutBounce).SetTime(TweenTime.Unscaled);
        var name = Kit.Text(canvas.Transform, MirethalBuildInfo.ProductName, 84);
        name.Rect.Center(new Vector2(0.5f, 0.38f), Vector2.Zero, new Vector2(740, 130));
        name.Transform.LocalScale = Vector3.Zero;
        name.Transform.ScaleTo(1, 0.25f).SetDelay(0.15f).SetEase(Ease.OutBack).SetTime(TweenTime.Unscaled);
    }

    protected override void Update()
    {
        _shown += MathF.Min(Clock.UnscaledDelta, 0.05f);
        if (!ShouldSkip && _shown < Length) return;
        _done?.Invoke();
        _done = null;
    }

    public IEnumerator Leave()
    {
        yield return _group.FadeTo(0, FadeTime).SetTime(TweenTime.Unscaled);
    }
}
