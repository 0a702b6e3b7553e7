using static Game.Battle.CombatMaths;

namespace Game.Battle.MiniCuts;

/// What a cut needs of the level that it plays in.
public interface IMiniCutLevel
{
    bool IsServer { get; }

    /// Seconds of a simulation step.
    float FixedStep { get; }

    /// In the order of the level's registry.
    IEnumerable<IMiniCutActor> Characters { get; }

    /// Those that players control, player by player.
    IEnumerable<IMiniCutActor> Heroes { get; }

    /// Server: powers resolve only while this is on.
    void EnableCombat(bool enabled);

    /// The room's size in cells; none outside dungeon runs.
    Vector2Int? RoomSize { get; }

    /// Client: the team of who looks on.
    TeamId LocalTeam { get; }

    void ShowSkeletalAnimation(SkeletalAnimCmdDef command);
}

/// What a cut can do with a character.
public interface IMiniCutActor
{
    string Name { get; }
    TeamId Team { get; }
    bool IsActiveAndNotDead { get; }
    bool IsRunningSpecialAbility { get; }
    bool IsInMiniCut { get; }
    bool IsMoving { get; }
    Vector2 Position { get; }
    AnimationId? RequestedPose { get; }

    // On the server
    void GrabForMinicut(string minicutId);
    void ReleaseFromMinicut(string minicutId);
    void StartEmote(MiniCutEmote emote, string reason);

    /// None without a squad, or without a place in it.
    Vector2? PositionInSquad(float distance);

    /// False if no path leads there.
    bool WalkTo(Vector2 target, string reason);

    // On clients
    void PlayEffect(VfxSetupDef effect);
    void StopEffect(VfxSetupDef effect);
    void SetVisible(bool visible);
    void SetUiVisible(bool visible);
}

/// An animation of a character that stands still; a negative angle is no turn.
public readonly record struct MiniCutEmote(string Animation, string LeadIn = "", float TurnToAngleDeg = -1, float InitialDelay = 0);
