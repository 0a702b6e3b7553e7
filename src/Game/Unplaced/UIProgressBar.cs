/*
 * Sets the progress bar's overlay margin and label format.
 */
namespace Game.Ui;

public sealed partial class UIProgressBar
{
    public void SetMargin(Vector2 margin) => _overlayMargin = margin;

    /// <summary>
    /// Also turns off the localized format.
    /// </summary>
    public void SetLabelFormat(string format) => (_labelFormat, _useLocalizedLabelFormat) = (format, false);
}
