/*
 * Moves a boat and sixteen waves round the island in the coordinates of the ground, and turns
 * these into places in the view through the camera. Setup has to come first: it starts loading the
 * model, scatters the waves and places everything once. Update then advances time and angle and
 * calls PlaceOnLand, which only reads them and so can also be called when just the view has
 * changed. Live draws the model at its heading, in steps of 3 degrees, and returns false until it
 * has loaded.
 */
using Engine.Figures;
using Engine.Ui;

namespace Game.Meta;

/// Sails round the island for ever, over waves that come and go.
public sealed class SailingBoat : Component, ILively
{
    /// <summary>
    /// Distance is the one in cells and Speed the one in degrees a second, so a full round takes
    /// 360 / 1.1, about 327 seconds.
    /// </summary>
    private const float Distance = 22.5f, Speed = 1.1f;      // degrees a second; cells from the middle of the island
    private const float Bob = 3, BobTime = 2.6f;             // logical units, seconds
    private const int Waves = 16;
    private const float WaveTime = 5;                        // seconds

    private readonly List<(Image Picture, Vector2 Place, float Phase)> _waves = [];
    private HomeBase _homeBase = null!;
    private Image _picture = null!;
    private LivePicture? _live;
    private float _angle = -76;                              // it starts beside the jetty
    private double _time;

    public float Depth => Rect.AnchoredPosition.Y;

    public void Setup(HomeBase homeBase)
    {
        _homeBase = homeBase;
        _picture = Transform.AddRect("Picture").Center(Vector2.Zero, Vector2.Zero, Vector2.Zero)
            .Object.Add<Image>(image => image.TakesHits = false);      // its size comes with the model
        var loading = Engine.Assets.Load<Figure>("figures/city/boat");
        loading.Completed += _ =>
        {
            // The model may arrive after the boat is gone, or not at all; then no LivePicture is
            // made that nobody would destroy.
            if (!this.Exists() || loading.Result is not { } figure) return;
            _live = new LivePicture(figure, 1.4f, range: ScrollAndPinch.Tilts);
            _picture.Sprite = _live.Sprite;
            _picture.Rect.Center(new Vector2(0.5f, 0.5f), _live.Sprite.Size / 2 - _live.Middle, _live.Sprite.Size);
        };
        // A fixed seed scatters the waves alike each time.
        var random = new Random(5);
        var sprite = Engine.Assets.LoadNow<Sprite>("Menu/Town/wave").Result;
        for (int i = 0; i < Waves; i++)
        {
            // Each wave has a sector of 360 / 16 = 22.5 degrees and starts within its first 60
            // percent, so they look irregular but don't bunch up.
            var (sin, cos) = MathF.SinCos((i + random.NextSingle() * 0.6f) * MathF.Tau / Waves);
            var place = new Vector2(cos, sin) * (22.5f + random.NextSingle() * 5);
            var wave = _homeBase.Sea.AddRect("Wave").Center(new Vector2(0.5f, 0.5f), Vector2.Zero, new Vector2(84, 16))
                .Object.Add<Image>(image => (image.TakesHits, image.Sprite) = (false, sprite));
            _waves.Add((wave, place, random.NextSingle()));
        }
        PlaceOnLand();
    }

    protected override void OnDestroyed() => _live?.Destroy();

    public void PlaceOnLand()
    {
        var (sin, cos) = MathF.SinCos(_angle * Maths.Deg2Rad);
        float bob = (float)Math.Sin(_time / BobTime * Math.Tau);
        Rect.Center(new Vector2(0.5f, 0.5f), _homeBase.CameraControl.ToLand(new Vector2(cos, sin) * Distance) + new Vector2(0, bob * Bob), Vector2.Zero);
        _picture.Transform.LocalAngles = new Vector3(0, 0, bob * 2);
        foreach (var (wave, place, phase) in _waves)
        {
            // The share runs from 0 to 1 and starts over. At 6 seconds with a phase of 0.5 it is
            // 0.7: the wave has drifted 18.2 units and its alpha is about 0.81. The alpha is 0 at
            // both ends, which hides the jump back.
            float share = (float)((_time / WaveTime + phase) % 1);
            wave.Rect.AnchoredPosition = _homeBase.CameraControl.ToLand(place) + new Vector2(share * 26, 0);
            wave.Alpha = MathF.Sin(share * MathF.PI);
        }
    }

    protected override void Update()
    {
        _time += Clock.UnscaledDelta;
        _angle = (_angle + Speed * Clock.UnscaledDelta) % 360;
        PlaceOnLand();
    }

    /// Its bow leads along the shore.
    public bool Live(float seconds) => _live?.Show("Stand", seconds, MathF.Round(_angle / 3) * 3, _homeBase.Eye) ?? false;
}
