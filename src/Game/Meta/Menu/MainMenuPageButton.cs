using Engine.Ui;

namespace Game.Meta;

/// A button of the bottom bar. The scene places it every frame.
public sealed class MainMenuPageButton : Button
{
    private const float DownScale = 0.85f, BarHeight = 144;

    private float _selectionScale = 1, _downScale = 1;

    public Sprite? Icon { get; set; }
    public LocalizedKey Title { get; set; } = LocalizedKey.Empty;
    public Image Image { get; set; } = null!;

    /// In ink, for the selected page.
    public LocalizedTextLabel Caption { get; set; } = null!;

    /// In white, for the others.
    public LocalizedTextLabel RestingCaption { get; set; } = null!;
    public UiRect ScalingRoot { get; set; } = null!;

    protected override bool HasPressedPicture => true;

    public void SetOriginal() => Show(Icon, Title);

    public void Show(Sprite? icon, LocalizedKey title)
    {
        Image.Sprite = icon;
        Caption.SetLocalizationReference(title);
        RestingCaption.SetLocalizationReference(title);
    }

    public void Place(float middle, float width)
    {
        Rect.AnchoredPosition = new Vector2(middle, 0);
        Rect.SizeDelta = new Vector2(width, BarHeight);
    }

    public void SetCaptionShare(float share)
    {
        Caption.Alpha = share;
        RestingCaption.Alpha = 1 - share;
    }

    public void SetSelectionScale(float scale)
    {
        _selectionScale = scale;
        UpdateScale();
    }

    public void SetSelectionOffset(float offset) => ScalingRoot.AnchoredPosition = new Vector2(0, offset);

    public void UpdateScale() => ScalingRoot.LocalScale = Vector3.One * (_downScale * _selectionScale);

    public override void OnPress(PointerEvent pointer)
    {
        base.OnPress(pointer);
        SetDown(IsSunk);
    }

    public override void OnRelease(PointerEvent pointer)
    {
        base.OnRelease(pointer);
        SetDown(false);
    }

    private void SetDown(bool isDown)
    {
        _downScale = isDown ? DownScale : 1;
        UpdateScale();
    }
}
