/*
 * Keeps a sliding window of samples and paints it as stacked bars with grid lines and a marking.
 * Setup fixes the window and the scale, Place the area; AddSample then shifts the window by one
 * pair, and Draw reads it. Because samples are stored relative to the peak, a change of the peak
 * has to rescale the stored bytes and recount the high bars.
 */
using Engine;

namespace Core.DebugDraw;

/// The last samples as bars, the oldest on the left. Each is a byte for the value and one for what the shadow has more, as shares of the peak.
public sealed class GraphDrawer
{
    private const int Half = 128;
    private const float GridShare = 0.35f;      // of the colour's strength

    /// <summary>
    /// Pairs of bytes, oldest first: the value at even places, the shadow's excess at the odd place
    /// after it.
    /// </summary>
    private byte[] _samples = [];
    private Rect _area;                         // pixels
    private Color _color;
    private float _peak, _initialPeak, _primaryMarking, _gridSpacing;
    private bool _adjustPeak;
    private int _dataPointsAbove128;            // whose bars reach half the height

    public ReadOnlySpan<byte> Samples => _samples;
    public float Peak => _peak;

    public void Setup(int width, float initialPeak, Color color, float primaryMarking, float gridSpacing, bool adjustPeak)
    {
        (_peak, _initialPeak, _color, _primaryMarking, _gridSpacing, _adjustPeak, _dataPointsAbove128) =
            (initialPeak, initialPeak, color, primaryMarking, gridSpacing, adjustPeak, 0);
        // A reused graph of the same width keeps its array, which is why it is cleared below.
        if (_samples.Length != width * 2) _samples = new byte[width * 2];
        Array.Clear(_samples);
    }

    /// <summary>
    /// The first corner is the upper left, the second the lower right; the Rect starts at the lower
    /// left, so y2 becomes its origin.
    /// </summary>
    public void Place(float x1, float y1, float x2, float y2) => _area = new Rect(x1, y2, x2 - x1, y1 - y2);

    public void AddSample(float value, float shadowValue)
    {
        // Comes before the sample is stored, so that the new bytes are already measured against
        // the new peak.
        if (_adjustPeak) AdjustPeak(MathF.Max(value, shadowValue));
        if (_samples.Length == 0) return;
        // The oldest pair is about to be overwritten by the shift, so it leaves the count first.
        if (IsHigh(0)) _dataPointsAbove128--;
        _samples.AsSpan(2).CopyTo(_samples);
        _samples[^2] = ShareOf(value);
        _samples[^1] = ShareOf(shadowValue - value);
        if (IsHigh(_samples.Length - 2)) _dataPointsAbove128++;
    }

    /// <summary>
    /// A value of 50 under a peak of 100 gives 127, as the fraction is cut off. Negative values,
    /// such as the excess of a shadow lower than its value, become 0.
    /// </summary>
    private byte ShareOf(float value) => (byte)Math.Clamp(value * 255 / _peak, 0, 255);

    private bool IsHigh(int at) => _samples[at] + _samples[at + 1] >= Half;

    /// Up at once, down by one step a sample while all bars are low.
    private void AdjustPeak(float highest)
    {
        // Growth goes to the next multiple of the spacing: with steps of 10, a value of 23 sets
        // the peak to 30.
        float peak = _peak < highest
            ? _gridSpacing * MathF.Ceiling(highest / _gridSpacing) : _dataPointsAbove128 == 0 && _peak > _initialPeak ? _peak - _gridSpacing : _peak;
        if (peak == _peak || peak <= 0) return;      // steps larger than the first peak would end at nothing
        // Keeps old bars at their true height on the new scale: a byte of 200 under a peak of 20
        // becomes 100 under 40.
        for (int i = 0; i < _samples.Length; i++) _samples[i] = (byte)Math.Clamp(MathF.Round(_peak * _samples[i] / peak), 0, 255);
        _peak = peak;
        _dataPointsAbove128 = 0;
        for (int i = 0; i < _samples.Length; i += 2) _dataPointsAbove128 += IsHigh(i) ? 1 : 0;
    }

    public void Draw(Painter painter, in Matrix place)
    {
        var state = new DrawState();
        var shadow = _color with { A = _color.A * 0.5f };
        float width = _area.Width / Math.Max(1, _samples.Length / 2), height = _area.Height / 255;
        for (int i = 0; i < _samples.Length; i += 2)
        {
            float x = _area.X + i / 2 * width;
            Bar(place, x, _area.Y, width, _samples[i] * height, _color);
            // The shadow's bar stands on top of the value's and is cut where both together would
            // pass 255, the top of the area.
            Bar(place, x, _area.Y + _samples[i] * height, width, Math.Min(_samples[i + 1], 255 - _samples[i]) * height, shadow);
        }
        if (_gridSpacing > 0)
            for (float at = _gridSpacing; at < _peak; at += _gridSpacing)
                Bar(place, _area.X, _area.Y + at / _peak * _area.Height, _area.Width, 1, _color with { A = _color.A * GridShare });
        // A marking above the peak is drawn on the upper edge.
        Bar(place, _area.X, _area.Y + MathF.Min(1, _primaryMarking / _peak) * _area.Height, _area.Width, 1, Colors.White);

        void Bar(in Matrix at, float x, float y, float width, float height, Color color)
        {
            if (height != 0) painter.Quad(state, at, new Rect(x, y, width, height), default, color);
        }
    }
}
