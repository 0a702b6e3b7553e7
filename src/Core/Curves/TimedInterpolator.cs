namespace Core;

/// Arrives at a chosen time with a chosen speed, going on smoothly from where it is. In angle mode it takes the shorter way round, in radians.
public sealed partial class TimedInterpolator
{
    private const float ShortestTime = 0.001f;

    public TimedInterpolator() { }
    public TimedInterpolator(float t) => X = D = S = t;

    public float X { get; private set; }       // position
    public float V { get; private set; }       // speed
    public float D { get; private set; }       // destination
    public float EndV { get; private set; }    // speed there
    public float ElapsedTime { get; private set; }
    public float ArriveTime { get; private set; }
    public bool AngleFix { get; private set; }

    // The path: S + U t + I t²/2 + R t³/6 + K t⁴/24.
    public float S { get; private set; }
    public float U { get; private set; }
    public float I { get; private set; }
    public float R { get; private set; }
    public float K { get; private set; }

    /// One turn back into half a turn to either side.
    public static float AngleCorrect(float angle) => angle > MathF.PI ? angle - MathF.Tau : angle < -MathF.PI ? angle + MathF.Tau : angle;

    public void SetPosition(float x) => RestAt(Corrected(x));
    public void SetDestination(float dest, float time) => SetDestinationWithSpeedAndTime(dest, 0, time);

    public void SetDestinationWithSpeedAndTime(float dest, float speed, float time)
    {
        dest = Corrected(dest);
        if (time < ShortestTime)
        {
            RestAt(dest);
            return;
        }

        X = Corrected(X);
        if (AngleFix && dest - X >= MathF.PI) X += MathF.Tau;
        else if (AngleFix && dest - X < -MathF.PI) X -= MathF.Tau;

        (D, EndV, ArriveTime, ElapsedTime, S, U) = (dest, speed, time, 0, X, V);

        // The one path that has the position and the speed at the end, and no acceleration left there.
        float way = (D - S - U * time) / (time * time), gain = (EndV - U) / time;
        I = 12 * way - 6 * gain;
        R = (30 * gain - 48 * way) / time;
        K = (72 * way - 48 * gain) / (time * time);
    }

    public void Update(float deltaTime)
    {
        bool hadArrived = ElapsedTime >= ArriveTime;
        float t = ElapsedTime += deltaTime;
        if (t >= ArriveTime)
        {
            if (hadArrived) D = X;
            else (X, V) = (D, EndV);
            ElapsedTime = ArriveTime;
            return;
        }

        float h = t * t * 0.5f;
        V = U + (t * h / 3 * K + h * R + t * I);
        X = h * h / 6 * K + t * h / 3 * R + h * I + t * U + S;
    }

    public float GetCurrentValue() => Corrected(X);
    public bool Arrived() => ElapsedTime == ArriveTime;

    private void RestAt(float x)
    {
        X = D = S = x;
        V = EndV = ElapsedTime = ArriveTime = U = I = R = K = 0;
    }

    private float Corrected(float angle) => AngleFix ? AngleCorrect(angle) : angle;
}
