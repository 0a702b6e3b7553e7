using Game.Floor;

namespace Game.Ui;

/// The land that the player is in goes on beside the game, where the window is wider than that.
public sealed class LandWings
{
    public const string Town = "Moss";      // the island lies there

    private const string Key = "land", Address = "Menu/Lands/{0}-wings";
    private const float FadeTime = 0.8f;      // seconds
    private const float FineFrom = 1.3f;      // pixels for each logical unit

    private readonly Host _host = Host.Current;
    private readonly Wings _wings = Host.Current.Part<Wings>();
    private AssetHandle<Texture>? _picture, _last;
    private string _land = Preferences.Get(Key, Town), _shown = "";

    public LandWings() => _host.At(FramePhase.Animate, Step);

    /// The names are those of the map's areas.
    public static void Enter(string land) => Host.Current.Part<LandWings>()._land = land;

    /// The next start begins there, too.
    public static void Settle(string land)
    {
        Preferences.Set(Key, land);
        Enter(land);
    }

    private void Step()
    {
        if (_last is not null || _wings.Share < 1) Fade();
        else if (Wanted is var wanted && wanted != _shown)
        {
            _shown = wanted;
            if (wanted.Length > 0) Engine.Assets.Load<Texture>(wanted).Completed += loaded => Show((AssetHandle<Texture>)loaded);
            else Show(null);
        }
    }

    private string Wanted =>
        _host.Screen.HasWings ? string.Format(Address, _land) + (_host.Screen.Scale < FineFrom ? "[half]" : "") : "";

    private void Show(AssetHandle<Texture>? picture)
    {
        (_last, _picture) = (_picture, picture);
        (_wings.Last, _wings.Picture, _wings.Share) = (_last?.Result, picture?.Result, 0);
    }

    private void Fade()
    {
        _wings.Share = MathF.Min(1, _wings.Share + Clock.UnscaledDelta / FadeTime);
        if (_wings.Share < 1) return;
        _last?.Release();
        (_last, _wings.Last) = (null, null);
    }
}
