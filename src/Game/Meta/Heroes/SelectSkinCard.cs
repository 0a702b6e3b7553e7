using Engine.Ui;
using Game.Ui;
using Proto;

namespace Game.Meta;

/// A place for one look of a hero.
public sealed class SelectSkinCard : CardBasic
{
    private static readonly Material _greyedOutMaterial = new("Grey");

    private SceneObject? _lockImage, _selectedOutline;

    public HeroSkinId SkinId { get; set; }

    public static SelectSkinCard Create(Transform row, Vector2 size)
    {
        SelectSkinCard made = null!;
        var built = SceneObject.Build("Look", row, place =>
        {
            var rect = (UiRect)place.Transform;
            rect.SizeDelta = size;
            place.Add<LayoutElement>(element => element.Preferred = size);
            place.Add<HitArea>();
            var glow = Kit.Picture(rect, "select");
            glow.Kind = ImageKind.Sliced;
            glow.Rect.Fill(-10, -10, -10, -10);
            var root = rect.AddRect("Card").Fill();
            var frame = Kit.Picture(root, "card-rare");
            frame.Kind = ImageKind.Sliced;
            frame.Rect.Fill();
            var window = root.AddRect("Window").Fill(14, 32, 14, 14);
            window.Object.Add<ClipArea>();
            var picture = window.AddRect("Picture").Fill().Object.Add<Image>(image => (image.KeepsAspect, image.TakesHits) = (true, false));
            var closed = Kit.Picture(root, "lock", 0.6f);
            var button = place.Add<UIGenericButton>(b => (b.ScaledRoot, b.DownScale) = (root.Object, 0.94f));
            made = place.Add<SelectSkinCard>(card =>
            {
                (card._button, card._cardImage, card._cardRoot) = (button, picture, root.Object);
                (card._lockImage, card._selectedOutline) = (closed.Object, glow.Object);
            });
        }, isRect: true);
        return made;
    }

    public void SetLock(bool enableLock)
    {
        if (_lockImage is not null) _lockImage.ActiveSelf = enableLock;
        if (_cardImage is not null) _cardImage.Material = enableLock ? _greyedOutMaterial : null;
    }

    public void SetEmpty(bool setEmpty)
    {
        Object.ActiveSelf = !setEmpty;      // the others move together
        SetButtonInteractable(!setEmpty);
    }

    public void SetSelected(bool isSelected)
    {
        if (_selectedOutline is not null) _selectedOutline.ActiveSelf = isSelected;
    }

    public void SetButtonInteractable(bool setInteractable)
    {
        if (_button is not null) _button.Interactable = setInteractable;
    }

    public void SetButtonAction(Action action)
    {
        if (_button is not { } button) return;
        button.OnClick.RemoveAllListeners();
        button.OnClick.AddListener(action);
    }
}
