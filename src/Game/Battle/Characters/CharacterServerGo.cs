/*
 * Completes the shared character for the server, which writes its state and never reads it from
 * the network. The first frame places the character and applies any damage due on spawning, and
 * later each TickPosition brings scene node and server position up to date.
 */
namespace Game.Battle;

/// A character as the server decides it.
public sealed partial class CharacterServerGo : CharacterGo
{
    public override void UnpackSpawn(TypedBinaryReader reader) { }
    public override void UnpackUpdate(TypedBinaryReader reader) { }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        // With a camera in the scene the server's sprite is shown at a quarter of its opacity.
        if (LevelScene.Camera is not null && _renderer is not null) _renderer.Color = new Color(1, 1, 1, 0.25f);
        TickPosition();
        if (IsDead()) return;
        SelfDamageOnSpawn?.Execute();
        // The damage just dealt may have killed it, so this is asked again.
        if (!IsDead() && LevelGo?.ShouldAiBePaused() == true) ActivateBrain(BrainId.Turnip, false, "Start");
    }

    private protected override void PlaceSceneNode(Vector2 position)
    {
        Transform.LocalPosition = MathTools.ToVector3(position + _visualOffset);
        // Red has no owning player, green is a player's character among the enemies, yellow is a
        // hero and white any other.
        if (IsHeadlessServer && _renderer is not null) _renderer.Color = DebugColor;
    }

    /// Tells the sides apart where nothing else does.
    internal Color DebugColor =>
        _owningPlayer == SyncedObjectId.Invalid ? new Color(1, 0, 0, 1)
        : _teamId == CombatMaths.TeamId.Enemies ? new Color(0, 1, 0, 1)
        : CombatMaths.IsTeamInMask(_teamId, CombatMaths.TeamId.AllHeroes) ? new Color(1, 235 / 255f, 4 / 255f, 1) : Color.White;

    public override void TickPosition()
    {
        base.TickPosition();
        Transform.LocalPosition = MathTools.ToVector3(Position + _visualOffset);
        _serverPosition = Position;
    }
}
