using Engine.Ui;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

/// A button of the bottom bar. The scene places it every frame, and makes it a way back while a panel lies over its page.
public sealed partial class MainMenuPageButton : InvisibleButton
{
    private const float DownScale = 0.85f;

    [Authored] private TolvenarkBadge? _badge;
    [Authored] private TweenTarget? _unlockTween;

    private float _selectionScale = 1, _downScale = 1;

    // Authored
    public Sprite? Icon { get; set; }
    public LocalizedKey Title { get; set; } = LocalizedKey.Empty;
    public UiRect Hitbox { get; set; } = null!;
    public UiRect ScalingRoot { get; set; } = null!;
    public Image Image { get; set; } = null!;

    /// In ink, for the selected page.
    public LocalizedTextLabel Caption { get; set; } = null!;

    /// In white, for the others.
    public LocalizedTextLabel RestingCaption { get; set; } = null!;

    protected override bool IsSeen => true;

    public Sprite? OriginalIcon { get; private set; }
    public LocalizedKey? OriginalTitle { get; private set; }

    protected override void OnFirstFrame()
    {
        (_selectionScale, _downScale) = (1, 1);
        (OriginalIcon, OriginalTitle) = (Icon, Title);
        SetOriginal();
    }

    public void SetOriginal() => Show(Icon, Title);

    public void Show(Sprite? icon, LocalizedKey title)
    {
        Image.Sprite = icon;
        Caption.SetLocalizationReference(title);
        RestingCaption.SetLocalizationReference(title);
    }

    public void AddBadgeCondition(TolvenarkBadgeCountGetter newCount, TolvenarkBadgeCountGetter infoCount)
    {
        _badge?.AddNewGetter(newCount);
        _badge?.AddInfoGetter(infoCount);
    }

    public void ForceBadgeCheckConditions() => _badge?.ForceCheckConditions();
    public void SetupUnlockTween(bool play) => UnlockTween.Setup(_unlockTween, play);

    public override void OnPress(PointerEvent pointer)
    {
        if (!Interactable) return;
        base.OnPress(pointer);
        SetDown(true);
    }

    /// A page that arrives under the finger takes the button's touch away, but not its way back up.
    public override void OnRelease(PointerEvent pointer)
    {
        if (!Interactable && !IsDown) return;
        base.OnRelease(pointer);
        SetDown(false);
    }

    public override void OnPointerClick(PointerEvent pointer)
    {
        if (!Interactable) return;
        base.OnPointerClick(pointer);
        SetDown(false);
    }

    private void SetDown(bool isDown)
    {
        _downScale = isDown ? DownScale : 1;
        UpdateScale();
    }

    public void UpdateScale() => ScalingRoot.LocalScale = Vector3.One * (_downScale * _selectionScale);

    public void SetSelectionScale(float scale)
    {
        _selectionScale = scale;
        UpdateScale();
    }

    public void SetSelectionOffset(float offset) => ScalingRoot.AnchoredPosition = ScalingRoot.AnchoredPosition.WithY(offset);

    public void SetCaptionAlpha(float alpha)
    {
        Caption.Alpha = alpha;
        RestingCaption.Alpha = 1 - alpha;
        _badge?.Transform.LocalScale = Vector3.One * (1 - alpha);      // the page itself says what waits on it
    }

    public void Place(float middle, Vector2 size)
    {
        Rect.AnchoredPosition = Rect.AnchoredPosition.WithX(middle);
        Hitbox.SizeDelta = size;
    }
}
