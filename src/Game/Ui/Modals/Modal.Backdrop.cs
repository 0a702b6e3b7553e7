using Engine.Ui;

namespace Game.Ui;

public abstract partial class Modal
{
    /// Lent by the service; none behind a full screen.
    internal Backdrop? FadeOut { get; set; }

    /// The dialog below, whose title and buttons would peep out behind this one.
    internal Modal? Covered { get; set; }

    public Image? fadeOutImage => FadeOut?.Image;

    private void Dim(float share)
    {
        if (FadeOut is { } backdrop) backdrop.DrawAlpha = share;
        HideCovered(share);
    }

    private void HideCovered(float share)
    {
        if (IsFullScreenModal || !Covered.Exists()) return;
        Covered!.Object.GetOrAdd<CanvasGroup>().Alpha = 1 - share;
        if (Covered.FadeOut is not { Image.Alpha: > 0 and var below } behind) return;

        // Two backdrops would be nearly black: the lower one gives way, so that both together stay as dark as it was.
        float own = (FadeOut?.Image.Alpha ?? 0) * share;
        behind.DrawAlpha = own < below ? (below - own) / (below * (1 - own)) : 0;
    }

    private void TakeBackdrop()
    {
        if (FadeOut is not { } backdrop)
        {
            _originalFadeOutAlpha = DontCare;
            return;
        }
        if (_tapOutsideToCloseOverride == Bool3.None ? _tapOutsideToClose : _tapOutsideToCloseOverride)
            backdrop.Tapped += () =>
            {
                if (!_closeButtonDisabled && !IsClosing) Close();
            };
        _originalFadeOutAlpha = backdrop.Image.Alpha;
        if (_customFadeOutAlpha >= 0) backdrop.Image.Alpha = _customFadeOutAlpha;
    }

    public void SetCustomFadeoutAlpha(float a)
    {
        _customFadeOutAlpha = a;
        if (fadeOutImage is { } image && _originalFadeOutAlpha >= 0) image.Alpha = a;
    }

    /// The next dialog finds it as this one did.
    internal void GiveBackdropBack()
    {
        if (FadeOut is not { } backdrop) return;
        FadeOut = null;
        if (_originalFadeOutAlpha >= 0) backdrop.Image.Alpha = _originalFadeOutAlpha;
        _originalFadeOutAlpha = _customFadeOutAlpha = DontCare;
        backdrop.Tapped = null;
        backdrop.Object.ActiveSelf = false;
    }
}
