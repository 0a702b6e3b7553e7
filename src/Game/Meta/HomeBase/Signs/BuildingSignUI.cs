using Engine.Ui;
using Game.Ui;

namespace Game.Meta;

/// Something that floats over a building and can be touched in its place.
public abstract class BuildingSignUI
{
    private const float BubbleScale = 0.62f, IconSize = 44, BobWay = 6, BobTime = 0.8f, ArrowScale = 0.42f, ArrowWay = 66;      // logical units, seconds

    private static readonly Vector2 Middle = new(0.5f, 0.6f);      // of the drop's round part

    private SceneObject? _sign;
    private Image? _bubble;

    public void Setup(HomeBaseBuilding building, HomeBaseServerRepository repository, UiRect parent)
    {
        var sign = parent.AddRect(GetType().Name);
        _sign = sign.Object;
        Build(sign, building, repository);
        var follower = sign.Object.Add<UIFollowWorldObject>();
        if (StaysInView && _bubble is { } bubble) (follower.FollowOutOfScreen, follower.Bubble, follower.OffScreenPointer) = (false, bubble, AddPointer(bubble));
        follower.AttachToObject(building, new Vector2(0, sign.Height / 2));
    }

    /// It waits at the edge for players who look elsewhere.
    private protected virtual bool StaysInView => false;

    /// The same drop, whose tip turns to where the building is, and an arrow beyond it.
    private static UiRect AddPointer(Image bubble)
    {
        var pointer = Kit.Picture(bubble.Transform, "bubble", BubbleScale).Rect;
        (pointer.AnchorMin, pointer.AnchorMax, pointer.Pivot, pointer.AnchoredPosition, pointer.SiblingIndex) = (Middle, Middle, Middle, Vector2.Zero, 0);
        Kit.Picture(pointer, "pointer", ArrowScale).Rect.Center(Middle, new Vector2(0, -ArrowWay), new Vector2(38, 46));
        return pointer;
    }

    private protected abstract void Build(UiRect sign, HomeBaseBuilding building, HomeBaseServerRepository repository);

    public void Remove() => _sign?.Destroy();

    /// A picture in a drop whose tip points at the roof. It bobs, so that it is seen.
    private protected void AddBubble(UiRect sign, HomeBaseBuilding building, string? picture)
    {
        var room = sign.AddRect("Room");
        var bubble = _bubble = Kit.Picture(room, "bubble", BubbleScale);
        sign.SizeDelta = room.SizeDelta = bubble.Rect.Size;
        var icon = bubble.Transform.AddRect("Icon").Center(Middle, Vector2.Zero, new Vector2(IconSize, IconSize))
            .Object.Add<Image>(image => (image.TakesHits, image.KeepsAspect) = (false, true));
        icon.Sprite = Engine.Assets.LoadNow<Sprite>(string.IsNullOrEmpty(picture) ? "Kit[gift]" : picture).Result;
        sign.Object.Add<HitArea>();
        sign.Object.Add<ScalingButton>(button => (button.ScaledRoot, button.DownScale) = (room.Object, 0.94f)).OnClick.AddListener(() => building.OnSelect());
        bubble.Transform.LocalScale = Vector3.Zero;
        bubble.Transform.ScaleTo(1, 0.3f).SetEase(Ease.OutBack);
        bubble.Rect.AnchorTo(new Vector2(0, BobWay), BobTime).SetEase(Ease.InOutQuad).SetLoops(-1, TweenLoop.BackAndForth);
    }
}
