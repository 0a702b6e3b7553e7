/*
 * Fades with the authored master colour, black by default.
 */
namespace Game.Client;

public sealed partial class GameplayFadeOverlay
{
    [Authored] private Color _masterColor = Color.Black;

    public void SetFadeValue(float value) => SetFadeValue(value, _masterColor);
}
