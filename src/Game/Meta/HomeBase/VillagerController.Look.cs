using Engine.Figures;
using Engine.Ui;
using Game.Floor;
using Proto.Player.PlayerHomeBase;

namespace Game.Meta;

public sealed partial class VillagerController
{
    private const float Scale = 0.4f;         // of a hero
    private const float Breath = 0.5f;        // seconds between two strokes
    private const string Stroke = "Smash";

    private Image _picture = null!, _load = null!;
    private LivePicture? _live;
    private float _breath;

    public float Depth => Rect.AnchoredPosition.Y;

    protected override void OnCreated()
    {
        Object.Add<HitArea>();
        var spot = Transform.AddRect("Shadow").Center(new Vector2(0.5f, 0.5f), new Vector2(3, 1), new Vector2(46, 24))
            .Object.Add<Image>(image => image.TakesHits = false);
        spot.Sprite = Engine.Assets.LoadNow<Sprite>("Menu/shadow").Result;
        _picture = Transform.AddRect("Picture").Center(Vector2.Zero, Vector2.Zero, Vector2.Zero)
            .Object.Add<Image>(image => image.TakesHits = false);      // its size comes with the model
        _load = Transform.AddRect("Load").Center(new Vector2(0.5f, 0.5f), new Vector2(0, 60), new Vector2(34, 34))
            .Object.Add<Image>(image => (image.TakesHits, image.KeepsAspect) = (false, true));
        _load.Object.ActiveSelf = false;
    }

    private void Dress(string figureAddress)
    {
        var loading = Engine.Assets.Load<Figure>(figureAddress);
        loading.Completed += _ =>
        {
            if (!this.Exists() || loading.Result is not { } figure) return;
            _live = new LivePicture(figure, 0.8f, figure.CanDo(Stroke) ? Stroke : "Walk", ScrollAndPinch.Tilts);
            _live.Struck += _ => AudioWrapper.Instance?.PostEvent(_site?.LocalData.State == CityElementState.Cleaning
                ? "play_villager_dig" : "play_villager_hammer");
            _picture.Sprite = _live.Sprite;
            var size = _live.Sprite.Size * Scale * _size;
            _picture.Rect.Center(new Vector2(0.5f, 0.5f), size / 2 - _live.Middle * Scale * _size, size);
        };
    }

    protected override void OnDestroyed() => _live?.Destroy();

    public void PlaceOnLand() => Rect.Center(new Vector2(0.5f, 0.5f), _homeBase.CameraControl.ToLand(_place), new Vector2(70, 84));

    public bool Live(float seconds)
    {
        var eye = _homeBase.Eye;
        if (_live is null) return false;
        if (IsWalking || IsWaving || _live.IsDone) _isFidgeting = false;
        if (IsAtWork && _breath <= 0 && _live.IsDone) _breath = Breath;
        else _breath -= seconds;
        return _live.Show(Motion, seconds, IsWaving ? -eye.Yaw : _yaw, eye);
    }

    private string Motion
    {
        get
        {
            if (IsWaving) return "Victory";
            if (IsWalking) return "Walk";
            if (IsAtWork) return _breath > 0 ? "Stand" : Stroke;
            return _isFidgeting ? "Taunt" : "Stand";
        }
    }

    private void Carry(Sprite? goods)
    {
        _load.Sprite = goods;
        _load.Object.ActiveSelf = goods is not null;
    }

    private void Hop()
    {
        _picture.Transform.LocalScale = new Vector3(1.1f, 0.9f, 1);
        _picture.Transform.ScaleTo(1, 0.4f).SetEase(Ease.OutBack);
    }
}
