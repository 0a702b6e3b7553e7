namespace Engine;

public sealed partial class SoundRoom
{
    private const string Music = "music", Ambience = "ambience";      // the buses that give way
    private const float Down = 0.08f, Up = 0.7f;                      // seconds

    private readonly List<SoundQuiet> _quiets = [];
    private float _share = 1;                                         // what music and ambience keep now

    private float LoudnessOf(SoundEvent made) => Bus(made.Bus).Loudness * (made.Bus is Music or Ambience ? _share : 1);

    private bool IsSet(string group, List<string> states) => states.Contains(StateOf(group));

    /// What matters more pushes the song down, and lets it come back slowly.
    private void Duck(float seconds)
    {
        float goal = 1;
        foreach (var played in _playing)
            if (!played.Voice.IsEnding) goal = MathF.Min(goal, played.Event.Ducks);
        foreach (var quiet in _quiets)
            if (IsSet(quiet.Group, quiet.States)) goal = MathF.Min(goal, quiet.Share);
        _share = Maths.MoveTowards(_share, goal, seconds / (goal < _share ? Down : Up));
    }

    private void Balance(Played played)
    {
        float volume = played.Voice.Volume = played.Event.Volume * played.Share * LoudnessOf(played.Event);
        for (int i = 0; i < played.Voice.Layers.Count; i++)
        {
            var layer = played.Layers[i];
            float goal = IsSet(layer.Group, layer.States) ? volume : 0;
            played.Voice.Layers[i].Volume = Maths.MoveTowards(played.Voice.Layers[i].Volume, goal, _host.Clock.UnscaledDelta / layer.Fade);
        }
    }
}
