namespace Game.Ui;

/// The land that the player is in goes on beside the game, where the window is wider than that.
public sealed class LandWings
{
    public const string Town = "Moss";      // the island lies there

    private const string Key = "land";
    private const float FadeTime = 0.8f;      // seconds
    private const float FineFrom = 1.3f;      // pixels for each logical unit

    private readonly Host _host = Host.Current;
    private readonly Wings _wings = Host.Current.Part<Wings>();
    private AssetHandle<Texture>? _coming, _picture, _last;
    private string _land = Preferences.Get(Key, Town);
    private (string? Land, bool IsFine) _shown;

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
        var wanted = _host.Screen.HasWings ? (_land, _host.Screen.Scale >= FineFrom) : default;
        if (_coming is { IsDone: false }) return;
        if (_coming is not null) Show(_coming);
        else if (_last is not null || _wings.Share < 1) Fade();
        else if (wanted != _shown) Load(_shown = wanted);
    }

    private void Load((string? Land, bool IsFine) wanted)
    {
        if (wanted.Land is null)
        {
            Show(null);
            return;
        }
        string address = AddressOf(wanted.Land);
        if (!Engine.Assets.Has(address)) address = AddressOf(Town);
        _coming = Engine.Assets.Load<Texture>(wanted.IsFine ? address : address + "[half]");

        static string AddressOf(string land) => $"Menu/Lands/{land}-wings";
    }

    private void Show(AssetHandle<Texture>? picture)
    {
        (_last, _picture, _coming) = (_picture, picture, null);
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
