using System.Diagnostics;

namespace Engine;

/// The time of the frame that is running. Only the main thread may ask.
/// Clocks that go on and on are doubles: after six days, a frame is less than the last digit of a float.
public static class Clock
{
    public static int Frame => State.Frame;
    public static float Delta => State.Delta;
    public static float UnscaledDelta => State.UnscaledDelta;
    public static double Time => State.Time;
    public static double UnscaledTime => State.UnscaledTime;

    /// Seconds since the host started by the wall clock, also within a frame.
    public static double RealTime => State.RealTime;

    /// Seconds since a scene was last loaded alone, without the share of stalls over half a second.
    public static double SinceSceneLoad => State.SinceSceneLoad;

    /// The scaled step while `FixedUpdate` runs.
    public static float FixedDelta => State.FixedDelta;

    /// 0 stops scaled time; everything is still called.
    public static float Scale { get => State.Scale; set => State.Scale = value; }

    private static ClockState State => Host.Current.Clock;
}

/// The clocks of one host.
public sealed class ClockState
{
    public const float LongestStep = 0.5f;

    private readonly Stopwatch _sinceStart = Stopwatch.StartNew();
    private double _skipped;

    public int Frame { get; private set; }
    public float Delta { get; private set; }
    public float UnscaledDelta { get; private set; }
    public double Time { get; private set; }
    public double UnscaledTime { get; private set; }
    public double SinceSceneLoad { get; internal set; }
    public double RealTime => _sinceStart.Elapsed.TotalSeconds + _skipped;
    public float Scale { get; set => field = MathF.Max(0, value); } = 1;
    public float FixedDelta { get; set; } = 0.02f;

    internal double FixedDue;

    /// As if so much real time had gone by: who tests a long wait needn't sit through it.
    public void SkipRealTime(double seconds) => _skipped += seconds;

    internal void Advance(float rawStep)
    {
        Frame++;
        UnscaledDelta = Math.Clamp(rawStep, 0, LongestStep);
        Delta = UnscaledDelta * Scale;
        UnscaledTime += UnscaledDelta;
        Time += Delta;
        SinceSceneLoad += UnscaledDelta;
        FixedDue += Delta;
    }
}
