using Game.Client;

namespace Game.Battle;

/// What a character is heard doing: it wakes, is hit, and dies.
public sealed class SoundsComponent(CharacterGo character) : CharacterComponentBase(character)
{
    private const string GenericAwakeSound = "AudioEvents/Cha/Gen/play_char_enemy_shared_awake";

    private bool _playedAwakeSound;

    /// Only the first fight wakes it.
    public void OnCharacterCombatStanceSet(bool inCombat, int counter)
    {
        if (counter != 1 || !inCombat || _playedAwakeSound) return;
        _playedAwakeSound = true;
        if (AudioEventHandler.Instance is not { } audio) return;

        var sound = _character.Def.GetAwakeSound(_character.GetCurVariation());
        if (sound.Path != "Unused") audio.PostAudioEvent(ref sound, "AwakeSound", _character.Object);
        else if (Engine.Assets.Has(GenericAwakeSound)) audio.PostAudioEvent(Engine.Assets.LoadNow<AudioEvent>(GenericAwakeSound).Result, _character.Object);
    }

    public void OnCharacterDie()
    {
        _playedAwakeSound = false;
        Post(_character.Def.GetDeathSound(_character.GetCurVariation()), "DeathSound", "death");
    }

    public void OnCharacterTakeDamage() => Post(_character.Def.GetTakeDamageSound(_character.GetCurVariation()), "TakeDamageSound", "hit");

    private void Post(Definitions.SoundDef sound, string name, string genericType)
    {
        if (AudioEventHandler.Instance is not { } audio) return;
        audio.PostAudioEvent(ref sound, name, _character.Object);
        audio.PlayGenericCharacterSound(ref sound, genericType, _character.Def.Size, _character.UiOwnerType, _character.Object);
    }
}
