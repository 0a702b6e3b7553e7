/*
 * Swaps the sprite of one authored renderer for another from an authored list, and switches that
 * renderer on and off together with this component.
 */
namespace Game.Client;

/// Shows one of several sprites.
public sealed class SpriteRendererSelector : Component
{
    [Authored] private SpriteRenderer? _spriteRenderer;
    [Authored] private List<Sprite> _sprites = [];

    public SpriteRenderer? SpriteRenderer => _spriteRenderer;

    public void SetSpriteByIndex(int idx)
    {
        // An index outside the list leaves the present sprite as it is.
        if (_spriteRenderer.Exists() && idx >= 0 && idx < _sprites.Count) _spriteRenderer.Sprite = _sprites[idx];
    }

    protected override void OnEnabled() => Show(true);
    protected override void OnDisabled() => Show(false);

    private void Show(bool show)
    {
        if (_spriteRenderer.Exists()) _spriteRenderer.Enabled = show;
    }
}
