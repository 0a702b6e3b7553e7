using Game.Battle;

namespace Game.Client;

/// Lets an effect be heard.
public sealed class SoundVfx : ScriptedVfx
{
    [Authored] private string _sound = "";      // of those in AudioEvents

    private SoundDef _def;

    public string Sound => _sound;

    protected override void OnPlay(bool wasAlreadyRunning)
    {
        if (wasAlreadyRunning) return;
        _def.Path ??= _sound;
        AudioEventHandler.GetOrCreate().PostAudioEvent(ref _def, Object.Name, Object);
    }
}
