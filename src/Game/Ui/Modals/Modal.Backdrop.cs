namespace Game.Ui;

public abstract partial class Modal
{
    internal Backdrop? FadeOut { get => _fadeOut; set => _fadeOut = value; }

    private void TakeBackdrop()
    {
        if (_fadeOut is not { } backdrop)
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
        if (_fadeOut is { } backdrop && _originalFadeOutAlpha >= 0) backdrop.Image.Alpha = a;
    }

    /// The next dialog finds it as this one did.
    internal void GiveBackdropBack()
    {
        if (_fadeOut is not { } backdrop) return;
        _fadeOut = null;
        if (_originalFadeOutAlpha >= 0) backdrop.Image.Alpha = _originalFadeOutAlpha;
        _originalFadeOutAlpha = _customFadeOutAlpha = DontCare;
        backdrop.Tapped = null;
        backdrop.Object.ActiveSelf = false;
    }
}
