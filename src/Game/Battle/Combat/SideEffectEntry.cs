using Game.Client;
using static Game.Battle.CombatMaths;

namespace Game.Battle;

/// One side effect of a character, however often it was applied.
public sealed class SideEffectEntry
{
    public SideEffectId Id;
    public readonly List<SideEffectInstanceEntry> Instances = [];       // on the server
    public readonly Debounce<bool> ShowOnClient = new Debounce<bool>(false, SideEffectComponent.ClientSideEffectShowTime)
        .SetAlternateTimeThreshold(false, SideEffectComponent.ClientSideEffectHideTime);
    public VfxHandle Vfx;
    public bool ShownVisuals, ShownText;

    public void Reset()
    {
        Id = SideEffectId.None;
        Instances.Clear();
        ShowOnClient.Reset(false);
        Vfx = default;
        ShownVisuals = ShownText = false;
    }
}

/// One application. Each runs out by itself.
public sealed class SideEffectInstanceEntry
{
    public SideEffectParamsDef? ParamsDef;
    public float Timer;                             // seconds left
    public SyncedObjectId SourceId;
    public TeamId SourceTeam;
    public CharacterLevel? SourceCharacterLevel;
    public float SourceLevel;

    public void Reset()
    {
        (ParamsDef, Timer, SourceId, SourceTeam) = (null, 0, SyncedObjectId.Invalid, TeamId.None);
        (SourceCharacterLevel, SourceLevel) = (null, 0);
    }
}

/// Keeps the same text from showing again and again.
public sealed class SideEffectCooldown
{
    public float Timer = SideEffectComponent.SideEffectTextCooldownTime;

    public bool IsCoolingDown => Timer > 0;
    public void Reset() => Timer = SideEffectComponent.SideEffectTextCooldownTime;
    public void Tick() => Timer = MathF.Max(Timer - Dt.Fixed, 0);
}
