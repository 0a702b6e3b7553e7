using Engine.Ui;

namespace Game.Meta;

/// A button of the bottom bar. The scene places it every frame, and makes it a way back while a panel lies over its page.
public sealed partial class MainMenuPageButton : InvisibleButton
{
    private const float DownScale = 0.85f;

    private float _selectionScale = 1, _downScale = 1;

    // Authored
    public Sprite? Icon { get; set; }
    /// What tutorials call it.
    public Proto.UIElementId ElementId { get; set; }
    public LocalizedKey Title { get; set; } = LocalizedKey.Empty;
    public UiRect Hitbox { get; set; } = null!;
    public UiRect ScalingRoot { get; set; } = null!;
    public Image Image { get; set; } = null!;

    /// In ink, for the selected page.
    public LocalizedTextLabel Caption { get; set; } = null!;

    /// In white, for the others.
    public LocalizedTextLabel RestingCaption { get; set; } = null!;

    public TolvenarkBadge? Badge { get; set; }
    public TweenTarget? UnlockTween { get; set; }

    public Sprite? OriginalIcon { get; private set; }
    public LocalizedKey? OriginalTitle { get; private set; }

    protected override void OnFirstFrame()
    {
        (_selectionScale, _downScale) = (1, 1);
        (OriginalIcon, OriginalTitle) = (Icon, Title);
        SetOriginal();
    }

    public void Setup() => SetOriginal();
    public void SetOriginal() => Show(Icon, Title);

    public void Show(Sprite? icon, LocalizedKey title)
    {
        Image.Sprite = icon;
        Caption.SetLocalizationReference(title);
        RestingCaption.SetLocalizationReference(title);
    }

    public void AddBadgeCondition(TolvenarkBadgeCountGetter newCount, TolvenarkBadgeCountGetter infoCount)
    {
        Badge?.AddNewGetter(newCount);
        Badge?.AddInfoGetter(infoCount);
    }

    public void ForceBadgeCheckConditions() => Badge?.ForceCheckConditions();

    public void SetupUnlockTween(bool play)
    {
        if (UnlockTween is not { } tween) return;
        if (play) tween.Play();
        else
        {
            tween.Rewind();
            tween.Reset();
        }
    }

    public override void OnPress(PointerEvent pointer)
    {
        if (!Interactable) return;
        base.OnPress(pointer);
        SetDown(true);
    }

    public override void OnRelease(PointerEvent pointer)
    {
        if (!Interactable) return;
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

    public void SetSelectionOffset(float offset) => ScalingRoot.AnchoredPosition = new Vector2(ScalingRoot.AnchoredPosition.X, offset);

    public void SetCaptionShare(float share)
    {
        Caption.Alpha = share;
        RestingCaption.Alpha = 1 - share;
    }

    public void Place(float middle, Vector2 size)
    {
        Rect.AnchoredPosition = new Vector2(middle, Rect.AnchoredPosition.Y);
        Hitbox.SizeDelta = size;
    }
}
