/*
 * Answers a cut's questions from a LevelGo, so that player and runners need only IMiniCutLevel.
 * Nothing is cached; each property asks the level anew.
 */
using Game.Client;
using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Battle.MiniCuts;

/// A battle's level as the stage of its cuts.
public sealed partial class MiniCutLevel(LevelGo levelGo) : IMiniCutLevel
{
    private readonly LevelGo _levelGo = levelGo;

    public bool IsServer => _levelGo.IsServer;
    public float FixedStep => Dt.Fixed;
    public IEnumerable<IMiniCutActor> Characters => _levelGo.LevelScene.Registry.AllCharacters;
    public IEnumerable<IMiniCutActor> Heroes => _levelGo.LevelScene.Registry.GetAllHeroes();
    /// <summary>
    /// Needs the server's scene, so only the server may call it.
    /// </summary>
    public void EnableCombat(bool enabled) => _levelGo.ServerLevelScene!.Combat.Enabled = enabled;
    /// <summary>
    /// None without a client scene or a local player, so callers need no null check.
    /// </summary>
    public TeamId LocalTeam => (_levelGo.LevelScene as ClientLevelScene)?.LocalPlayer?.Team ?? TeamId.None;
    public void ShowSkeletalAnimation(SkeletalAnimCmdDef command) => Show(command);
    partial void Show(SkeletalAnimCmdDef command);

    public Vector2Int? RoomSize =>
        (_levelGo.GameMode as GameModePlacementRpg)?.GetCurrentRoomLayout() is { } layout
            ? new Vector2Int(layout.GridSpaceWidth, layout.GridSpaceHeight) : null;
}
