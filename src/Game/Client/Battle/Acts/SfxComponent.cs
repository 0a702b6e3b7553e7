using Game.Battle;

namespace Game.Client;

/// Plays the sounds of an ability's triggers on a client.
public sealed class SfxComponent(CharacterGo character, ActBase actBase) : TriggeredActComponentBase(character, actBase)
{
    public override void Run(TriggeredActComponentDef trigger)
    {
        if (_character.IsServer || trigger.Sfx?.SoundsToPlay is not { } sounds) return;
        for (int i = 0; i < sounds.Length; i++) AudioEventHandler.Instance?.PostAudioEvent(ref sounds[i], nameof(SoundDef), _character.Object);
    }
}
