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
public sealed partial class CommandContainerDef
{
    public StartVfxCmdDef? StartCharacterVfx;
    public StopVfxCmdDef? StopCharacterVfx;
    public SetCharacterVisibleCmdDef? SetVisible;
    public DelayCmdDef? Delay;
    public PlayCharacterAnimationCmdDef? CharacterAnimation;
    public CharacterMovementCmdDef? CharacterMovement;
    public EventCmdDef? CustomEvent;
}

/// Which characters a command is for.
public sealed class ActorFilterDef
{
    public enum FilterType { Everyone, Heroes }

    public FilterType Filter;
    public string Name = "";        // of a single character
}
