/*
 * Fades one sprite by moving _progress between 0 and 1 in Update. Setup places it and starts from
 * 0, SetEnabled then picks the end to move to, and Update writes the colour only when _updateTint
 * is set. SimpleGridOverlay makes these, waits for IsDisabled before it takes one back, and calls
 * Setup again for the next use.
 */
using static Game.Battle.CombatMaths;

namespace Game.Client;

/// A coloured rectangle of cells that fades in and out.
public sealed class SimpleAreaOverlay : Component
{
    [Authored] private SpriteRenderer _sprite = null!;

    private RectInt _rect;
    private Color _color;
    private float _alpha, _progress;
    private bool _currentEnableState, _updateTint;

    public bool IsDisabled => !_currentEnableState && _progress == 0;

    protected override void OnCreated() => _sprite.Enabled = false;

    public void Setup(RectInt rect, Color color, float alpha, Transform templateTransform)
    {
        (_rect, _color, _alpha, _progress, _currentEnableState) = (rect, color, alpha, 0, false);
        var scale = templateTransform.LocalScale;
        // The position is the middle of the rectangle: X 2 and Width 3 give 3.5 tiles.
        Transform.LocalPosition = new Vector3((_rect.X + _rect.Width / 2f) * GridSpaceTileSize.X, (_rect.Y + _rect.Height / 2f) * GridSpaceTileSize.Y, 0);
        Transform.LocalScale = new Vector3(scale.X * _rect.Width, scale.Y * _rect.Height, 1);
    }

    public void SetEnabled(bool enable, bool immediate)
    {
        (_currentEnableState, _updateTint) = (enable, true);
        if (immediate) _progress = enable ? 1 : 0;
        // Hidden until the next Update, which sets the tint first and so shows no colour left from
        // an earlier use.
        _sprite.Enabled = false;
    }

    protected override void Update()
    {
        float target = _currentEnableState ? 1 : 0;
        if (_progress != target)
        {
            _progress = Maths.MoveTowards(_progress, target, SimpleGridOverlay.ProgressSpeed * Clock.UnscaledDelta);
            _updateTint = true;
        }
        if (!_updateTint) return;
        _updateTint = false;
        _sprite.Color = _color.WithAlpha(_color.A * _alpha * _progress);
        _sprite.Enabled = _progress > 0;
    }
}
