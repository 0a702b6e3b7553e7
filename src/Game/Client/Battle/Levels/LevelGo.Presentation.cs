/*
 * Carries out what the level tells a player to see and hear, and chooses a battle's song and
 * surroundings. Present is the way in for notices: it picks a handler by command number, and the
 * handler takes its arguments from the reader in a fixed order, so reads must not be reordered.
 * Handlers first assert that they run on a client, then reach the scene's parts through null
 * checks, so that a missing part drops the notice quietly. StartMusic stands apart from this path
 * and stores _musicState.
 */
using Game.Client;
using Game.Floor;
using Proto;

namespace Game.Battle;

/// What a player sees and hears of a level.
public sealed partial class LevelGo
{
    /// Where the battle names no song, its rooms have theirs.
    public void StartMusic(GameplayConfig config, SceneBackdrop? room = null)
    {
        if (GlobalAudioHandler.Instance is not { } audio) return;
        // Song and surroundings fall back separately: a config with a song but no EnvAudio plays
        // its own song amid the room's surroundings. With no room either, the name is empty.
        string music = config.Music.Length > 0 ? config.Music : room?.Music ?? "",
            place = config.EnvAudio.Length > 0 ? config.EnvAudio : room?.Surrounding ?? "";
        if (IsClient)
        {
            // The out argument overwrites _musicState even when parsing fails, so the fallback has
            // to set both values again.
            if (!GlobalAudioHandler.TryParseMusicState(music, out _musicState, out var levelType))
                (_musicState, levelType) = (GlobalAudioHandler.Music.st_mus_default, 0);
            audio.SetMusicState(_musicState, levelType, false);
        }
        // For an unknown place the default environment goes out together with _musicState. On a
        // client that is the state chosen just above; elsewhere it is whatever the field already
        // held.
        if (GlobalAudioHandler.TryParseName<GlobalAudioHandler.Environment>(place, out var environment))
            audio.SetEnvironment(environment.ToString(), GlobalAudioHandler.Music.Undefined);
        else audio.SetEnvironment("st_env_default", _musicState);
    }

    /// <summary>
    /// Comparing with true turns a null anywhere along the chain into false, so a missing panel
    /// counts as not advanced.
    /// </summary>
    private bool ShowEncounter(int index) => ClientLevelScene?.LevelUi?.EncounterUi?.AdvanceToNextEncounterDot(index) == true;

    /// False for what is no notice to a player.
    private bool Present(int cmd, TypedBinaryReader buffer)
    {
        switch (cmd)
        {
            case CmdDisplayTitle: ShowTitle(buffer); return true;
            case CmdSetFadeOverlayValue:
                AssertIsClient();
                // Tuple parts are evaluated from left to right, so the value is read before the
                // time.
                var (value, time) = (buffer.ReadFloat(), buffer.ReadFloat());
                ClientLevelScene?.LevelUi?.BeginFade(value, time);
                return true;
            case CmdStartSkeletalAnim: StartBanner(buffer); return true;
            case CmdUpdateSkeletalAnim: UpdateBanner(buffer); return true;
            case CmdStopSkeletalAnim:
                AssertIsClient();
                GlobalAudioHandler.Instance?.HandleTitleAudio("");
                ClientLevelScene?.SkeletalAnimations?.StopLevelTriggerSkeletalAnim(buffer.ReadString());
                return true;
            case CmdDisplaySpeechBubble: ShowSpeechBubble(buffer); return true;
            case CmdSetUiElementActive: SwitchElement(buffer); return true;
            case CmdTriggerVfxOnCharacters: ShowEffects(buffer); return true;
            case CmdDisplayEvent:
                AssertIsClient();
                ClientLevelScene?.UiEvents?.Display(UiEvent.Deserialize(buffer));
                return true;
            case CmdStopClientEffectsAtEndLevel: StopEffects(); return true;
            // The reader is untouched here, so the caller can still read the arguments of a
            // command that is not handled.
            default: return false;
        }
    }

    private void ShowTitle(TypedBinaryReader buffer)
    {
        AssertIsClient();
        ClientLevelScene?.DisplayLevelTriggerTitle(new TriggerEffect
        {
            Text = UiEvent.Translate(buffer.ReadString()), FontSize = buffer.ReadFloat(), FontColor = buffer.ReadString(), DisplayTime = buffer.ReadFloat(),
            TransitionIn = (TransitionType)buffer.ReadInt(), TransitionInTime = buffer.ReadFloat(),
            TransitionOut = (TransitionType)buffer.ReadInt(), TransitionOutTime = buffer.ReadFloat(),
        });
    }

    private void ShowSpeechBubble(TypedBinaryReader buffer)
    {
        AssertIsClient();
        // All four values are read before the scene is looked at, so the reader moves on by the
        // same amount whether or not a bubble appears.
        var (text, duration, index, type) = (UiEvent.Translate(buffer.ReadString()), buffer.ReadFloat(), buffer.ReadInt(), (CharacterTypeId)buffer.ReadUInt());
        if (ClientLevelScene is { LocalPlayer: { } player } scene && FindSpeaker(player, index, type) is { } speaker)
            scene.LevelUi?.DisplaySpeechBubble(text, duration, speaker);
    }

    /// One of the player's heroes. A kind of character comes before a place in the team.
    private static CharacterGo? FindSpeaker(PlayerGo player, int index, CharacterTypeId type)
    {
        // Counts dead and inactive heroes too, so places stay fixed. With type 0 and index 1, a
        // dead second hero gives null, not the third hero. With a type given, the index is ignored
        // and the first living, active hero of that type speaks.
        int at = 0;
        foreach (var hero in player.ControlledCharacters)
        {
            bool isMeant = type != 0 ? hero.TypeId == type : at == index;
            at++;
            if (isMeant && hero.Object.IsActive && !hero.IsDead()) return hero;
        }
        return null;
    }

    private void SwitchElement(TypedBinaryReader buffer)
    {
        AssertIsClient();
        var (id, active) = ((UIElementId)buffer.ReadUInt(), buffer.ReadBool());
        if (Shell.ClientInterface.FindSceneObjectWithId(id) is { } element) element.ActiveSelf = active;
        else Log.Level?.Error($"CmdSetUiElementActive: Invalid UIElementId {id}");
    }

    private void ShowEffects(TypedBinaryReader buffer)
    {
        AssertIsClient();
        var (effect, tag, attach) = (buffer.ReadString(), buffer.ReadString(), buffer.ReadBool());
        if (ClientLevelScene?.Effects is not { } effects) return;
        foreach (var character in LevelScene.Registry.GetCharactersWithTag(tag))
        {
            // The tag lookup can also return characters that are dead or inactive, and these get
            // no effect.
            if (!character.Object.IsActive || character.IsDead()) continue;
            float radius = character.CollisionObject.Radius;
            // Attached, the effect hangs on the character's node with no offset and moves along
            // with it; otherwise it is placed where the character stands now.
            if (attach) effects.TriggerEffect(effect, character.SceneNode, Vector3.Zero, Vector3.Zero, radius, EffectPool.TrackingCategory.None);
            else effects.TriggerEffect(effect, character.Position, radius, EffectPool.TrackingCategory.None);
        }
    }

    private void StopEffects()
    {
        AssertIsClient();
        GlobalAudioHandler.Instance?.HandleTitleAudio("");
        ClientLevelScene?.SkeletalAnimations?.StopAll();
        ClientLevelScene?.Shock?.Clear();
        ClientLevelScene?.ClearAllTriggerEffects();
    }
}
