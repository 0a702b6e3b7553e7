namespace Game.Battle;

/// One thing that a player can do in a battle. What it packs is part of its player's own state.
public abstract class PlayerComponentBase(PlayerGo player)
{
    protected readonly PlayerGo _player = player;

    public virtual void PackSpawn(TypedBinaryWriter writer) { }
    public virtual void UnpackSpawn(TypedBinaryReader reader) { }
    public virtual void PackUpdate(TypedBinaryWriter writer) { }
    public virtual void UnpackUpdate(TypedBinaryReader reader) { }
}
