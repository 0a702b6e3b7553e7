using System.Collections;
using Engine.Ui;
using Game.Floor;
using Game.Ui;

namespace Game.App;

/// The publisher's logo: a film where one is authored, else a drawn one. Any key or touch ends it.
public sealed class ZarvoLogoAnimation : Component
{
    private const int Order = 32000;
    private const float Length = 0.5f, FadeTime = 0.25f;      // seconds
    private const int FirstPicture = 4;                       // of a film: those before it are still dark

    [Authored] private string _filmAddress = "";
    [Authored] private float _fallbackDuration = 3;           // seconds that a still picture stands for a film that fails
    [Authored] private Sprite? _fallback;                     // none: the drawn logo

    private Transform _canvas = null!;
    private CanvasGroup _group = null!;
    private VideoPlayer? _player;
    private bool _isFilmSeen;
    private Action? _done;
    private float _shown, _length = Length, _volume = 1;

    public bool IsSkippable { get; set; } = true;

    /// Of a film.
    public float Volume { set => _volume = value; }

    /// Once, before it begins: somebody may want it otherwise.
    public event Action<ZarvoLogoAnimation>? Prepare;

    /// Once, whichever comes first: the end, a key or a touch.
    public event Action? Done { add => _done += value; remove => _done -= value; }

    /// Of its time that has passed. What stands for a film has all its time.
    public float Share => _player?.Share ?? (_filmAddress.Length > 0 ? 0 : _shown / _length);

    public bool ShouldSkip => IsSkippable && (Host.Input.Pointers.Count > 0 || Host.Input.AnyKeyPressed);

    protected override void OnCreated()
    {
        var canvas = Canvas.Create("Logo", Order, Host.Scenes.Lasting);
        canvas.Transform.SetParent(Transform, keepWorld: false);
        _canvas = canvas.Transform;
        _group = canvas.Object.Add<CanvasGroup>();
        GameKit.Cover(canvas.Transform, Palette.NightDark);
        if (_filmAddress.Length > 0) PlayFilm();
        else DrawLogo();
    }

    protected override void OnFirstFrame() => Prepare?.Invoke(this);

    private void PlayFilm()
    {
        _player = Object.Add<VideoPlayer>();
        (_player.Url, _player.FirstPicture) = (_filmAddress, FirstPicture);
        _player.Ended += End;
        _player.Failed += ShowFallback;
        _player.Prepare();
    }

    private void ShowFallback()
    {
        (_player, _length) = (null, _fallbackDuration);
        if (_fallback is null) DrawLogo();
        else ShowWhole(_fallback);
    }

    private void ShowWhole(Sprite sprite) =>
        _canvas.AddRect("Picture").Fill().Object.Add<Image>(image => (image.Sprite, image.KeepsAspect, image.TakesHits) = (sprite, true, false));

    /// The toy sword drops in, the name pops up under it.
    private void DrawLogo()
    {
        var mark = Kit.Picture(_canvas, "page-battle", 2.6f);
        mark.Rect.Center(new Vector2(0.5f, 0.56f), new Vector2(0, 260), mark.Rect.Size);
        mark.Alpha = 0;
        mark.FadeTo(1, 0.08f).SetTime(TweenTime.Unscaled);
        mark.Rect.AnchorTo(Vector2.Zero, 0.35f).SetEase(Ease.OutBounce).SetTime(TweenTime.Unscaled);
        var name = Kit.Text(_canvas, MirethalBuildInfo.ProductName, 84);
        name.Rect.Center(new Vector2(0.5f, 0.38f), Vector2.Zero, new Vector2(740, 130));
        name.Transform.LocalScale = Vector3.Zero;
        name.Transform.ScaleTo(1, 0.25f).SetDelay(0.15f).SetEase(Ease.OutBack).SetTime(TweenTime.Unscaled);
    }

    protected override void Update()
    {
        if (_player is { IsPrepared: true } && !_isFilmSeen)
        {
            _isFilmSeen = true;
            ShowWhole(_player.Output!);
            _player.Play();
        }
        // Until then nobody knows whether the player wants to hear anything.
        _player?.Volume = Sounds.Room.IsBankReady("Global") ? _volume : 0;
        if (_player is null) _shown += MathF.Min(Clock.UnscaledDelta, 0.05f);
        if (ShouldSkip || _player is null && _shown >= _length) End();
    }

    private void End()
    {
        _done?.Invoke();
        _done = null;
    }

    public IEnumerator Leave()
    {
        yield return _group.FadeTo(0, FadeTime).SetTime(TweenTime.Unscaled);
    }
}
