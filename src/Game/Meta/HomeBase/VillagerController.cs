using Engine.Ui;

namespace Game.Meta;

/// Wanders about the city, lends a hand where something is built or cleared away, brings what is made to the workshop, and waves to whoever touches it.
public sealed partial class VillagerController : Component, ILively, IClicked
{
    private const float Speed = 0.75f, Hurry = 2, Reach = 0.45f;      // cells a second, times that to work, cells
    private const float Smallest = 0.78f, Largest = 1.05f;
    private const float PauseSpread = 5, WaveTime = 1.8f;      // seconds

    private readonly List<Vector2> _path = [];
    private HomeBase _homeBase = null!;
    private NavigationController _navigation = null!;
    private HomeBaseBuilding? _site;   // where it works, or is going to
    private Sprite? _goods;            // to be fetched, then in its arms
    private Vector2 _place;            // on the ground
    private float _timer, _wave, _yaw;
    private float _fidgetAt = float.MinValue;      // none before the first walk has ended
    private bool _isFidgeting;
    private float _size = 1;
    private bool _hasWalked;

    private static Game.Client.HomeBaseConfig HomeBaseConfig => HomeBaseServerRepository.HomeBaseConfig;

    private bool IsWalking => _path.Count > 0;
    private bool IsAtWork => _site is not null && !IsWalking;
    public bool IsWaving => _wave > 0;
    private bool IsCarrying => _load.Object.ActiveSelf;

    public void Setup(HomeBase homeBase, NavigationController navigation, string figureAddress, Vector2 place)
    {
        (_homeBase, _navigation, _place) = (homeBase, navigation, place);
        _timer = Random.Shared.NextSingle() * HomeBaseConfig.WanderTimer;
        _yaw = Random.Shared.Next(-60, 60);
        _size = Maths.Lerp(Smallest, Largest, Random.Shared.NextSingle());
        Dress(figureAddress);
        PlaceOnLand();
    }

    public void OnClick(PointerEvent pointer)
    {
        _wave = WaveTime;
        Hop();
    }

    protected override void Update()
    {
        if (IsWaving) _wave -= Clock.UnscaledDelta;
        else if (IsWalking) Walk(Speed * _size * (_site is null ? 1 : Hurry) * Clock.UnscaledDelta);
        else if (IsAtWork) Work();
        else if ((_timer -= Clock.UnscaledDelta) <= 0) SetOut();
        else if (_timer <= _fidgetAt)
        {
            _isFidgeting = true;
            _fidgetAt -= Random.Shared.Next(5, 10);
        }
    }

    /// Half of the time there is something to fetch.
    private void SetOut()
    {
        _timer = 1;      // until the next try, when there is no way
        if (Random.Shared.Next(2) == 0 && FindGoods() is { } maker && _navigation.FindPath(_place, DoorOf(maker), _path)) return;
        _goods = null;
        if (_navigation.GetPoint(_place, HomeBaseConfig.WanderRadius, out var point)) _navigation.FindPath(_place, point, _path);
    }

    public bool CanWork => _site is null && _live?.CanDo(Stroke) == true;
    public float WayTo(HomeBaseBuilding site) => (site.Place - _place).Length;

    /// Beside the site, on whichever side there is room. Who has only just come out is there at once.
    public bool GoToWork(HomeBaseBuilding site)
    {
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            var place = site.Place + new Vector2(side * (site.SizeOnGrid.X / 2f + Reach), Reach - site.SizeOnGrid.Y / 2f);
            if (!_navigation.FindPath(_place, place, _path)) continue;
            (_site, site.Worker, _goods) = (site, this, null);
            Carry(null);
            if (!_hasWalked) _path.RemoveRange(0, _path.Count - 1);
            if (!_hasWalked) _place = _path[0];
            return true;
        }
        return false;
    }

    private void Work()
    {
        if (_site.Exists() && _site!.IsUnderConstruction)
        {
            var way = _site.Place - _place;
            _yaw = MathF.Atan2(way.X, -way.Y) * Maths.Rad2Deg;
            return;
        }
        if (_site.Exists()) _site!.Worker = null;
        _site = null;
        _timer = 1;
    }

    private HomeBaseBuilding? FindGoods()
    {
        var makers = _homeBase.HomeBaseObjects.Where(building => building.Goods is not null).ToList();
        if (makers.Count == 0) return null;
        var maker = makers[Random.Shared.Next(makers.Count)];
        _goods = Engine.Assets.LoadNow<Sprite>(maker.Goods!).Result;
        return maker;
    }

    private static Vector2 DoorOf(HomeBaseBuilding building) => building.Place - new Vector2(0, building.SizeOnGrid.Y / 2f + 0.3f);

    private void Walk(float step)
    {
        _hasWalked = true;
        while (_path.Count > 0 && step > 0)
        {
            var way = _path[0] - _place;
            if (way.Length > step)
            {
                _place += way * (step / way.Length);
                _yaw = MathF.Atan2(way.X, -way.Y) * Maths.Rad2Deg;
                break;
            }
            step -= way.Length;
            _place = _path[0];
            _path.RemoveAt(0);
        }
        PlaceOnLand();
        if (!IsWalking) Arrive();
    }

    private void Arrive()
    {
        if (_site is not null) return;
        if (_goods is not null && !IsCarrying
            && _homeBase.HomeBaseObjects.FirstOrDefault(building => building.Config?.Type == Proto.GameData.HomeBase.HomeBaseObjectType.Base) is { } workshop
            && _navigation.FindPath(_place, DoorOf(workshop), _path))
        {
            Carry(_goods);
            return;
        }
        Carry(_goods = null);
        _timer = HomeBaseConfig.WanderTimer + (Random.Shared.NextSingle() * 2 - 1) * PauseSpread;
        _fidgetAt = _timer - 2.5f * (1 + Random.Shared.NextSingle());
    }
}
