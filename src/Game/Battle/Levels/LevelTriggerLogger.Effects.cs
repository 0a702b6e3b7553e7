/*
 * Puts the effects of level triggers into words for the trigger log. LogTriggerEvent builds a
 * coloured prefix from the trigger's id and name, picks the wording by effect type and passes each
 * line to LogMessage, which stores it. Two types are told once per affected character; the rest
 * get a single line from Describe, which works from the effect and the trigger's area alone. The
 * effect and its targets are only read.
 */
namespace Game.Battle;

public static partial class LevelTriggerLogger
{
    /// `affectedTargets` are the characters that the effect is for.
    public static void LogTriggerEvent(TriggerEffect triggerEffect, string name, string id, Rect triggerArea, IReadOnlyList<EngineObject> affectedTargets)
    {
        // LogMessage checks the switch as well; leaving here also spares the work of building the
        // prefix and the texts while logging is off.
        if (!UseLevelTriggerLogger) return;
        string prefix = TextTools.Color($"[Effect.{id}.{name}]: ", "#B900E6FF");
        switch (triggerEffect.EffectType)
        {
            case EffectType.SetPriorityType:
                // One line per character, so an effect that found no targets leaves no trace in
                // the log.
                foreach (var target in affectedTargets) LogMessage($"Enemy {target.Name} now has priority type {triggerEffect.PriorityType}", prefix);
                break;
            case EffectType.SetIsInvulnerable:
                foreach (var target in affectedTargets)
                    LogMessage($"Enemy {target.Name} is now Invulnerable has priority type {triggerEffect.PriorityType}", prefix);
                break;
            // One line however many characters are affected; the tag in the text stands for them.
            default: LogMessage(Describe(triggerEffect, triggerArea), prefix); break;
        }
    }

    /// <summary>
    /// Parameters are shown as they will be read, not as they were typed: a SetMode parameter that
    /// doesn't parse as an AiMode, for instance because it is null or differs in case, is logged as
    /// Seek. A FadeValue of 0 or less reads "black" and anything above it, even 0.1, reads "white".
    /// The area matters only to LockCamera and HoldPosition, which print its centre. A type without
    /// an arm of its own falls through to the generic message, so a new EffectType is logged by its
    /// name and doesn't throw.
    /// </summary>
    private static string Describe(TriggerEffect effect, Rect area) => effect.EffectType switch
    {
        EffectType.SetMode =>
            $"Enemies with tag {effect.TargetTag} now have mode {(Enum.TryParse<AiMode>(effect.Parameter, out var mode) ? mode : AiMode.Seek)}",
        EffectType.Title => "Title displaying",
        EffectType.Activate => $"Enemies with tag {effect.TargetTag} have been Activated",
        EffectType.LockCamera => $"Camera locked to position {area.Center}",
        EffectType.UnlockCamera => "Camera unlocked",
        EffectType.SetCameraLeadingDistOffset => $"Setting camera offset: {effect.CameraOffset}",
        EffectType.ResetCameraLeadingDistOffset => "Resetting camera offset",
        EffectType.TriggerCondition => $"Trigger conditions with tag {effect.TargetTag}",
        EffectType.EndLevel => $"End Level with parameter {effect.Parameter}",
        EffectType.SetZoomValue => $"Camera zooming to {effect.TargetZoomValue} over {effect.TimeToZoom} seconds",
        EffectType.SetFade => $"Fading to {(effect.FadeValue <= 0 ? "black" : "white")} over {effect.FadeTime} seconds",
        EffectType.KillAllWithTag =>
            $"Executing all enemies with tag {effect.TargetTag}, allowing death evolution and powers = {effect.AllowDeathEvolutionAndPowers}",
        EffectType.RaiseFlag => "Raising flag",
        EffectType.LowerFlag => "Lowering flag",
        EffectType.StartSkeletalAnim =>
            $"Starting skeletal animation {effect.Parameter} with id {effect.Id} and prefix {effect.AnimPrefix}, displaying for {effect.DisplayTime} seconds",
        EffectType.StopSkeletalAnim => $"Stopping skeletal animation {effect.TargetTag}",
        EffectType.UpdateSkeletalAnim => $"Updating skeletal animation {effect.TargetTag}",
        EffectType.ChainTeleport => "ChainTeleport",
        EffectType.ShowMsgBox => "Showing message box",
        EffectType.CloseMsgBox => "Closing message box",
        EffectType.TutorialDisableUi => $"Disabling tutorial ui input: {string.Join(", ", effect.DisableUi)}",
        EffectType.TutorialEnableUi => $"Enabling tutorial ui input: {string.Join(", ", effect.EnableUi)}",
        EffectType.TutorialForcedAutoplay => "Forced tutorial autoplay button press",
        EffectType.TutorialForcedMsgBox => "Forced tutorial box",
        EffectType.TutorialForcedSpell => "Forced tutorial spell",
        EffectType.TutorialForcedHeroAbility => "Forced tutorial hero ability",
        EffectType.StartStagedFight => $"Staged fight ({effect.Variable}) starting",
        EffectType.NextStageInStagedFight => $"Reached next stage in Staged fight ({effect.Variable})",
        EffectType.PlayMiniCut => "Play mini cut",
        EffectType.HoldPosition => $"Squad {effect.SquadBehaviour} order at position: {area.Center}",
        EffectType.CancelHoldPosition => "Cancelling squad hold position",
        EffectType.DisplaySpeechBubble => $"Displaying speech bubble for {effect.SpeechBubbleDuration} seconds",
        EffectType.HeroesInCombat => $"Setting global combat state {effect.Parameter}",
        var other => $"Generic message {other}",
    };
}
