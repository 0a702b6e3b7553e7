namespace Game.Battle;

/// A client's playback starts slowly, and so falls behind the server by a delay.
public sealed class ClientTimeDelayer(float initialTimeDelay)
{
    private readonly float _timeToRampUp = initialTimeDelay * 2;      // seconds
    private float _timer;

    public float SpeedMultiplier => Math.Min(_timer / _timeToRampUp, 1);

    public void Restart() => _timer = 0;
    public void Tick() => _timer += Dt.Fixed;
}
