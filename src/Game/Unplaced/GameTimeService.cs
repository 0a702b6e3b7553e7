/*
 * Reads the time scale wishes that requesters have placed in _gate, and lists them for debugging.
 */
using System.Globalization;

namespace Game.Floor;

public sealed partial class GameTimeService
{
    public static readonly float[] TIME_SCALES = [0.01f, 0.1f, 0.3f, 0.5f, 0.7f, 1, 1.2f, 1.5f, 2, 2.5f, 3, 5, 8, 10, 20];
    /// <summary>
    /// Index of the scale 1 in TIME_SCALES; move it when adding entries before that.
    /// </summary>
    public const int TIME_SCALE_CENTER_IDX = 5;
    public const float TIME_SCALE_LOW = 0.1f, TIME_SCALE_HIGH = 5;

    /// <summary>
    /// A requester without a wish counts as 1, normal speed.
    /// </summary>
    public float GetTimeScale(Requester id) => _gate.GetValueOfOperator(id, out float wish) ? wish : 1;

    public string GetDebugString() =>
        string.Join('\n', _gate.GetOperatorsAndValues().Select(wish => string.Create(CultureInfo.InvariantCulture, $"{wish.Key} = {wish.Value}")));
}
