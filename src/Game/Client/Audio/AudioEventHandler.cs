/*
 * Turns authored sounds into posts to AudioWrapper, along two routes. Ordinary sounds are resolved
 * to an AudioEvent asset, which then has to pass its cooldown and its chance before it is posted
 * with its delay. Spell sounds skip the asset and are posted by name from a routine that first
 * waits for their sound bank. The cooldown times are shared state, kept by event name for all
 * scene objects together.
 */
using System.Collections;
using Game.Battle;
using Game.Floor;

namespace Game.Client;

/// Posts authored sounds with their delays, pauses and chances, and fetches the bank that a spell needs.
public sealed class AudioEventHandler : SingletonAudioScript<AudioEventHandler>
{
    private const float DEFAULT_SOUNDBANK_LOADING_TIMEOUT_SECONDS = 10;
    private const string Unused = "Unused";

    private readonly Dictionary<string, double> m_audioEventLastPostedAt = [];

    /// <summary>
    /// The path "Unused" is an authored way of asking for silence. The match is exact, so another
    /// casing would be looked up as a real path.
    /// </summary>
    public static bool ValidateSoundDefPath(string? defPath, string defName, SceneObject? go) => !string.IsNullOrEmpty(defPath) && defPath != Unused;

    public void PostAudioEvent(ref SoundDef def, string defName, SceneObject? go)
    {
        if (!ValidateSoundDefPath(def.Path, defName, go)) return;
        // Spell paths are posted by event name once their bank is in, so no AudioEvent is loaded
        // and neither cooldown nor chance applies.
        if (def.Path!.StartsWith("play_spell_", StringComparison.Ordinal)) PostEventWithBankLoad(def.Path, go, 0);
        else PostAudioEvent(ValidateAudioEventAssetPath(ref def, false, ""), go, def.Delay);
    }

    /// One that no definition names.
    public void PostAudioEvent(string name, SceneObject? go)
    {
        var sound = new SoundDef(name);
        PostAudioEvent(ValidateAudioEventAssetPath(ref sound, false, ""), go, 0);
    }

    public void PostAudioEvent(AudioEvent? audioEvent, SceneObject? go) => PostAudioEvent(audioEvent, go, 0);

    private void PostAudioEvent(AudioEvent? audioEvent, SceneObject? go, float extraDelay)
    {
        // The checks run from left to right and the order matters: CooldownCheck records the time
        // of a pass, so it must not run for a missing event, and chance is drawn only after it. A
        // null event, as a failed lookup returns, ends here.
        if (audioEvent?.Name is not { } name || !CooldownCheck(audioEvent) || !ProbabilityCheck(audioEvent)) return;
        float delay = audioEvent.Delay + extraDelay;
        // Delays are authored for normal speed and shrink as audio runs faster: 0.5 + 0.5 seconds
        // at a time scale of 2 is posted with 0.5.
        if (delay > 0) AudioWrapper.Instance?.PostEvent(name, go, delay / GlobalAudioHandler.GetAudioTimeScale());
        else AudioWrapper.Instance?.PostEvent(name, go);
    }

    /// The sound's own event, or the one authored under its path. What is found stays with the sound.
    public static AudioEvent? ValidateAudioEventAssetPath(ref SoundDef def, bool isGeneric, string genericEventName)
    {
        if (def.audioEvent is { } own) return own;
        var path = $"AudioEvents/{(isGeneric ? genericEventName : def.Path)}";
        AudioEvent.RegisterLoader();
        // Only a find is kept. After a miss audioEvent stays null, so the next call searches and
        // warns again.
        if (Engine.Assets.Has(path)) def.audioEvent = Engine.Assets.LoadNow<AudioEvent>(path).Result;
        if (def.audioEvent is null) Log.Audio?.Warning($"Failed to load audio event: \\{path}");
        return def.audioEvent;
    }

    /// Counts as posted even when chance then keeps it silent.
    public bool CooldownCheck(AudioEvent audioEvent)
    {
        // Measured in real time and scaled like the delays. A cooldown of 3 at a time scale of 1.5
        // lasts 2 seconds: posted at 10, the event is refused at 11.5 and passes again at 12. A
        // refusal doesn't renew the wait.
        double cooldown = audioEvent.Cooldown / GlobalAudioHandler.GetAudioTimeScale(), now = Clock.RealTime;
        if (cooldown <= 0) return true;
        if (m_audioEventLastPostedAt.TryGetValue(audioEvent.Name!, out double last) && now < last + cooldown) return false;
        m_audioEventLastPostedAt[audioEvent.Name!] = now;
        return true;
    }

    /// <summary>
    /// A percentage: with 30, a draw of 30 still plays and 31 doesn't. At 100 no number is drawn.
    /// </summary>
    public static bool ProbabilityCheck(AudioEvent audioEvent) => audioEvent.Probability == 100 || audioEvent.Probability >= Rng.Range(1, 100);

    public void PostEventWithBankLoad(string? eventName, SceneObject? go, float delay)
    {
        if (string.IsNullOrEmpty(eventName) || GlobalAudioHandler.GetOrCreate().GetSoundbankName(eventName) is not { } bank) return;
        StartRoutine(LoadBankAndPostEvent(eventName, bank, go, delay));
    }

    public IEnumerator LoadBankAndPostEvent(string eventName, string soundbankName, SceneObject? go, float delay)
    {
        double start = Clock.Time;
        while (Clock.Time < start + delay) yield return null;
        while (!GlobalAudioHandler.GetOrCreate().CheckLoadedIngameBank(soundbankName))
        {
            // The timeout counts from the end of the delay. Started at 100 with a delay of 2, the
            // routine gives up at 112 and the event is dropped.
            if (Clock.Time >= start + delay + DEFAULT_SOUNDBANK_LOADING_TIMEOUT_SECONDS)
            {
                Log.Audio?.Warning($"Audio event timeout, bank loading failed for event: {eventName}");
                yield break;
            }
            yield return null;
        }
        AudioWrapper.Instance?.PostEvent(eventName, go);
    }

    public void PlayGenericCharacterSound(ref SoundDef def, string soundType, CharacterDef.CharacterSize size, CharacterGo.UiOwnerTypes owner, SceneObject? go)
    {
        if (soundType.Length == 0) return;
        // Five sizes share three recordings, so an enemy that is Large gets the name ending in
        // "medium". Heroes have one sound for all sizes and ignore the word.
        var word = size switch
        {
            CharacterDef.CharacterSize.Small => "small",
            CharacterDef.CharacterSize.Medium or CharacterDef.CharacterSize.Large => "medium",
            CharacterDef.CharacterSize.ExtraLarge or CharacterDef.CharacterSize.Huge => "large",
            _ => "",
        };
        var name = owner == CharacterGo.UiOwnerTypes.Hero
            ? $"Cha/Gen/play_char_player_shared_{soundType}_sfx" : $"Cha/Enm/Shared/play_char_enemy_shared_{soundType}_sfx_{word}";
        PostAudioEvent(ValidateAudioEventAssetPath(ref def, true, name), go);
    }
}
