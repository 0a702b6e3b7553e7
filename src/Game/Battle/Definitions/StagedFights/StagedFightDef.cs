using Proto;

namespace Game.Battle;

/// A scripted encounter: characters of the room act out their scripts stage by stage.
public sealed class StagedFightDef
{
    public string Name = "Unnamed";
    public string? FirstStageTag;
    public StageDef[]? Stages;
    public string? FightFlag;                       // raised at the start
    public CharacterExtensionDef[]? CharacterExtensions;
}

public sealed class StageDef
{
    public string? Tag;
    public ControlledCharacterDef[]? Characters;
    public string? StageFlag;                       // raised at the start
    public string? NextStageTag;
    public IntroDef? Intro;
    public float HealUpFraction = 1;
}

public sealed class StageDefOverride
{
    public float HealUpFraction = 1;
}

/// A character by the name that the room gives it, and what it does.
public sealed class ControlledCharacterDef
{
    public string? TiledName;
    public string[]? Actions;
    public CustomActionDef[]? CustomActions;
    public VfxSetupDef[]? Effects;
    public SpellTypeId[]? StageSpells;
    public StatBonusDef[]? StatBonuses;
}

/// One of the character's abilities, aimed in another way.
public sealed class CustomActionDef
{
    public string? Id, BasedOnAbilityId;
    public AimAssistDef[]? AimAssist;
}

/// The banner shows when it has a title and a duration in seconds.
public sealed class IntroDef
{
    public string MiniCutId = "";
    public string? Title;
    public float TitleDuration;
}

public sealed class CharacterExtensionDef
{
    public string? TiledName;
    public AbilityDef[]? ExtraAttacks;
}
