/*
 * Describes what the tutorial demands of the player at one moment, and carries it from the side
 * that authors it to the side that shows it. A step is built either from authored values or from a
 * reader, and Pack writes what the reader constructor takes in. The base class handles the common
 * fields first, then each subclass appends its own, so the two sides must agree on order, width
 * and conditions. Pack itself writes no mark of the subclass, so whoever unpacks a step has to
 * know already which constructor to call. The allowed parts of the interface live in _enabledUi,
 * which the authoring constructors leave at zero for other code to fill in.
 */
using Proto;
using Proto.Tutorial;
using UiFlag = Game.Battle.TutorialState.UiFlag;

namespace Game.Battle;

/// One thing that the tutorial asks of the player, and what of the interface is there meanwhile.
public abstract partial class TutorialStep
{
    public enum Type : uint { NoOp, None, MsgBox, EnableUi, Spell, HeroAbility, AutoPlay }

    public float GameSpeed = 1;
    /// <summary>
    /// ShowAction also decides the packed layout: the two delays below are on the wire only when it
    /// is true.
    /// </summary>
    public bool ShowSpot, ShowAction;
    public float ShowActionInitialDelay, ShowActionRepeatDelay;        // seconds
    public OnboardingStepId OnboardingStepIdStart, OnboardingStepIdEnd;
    /// <summary>
    /// Starts at zero, which makes all the Allowed properties below false until something in the
    /// assembly sets it or a reader brings it in. It is packed as a plain uint, so the numeric
    /// values of UiFlag are part of the format.
    /// </summary>
    internal UiFlag _enabledUi;

    protected TutorialStep() { }

    /// <summary>
    /// Runs before the body of a subclass's reader constructor, so the common fields are consumed
    /// by the time the subclass reads its own. The order here mirrors Pack field by field, and a
    /// change to one without the other shifts all that follows.
    /// </summary>
    protected TutorialStep(TypedBinaryReader reader)
    {
        GameSpeed = reader.ReadFloat();
        ShowSpot = reader.ReadBool();
        ShowAction = reader.ReadBool();
        // The tuple is evaluated from left to right, so the initial delay is read first, as Pack
        // writes it. Without ShowAction nothing is read and both delays stay 0.
        if (ShowAction) (ShowActionInitialDelay, ShowActionRepeatDelay) = (reader.ReadFloat(), reader.ReadFloat());
        _enabledUi = (UiFlag)reader.ReadUInt();
        OnboardingStepIdStart = (OnboardingStepId)reader.ReadUInt();
        OnboardingStepIdEnd = (OnboardingStepId)reader.ReadUInt();
    }

    /// What the player needs to do it.
    public virtual UiFlag ActionRequiredUi => 0;

    /// <summary>
    /// An override calls the base first, because the reader constructors take the common fields
    /// before their own.
    /// </summary>
    public virtual void Pack(TypedBinaryWriter writer)
    {
        writer.WriteFloat(GameSpeed);
        writer.WriteBool(ShowSpot);
        writer.WriteBool(ShowAction);
        // Delays set on a step without ShowAction are dropped here, and the other side sees 0 for
        // both.
        if (ShowAction)
        {
            writer.WriteFloat(ShowActionInitialDelay);
            writer.WriteFloat(ShowActionRepeatDelay);
        }
        writer.WriteUInt((uint)_enabledUi);
        writer.WriteUInt((uint)OnboardingStepIdStart);
        writer.WriteUInt((uint)OnboardingStepIdEnd);
    }

    /// <summary>
    /// One shared bit is enough. A value that combines several flags would pass as soon as a single
    /// one of them is enabled.
    /// </summary>
    private bool Allows(UiFlag part) => (_enabledUi & part) != 0;
    public bool SpellsAllowed => Allows(UiFlag.Spells);
    public bool HeroAbilitiesAllowed => Allows(UiFlag.HeroAbilities);
    public bool AutoPlayAllowed => Allows(UiFlag.AutoPlay);
    public bool SkipTutorialAllowed => Allows(UiFlag.SkipTutorial);
    public bool GameSpeedChangeAllowed => Allows(UiFlag.GameSpeedChange);
}

public sealed class EnableDisableUi : TutorialStep
{
    public readonly UiFlag Enabled, Disabled;       // clients learn only what comes of them

    public EnableDisableUi(float gameSpeed, UiFlag enabled, UiFlag disabled) => (GameSpeed, Enabled, Disabled) = (gameSpeed, enabled, disabled);
    /// <summary>
    /// Leaves Enabled and Disabled at zero, since this class has no Pack of its own and sends just
    /// the common fields. The outcome arrives in _enabledUi.
    /// </summary>
    public EnableDisableUi(TypedBinaryReader reader) : base(reader) { }
}

public sealed class ForcedMsgBox : TutorialStep
{
    public readonly MsgBox? MsgBox;
    public readonly UIElementId SpotUiElementId;

    public ForcedMsgBox(float gameSpeed, MsgBox? msgBox, bool showSpot, UIElementId spotUiElement, OnboardingStepId start, OnboardingStepId end) =>
        (GameSpeed, MsgBox, ShowSpot, SpotUiElementId, OnboardingStepIdStart, OnboardingStepIdEnd) = (gameSpeed, msgBox, showSpot, spotUiElement, start, end);

    /// <summary>
    /// The message box comes before the element id, as in Pack below. The casts trust the number as
    /// it is, so an id unknown to this side stays an unnamed enum value instead of failing.
    /// </summary>
    public ForcedMsgBox(TypedBinaryReader reader) : base(reader) => (MsgBox, SpotUiElementId) = (reader.ReadObject<MsgBox>(), (UIElementId)reader.ReadUInt());

    public override void Pack(TypedBinaryWriter writer)
    {
        base.Pack(writer);
        writer.WriteObject(MsgBox);
        writer.WriteUInt((uint)SpotUiElementId);
    }
}

public sealed class ForcedSpell : TutorialStep
{
    public readonly SpellTypeId SpellId;
    public readonly Vector2 TargetCenter;
    public readonly float TargetRadius;
    public readonly MsgBox? MsgBox, MsgBox2;        // the second one while the player drags

    public ForcedSpell(float gameSpeed, bool showSpot, bool showAction, float initialDelay, float repeatDelay, MsgBox? msgBox, MsgBox? msgBox2,
        SpellTypeId spell, Vector2 targetCenter, float targetRadius, OnboardingStepId start, OnboardingStepId end)
    {
        (GameSpeed, ShowSpot, ShowAction, ShowActionInitialDelay, ShowActionRepeatDelay) = (gameSpeed, showSpot, showAction, initialDelay, repeatDelay);
        (MsgBox, MsgBox2, SpellId, TargetCenter, TargetRadius) = (msgBox, msgBox2, spell, targetCenter, targetRadius);
        (OnboardingStepIdStart, OnboardingStepIdEnd) = (start, end);
    }

    /// <summary>
    /// Reads in the order of the tuple on the right, which has to match Pack and not the order in
    /// which the fields are declared. The spell id is a signed int here, unlike the hero ids of
    /// ForcedHeroAbility.
    /// </summary>
    public ForcedSpell(TypedBinaryReader reader) : base(reader) =>
        (SpellId, TargetCenter, TargetRadius, MsgBox, MsgBox2) =
            ((SpellTypeId)reader.ReadInt(), reader.ReadVector2(), reader.ReadFloat(), reader.ReadObject<MsgBox>(), reader.ReadObject<MsgBox>());

    public override UiFlag ActionRequiredUi => UiFlag.Spells;

    public override void Pack(TypedBinaryWriter writer)
    {
        base.Pack(writer);
        writer.WriteInt((int)SpellId);
        writer.WriteVector2(TargetCenter);
        writer.WriteFloat(TargetRadius);
        writer.WriteObject(MsgBox);
        writer.WriteObject(MsgBox2);
    }
}

public sealed class ForcedHeroAbility : TutorialStep
{
    public readonly CharacterTypeId HeroId, TargetHeroTypeId;
    public readonly Vector2 TargetCenter;
    public readonly float TargetRadius;
    public readonly MsgBox? MsgBox, MsgBox2;        // the second one while the player drags

    /// <summary>
    /// A radius of 0 is how a step says that it has no target area: 1.5 gives true, 0 gives false.
    /// TargetCenter is packed in both cases and means nothing without a radius.
    /// </summary>
    public bool HasTarget => TargetRadius > 0;

    public ForcedHeroAbility(float gameSpeed, bool showSpot, bool showAction, float initialDelay, float repeatDelay, MsgBox? msgBox, MsgBox? msgBox2,
        CharacterTypeId hero, CharacterTypeId target, Vector2 targetCenter, float targetRadius, OnboardingStepId start, OnboardingStepId end)
    {
        (GameSpeed, ShowSpot, ShowAction, ShowActionInitialDelay, ShowActionRepeatDelay) = (gameSpeed, showSpot, showAction, initialDelay, repeatDelay);
        (MsgBox, MsgBox2, HeroId, TargetHeroTypeId, TargetCenter, TargetRadius) = (msgBox, msgBox2, hero, target, targetCenter, targetRadius);
        (OnboardingStepIdStart, OnboardingStepIdEnd) = (start, end);
    }

    /// <summary>
    /// Hero first, then target: both are uints, so swapping them here or in Pack would raise no
    /// error and merely exchange the two characters.
    /// </summary>
    public ForcedHeroAbility(TypedBinaryReader reader) : base(reader) =>
        (HeroId, TargetHeroTypeId, TargetCenter, TargetRadius, MsgBox, MsgBox2) = ((CharacterTypeId)reader.ReadUInt(), (CharacterTypeId)reader.ReadUInt(),
            reader.ReadVector2(), reader.ReadFloat(), reader.ReadObject<MsgBox>(), reader.ReadObject<MsgBox>());

    public override UiFlag ActionRequiredUi => UiFlag.HeroAbilities;

    public override void Pack(TypedBinaryWriter writer)
    {
        base.Pack(writer);
        writer.WriteUInt((uint)HeroId);
        writer.WriteUInt((uint)TargetHeroTypeId);
        writer.WriteVector2(TargetCenter);
        writer.WriteFloat(TargetRadius);
        writer.WriteObject(MsgBox);
        writer.WriteObject(MsgBox2);
    }
}

public sealed class ForcedAutoplay : TutorialStep
{
    public readonly MsgBox? MsgBox;

    /// <summary>
    /// The spot and the action are switched on for this kind of step and can't be chosen. Its
    /// delays remain 0, but since ShowAction is true they are still packed as two floats.
    /// </summary>
    public ForcedAutoplay(float gameSpeed, MsgBox? msgBox, OnboardingStepId start, OnboardingStepId end) =>
        (GameSpeed, MsgBox, ShowSpot, ShowAction, OnboardingStepIdStart, OnboardingStepIdEnd) = (gameSpeed, msgBox, true, true, start, end);

    public ForcedAutoplay(TypedBinaryReader reader) : base(reader) => MsgBox = reader.ReadObject<MsgBox>();

    public override UiFlag ActionRequiredUi => UiFlag.AutoPlay;

    public override void Pack(TypedBinaryWriter writer)
    {
        base.Pack(writer);
        writer.WriteObject(MsgBox);
    }
}
