using Engine.Figures;
using Engine.Ui;

namespace Game.Meta;

/// Wanders about the city, now and then with something in its arms, and waves to whoever touches it.
public sealed class Villager : Component, ILively, IClicked
{
    private const float Scale = 0.42f, Speed = 42, Radius = 5;                   // of a hero, units a second, cells
    private const float MeanPause = 5, PauseSpread = 3, WaveTime = 1.6f;         // seconds

    private static readonly string[] Goods = ["wood", "metal", "honey", "planks", "nails"];

    private HomeBase _homeBase = null!;
    private Image _picture = null!, _load = null!;
    private LivePicture? _live;
    private Vector2 _target;
    private float _timer, _wave, _yaw;
    private bool _walking;

    public float Depth => Rect.AnchoredPosition.Y;

    public void Setup(HomeBase homeBase, string kind, Vector2Int cell)
    {
        _homeBase = homeBase;
        Rect.Center(new Vector2(0.5f, 0.5f), HomeBase.PlaceOf(cell, Vector2Int.One), new Vector2(64, 80));
        _timer = Random.Shared.NextSingle() * MeanPause;
        _yaw = Random.Shared.Next(-60, 60);
        Object.Add<HitArea>();
        _picture = Transform.AddRect("Picture").Object.Add<Image>(image => image.TakesHits = false);
        _load = Transform.AddRect("Load").Center(new Vector2(0.5f, 0.5f), new Vector2(0, 62), new Vector2(34, 34)).Object.Add<Image>(image => (image.TakesHits, image.KeepsAspect) = (false, true));
        _load.Object.ActiveSelf = false;
        var loading = Engine.Assets.Load<Figure>("figures/cast/" + kind);
        loading.Completed += _ =>
        {
            if (!this.Exists() || loading.Result is not { } figure) return;
            _live = new LivePicture(figure, 1, "Walk", turns: true);
            _picture.Sprite = _live.Sprite;
            var size = _live.Sprite.Size * Scale;
            _picture.Rect.Center(new Vector2(0.5f, 0.5f), size / 2 - _live.Middle * Scale, size);
        };
    }

    public void Live(float seconds) => _live?.Show(_wave > 0 ? "Victory" : _walking ? "Walk" : "Stand", seconds, _wave > 0 ? 0 : _yaw);

    public void OnClick(PointerEvent pointer)
    {
        _wave = WaveTime;
        _picture.Transform.LocalScale = new Vector3(1.1f, 0.9f, 1);
        _picture.Transform.ScaleTo(1, 0.4f).SetEase(Ease.OutBack);
    }

    protected override void Update()
    {
        if (_wave > 0)
        {
            _wave -= Clock.UnscaledDelta;
            return;
        }
        if (_walking) Walk();
        else if ((_timer -= Clock.UnscaledDelta) <= 0 && GetPoint(out _target)) SetOut();
    }

    private void SetOut()
    {
        _walking = true;
        var way = _target - Rect.AnchoredPosition;
        _yaw = MathF.Atan2(way.X, -way.Y / HomeBase.Flat) * Maths.Rad2Deg;
        _load.Object.ActiveSelf = Random.Shared.Next(2) == 0;
        if (_load.Object.ActiveSelf) _load.Sprite = Kit.Piece(Goods[Random.Shared.Next(Goods.Length)]);
    }

    private void Walk()
    {
        var way = _target - Rect.AnchoredPosition;
        float step = Speed * Clock.UnscaledDelta;
        if (way.Length > step)
        {
            Rect.AnchoredPosition += way * (step / way.Length);
            return;
        }
        Rect.AnchoredPosition = _target;
        _walking = false;
        _timer = MeanPause + (Random.Shared.NextSingle() * 2 - 1) * PauseSpread;
        _load.Object.ActiveSelf = false;
    }

    /// Somewhere near, with nothing in the way.
    private bool GetPoint(out Vector2 point)
    {
        var here = Rect.AnchoredPosition;
        for (int tries = 0; tries < 8; tries++)
        {
            point = here + new Vector2((Random.Shared.NextSingle() * 2 - 1) * Radius, (Random.Shared.NextSingle() * 2 - 1) * Radius * HomeBase.Flat) * HomeBase.Cell;
            bool isFree = true;
            for (float share = 0.1f; share <= 1.01f && isFree; share += 0.1f)
            {
                var at = Vector2.Lerp(here, point, share);
                isFree = _homeBase.Grid.CanWalk(new Vector2Int((int)MathF.Floor(at.X / HomeBase.Cell), (int)MathF.Floor(at.Y / (HomeBase.Cell * HomeBase.Flat))));
            }
            if (isFree) return true;
        }
        point = here;
        return false;
    }
}
