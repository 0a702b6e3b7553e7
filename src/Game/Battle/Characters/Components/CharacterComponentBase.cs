namespace Game.Battle;

/// One of the things that a character is made of besides its core. It lives exactly as long as its character.
public abstract partial class CharacterComponentBase(CharacterGo character)
{
    protected readonly CharacterGo _character = character;
    public virtual void DebugDraw() { }
}
