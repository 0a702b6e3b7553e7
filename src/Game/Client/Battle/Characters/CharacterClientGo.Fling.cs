namespace Game.Battle;

/// Who is flung leaves the strap at once, ahead of the flight: time still runs slowly from aiming, and the server flies first.
public sealed partial class CharacterClientGo
{
    private const float LongestLead = 300;                    // world units, of the strongest pull
    private const float LeapTime = 0.15f, LeadTime = 0.62f;     // seconds, however slowly time runs: nearly all of the lead, and until it is used up

    private Vector2 _furthestLead, _lead;
    private float _sinceFling = LeadTime;

    public void LeapOff(SlingshotInputParams pull) => (_furthestLead, _sinceFling) = (pull.Direction * (pull.Magnitude * LongestLead), 0);

    protected override void Update()
    {
        base.Update();
        if (_sinceFling >= LeadTime || Clock.Scale == 0) return;      // nobody leaps while the game is paused

        _sinceFling = MathF.Min(_sinceFling + Clock.UnscaledDelta, LeadTime);
        _lead = _furthestLead * ((1 - MathF.Exp(-_sinceFling / LeapTime)) * (1 - _sinceFling / LeadTime));
        ApplySceneNodePosition();
    }
}
