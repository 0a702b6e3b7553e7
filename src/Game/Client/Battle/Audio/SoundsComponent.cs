/*
 * Posts a character's sounds when it enters combat, is hit or dies, and the steps of large foes by
 * the distance they cover. Hits and deaths go through Post, which plays the character's own sound
 * and a generic one chosen by size and owner. Without an audio instance the calls stay silent.
 */
using Game.Battle;
using Game.Floor;

namespace Game.Client;

/// What a character is heard doing: it wakes, is hit, and dies.
public sealed class SoundsComponent(CharacterGo character) : CharacterComponentBase(character)
{
    private const string GenericAwakeSound = "Cha/Gen/play_char_enemy_shared_awake";

    private const float Stride = 70;      // world units

    private bool _playedAwakeSound;
    private Vector2? _lastStep;

    /// Only the first fight wakes it.
    public void OnCharacterCombatStanceSet(bool inCombat, int counter)
    {
        if (counter != 1 || !inCombat || _playedAwakeSound) return;
        // Set before the audio is looked up, so a waking that nobody could hear is spent too.
        _playedAwakeSound = true;
        if (AudioEventHandler.Instance is not { } audio) return;

        var sound = _character.Def.GetAwakeSound(_character.GetCurVariation());
        if (sound.Path != "Unused") audio.PostAudioEvent(ref sound, "AwakeSound", _character.Object);
        else audio.PostAudioEvent(GenericAwakeSound, _character.Object);
    }

    /// Large foes are heard walking. Once a frame.
    public void Update()
    {
        if (_character.Def.Size < CharacterDef.CharacterSize.Large || _character.UiOwnerType == CharacterGo.UiOwnerTypes.Hero
            || _character.ArcheType != ArcheType.Character)
            return;
        // Measured in a straight line from the last step and compared as squares, 4900 for a
        // stride of 70. The mark stays until then, so small moves add up.
        if (_lastStep is { } last && MathTools.DistanceSq(_character.Position, last) < Stride * Stride) return;
        // The first call only notes the place. An inactive or dead character still moves the mark,
        // but silently.
        if (_lastStep is not null && _character.IsActiveAndNotDead()) AudioWrapper.Instance?.PostEvent("play_step_heavy", _character.Object);
        _lastStep = _character.Position;
    }

    public void OnCharacterDie()
    {
        // Lets a character that lives again be heard waking again.
        _playedAwakeSound = false;
        Post(_character.Def.GetDeathSound(_character.GetCurVariation()), "DeathSound", "death");
    }

    public void OnCharacterTakeDamage() => Post(_character.Def.GetTakeDamageSound(_character.GetCurVariation()), "TakeDamageSound", "hit");

    private void Post(SoundDef sound, string name, string genericType)
    {
        if (AudioEventHandler.Instance is not { } audio) return;
        var generic = sound;      // the first post fills in its own event
        audio.PostAudioEvent(ref sound, name, _character.Object);
        audio.PlayGenericCharacterSound(ref generic, genericType, _character.Def.Size, _character.UiOwnerType, _character.Object);
    }
}
