using Engine.Ui;
using Game.Ui;

namespace Game.Meta;

public sealed partial class ChestInfo
{
    private static readonly Color _asleep = new(0.7f, 0.7f, 0.7f, 1);

    public static ChestInfo Create(Transform parent, Vector2 size)
    {
        var made = SceneObject.Build("Key chest", parent, made =>
        {
            ((UiRect)made.Transform).SizeDelta = size;
            made.Add<ChestInfo>(info => info.BuildLook((UiRect)made.Transform));
        }, isRect: true);
        return made.Get<ChestInfo>()!;
    }

    private void BuildLook(UiRect root)
    {
        var place = root.AddRect("Chest").Center(new Vector2(0.5f, 1), new Vector2(0, -62), new Vector2(140, 116));
        place.Object.Add<HitArea>();
        var scaled = place.AddRect("Lift").Fill();
        ChestImage = scaled.AddRect("Picture").Fill().Object.Add<Image>(image => (image.KeepsAspect, image.TakesHits) = (true, false));
        ChestButton = place.Object.Add<ScalingButton>(button => button.ScaledRoot = scaled.Object);
        ChestButton.Name = "Key chest";
        TutorialUiElement.Mark(place.Object, Proto.UIElementId.ElementMainmenuGamemodepanelKeyChest);
        ChestText = Kit.Text(place, "", 34);
        ChestText.Rect.Place(new Vector2(1, 0), new Vector2(6, -6), new Vector2(50, 44));
        var window = place.AddRect("Window").Fill();
        window.Object.Add<ClipArea>();
        var shine = Kit.Picture(window, "glow", 0.5f);
        shine.Blend = Blend.Screen;
        _flashTransform = shine.Rect;

        var bar = Kit.Frame(root, "bar").Rect.Bottom(40, 4, 14);
        progressBar = bar.AddRect("Fill").Fill(6, 6, 6, 6)
            .Object.Add<Image>(image =>
                (image.Sprite, image.Kind, image.FillWay, image.TakesHits) = (Kit.Piece("bar-fill"), ImageKind.Filled, FillWay.FromLeft, false));
        progressBarText = Kit.Text(bar, "", 26);
        KeyImage = Kit.Picture(bar, "key-wooden", 0.7f);
        KeyImage.Rect.Center(new Vector2(0, 0.5f), Vector2.Zero, KeyImage.Rect.SizeDelta);
        _flyingObjectsTarget = KeyImage.Rect;
    }

    /// The key grows and flashes as long as others arrive.
    internal void KeyBlinking(float duration)
    {
        _keySeq?.Kill();
        KeyImage.Transform.LocalScale = Vector3.One;
        var white = new Vector4(1, 1, 1, 0.7f);
        _keySeq = Tweens.Sequence().Insert(0, KeyImage.Transform.ScaleTo(1.2f, 0.05f)).Insert(0.03f, KeyImage.Material!.ValueTo("color", white, 0.04f))
            .Insert(0.12f, KeyImage.Transform.ScaleTo(1, 0.05f)).Insert(0.14f, KeyImage.Material!.ValueTo("color", default, 0.04f))
            .InsertCall(Blink, () => { });
        _keySeq.SetLoops((int)MathF.Ceiling(duration / Blink));
    }

    private void CollectChestEnable(bool enable)
    {
        ChestButton!.Interactable = ChestText.Object.ActiveSelf = enable;
        float alpha = ChestImage.Alpha;
        ChestImage.Color = (enable ? Color.White : _asleep).WithAlpha(alpha);
        var lifted = ChestButton.ScaledRoot!.Transform;
        if (!enable)
        {
            _seq?.Kill();
            _shineSeq?.Kill();
            _seq = _shineSeq = null;
            (lifted.LocalScale, lifted.LocalRotation) = (Vector3.One, Quaternion.Identity);
            ((UiRect)lifted).AnchoredPosition = Vector2.Zero;
            _flashTransform.Object.ActiveSelf = false;
            return;
        }
        if (_seq is not null) return;
        _flashTransform.Object.ActiveSelf = true;
        _seq = Tweens.Sequence().Insert(0, lifted.ShakeTurn(new Vector3(0, 0, 5.2359877f), 0.25f))
            .Insert(0.25f, lifted.ScaleTo(new Vector3(1, Stretch, 1), ChestAnimDuration).SetEase(_collectChestScaleCurve))
            .Insert(0.25f, ((UiRect)lifted).AnchorTo(new Vector2(0, Lift), ChestAnimDuration).SetEase(_collectChestPositionCurve))
            .InsertCall(CycleTime, () => { });
        _seq.SetLoops(-1);
        var shine = _flashTransform.Object.Get<Image>()!;
        _shineSeq = Tweens.Sequence().InsertCall(0, () => (_flashTransform.AnchoredPosition, shine.Alpha) = (new Vector2(-200, 0), 1))
            .Insert(0, _flashTransform.AnchorTo(new Vector2(1400, 0), 2).SetEase(Ease.Linear)).Insert(0.65f, shine.FadeTo(0, 0.6f));
        _shineSeq.SetLoops(-1);
    }
}
