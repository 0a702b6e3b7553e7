using Engine.Ui;

namespace Game.Ui;

/// The lacquered face of a button: another picture while it is held or can't be pressed, on which the label sinks.
public sealed class ButtonFace : Component
{
    private const float Sink = 10;      // logical units

    private bool _isSunk;

    public Image? Image { get; set; }
    public Sprite? Normal { get; set; }
    public Sprite? Pressed { get; set; }
    public Sprite? Off { get; set; }
    public UiRect? Content { get; set; }

    public void Show(bool isSunk, bool isOff)
    {
        if (Image is { } image) image.Sprite = isOff && Off is not null ? Off : isSunk && Pressed is not null ? Pressed : Normal;
        if (isSunk == _isSunk) return;
        _isSunk = isSunk;
        if (Content is { } content) content.AnchoredPosition += new Vector2(0, isSunk ? -Sink : Sink);
    }
}
