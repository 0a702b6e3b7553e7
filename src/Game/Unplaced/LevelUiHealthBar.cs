/*
 * Measures a highlight as its timer over the time it was started with. DoHighlight sets both, so
 * the share begins at 1; a timer of 0.5 after a start with 2 gives 0.25.
 */
namespace Game.Client;

public sealed partial class LevelUiHealthBar
{
    private float _highLightMaxTime;

    public float HighlightTimeNorm => _highlightTimer / _highLightMaxTime;

    public void DoHighlight(float time) => _highlightTimer = _highLightMaxTime = time;
}
