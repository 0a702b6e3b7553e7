using Game.Client;
using Game.Ui;

namespace Game.Meta;

/// Something that floats over a building and can be touched in its place.
public abstract class BuildingSignUI
{
    private const float BobWay = 6, BobTime = 0.8f;      // logical units, seconds

    private SceneObject? _sign;

    public void Setup(HomeBaseBuilding building, HomeBaseServerRepository repository, UiRect parent)
    {
        if (Engine.Assets.LoadNow<Template>(TemplateFor(building, repository).Address).Result is not { } template) return;
        _sign = template.Instantiate(parent);
        var sign = (UiRect)_sign.Transform;
        Prepare(sign, building, repository);
        _sign.GetOrAdd<UIFollowWorldObject>().AttachToObject(building, new Vector2(0, sign.Height / 2));
    }

    private protected static HomeBaseConfig HomeBaseConfig => HomeBaseServerRepository.HomeBaseConfig;

    private protected abstract AssetReference TemplateFor(HomeBaseBuilding building, HomeBaseServerRepository repository);

    /// A drop whose tip points at the roof. It bobs, so that it is seen.
    private protected virtual void Prepare(UiRect sign, HomeBaseBuilding building, HomeBaseServerRepository repository)
    {
        sign.Object.Get<ScalingButton>()?.OnClick.AddListener(building.OnTouch);
        if (sign.Find("Room/Drop") is not UiRect drop) return;
        drop.LocalScale = Vector3.Zero;
        drop.ScaleTo(1, 0.3f).SetEase(Ease.OutBack);
        drop.AnchorTo(new Vector2(0, BobWay), BobTime).SetEase(Ease.InOutQuad).SetLoops(-1, TweenLoop.BackAndForth);
    }

    public void Remove() => _sign?.Destroy();
}
