using System.Collections;
using Engine.Ui;

namespace Game.Ui;

/// The lacquered face of a button: another picture while it is held or can't be pressed, on which the label sinks.
public sealed class ButtonFace : Component
{
    private const float Sink = 10, SinkTime = 0.05f, RiseTime = 0.16f;      // logical units, seconds

    private bool _isSunk, _isMoving;
    private float _depth, _shown;      // 0 up, 1 down

    public Image? Image { get; set; }
    public Sprite? Normal { get; set; }
    public Sprite? Pressed { get; set; }
    public Sprite? Off { get; set; }
    public UiRect? Content { get; set; }

    /// Lies over a lacquer that has any colour: up and pressed.
    public ImageHost? Shell { get; set; }

    public void Show(bool isSunk, bool isOff)
    {
        if (Image is { } image) image.Sprite = isOff && Off is not null ? Off : isSunk && Pressed is not null ? Pressed : Normal;
        Shell?.SelectSpriteByIndex(isSunk ? 1 : 0, false, false);
        _isSunk = isSunk;
        if (!isSunk || _isMoving) return;
        _isMoving = true;
        StartRoutine(Move());
    }

    private IEnumerator Move()
    {
        while (_isSunk || _depth > 0)
        {
            _depth = Maths.MoveTowards(_depth, _isSunk ? 1 : 0, Clock.UnscaledDelta / (_isSunk ? SinkTime : RiseTime));
            Place(_isSunk ? _depth : 1 - Ease.OutBack.At(1 - _depth));
            yield return null;
        }
        _isMoving = false;
    }

    /// Adds to where the label is, so that others may move it meanwhile.
    private void Place(float depth)
    {
        if (Content is { } content) content.AnchoredPosition -= new Vector2(0, Sink * (depth - _shown));
        _shown = depth;
    }

    protected override void OnDisabled()
    {
        Place(0);
        (_isSunk, _isMoving, _depth) = (false, false, 0);
    }
}
