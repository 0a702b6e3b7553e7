namespace Game.Battle.MiniCuts;

/// A short scripted scene within a battle.
public sealed class MiniCutDef
{
    public enum CombatToggle { Full, Disabled }
    public enum AiToggle { Full, Disabled }

    public string Id = "";
    public CombatToggle Combat;
    public AiToggle CharacterAi;
    public CommandContainerDef[]? Commands;
}

/// Holds one command.
public sealed class CommandContainerDef
{
    public StartVfxCmdDef? StartCharacterVfx;
    public StopVfxCmdDef? StopCharacterVfx;
    public SetCharacterVisibleCmdDef? SetVisible;
    public DelayCmdDef? Delay;
    public PlayCharacterAnimationCmdDef? CharacterAnimation;
    public CharacterMovementCmdDef? CharacterMovement;
    public SkeletalAnimCmdDef? SkeletalAnim;
    public EventCmdDef? CustomEvent;

    /// The first that is set. This order counts, not that of the fields.
    public CommandBaseDef? Command =>
        CharacterAnimation ?? StartCharacterVfx ?? StopCharacterVfx ?? SetVisible ?? Delay ?? CharacterMovement ?? SkeletalAnim ?? (CommandBaseDef?)CustomEvent;
}

/// Which characters a command is for.
public sealed class ActorFilterDef
{
    public enum FilterType { Everyone, Heroes }

    public FilterType Filter;
    public string Name = "";        // of a single character
}
