namespace Game.Battle;

/// One area of a battle's rules. The game mode that owns it calls the hooks that it needs.
public abstract partial class GameModeComponent(GameModeBase gameMode)
{
    protected readonly GameModeBase _gameMode = gameMode;
    protected readonly LevelGo _levelGo = gameMode.LevelGo;

    public virtual void Tick() { }
    public virtual void OnGamePhaseChange(LevelPhase.Phase fromPhase, LevelPhase.Phase toPhase) { }
    public virtual void PackSpawn(TypedBinaryWriter writer) { }
    public virtual void UnpackSpawn(TypedBinaryReader reader) { }
    public virtual void PackUpdate(TypedBinaryWriter writer) { }
    public virtual void UnpackUpdate(TypedBinaryReader reader) { }
}

/// Keeps a place in the order of a battle's rules; nothing escalates yet.
public sealed class Escalations(GameModeBase gameMode) : GameModeComponent(gameMode);
