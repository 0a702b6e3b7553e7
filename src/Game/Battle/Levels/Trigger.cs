/*
 * Holds what is authored for the triggers of a room: an area, the conditions on it and the effects
 * that follow. TriggerList.SetTriggers calls Place on each trigger before it wraps it in a
 * LevelTrigger, because the area is written in cells and the world fields are derived from it.
 * TriggerEffect is one flat record for all effect types, so an effect carries the defaults of many
 * fields that its type has no use for.
 */
using Proto.Tutorial;
using Proto;

namespace Game.Battle;

public enum ConditionType
{
    /// <summary>
    /// Values follow the order, from OnStart = 0, so a name put in the middle shifts the numbers of
    /// those after it.
    /// </summary>
    OnStart, AnyHeroInside, AllHeroesInside, AllDeadWithTag, RemotelyTriggered, FlagRaised, FlagLowered, AnyWithTagTakesDamage, LevelHasDifficulty,
}

public enum TransitionType { Left, Right, Top, Fade, FadeAndScaleUp }

public enum EffectType
{
    SetMode, Title, Activate, LockCamera, UnlockCamera, SetCameraLeadingDistOffset, ResetCameraLeadingDistOffset, TriggerCondition, EndLevel,
    SetZoomValue, SetFade, KillAllWithTag, RaiseFlag, LowerFlag, SetPriorityType, SetIsInvulnerable, TriggerVfxOnCharacters, StartSkeletalAnim,
    StopSkeletalAnim, UpdateSkeletalAnim, ChainTeleport, ShowMsgBox, CloseMsgBox, TutorialDisableUi, TutorialEnableUi, TutorialForcedAutoplay,
    TutorialForcedMsgBox, TutorialForcedSpell, TutorialForcedHeroAbility, StartStagedFight, NextStageInStagedFight, PlayMiniCut, HoldPosition,
    CancelHoldPosition, DisplaySpeechBubble, HeroesInCombat, Onboarding, SetUiElementActive,
}

/// An area of a level where something happens under conditions. The scripts of rooms have them.
public sealed partial class Trigger
{
    public string Id = "", Name = "";
    /// <summary>
    /// Both stay the identity until Place has run, and go stale if rectanglePosition changes
    /// afterwards.
    /// </summary>
    [NotAuthored] public Matrix matrix = Matrix.Identity, inverse = Matrix.Identity;      // from the area to the world, and back
    [NotAuthored] public Vector2 size, position;                                          // the upper left corner
    public Rect rectanglePosition;                                                        // in cells; without it, the trigger has no place
    /// <summary>
    /// Null, not empty, when nothing is authored; the same holds for the effects.
    /// </summary>
    public TriggerCondition[]? conditions;
    public TriggerEffect[]? effects;

    /// Puts the area, which is written in cells, into the world.
    public void Place()
    {
        // With a corner at (2, 3) and an extent of (4, 5) in the world, position becomes (2, 8),
        // while the matrix moves by (2, 3), to the lower corner.
        var (corner, extent) = (LevelGo.FromGridSpaceTile(rectanglePosition.Position), LevelGo.FromGridSpaceTile(rectanglePosition.Size));
        (size, position, matrix) = (extent, new Vector2(corner.X, corner.Y + extent.Y), Matrix.Translate(corner));
        // Needs its own statement: the tuple above assigns matrix only after its whole right side
        // has been worked out.
        inverse = matrix.Inverse;
    }
}

public sealed class TriggerCondition
{
    /// <summary>
    /// Set because the enum's zero is OnStart; a condition without a type is thus about the area.
    /// </summary>
    public ConditionType ConditionType = ConditionType.AnyHeroInside;
    public string TargetTag = "", Variable = "";
    public float Threshold;
}

/// What a trigger does. Level titles and steps of the tutorial are described by it as well; times in seconds.
public sealed partial class TriggerEffect
{
    /// <summary>
    /// Has no default of its own, so an effect without a type is SetMode, the zero value.
    /// </summary>
    public EffectType EffectType;
    public string Parameter = "", TargetTag = "";
    public float Delay;
    public string Variable = "";

    public string Text = "";
    public float FontSize = 38, FontMinSize;
    public bool FontAllCaps;
    public string FontColor = "0xFFFFFFFF";
    public float DisplayTime = 3;
    /// <summary>
    /// Fade is not the enum's zero, which is Left, so this default must be written out.
    /// </summary>
    public TransitionType TransitionIn = TransitionType.Fade;
    public float TransitionInTime = 1;
    public TransitionType TransitionOut = TransitionType.Fade;
    public float TransitionOutTime = 1;

    public float CameraOffset, TargetZoomValue = 1, TimeToZoom = 1;
    public float FadeValue = 1, FadeTime = 1;
    public AiCrew Crew;
    public CharacterDef.PriorityType PriorityType = CharacterDef.PriorityType.Normal;
    public SquadBehaviour SquadBehaviour = SquadBehaviour.Guard;

    public string Id = "", AnimPrefix = "";
    public float SpeechBubbleDuration;
    public string SpeechBubbleText = "";
    /// <summary>
    /// Below every valid index, since 0 could be a real speaker.
    /// </summary>
    public int SpeechBubbleSpeakerIndex = -1;
    public CharacterTypeId SpeechBubbleCharacterId;
    public OnboardingStepId OnboardingTriggerId;
    public UIElementId UiElementToActivate;
    public bool UiElementIsActive;
    public bool AllowDeathEvolutionAndPowers = true, AttachToCharacter;
    public Dictionary<string, string>? AnimSlots;
    public bool Queue;

    public float GameSpeed = 1;
    public bool ShowSpot = true;
    public UIElementId SpotTutorialUiElement;
    public bool ShowAction = true;
    public float ShowActionInitialDelay = 2, ShowActionRepeatDelay = 1;
    /// <summary>
    /// Empty instead of null, so these can be walked without a check, unlike AnimSlots and the
    /// message boxes.
    /// </summary>
    public TutorialState.UiFlag[] DisableUi = [], EnableUi = [];
    public SpellTypeId SpellId;
    public CharacterTypeId HeroTypeId;
    public CharacterTypeId TargetCharacterTypeId;
    public MsgBox? MsgBox, MsgBox2;
    public OnboardingStepId OnboardingStepIdStart, OnboardingStepIdEnd;
}
