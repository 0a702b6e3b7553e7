/*
 * Hands sway values to the scaffold materials. Phase, frequency and amplitude are drawn from
 * random numbers seeded with the cell, so a cell sways the same way each time. A hit is noted as
 * direction and time on every renderer of the stack, and HitSwayNow turns it into a fading push.
 * _prevScaffoldState holds the cell last written, which spares needless writes.
 */
namespace Game.Client;

/// Scaffolds sway, each cell in its own way, and whoever stands on them sways along.
public abstract partial class CharacterRendererBase
{
    /// <summary>
    /// Shared by all renderers, which works because SetScaffoldSway seeds it right before drawing
    /// its numbers.
    /// </summary>
    private static readonly RandomSource _swayNumbers = new(0);

    public void SetHitSway(Vector2 direction) => (_lastHitSwayDirection, _lastHitSwayTime) = (direction, Clock.SinceSceneLoad);

    /// A hit shakes the whole stack.
    protected void SetScaffoldStackHitSway(Vector2 direction)
    {
        if (_character.ScaffoldComponent?.ActingAsScaffoldInStack is not { } stack) return;
        foreach (var scaffold in stack.ScaffoldsInStack) scaffold.Renderer?.SetHitSway(direction);
        foreach (var character in stack.CharactersOnTop) character.Renderer?.SetHitSway(direction);
    }

    protected void SetScaffoldSway(bool enabled, List<Material> materials)
    {
        if (!enabled)
        {
            // 0 stands for switched off. The field starts at -1, so a first call with enabled
            // false still reaches the materials.
            if (_prevScaffoldState == 0) return;
            foreach (var material in materials) material.Switch(FigureShading.Sways, false);
            _prevScaffoldState = 0;
            return;
        }

        var cell = _character.GridSpacePosition;
        // The cell with X 3 and Y 2 gives 20003; cells differ as long as X stays from 0 to 9999.
        int seed = unchecked(cell.Y * 10000 + cell.X);
        // In the same cell the values wouldn't change, so materials are written again only while a
        // hit is running.
        if (seed == _prevScaffoldState && _lastHitSwayTime <= 0) return;

        _swayNumbers.Seed(seed);
        // The three draws depend on their order: swapping them, or adding one before, changes the
        // sway of the cells. Tau turns the frequency from swings a second into radians, so 0.5
        // becomes about 3.14.
        float phase = Maths.Lerp(_tweaks.scaffoldSwayPhaseMin, _tweaks.scaffoldSwayPhaseMax, _swayNumbers.Value);
        float frequency = Maths.Lerp(_tweaks.scaffoldSwayFreqMin, _tweaks.scaffoldSwayFreqMax, _swayNumbers.Value) * MathF.Tau;
        float amplitude = Maths.Lerp(_tweaks.scaffoldSwayAmplitudeMin, _tweaks.scaffoldSwayAmplitudeMax, _swayNumbers.Value);
        foreach (var material in materials)
        {
            material.Switch(FigureShading.Sways, true);
            material[FigureShading.Sway] = new Vector4(phase, frequency, amplitude, 0);
            if (_lastHitSwayTime > 0) material[FigureShading.HitSway] = HitSwayNow();
        }
        _prevScaffoldState = seed;
    }

    private Vector4 HitSwayNow()
    {
        float progress = Maths.Clamp01((float)(Clock.SinceSceneLoad - _lastHitSwayTime) / _tweaks.scaffoldSwayHitDuration);
        // Counts as over from 0.99 on, after 0.495 of 0.5 seconds. Setting the time to 0 lets
        // SetScaffoldSway return early again.
        if (progress >= 0.99f)
        {
            _lastHitSwayTime = 0;
            return default;
        }
        var sway = _lastHitSwayDirection * (_tweaks.scaffoldSwayHitCurve.Evaluate(progress) * _tweaks.scaffoldSwayHitAmplitude);
        return new Vector4(sway.X, sway.Y, 0, 0);
    }
}
