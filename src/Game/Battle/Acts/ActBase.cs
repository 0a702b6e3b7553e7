using Game.Client;

namespace Game.Battle;

/// One timed action of a character, made once and run again and again. The server's copy decides; a client's plays along.
public abstract partial class ActBase(CharacterGo character, string name, AbilityDef? ability)
{
    /// Clients compare it letter by letter.
    public readonly string Name = name;

    protected readonly CharacterGo _character = character;
    protected readonly AbilityDef? _ability = ability;
    private List<VfxHandle>? _startedEffects;                // on a client
    private bool _ended;

    public AbilityDef? Def => _ability;
    public virtual bool Cancelled => false;
    public virtual bool Ended => _ended;

    protected bool IsServer => _character.IsServer;
    protected bool IsClient => !_character.IsServer;
    protected ServerLevelScene ServerScene => (ServerLevelScene)_character.LevelScene;

    public virtual void Run(ActParameters? runParams)
    {
        _startedEffects?.Clear();
        _ended = false;
    }

    /// Delivers the act's power at once, without the act.
    public virtual void ExecuteDryRun(ActParameters? runParams) =>
        Log.Combat?.Warning($"{Name} of character {_character.SyncedObjectId} has no dry run");

    /// Lets go of whatever the act holds.
    public virtual void End() => _ended = true;

    public abstract bool IsDone();

    /// Once a simulation step.
    public virtual void Tick() { }

    /// Once a frame.
    public virtual void Update() { }
    public virtual void DebugDraw() { }
    public virtual void PackUpdate(TypedBinaryWriter w) { }
    public virtual void UnpackUpdate(TypedBinaryReader r) { }

    /// Breaks off what isn't done yet.
    public virtual void Cancel() { }
    public virtual void Complete() { }

    protected void FaceDirection(Vector2 direction) => _character.SetTargetAngle(MathTools.AngleTowardsX(direction) * Maths.Rad2Deg);
    protected void FacePoint(Vector2 point) => FaceDirection(point - _character.Position);
}
