/*
 * Carries out a trigger's effects on the server. ExecuteEffect chooses by the effect's type: Steer
 * changes characters, PointCameras the players' cameras, and EndLevel finishes the battle, while
 * flags, staged fights and message boxes go straight to the level, its game mode or a player. What
 * is left goes to Announce, which packs it into a command for the clients. Remote conditions are
 * set here and read by IsConditionMet.
 */
using Game.Floor;
using static Game.Battle.CombatMaths;
using static Game.Battle.GameModeBase;

namespace Game.Battle;

/// What a trigger does. Clients hear of what they have to show.
public sealed partial class LevelTrigger
{
    public void ExecuteEffect(TriggerEffect effect)
    {
        // Looks up the targets for each type of effect, so an entry has to be there even for one
        // that steers nobody.
        LevelTriggerLogger.LogTriggerEvent(effect, _triggerSetup.Name, _triggerSetup.Id, _triggerSetup.rectanglePosition, _targetsWithEffect[effect]);
        Log.LevelTrigger?.LogFormat("Executing level trigger '{0}', type '{1}'", _triggerSetup.Id, effect.EffectType);
        switch (effect.EffectType)
        {
            case EffectType.SetMode or EffectType.Activate or EffectType.SetPriorityType or EffectType.SetIsInvulnerable:
                // The targets were gathered beforehand and may have died or vanished since, hence
                // the test for each of them.
                foreach (var target in _targetsWithEffect[effect])
                    if (target.Exists() && !target.IsDead()) Steer(target, effect);
                break;
            case EffectType.KillAllWithTag:
                // Works on a copy, because a death can change what the registry lists under the
                // tag during the loop. Takes those who carry the tag now, not the targets gathered
                // beforehand.
                foreach (var target in Registry.GetCharactersWithTag(effect.TargetTag).ToArray())
                    target.DieOnServer(null, TeamId.None, "Killed by level trigger", effect.AllowDeathEvolutionAndPowers);
                break;

            case EffectType.LockCamera or EffectType.SetCameraLeadingDistOffset or EffectType.ResetCameraLeadingDistOffset or EffectType.SetZoomValue:
                PointCameras(effect); break;
            // Nothing to do here, but they must be listed: in the default case Announce would
            // throw for them.
            case EffectType.UnlockCamera or EffectType.HoldPosition or EffectType.CancelHoldPosition: break;

            // Conditions of type RemotelyTriggered with this tag count as met from their next
            // check on.
            case EffectType.TriggerCondition: _remotelyTriggeredConditions[effect.TargetTag] = true; break;
            // LevelVariables exists only on the server, so this and the next effect must not run
            // on a client.
            case EffectType.RaiseFlag: _levelGo.LevelVariables!.RaiseFlag(effect.Variable); break;
            case EffectType.LowerFlag: _levelGo.LevelVariables!.LowerFlag(effect.Variable); break;
            case EffectType.HeroesInCombat: _levelGo.CombatStateFromLevelTrigger = IsTrue(effect); break;

            case EffectType.EndLevel: EndLevel(effect); break;
            case EffectType.StartStagedFight: _levelGo.GameMode.TriggerStagedFight(effect.Variable); break;
            case EffectType.NextStageInStagedFight: _levelGo.GameMode.TriggerNextStageInStagedFight(effect.Variable); break;
            case EffectType.PlayMiniCut: _levelGo.GameMode.MiniCuts.PlayMiniCut(effect.Parameter, TeamId.Everyone); break;
            case EffectType.ChainTeleport: Log.LevelTrigger?.Error("ChainTeleport was used in non GameModeEndlessRunner game mode"); break;

            // Message boxes and tutorial effects go to the player of HeroesA alone, and nothing
            // happens if there is none.
            case EffectType.ShowMsgBox: if (effect.MsgBox is { } box) Registry.GetPlayer(TeamId.HeroesA)?.ShowTutorialMsgBox(effect.Id, box); break;
            case EffectType.CloseMsgBox: Registry.GetPlayer(TeamId.HeroesA)?.CloseTutorialMsgBox(effect.Id); break;
            // Depends on the order of the enum: a type declared between these two is sent to the
            // player as a tutorial effect, and a new tutorial type must be placed there.
            case >= EffectType.TutorialDisableUi and <= EffectType.TutorialForcedHeroAbility:
                Registry.GetPlayer(TeamId.HeroesA)?.AddTutorialEffect(effect); break;
            case EffectType.Onboarding:
                if (effect.OnboardingTriggerId != 0) Shell.Instance?.Onboarding?.OnGenericStepCompleted(effect.OnboardingTriggerId); break;

            default: Announce(effect); break;
        }
    }

    private void Steer(CharacterGo target, TriggerEffect effect)
    {
        switch (effect.EffectType)
        {
            case EffectType.SetMode:
                string reason = $"Trigger {_triggerSetup.Id} activated";
                // The new default brain must be set before it is activated, or the former one
                // would be started. Seek is the fallback for the parameter.
                target.SetDefaultBrainFromAiMode(EnumTools.Parse(effect.Parameter, AiMode.Seek), reason);
                target.ActivateDefaultBrain(reason, false);
                break;
            // For a target that is already active no case matches, and it is left as it is.
            case EffectType.Activate when !target.IsActive():
                target.ActivateDeactivatedTileActiveBooleanFlag();
                target.Activate($"LevelTrigger {_triggerSetup.Id}");
                break;
            case EffectType.SetPriorityType:
                target.SetTargetingPriority(CharacterGo.PriorityChanger.LevelTriggers,
                    EnumTools.Parse(effect.Parameter, CharacterDef.PriorityType.Normal));
                break;
            case EffectType.SetIsInvulnerable: target.SetInvulnerable(IsTrue(effect)); break;
        }
    }

    /// <summary>
    /// Upper and lower case are alike, so "True" and "true" both count. Anything that does not
    /// parse, such as "1" or null, is false.
    /// </summary>
    private static bool IsTrue(TriggerEffect effect) => bool.TryParse(effect.Parameter, out bool value) && value;

    private void PointCameras(TriggerEffect effect)
    {
        var (position, size) = (_triggerSetup.position, _triggerSetup.size);
        foreach (var player in Registry.AllPlayers)
        {
            // Players without a camera operator or its server-side state are passed over, and the
            // others still get the effect.
            if (player.CameraOperator?.ServerSideExternalCameraControllerState is not { } camera) continue;
            switch (effect.EffectType)
            {
                // Aims at the middle of the area. The position is the corner with the lowest X and
                // the highest Y: (10, 20) with a size of (4, 6) gives (12, 17).
                case EffectType.LockCamera: camera.LockCamera(new Vector2(position.X + size.X / 2, position.Y - size.Y / 2)); break;
                case EffectType.SetCameraLeadingDistOffset: camera.SetLeadingDist(effect.CameraOffset); break;
                case EffectType.ResetCameraLeadingDistOffset: camera.SetLeadingDist(0); break;
                case EffectType.SetZoomValue: camera.SetZoom(effect.TargetZoomValue, effect.TimeToZoom); break;
            }
        }
    }

    private void EndLevel(TriggerEffect effect)
    {
        var mode = _levelGo.GameMode;
        // A crew of 0 stands for HeroesA. The result is a mask that can hold several teams, so it
        // is tested with & below.
        var winner = mode.GetTeamMaskFromFilter(effect.Crew == 0 ? TeamId.HeroesA : mode.ConvertCrewToPlayerTeam(effect.Crew), TargetTeam.SameTeam);
        // Asked before EndGame is called, so that a win by script is reported only for a battle
        // that was not over yet.
        if (!mode.IsGameOver && (winner & TeamId.HeroesA) != 0) mode.OnWonByScript();
        mode.EndGame(winner, "Level trigger", false, GameOverProperties.ReasonType.Completed);
        // TryParse also accepts numbers that no member has, such as "99", so IsDefined has to
        // confirm the value. Whatever is not known plays Victory.
        bool isKnown = Enum.TryParse<EndLevelSequenceVariation>(effect.Parameter, ignoreCase: true, out var variation) && Enum.IsDefined(variation);
        mode.StartEndLevelSequence(isKnown ? variation : EndLevelSequenceVariation.Victory, true);
    }

    private void Announce(TriggerEffect effect)
    {
        // Chosen before the command is begun, so an effect that clients have no command for throws
        // and nothing is sent.
        int kind = effect.EffectType switch
        {
            EffectType.Title => LevelGo.CmdDisplayTitle,
            EffectType.SetFade => LevelGo.CmdSetFadeOverlayValue,
            EffectType.TriggerVfxOnCharacters => LevelGo.CmdTriggerVfxOnCharacters,
            EffectType.StartSkeletalAnim => LevelGo.CmdStartSkeletalAnim,
            EffectType.UpdateSkeletalAnim => LevelGo.CmdUpdateSkeletalAnim,
            EffectType.StopSkeletalAnim => LevelGo.CmdStopSkeletalAnim,
            EffectType.DisplaySpeechBubble => LevelGo.CmdDisplaySpeechBubble,
            EffectType.SetUiElementActive => LevelGo.CmdSetUiElementActive,
            _ => throw new ArgumentOutOfRangeException(nameof(effect), effect.EffectType, null),
        };
        // The commands carry no field names: the order and types of the writes below are the
        // format, and the reading side must change along with them.
        var command = _levelGo.BuildCommand(kind);
        // Has no default, since the switch above has thrown for other types. A new type needs an
        // entry in both; if it is missing here, its command goes out without any fields.
        switch (effect.EffectType)
        {
            case EffectType.Title:
                command.WriteString(effect.Text);
                command.WriteFloat(effect.FontSize);
                command.WriteString(effect.FontColor);
                command.WriteFloat(effect.DisplayTime);
                command.WriteInt((int)effect.TransitionIn);
                command.WriteFloat(effect.TransitionInTime);
                command.WriteInt((int)effect.TransitionOut);
                command.WriteFloat(effect.TransitionOutTime);
                break;
            case EffectType.SetFade:
                command.WriteFloat(effect.FadeValue);
                command.WriteFloat(effect.FadeTime);
                break;
            case EffectType.TriggerVfxOnCharacters:
                command.WriteString(effect.Parameter);
                // Sends the tag rather than the gathered targets.
                command.WriteString(effect.TargetTag);
                command.WriteBool(effect.AttachToCharacter);
                break;
            case EffectType.StartSkeletalAnim:
                command.WriteString(effect.Parameter);
                // The Id ties the later update and stop commands to this animation.
                command.WriteString(effect.Id);
                command.WriteString(effect.AnimPrefix);
                command.WriteFloat(effect.DisplayTime);
                WriteSlots(command, effect.AnimSlots);
                break;
            case EffectType.UpdateSkeletalAnim:
                // The Id comes first here, while the start command has the Parameter first.
                command.WriteString(effect.Id);
                command.WriteString(effect.Parameter);
                WriteSlots(command, effect.AnimSlots);
                break;
            case EffectType.StopSkeletalAnim: command.WriteString(effect.Id); break;
            case EffectType.DisplaySpeechBubble:
                command.WriteString(effect.SpeechBubbleText);
                command.WriteFloat(effect.SpeechBubbleDuration);
                command.WriteInt(effect.SpeechBubbleSpeakerIndex);
                command.WriteUInt((uint)effect.SpeechBubbleCharacterId);
                break;
            case EffectType.SetUiElementActive:
                command.WriteUInt((uint)effect.UiElementToActivate);
                command.WriteBool(effect.UiElementIsActive);
                break;
        }
        command.Send();
    }

    private static void WriteSlots(Game.Battle.TypedBinaryWriter writer, Dictionary<string, string>? slots)
    {
        // Null is written as a count of 0, just like an empty dictionary, so the reader finds a
        // number in either case. Two slots give a 2 followed by four strings.
        writer.WriteInt(slots?.Count ?? 0);
        if (slots is null) return;
        foreach (var (slot, attachment) in slots)
        {
            writer.WriteString(slot);
            writer.WriteString(attachment);
        }
    }
}
