namespace Game.Battle;

/// A part of an act that does one recurring job.
public abstract class ActComponent(CharacterGo character, ActBase actBase)
{
    protected readonly CharacterGo _character = character;
    protected readonly ActBase _actBase = actBase;
}

/// What an ability's triggers can start.
public abstract partial class TriggeredActComponentBase(CharacterGo character, ActBase actBase) : ActComponent(character, actBase)
{
    public virtual void Run(TriggeredActComponentDef trigger) { }
    public virtual void End() { }
    public virtual void Tick() { }
    public virtual void PackUpdate(TypedBinaryWriter w) { }
    public virtual void UnpackUpdate(TypedBinaryReader r) { }
}
